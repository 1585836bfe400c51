import { createSelector } from '@ngrx/store';
import { List } from 'immutable';
import { Id, toKey } from '../model/key';
import { SeatReservation } from '../model/reservation';
import { RootState } from '../state/root.state';
import { memoizeByJson } from './memoize-by-json';

const selectSlice = (state: RootState) => state.packageReservation;
const selectReservations = memoizeByJson((packageId: Id) =>
  createSelector(selectSlice, ({ reservations }) => reservations.get(toKey(packageId))),
);

export const PackageReservationSelectors = {
  selectReservations,
  isFetching: createSelector(selectSlice, ({ fetching }) => fetching),
  isPackageReservationLoaded: memoizeByJson((packageId: Id) =>
    createSelector(selectReservations(packageId), (entry) => !!entry),
  ),
  selectPackageReservation: memoizeByJson((packageId: Id) =>
    createSelector(selectReservations(packageId), (entry) => entry?.reservation),
  ),
  selectSeatReservations: memoizeByJson((packageId: Id, packageItemId: Id) =>
    createSelector(
      createSelector(selectReservations(packageId), (entry) =>
        entry?.seatReservations.get(toKey(packageItemId)),
      ),
      (seats) => seats?.toList() ?? List<SeatReservation>(),
    ),
  ),
};
