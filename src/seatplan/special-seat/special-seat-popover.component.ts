/*
 * Gathers what a popover needs to show about one special seat, and closes the popover with the
 * answer. Seat and ticket price are read from the store by the ids passed in, so they follow when
 * either id changes. On confirmation, select passes its result to the surrounding ion-popover as
 * dismiss data, where whoever opened it can pick it up.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { SeatReservationLabelsComponent } from '../../reservation/seat-labels/seat-reservation-labels.component';
import { MoneyPipe } from '../../store/format/money.pipe';
import { priceWithFee } from '../../store/format/price-with-fee';
import { Id } from '../../store/model/key';
import { SpecialSeatType } from '../../store/model/seat.enums';
import { PricesSelectors } from '../../store/selectors/prices.selectors';
import { SeatplanSelectors } from '../../store/selectors/seatplan.selectors';
import { follow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { ModeDirective } from '../../ui/directives/mode.directive';

/** Says what is special about a seat before it is taken. */
@Component({
  selector: 'nv-special-seat-popover',
  templateUrl: './special-seat-popover.component.html',
  styleUrl: './special-seat-popover.component.scss',
  imports: [
    IonButton,
    IonCheckbox,
    IonRadio,
    IonRadioGroup,
    ModeDirective,
    MoneyPipe,
    SeatReservationLabelsComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpecialSeatPopoverComponent {
  readonly seatId = input.required<Id>();
  readonly performanceId = input.required<Id>();
  readonly specialSeatType = input.required<SpecialSeatType>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /**
   * Templates reach class members only, so the enum is put on the instance.
   */
  protected readonly SpecialSeatType = SpecialSeatType;
  protected readonly acceptSpecialSeatType = signal(false);
  /**
   * Starts on Wheelchair, so a choice has a valid answer even if nobody touches it.
   */
  protected readonly selectSpecialSeatType = signal(SpecialSeatType.Wheelchair);
  protected readonly isChoice = computed(
    () => this.specialSeatType() === SpecialSeatType.WheelchairOrCompanion,
  );
  protected readonly seat = follow(this.store, () => SeatplanSelectors.selectSeat(this.seatId()));
  /**
   * Undefined as long as the store has no ticket price for this seat. The total comes from
   * priceWithFee, while the fee is passed along on its own as well.
   */
  protected readonly price = computed(() => {
    const select = PricesSelectors.selectTicketPriceBySeatId(this.performanceId(), this.seatId());
    const ticket = this.store.selectSignal(select)();
    if (!ticket) return undefined;
    const { price, fee, currency } = ticket;
    return { total: priceWithFee(price, ticket), fee, currency };
  });

  /**
   * The shape of the result tells the two cases apart: a WheelchairOrCompanion seat sends the
   * chosen type, any other sends acceptance. Outside an ion-popover nothing happens, and the
   * promise of dismiss isn't awaited.
   */
  protected select(): void {
    void this.host
      .closest('ion-popover')
      ?.dismiss(
        this.isChoice()
          ? { selectSpecialSeatType: this.selectSpecialSeatType() }
          : { acceptSpecialSeatType: true },
      );
  }
}
