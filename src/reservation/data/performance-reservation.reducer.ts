import { createReducer, on } from '@ngrx/store';
import { List } from 'immutable';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { Id, isSameId, isSameOrNone, toKey } from '../../store/model/key';
import { isSameQuota } from '../../store/model/quota';
import {
  isSameReservation,
  PerformanceReservation,
  ReservationAlternative,
  SeatReservation,
  sumExecutedPrice,
} from '../../store/model/reservation';
import {
  initialPerformanceReservationState,
  PerformanceReservationState,
} from '../../store/state/booking.state';

const {
  addItem,
  updateItem,
  removeItem,
  removeAllSeats,
  updateSelected,
  simulatePrice,
  simulatePriceSuccess,
  reserve,
  reserveSuccess,
  setPreviousReservation,
  clearPreviousReservation,
  fetch,
  fetchSuccess,
  fetchError,
  fetchCancel,
  reset,
} = PerformanceReservationActions;

const EMPTY: PerformanceReservation = { alternatives: List() };

export const performanceReservationReducer = createReducer(
  initialPerformanceReservationState,
  on(addItem, (state, { performanceId, seatReservations, reset: replacesAll }) =>
    changeSeats(state, performanceId, (seats) =>
      (replacesAll ? List<SeatReservation>() : seats).concat(seatReservations),
    ),
  ),
  on(updateItem, (state, { performanceId, seatReservation }) =>
    changeSeats(state, performanceId, (seats) =>
      seats.map((seat) =>
        seat.externalId === seatReservation.externalId ? updateSeat(seat, seatReservation) : seat,
      ),
    ),
  ),
  on(removeItem, (state, { performanceId, seatId }) =>
    changeSeats(state, performanceId, (seats) =>
      seats.filter(({ externalId }) => !isSameId(externalId, seatId)),
    ),
  ),
  on(removeAllSeats, (state, { performanceId }) =>
    changeSelected(state, performanceId, (selected) => ({ ...selected, seatReservations: List() })),
  ),
  on(updateSelected, (state, { performanceId, alternative }) => ({
    ...changeEntry(state, performanceId, (entry) => ({ ...entry, selected: alternative })),
    fetching: false,
    error: undefined,
  })),
  on(simulatePrice, reserve, (state, { performanceId, performanceReservation, uuid }) => ({
    ...changeEntry(state, performanceId, (entry) => ({
      ...entry,
      selected: performanceReservation,
      uuid,
    })),
    fetching: true,
    error: undefined,
  })),
  on(simulatePriceSuccess, reserveSuccess, (state, { performanceId, performanceReservation }) =>
    // A late answer must not undo what the visitor did since.
    isSameReservation(state.reservations.get(toKey(performanceId)), performanceReservation)
      ? replaceEntry(state, performanceId, performanceReservation)
      : state,
  ),
  on(setPreviousReservation, (state, { performanceId, performanceReservation: previous }) =>
    changeEntry(state, performanceId, (entry) => ({ ...entry, previous })),
  ),
  on(clearPreviousReservation, (state, { performanceId }) =>
    changeEntry(state, performanceId, (entry) => ({ ...entry, previous: undefined })),
  ),
  on(fetch, (state, { performanceId, quotaId }) => ({
    ...changeEntry(state, performanceId, (entry) =>
      entry.selected && isSameQuota(entry.selected.quotaId, quotaId) ? entry : EMPTY,
    ),
    fetching: true,
    error: undefined,
  })),
  on(fetchSuccess, (state, { performanceId, performanceReservation }) =>
    replaceEntry(state, performanceId, performanceReservation),
  ),
  on(fetchError, (state, { error }) => ({ ...state, fetching: false, error })),
  on(fetchCancel, (state) => ({ ...state, fetching: false })),
  on(reset, (state, { performanceId }) =>
    performanceId === undefined
      ? initialPerformanceReservationState
      : {
          ...state,
          // What was asked for it ends with it.
          fetching: false,
          reservations: state.reservations.delete(toKey(performanceId)),
        },
  ),
);

const changeEntry = (
  state: PerformanceReservationState,
  performanceId: Id,
  change: (entry: PerformanceReservation) => PerformanceReservation,
): PerformanceReservationState => ({
  ...state,
  reservations: state.reservations.update(toKey(performanceId), EMPTY, change),
});

const replaceEntry = (
  state: PerformanceReservationState,
  performanceId: Id,
  answer: PerformanceReservation,
): PerformanceReservationState => ({
  reservations: state.reservations.set(toKey(performanceId), answer),
  fetching: false,
});

/** Changes nothing before there is a selection. */
const changeSelected = (
  state: PerformanceReservationState,
  performanceId: Id,
  change: (selected: ReservationAlternative) => ReservationAlternative,
): PerformanceReservationState => {
  const entry = state.reservations.get(toKey(performanceId));
  if (!entry?.selected) return state;
  const selected = change(entry.selected);
  return {
    ...state,
    error: undefined,
    reservations: state.reservations.set(toKey(performanceId), { ...entry, selected }),
  };
};

/** The total follows at once; the server's own comes with its answer. */
const changeSeats = (
  state: PerformanceReservationState,
  performanceId: Id,
  change: (seats: List<SeatReservation>) => List<SeatReservation>,
): PerformanceReservationState =>
  changeSelected(state, performanceId, (selected) => {
    const seatReservations = change(selected.seatReservations);
    const currency = seatReservations.last()?.currency ?? selected.currency;
    const executedPriceBrutto = sumExecutedPrice(seatReservations);
    return { ...selected, seatReservations, executedPriceBrutto, currency };
  });

/** Another promotion may ask for other personal data. */
const updateSeat = (stored: SeatReservation, change: SeatReservation): SeatReservation => {
  const updated = { ...stored, ...change };
  return isSameOrNone(stored.promotionId, change.promotionId)
    ? updated
    : { ...updated, contact: undefined };
};
