import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronUp } from 'ionicons/icons';
import { AlertActions } from '../../store/actions/alert.actions';
import { CartActions } from '../../store/actions/cart.actions';
import { FilterGapSeatsPipe } from '../../store/format/filter-gap-seats.pipe';
import { MoneyPipe } from '../../store/format/money.pipe';
import { toPlainText } from '../../store/format/text';
import { Id } from '../../store/model/key';
import { EPromotionInfoPosition, PromotionPosition } from '../../store/model/seat.enums';
import { CartSelectors } from '../../store/selectors/cart.selectors';
import { PackageReservationSelectors } from '../../store/selectors/package-reservation.selectors';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { RootState } from '../../store/state/root.state';
import { DiscountChange } from './discount';
import { GetSelectionInfoLabelsPipe } from './get-selection-info-labels.pipe';
import { TicketSmallComponent } from './ticket-small.component';

/** The chosen seats above a page's footer: their sum, and on request each of them. */
@Component({
  selector: 'nv-ticket-container',
  templateUrl: './ticket-container.component.html',
  styleUrl: './ticket-container.component.scss',
  imports: [
    FilterGapSeatsPipe,
    GetSelectionInfoLabelsPipe,
    IonIcon,
    MoneyPipe,
    TicketSmallComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketContainerComponent {
  readonly eventId = input<Id>();
  readonly performanceId = input<Id>();
  /** With a package, the list shows the seats of one of its evenings. */
  readonly packageId = input<Id>();
  readonly packageItemId = input<Id>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly translate = inject(TranslateService);
  private readonly summary = viewChild<ElementRef<HTMLElement>>('summary');
  protected readonly shoppingCart = EPromotionInfoPosition.ShoppingCart;
  protected readonly hidden = PromotionPosition.HIDDEN;

  protected readonly isCollapsed = this.store.selectSignal(CartSelectors.isCartCollapsed);
  protected readonly isFetching = computed(() => {
    const { isFetching } = this.packageId()
      ? PackageReservationSelectors
      : PerformanceReservationSelectors;
    return this.store.selectSignal(isFetching)();
  });
  protected readonly selected = computed(() => {
    const select = PerformanceReservationSelectors.selectSelected(this.performanceId() ?? '');
    return this.packageId() ? undefined : this.store.selectSignal(select)();
  });
  protected readonly seats = computed(() => {
    const [packageId, packageItemId] = [this.packageId(), this.packageItemId()];
    if (!packageId || !packageItemId) return this.selected()?.seatReservations;
    const select = PackageReservationSelectors.selectSeatReservations(packageId, packageItemId);
    return this.store.selectSignal(select)();
  });
  /** The visitor can't take one away where the number of tickets is not theirs to choose. */
  protected readonly canRemove = computed(
    () => this.selected()?.seatGapConfiguration?.userDecidesTicketAmount ?? true,
  );

  constructor() {
    addIcons({ chevronUp });
  }

  protected toggle(): void {
    this.store.dispatch(CartActions.toggle());
  }

  protected removeTicket(seatId: string): void {
    const [packageId, packageItemId] = [this.packageId(), this.packageItemId()];
    const performanceId = packageId ? '' : (this.performanceId() ?? '');
    this.store.dispatch(
      CartActions.remove({
        performanceId,
        seatId,
        reserve: false,
        isBookable: false,
        packageId,
        packageItemId,
      }),
    );
    // By the keyboard the way goes on from here: the button that had the focus is gone.
    this.summary()?.nativeElement.focus({ preventScroll: true });
  }

  protected updateTicket(change: DiscountChange): void {
    const performanceId = this.performanceId() ?? '';
    const request = { performanceId, ...change, reserve: false, isBookable: false };
    this.store.dispatch(CartActions.update(request));
  }

  protected showInformationAlert({ title, subTitle }: { title: string; subTitle: string }): void {
    const buttons = [this.translate.instant('button.close')];
    // An alert shows words only, and a promotion comes with markup.
    const options = { header: title, subHeader: toPlainText(subTitle), buttons };
    this.store.dispatch(AlertActions.create({ options }));
  }
}
