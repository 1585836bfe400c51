/*
 * Tells which quotas a performance has, which one is selected and whether that one is sold out.
 * The quotas are stored once by key, and the entry of a performance holds only their ids and the
 * selection, so the selectors join the two. Seat states come from the performance in the event
 * item, and the hint for the seat plan combines them with the plan's own state.
 */
import { createSelector } from '@ngrx/store';
import { SeatState } from '../model/event.enums';
import { Id, isSameId, toKey } from '../model/key';
import { RootState } from '../state/root.state';
import { memoizeByJson } from './memoize-by-json';
import { PerformanceSelectors } from './performance.selectors';
import { pick } from './pick';
import { SeatplanSelectors } from './seatplan.selectors';

const selectSlice = (state: RootState) => state.quota;
const selectQuotas = createSelector(selectSlice, ({ quotas }) => quotas);
const selectQuotasPerPerformanceMap = createSelector(
  selectSlice,
  ({ quotasPerPerformance }) => quotasPerPerformance,
);
const selectEntry = memoizeByJson((performanceId: Id) =>
  createSelector(selectQuotasPerPerformanceMap, (map) => map.get(toKey(performanceId))),
);
/**
 * Undefined both for a performance without an entry and for one where nothing is selected.
 */
const selectSelectedQuotaId = memoizeByJson((performanceId: Id) =>
  createSelector(selectEntry(performanceId), (entry) => entry?.selectedQuotaId),
);
const selectSelectedQuotaSoldOut = memoizeByJson((eventId: Id, performanceId: Id) =>
  createSelector(
    selectSelectedQuotaId(performanceId),
    PerformanceSelectors.selectPerformance(eventId, performanceId),
    (quotaId, performance) => {
      // No selection and -1 both stand for the regular tickets, which have a seat state of their
      // own. Any other id, say 20, is looked up among the quota seat states. Going through `toKey`
      // makes the number and the string -1 equal.
      const isRegular = quotaId === undefined || toKey(quotaId) === '-1';
      const seatState = isRegular
        ? performance?.nonQuotaSeatState
        : performance?.quotaSeatStates?.find((state) => isSameId(state.quotaId, quotaId))
            ?.seatState;
      // If the performance is not loaded or has no state for the quota, the seat state is
      // undefined and counts as not sold out.
      return seatState === SeatState.FULL;
    },
  ),
);

/**
 * `selectSoldOutHintSeatplan` stays false while the seat plan is being fetched, even if the quota
 * is already known to be sold out.
 */
export const QuotaSelectors = {
  selectQuotas,
  selectQuota: memoizeByJson((quotaId: Id) =>
    createSelector(selectQuotas, (quotas) => quotas.get(toKey(quotaId))),
  ),
  selectQuotasPerPerformanceMap,
  selectQuotasPerPerformance: memoizeByJson((performanceId: Id) =>
    createSelector(selectQuotas, selectEntry(performanceId), (quotas, entry) =>
      pick(quotas, (entry?.availableQuotaIds ?? []).map(toKey)),
    ),
  ),
  selectQuotasFetching: memoizeByJson((performanceId: Id) =>
    createSelector(selectEntry(performanceId), (entry) => entry?.fetching ?? false),
  ),
  selectSelectedQuotaId,
  selectSelectedQuota: memoizeByJson((performanceId: Id) =>
    createSelector(selectQuotas, selectSelectedQuotaId(performanceId), (quotas, quotaId) =>
      quotaId === undefined ? undefined : quotas.get(toKey(quotaId)),
    ),
  ),
  selectSelectedQuotaSoldOut,
  selectSoldOutHintSeatplan: memoizeByJson((eventId: Id, performanceId: Id) =>
    createSelector(
      selectSelectedQuotaSoldOut(eventId, performanceId),
      SeatplanSelectors.isFull,
      SeatplanSelectors.isFetching,
      (isSoldOut, isFull, isFetching) => (isSoldOut || isFull) && !isFetching,
    ),
  ),
};
