import { createReducer, on } from '@ngrx/store';
import { OrderedMap } from 'immutable';
import { CreditsActions } from '../../store/actions/credits.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { isUsableFor } from '../../store/model/credit';
import { toKey } from '../../store/model/key';
import { CreditsState, initialCreditsState } from '../../store/state/membership.state';

/** The choice belongs to a booking: it outlives every page of it, and ends with the next one. */
export const creditsReducer = createReducer(
  initialCreditsState,
  on(CreditsActions.fetch, (state) => ({ ...state, fetching: true })),
  on(CreditsActions.fetchSuccess, (state, { credits }) => ({
    ...state,
    fetching: false,
    credits: OrderedMap(credits.map((credit) => [toKey(credit.id), credit])),
  })),
  on(CreditsActions.fetchError, (state) => ({ ...state, fetching: false })),
  on(CreditsActions.toggle, (state, { id }) => {
    const { selectedCredits } = state;
    const key = toKey(id);
    return {
      ...state,
      selectedCredits: selectedCredits.has(key)
        ? selectedCredits.delete(key)
        : selectedCredits.add(key),
    };
  }),
  on(CreditsActions.select, (state, { id }) => {
    const selectedCredits = state.selectedCredits.add(toKey(id));
    return selectedCredits === state.selectedCredits ? state : { ...state, selectedCredits };
  }),
  on(PaymentActions.updateReservation, (state, { reservation }) =>
    keepUsable(state, reservation.executedTicketPriceAmount),
  ),
  on(PerformanceReservationActions.reserveSuccess, (state, { performanceReservation }) =>
    keepUsable(state, performanceReservation.selected?.executedPriceBrutto ?? 0),
  ),
  on(
    PerformanceReservationActions.fetch,
    PerformanceReservationActions.reserve,
    PaymentActions.isBookable,
    (state, cart) => {
      const performanceId = toKey(cart.performanceId ?? '');
      return performanceId === state.performanceId
        ? state
        : { ...state, performanceId, selectedCredits: initialCreditsState.selectedCredits };
    },
  ),
  on(PaymentActions.finished, (state, { keepsCheckout }) =>
    keepsCheckout ? state : initialCreditsState,
  ),
);

/** A smaller order may be too small for a chosen credit. */
const keepUsable = (state: CreditsState, ticketAmount: number): CreditsState => ({
  ...state,
  selectedCredits: state.selectedCredits.filter((key) => {
    const credit = state.credits.get(key);
    return !!credit && isUsableFor(credit, ticketAmount);
  }),
});
