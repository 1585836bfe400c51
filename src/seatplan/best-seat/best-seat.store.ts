import { computed, inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, map } from 'rxjs';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { PricesActions } from '../../store/actions/prices.actions';
import { QuotaActions } from '../../store/actions/quota.actions';
import { isSameId } from '../../store/model/key';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { PerformanceSelectors } from '../../store/selectors/performance.selectors';
import { PricesSelectors } from '../../store/selectors/prices.selectors';
import { QuotaSelectors } from '../../store/selectors/quota.selectors';
import { RootState } from '../../store/state/root.state';

/** What the page shows of its performance. */
@Injectable()
export class BestSeatStore {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly params = inject(ActivatedRoute).snapshot.paramMap;
  readonly eventId = Number(this.params.get('eventId'));
  readonly performanceId = this.params.get('performanceId') ?? '';

  readonly eventItem = this.store.selectSignal(EventItemsSelectors.selectEventItem(this.eventId));
  readonly performance = this.store.selectSignal(
    PerformanceSelectors.selectPerformance(this.eventId, this.performanceId),
  );
  readonly selected = this.store.selectSignal(
    PerformanceReservationSelectors.selectSelected(this.performanceId),
  );
  private readonly priceGroup = this.store.selectSignal(
    PricesSelectors.selectDefaultPriceGroup(this.performanceId),
  );
  /** None before a ticket can be added. */
  readonly ticketPrices = computed(() =>
    this.selected() ? (this.priceGroup()?.ticketPrices ?? []) : [],
  );

  readonly selectedQuota = this.store.selectSignal(
    QuotaSelectors.selectSelectedQuota(this.performanceId),
  );
  private readonly allQuotas = this.store.selectSignal(
    QuotaSelectors.selectQuotasPerPerformance(this.performanceId),
  );
  readonly quotas = computed(() => [...this.allQuotas().values()]);
  readonly quotasFetching = this.store.selectSignal(
    QuotaSelectors.selectQuotasFetching(this.performanceId),
  );

  private readonly requests = [
    this.quotasFetching,
    this.store.selectSignal(PricesSelectors.isFetching(this.performanceId)),
    this.store.selectSignal(PerformanceReservationSelectors.isFetching),
    this.store.selectSignal(PaymentSelectors.isFetching),
  ];
  readonly fetching = computed(() => this.requests.some((isFetching) => isFetching()));

  /** Undefined until the first request has been sent. */
  readonly hasFailed = toSignal(
    inject(Actions).pipe(
      ofType(
        QuotaActions.fetch,
        QuotaActions.fetchError,
        PricesActions.fetch,
        PricesActions.fetchError,
        PerformanceReservationActions.fetchError,
      ),
      filter(({ performanceId }) => isSameId(performanceId, this.performanceId)),
      map(({ type }) => type !== QuotaActions.fetch.type && type !== PricesActions.fetch.type),
    ),
  );
  private readonly arePricesLoaded = this.store.selectSignal(
    PricesSelectors.isLoaded(this.performanceId),
  );
  private readonly isQuotaSoldOut = this.store.selectSignal(
    QuotaSelectors.selectSelectedQuotaSoldOut(this.eventId, this.performanceId),
  );
  readonly isSoldOut = computed(
    () =>
      this.hasFailed() === false &&
      !this.fetching() &&
      (this.arePricesLoaded() || this.isQuotaSoldOut()),
  );
}
