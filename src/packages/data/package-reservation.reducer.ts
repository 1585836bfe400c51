import { createReducer, on } from '@ngrx/store';
import { Map, OrderedMap } from 'immutable';
import { PackageReservationActions } from '../../store/actions/package-reservation.actions';
import { Id, toKey } from '../../store/model/key';
import { SeatReservation } from '../../store/model/reservation';
import {
  initialPackageReservationState,
  PackageReservationEntry,
  PackageReservationState,
} from '../../store/state/package.state';

type Seats = OrderedMap<string, SeatReservation>;

const EMPTY_ENTRY: PackageReservationEntry = { reservation: null, seatReservations: Map() };

export const packageReservationReducer = createReducer(
  initialPackageReservationState,
  on(PackageReservationActions.fetch, (state, { packageId }) => {
    const key = toKey(packageId);
    const { reservations } = state;
    return {
      ...state,
      fetching: true,
      reservations: reservations.set(key, reservations.get(key, EMPTY_ENTRY)),
    };
  }),
  on(PackageReservationActions.fetchSuccess, (state, { packageId, packageReservation }) => ({
    ...state,
    fetching: false,
    reservations: state.reservations.set(toKey(packageId), {
      reservation: packageReservation,
      seatReservations: Map(),
    }),
  })),
  on(PackageReservationActions.fetchError, (state) => ({ ...state, fetching: false })),
  on(PackageReservationActions.addItem, (state, { seatReservation, ...slot }) =>
    updateSeats(state, slot, (seats) => seats.set(seatReservation.externalId, seatReservation)),
  ),
  on(PackageReservationActions.removeItem, (state, { seatId, ...slot }) =>
    updateSeats(state, slot, (seats) => seats.delete(toKey(seatId))),
  ),
  on(PackageReservationActions.clear, (state, slot) =>
    updateSeats(state, slot, () => OrderedMap()),
  ),
);

function updateSeats(
  state: PackageReservationState,
  { packageId, packageItemId }: { packageId: Id; packageItemId: Id },
  change: (seats: Seats) => Seats,
): PackageReservationState {
  const entry = state.reservations.get(toKey(packageId));
  if (!entry) return state;
  const key = toKey(packageItemId);
  const seats = change(entry.seatReservations.get(key, OrderedMap()));
  return {
    ...state,
    reservations: state.reservations.set(toKey(packageId), {
      ...entry,
      seatReservations: entry.seatReservations.set(key, seats),
    }),
  };
}
