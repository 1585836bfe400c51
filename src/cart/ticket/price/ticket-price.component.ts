/*
 * Shows a seat with its price and turns a tap into one of two outputs for the parent; nothing in
 * the cart is changed here. A tap opens the popover, waits for its choice, and then either emits
 * the ticket's externalId for removal or gathers the prices and promotions that may be chosen and
 * emits them as a TicketEdit. The same computed test for discounts decides whether the popover
 * offers editing and whether the choice is still honoured afterwards.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { Map } from 'immutable';
import { addIcons } from 'ionicons';
import { createOutline } from 'ionicons/icons';
import { injectMovingOn } from '../../../core/navigation/moving-on';
import { Overlays } from '../../../core/overlay/overlays';
import { SeatReservationLabelsComponent } from '../../../reservation/seat-labels/seat-reservation-labels.component';
import { MoneyPipe } from '../../../store/format/money.pipe';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { Id, toKey } from '../../../store/model/key';
import { AppTicketPrice } from '../../../store/model/price';
import { Promotion } from '../../../store/model/promotion';
import { SeatReservation } from '../../../store/model/reservation';
import { PerformanceReservationSelectors } from '../../../store/selectors/performance-reservation.selectors';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import {
  CartConfigElementPopoverComponent,
  TicketChoice,
} from './cart-config-element-popover.component';

/** A ticket, and the prices that it may have. */
export interface TicketEdit {
  seatReservation: SeatReservation;
  validPriceRuleGroups: AppTicketPrice[];
  promotions: Map<string, Promotion>;
}

/** A seat with its price; a tap changes the price or gives the ticket back. */
@Component({
  selector: 'nv-ticket-price',
  templateUrl: './ticket-price.component.html',
  styleUrl: './ticket-price.component.scss',
  imports: [IonIcon, MoneyPipe, NgTemplateOutlet, SeatReservationLabelsComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketPriceComponent {
  readonly seatReservation = input.required<SeatReservation>();
  readonly performanceId = input.required<Id>();
  readonly promotions = input.required<Map<string, Promotion>>();
  readonly isFetching = input.required<boolean>();
  readonly fromPayment = input.required<boolean>();
  readonly freeSeating = input.required<boolean>();
  readonly nvEditSeat = output<TicketEdit>();
  readonly nvRemoveTicket = output<string>();

  private readonly store = inject<Store<RootState>>(Store);
  private readonly overlays = inject(Overlays);
  private readonly movingOn$ = injectMovingOn();
  /**
   * The config signal is read once, while the component is built, so a later change of the mode
   * does not reach it.
   */
  private readonly popoverMode = inject(SALESCHANNEL_CONFIG)().APP_CONFIG.mode?.popoverMode;
  private isOpen = false;

  /**
   * A single price group leaves nothing to choose, so it takes two groups or at least one
   * promotion. A missing list counts as 0.
   */
  private readonly hasDiscounts = computed(
    () =>
      !this.promotions().isEmpty() ||
      (this.seatReservation().validPriceRuleGroups?.length ?? 0) > 1,
  );
  /**
   * Mirrors the buttons of the popover: without discounts and coming from payment, it would have
   * none to show.
   */
  protected readonly isEditable = computed(() => this.hasDiscounts() || !this.fromPayment());
  /**
   * A promotion wins over the price group. Without one, the group is named only if it differs from
   * the seat's default group.
   */
  protected readonly title = computed(() => {
    const seat = this.seatReservation();
    if (seat.promotionId) return seat.promotionLabel;
    return seat.priceRuleGroupId === seat.defaultPriceRuleGroupId
      ? undefined
      : seat.priceRuleGroupLabel;
  });

  constructor() {
    addIcons({ createOutline });
  }

  protected async open(event: Event): Promise<void> {
    // A second tap while the popover is open is dropped. The flag is cleared in finally, so a
    // popover that fails to open does not block the next tap.
    if (this.isOpen) return;
    this.isOpen = true;
    // A popover closed without a choice brings no data; the empty default lets both tests below
    // fail quietly.
    const { data = {} } = await this.overlays
      .openPopover<TicketChoice>({
        component: CartConfigElementPopoverComponent,
        componentProps: { canBeEdited: this.hasDiscounts(), fromPayment: this.fromPayment() },
        event,
        cssClass: 'cart-config-popover',
        mode: this.popoverMode,
        until$: this.movingOn$,
      })
      .finally(() => (this.isOpen = false));
    if (data.remove) this.nvRemoveTicket.emit(this.seatReservation().externalId);
    // Inputs may have changed while the popover was open, so fetching and discounts are checked
    // again before an edit. Removal has no such check.
    if (data.edit && !this.isFetching() && this.hasDiscounts()) this.edit();
  }

  /** A cart that requires some promotions takes no others, and no plain prices. */
  private edit(): void {
    const select = PerformanceReservationSelectors.selectSelected(this.performanceId());
    const required = readNow(this.store, select)?.requiredPromotions ?? [];
    const seatReservation = this.seatReservation();
    // Ids go through toKey on both sides of the comparison, so that they meet in the same form.
    const requiredKeys = required.map(({ id }) => toKey(id));
    // With promotions A and B on offer and only A required, the parent gets A and an empty list of
    // price groups. With nothing required it gets both, and the seat's own groups.
    this.nvEditSeat.emit({
      seatReservation,
      validPriceRuleGroups: required.length ? [] : (seatReservation.validPriceRuleGroups ?? []),
      promotions: required.length
        ? this.promotions().filter(({ id }) => requiredKeys.includes(toKey(id)))
        : this.promotions(),
    });
  }
}
