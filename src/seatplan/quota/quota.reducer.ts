import { createReducer, on } from '@ngrx/store';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { QuotaActions } from '../../store/actions/quota.actions';
import { Id, toKey } from '../../store/model/key';
import { REGULAR_TICKETS } from '../../store/model/quota';
import { initialQuotaState, PerformanceQuotas, QuotaState } from '../../store/state/booking.state';

export const quotaReducer = createReducer(
  initialQuotaState,
  on(
    QuotaActions.fetch,
    QuotaActions.refresh,
    QuotaActions.checkEligibility,
    (state, { eventId, performanceId }) =>
      update(state, performanceId, { eventId, performanceId, fetching: true }),
  ),
  on(
    QuotaActions.fetchSuccess,
    QuotaActions.refreshSuccess,
    QuotaActions.checkEligibilitySuccess,
    QuotaActions.checkEligibilityErrorNotLoggedIn,
    QuotaActions.checkEligibilityErrorMissingSubscription,
    QuotaActions.checkEligibilityErrorMissingRequiredSubscription,
    (state, { performanceId, result: { items = [] } }) => ({
      ...update(state, performanceId, {
        availableQuotaIds: items.map(({ id }) => id),
        fetching: false,
      }),
      quotas: state.quotas.merge(items.map((quota) => [toKey(quota.id), quota])),
    }),
  ),
  on(
    QuotaActions.fetchError,
    QuotaActions.refreshError,
    QuotaActions.checkEligibilityError,
    // Whoever has left the page waits for nothing.
    PerformanceReservationActions.reset,
    (state, { performanceId = '' }) =>
      state.quotasPerPerformance.has(toKey(performanceId))
        ? update(state, performanceId, { fetching: false })
        : state,
  ),
  on(QuotaActions.select, (state, { eventId, performanceId, quotaId }) =>
    update(state, performanceId, { eventId, performanceId, selectedQuotaId: quotaId }),
  ),
  on(QuotaActions.resetSelectedQuota, (state, { performanceId }) =>
    update(state, performanceId, { selectedQuotaId: REGULAR_TICKETS }),
  ),
);

const NO_QUOTAS: PerformanceQuotas = { availableQuotaIds: [], fetching: false };

const update = (
  state: QuotaState,
  performanceId: Id,
  change: Partial<PerformanceQuotas>,
): QuotaState => ({
  ...state,
  quotasPerPerformance: state.quotasPerPerformance.update(
    toKey(performanceId),
    NO_QUOTAS,
    (quotas) => ({ ...quotas, ...change }),
  ),
});
