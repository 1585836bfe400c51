/*
 * Prepares one seat reservation and its discount panel for display, and hands choices and removal
 * to the parent instead of changing the seat itself. The offered discounts, the price and the
 * colour are computed from the inputs, the store and the sales channel's configuration. A choice
 * goes out through nvUpdate, and its result comes back as a new seatRes. That new seat is what
 * moves the panel on, so the two are linked in one writable signal.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  untracked,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  chevronDown,
  close,
  informationCircleOutline,
  radioButtonOff,
  radioButtonOn,
} from 'ionicons/icons';
import { SeatReservationLabelsComponent } from '../../reservation/seat-labels/seat-reservation-labels.component';
import { MoneyPipe } from '../../store/format/money.pipe';
import { priceWithFee } from '../../store/format/price-with-fee';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Id, isSameOrNone } from '../../store/model/key';
import { ReservationAlternative, SeatReservation } from '../../store/model/reservation';
import { PromotionSelectors } from '../../store/selectors/promotion.selectors';
import { RootState } from '../../store/state/root.state';
import {
  choose,
  Discount,
  DiscountChange,
  fromPriceGroups,
  fromPromotion,
  isChosen,
  nameDiscount,
} from './discount';

/** One chosen seat: where it is, what it costs, and which discounts it may have. */
@Component({
  selector: 'nv-ticket-small',
  templateUrl: './ticket-small.component.html',
  styleUrl: './ticket-small.component.scss',
  imports: [IonIcon, MoneyPipe, SeatReservationLabelsComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketSmallComponent {
  readonly seatRes = input.required<SeatReservation>();
  readonly performanceId = input<Id>();
  readonly ticketIndex = input.required<number>();
  readonly performanceReservation = input<ReservationAlternative>();
  readonly isPromotionHidden = input(false);
  readonly errors = input<readonly string[]>([]);
  readonly isFetching = input(false);
  readonly showPromotions = input(true);
  readonly showRemoveButton = input(true);
  readonly nvRemove = output<string>();
  readonly nvUpdate = output<DiscountChange>();
  readonly nvShowInformation = output<{ title: string; subTitle: string }>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  /**
   * Without a performance reservation or a ticket category the list is empty. The category is
   * compared with undefined, so a category of 0 still counts.
   */
  private readonly promotions = computed(() => {
    const reservation = this.performanceReservation();
    const { ticketCategoryId } = this.seatRes();
    if (!reservation || ticketCategoryId === undefined) return [];
    const { quotaId, requiredPromotions: required = [] } = reservation;
    const select = PromotionSelectors.selectPromotionsForPerformanceWithTicketCategoryId(
      this.performanceId() ?? '',
      ticketCategoryId,
      quotaId,
    );
    // An empty list of required promotions lets every promotion pass. With required ids 4 and 5, a
    // promotion 6 from the store is left out.
    return [...this.store.selectSignal(select)().values()].filter(
      ({ id }) => !required.length || required.some((promotion) => promotion.id === id),
    );
  });
  /**
   * Price groups come before promotions. As soon as the reservation requires a promotion, the
   * price groups are dropped and just the required promotions remain.
   */
  protected readonly discounts = computed<Discount[]>(() => {
    if (!this.showPromotions()) return [];
    const isRequired = !!this.performanceReservation()?.requiredPromotions?.length;
    const groups = isRequired ? [] : (this.seatRes().validPriceRuleGroups ?? []);
    return [...fromPriceGroups(groups), ...this.promotions().map(fromPromotion)];
  });
  protected readonly discount = computed(() =>
    nameDiscount(this.seatRes(), this.isPromotionHidden()),
  );

  /** A choice closes the panel once the seat has it. While something is wrong with it, it stays. */
  protected readonly panel = linkedSignal<SeatReservation, 'closed' | 'open' | 'waiting'>({
    source: this.seatRes,
    // The first run has no previous state and starts closed, and a closed panel stays closed
    // whatever the seat brings. An open one stays open when promotion and price group are the same
    // as before, such as after a mere change of colour.
    computation: (seat, shown) => {
      if (!shown || shown.value === 'closed') return 'closed';
      const hasChanged =
        shown.value === 'waiting' ||
        !isSameOrNone(seat.promotionId, shown.source.promotionId) ||
        seat.priceRuleGroupId !== shown.source.priceRuleGroupId;
      if (!hasChanged) return 'open';
      // Both reads are untracked, so the end of a fetch or a cleared error doesn't run this by
      // itself; the next seat does.
      return untracked(this.isFetching) || untracked(this.errors).length ? 'waiting' : 'closed';
    },
  });
  protected readonly isOpen = computed(() => this.panel() !== 'closed');

  protected readonly colour = computed(
    () =>
      this.saleschannelConfig().APP_CONFIG.pages.seatplan?.overrideSeatColor ??
      this.seatRes().color,
  );
  protected readonly price = computed(() => {
    const seat = this.seatRes();
    const price = seat.executedPriceBrutto;
    return price === undefined ? undefined : priceWithFee(price, seat);
  });
  /**
   * Set just when the two prices differ: 50 by default and 40 executed give 50, twice 40 gives
   * undefined.
   */
  protected readonly oldPrice = computed(() => {
    const { defaultPriceBrutto, executedPriceBrutto } = this.seatRes();
    return defaultPriceBrutto === executedPriceBrutto ? undefined : defaultPriceBrutto;
  });

  constructor() {
    addIcons({ chevronDown, close, informationCircleOutline, radioButtonOff, radioButtonOn });
  }

  protected toggleDiscountOptions(): void {
    // A tap while waiting closes as well, and the seat that arrives later doesn't open the panel
    // again.
    this.panel.update((panel) => (panel === 'closed' ? 'open' : 'closed'));
  }

  protected isChosen(discount: Discount): boolean {
    // Without "this" the name means the imported function, so the method doesn't call itself. The
    // same goes for choose.
    return isChosen(discount, this.seatRes());
  }

  protected choose(discount: Discount): void {
    const change = choose(discount, this.seatRes());
    // Set before the parent hears of it, so that a seat it sends back meets the new state. A
    // change without a promotion closes the panel at once.
    this.panel.set(change.discounts.promotionId ? 'waiting' : 'closed');
    this.nvUpdate.emit(change);
  }

  protected showInformation({ label, description = '' }: Discount): void {
    this.nvShowInformation.emit({ title: label, subTitle: description });
  }

  protected removeTicket(): void {
    this.nvRemove.emit(this.seatRes().externalId);
  }
}
