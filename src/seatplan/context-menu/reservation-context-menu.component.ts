/*
 * Offers the quotas, promotions and price groups of one performance and turns taps into outputs or
 * a store action. The data come in through signal inputs, and computed signals narrow them to what
 * can still be chosen. A chosen quota or a changed number of persons leaves through an output,
 * while the filter for a promotion's seats is dispatched to the store from here. Choosing a quota
 * and filtering seats also close the surrounding menu; changing the number leaves it open.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { Map } from 'immutable';
import { addIcons } from 'ionicons';
import { add, chevronForward, radioButtonOff, radioButtonOn, remove } from 'ionicons/icons';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { SeatplanType, SeatState } from '../../store/model/event.enums';
import { Id, isSameId, toKey } from '../../store/model/key';
import { Performance } from '../../store/model/performance';
import { AppTicketPrice } from '../../store/model/price';
import { Promotion } from '../../store/model/promotion';
import { Quota, REGULAR_TICKETS } from '../../store/model/quota';
import { PerformanceReservation } from '../../store/model/reservation';
import { CategoryPricesComponent } from './category-prices.component';
import { GetSeatColorFromPricePipe } from './get-seat-color-from-price.pipe';
import { SeatLegendComponent } from './seat-legend.component';

/** What bears on the choice of seats: how many, in which quota, with which discounts and prices. */
@Component({
  selector: 'nv-reservation-context-menu',
  templateUrl: './reservation-context-menu.component.html',
  styleUrl: './reservation-context-menu.component.scss',
  imports: [
    CategoryPricesComponent,
    GetSeatColorFromPricePipe,
    IonIcon,
    SafeHtmlPipe,
    SeatLegendComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReservationContextMenuComponent {
  readonly eventItem = input<EventItem>();
  readonly performance = input<Performance>();
  readonly quotas = input<readonly Quota[]>([]);
  readonly promotions = input(Map<string, Promotion>());
  /**
   * Asked only whether it has a promotion's key, which decides if that promotion's seats can be
   * shown.
   */
  readonly promotionsWithQuotas = input(Map<string, Promotion>());
  readonly reservationState = input<PerformanceReservation>();
  readonly priceGroups = input<readonly AppTicketPrice[]>([]);
  readonly numberOfTickets = input<number>();
  readonly highlightSeatsWithPromotionId = input<Id>();
  readonly nvSelectQuota = output<{ quotaId: Id; eventId: Id; performance: Performance }>();
  readonly nvChangeNumberOfPersons = output<{ performanceId: Id; increment: boolean }>();
  private readonly store = inject(Store);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  /**
   * Falls back to an empty object, so that reading a setting gives undefined instead of failing
   * where the page isn't configured.
   */
  protected readonly settings = computed(
    () => this.saleschannelConfig().APP_CONFIG.pages.seatplan ?? {},
  );
  /**
   * False as well while there is no reservation or selection yet.
   */
  protected readonly decidesNumber = computed(
    () => !!this.reservationState()?.selected?.seatGapConfiguration?.userDecidesTicketAmount,
  );
  /**
   * Drops a quota only when its own state says full. With quotas 3 and 4 and a full state for 3
   * alone, 4 stays, because a quota without a state counts as free.
   */
  protected readonly freeQuotas = computed(() => {
    const { quotaSeatStates = [] } = this.performance() ?? {};
    const isFull = ({ id }: Quota) =>
      quotaSeatStates.some(
        ({ quotaId, seatState }) => isSameId(quotaId, id) && seatState === SeatState.FULL,
      );
    return this.quotas().filter((quota) => !isFull(quota));
  });
  /**
   * While the performance is still missing its state is undefined, which is not full, so regular
   * tickets are offered.
   */
  protected readonly offersRegularTickets = computed(
    () => this.performance()?.nonQuotaSeatState !== SeatState.FULL,
  );
  protected readonly regularTickets = REGULAR_TICKETS;
  /**
   * The first group marked as default, or undefined where none is. reducedGroups takes the groups
   * without that mark, so the two never overlap.
   */
  protected readonly defaultGroup = computed(() =>
    this.priceGroups().find(({ defaultPriceGroup }) => defaultPriceGroup),
  );
  /** Where a promotion is required, no price group stands for itself. */
  protected readonly reducedGroups = computed(() =>
    this.reservationState()?.selected?.requiredPromotions?.length
      ? []
      : this.priceGroups().filter(({ defaultPriceGroup }) => !defaultPriceGroup),
  );

  constructor() {
    // An ion-icon finds a picture by name only if it was registered before.
    addIcons({ add, chevronForward, radioButtonOff, radioButtonOn, remove });
  }

  dismiss(): void {
    // Looks upwards from the component's own element, so it closes the menu it stands in and does
    // nothing outside of one. Nobody waits for the closing to end.
    void this.host.closest('ion-menu')?.close();
  }

  protected changeNumberOfPersons(increment: boolean): void {
    const performanceId = this.performance()?.id;
    // False means one person fewer. Nothing is sent before the performance is known.
    if (performanceId) this.nvChangeNumberOfPersons.emit({ performanceId, increment });
  }

  protected selectQuota(quotaId: Id): void {
    // Both are read before the menu closes. It closes even if one of them is missing and no quota
    // is sent.
    const [eventId, performance] = [this.eventItem()?.id, this.performance()];
    this.dismiss();
    if (eventId && performance) this.nvSelectQuota.emit({ quotaId, eventId, performance });
  }

  /** A sector's seats come later, so a layered plan has none to show at once. */
  protected canShowSeats({ id }: Promotion): boolean {
    // A missing performance counts as not simple, so nothing can be shown before it has arrived.
    const isSimple = this.performance()?.seatplanType === SeatplanType.SIMPLE;
    // The map is keyed by strings, hence toKey: a promotion with the number 7 is found under '7'.
    return isSimple && this.promotionsWithQuotas().has(toKey(id));
  }

  protected isHighlighted({ id }: Promotion): boolean {
    // The input holds a single id, so at most one promotion is highlighted at a time.
    return isSameId(id, this.highlightSeatsWithPromotionId());
  }

  /** A second tap shows all seats alike again. */
  protected filterQuotaSeats(promotion: Promotion): void {
    // Tapping promotion 7 while it is highlighted gives enable false and sends no promotion id.
    // Tapping it otherwise gives true and sends 7, which replaces another one that was
    // highlighted.
    const enable = !this.isHighlighted(promotion);
    const { seatReservations = [] } = this.reservationState()?.selected ?? {};
    this.dismiss();
    this.store.dispatch(
      SeatplanActions.filterQuotaSeats({
        enable,
        promotionId: enable ? promotion.id : undefined,
        performanceId: toKey(this.performance()?.id ?? ''),
        seatReservations,
      }),
    );
  }
}
