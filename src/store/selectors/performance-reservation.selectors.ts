import { createSelector } from '@ngrx/store';
import { Id, toKey } from '../model/key';
import { RootState } from '../state/root.state';
import { memoizeByJson } from './memoize-by-json';

const selectSlice = (state: RootState) => state.performanceReservation;
const selectReservations = createSelector(selectSlice, ({ reservations }) => reservations);
const selectReservationByPerformanceId = memoizeByJson((performanceId: Id) =>
  createSelector(selectReservations, (reservations) => reservations.get(toKey(performanceId))),
);
const selectSelected = memoizeByJson((performanceId: Id) =>
  createSelector(
    selectReservationByPerformanceId(performanceId),
    (reservation) => reservation?.selected,
  ),
);

export const PerformanceReservationSelectors = {
  isFetching: createSelector(selectSlice, ({ fetching }) => fetching),
  selectError: createSelector(selectSlice, ({ error }) => error),
  selectReservations,
  selectReservationByPerformanceId,
  isReservationLoaded: memoizeByJson((performanceId: Id) =>
    createSelector(selectReservations, (reservations) => reservations.has(toKey(performanceId))),
  ),
  selectPrevious: memoizeByJson((performanceId: Id) =>
    createSelector(
      selectReservationByPerformanceId(performanceId),
      (reservation) => reservation?.previous,
    ),
  ),
  selectSelected,
  selectSelectedQuotaId: memoizeByJson((performanceId: Id) =>
    createSelector(selectSelected(performanceId), (selected) => selected?.quotaId),
  ),
  selectSeatReservations: memoizeByJson((performanceId: Id) =>
    createSelector(selectSelected(performanceId), (selected) => selected?.seatReservations),
  ),
};
