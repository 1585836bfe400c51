/*
 * Keeps the open credits by key, and beside them the keys chosen for the booking at hand.
 * Reservation and payment actions feed two helpers: one empties the choice when the booking
 * changes, the other drops chosen credits that the ticket amount doesn't allow. Where one action
 * needs both, the booking is settled first, so that the amount is checked against a choice that
 * belongs to it.
 */
import { createReducer, on } from '@ngrx/store';
import { OrderedMap } from 'immutable';
import { CreditsActions } from '../../store/actions/credits.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { Credit, isUsableFor } from '../../store/model/credit';
import { Id, toKey } from '../../store/model/key';
import { PaymentInfo } from '../../store/model/payment';
import { CreditsState, initialCreditsState } from '../../store/state/membership.state';

/** The choice belongs to a booking: it outlives every page of it, and ends with the next one. */
export const creditsReducer = createReducer(
  initialCreditsState,
  on(CreditsActions.fetch, (state) => ({ ...state, fetching: true })),
  on(CreditsActions.fetchSuccess, (state, { credits }) => ({
    ...state,
    fetching: false,
    credits: OrderedMap(
      credits.filter(hasValue).map((credit) => [toKey(credit.id), withSpent(credit)]),
    ),
  })),
  on(CreditsActions.fetchError, (state) => ({ ...state, fetching: false })),
  on(CreditsActions.toggle, (state, { id }) => {
    // The set is immutable: add and delete return a new one, which has to be put into the state.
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
    // Adding a key that is already there returns the same set, so a repeated select hands back the
    // old state and nobody is notified.
    const selectedCredits = state.selectedCredits.add(toKey(id));
    return selectedCredits === state.selectedCredits ? state : { ...state, selectedCredits };
  }),
  on(
    PerformanceReservationActions.fetch,
    PerformanceReservationActions.reserve,
    (state, { performanceId }) => begin(state, performanceId),
  ),
  on(
    PerformanceReservationActions.fetchSuccess,
    PerformanceReservationActions.reserveSuccess,
    (state, { performanceReservation: { selected } }) =>
      keepUsable(state, selected?.executedPriceBrutto),
  ),
  on(PaymentActions.isBookableSuccess, (state, { paymentInfo }) =>
    paymentInfo?.reservation
      ? keepUsable(
          begin(state, bookingOf(paymentInfo)),
          paymentInfo.reservation.executedTicketPriceAmount,
        )
      : state,
  ),
  on(PaymentActions.updateReservation, (state, { reservation }) =>
    keepUsable(state, reservation.executedTicketPriceAmount),
  ),
  on(PaymentActions.finished, (state, { keepsCheckout }) =>
    keepsCheckout ? state : initialCreditsState,
  ),
);

/** With any other the total of a cart would be no number. */
const hasValue = ({ credits }: Partial<Credit>): boolean => credits !== undefined;

/** Of an unused one the server may send nothing. */
const withSpent = (credit: Credit): Credit => ({
  ...credit,
  spentCredits: credit.spentCredits ?? 0,
});

/** What is bought, whichever seats and evenings it has by now. */
function bookingOf({ eventInfo, reservation }: PaymentInfo): Id {
  // The package goes before the performance: otherwise its key would change with the evening that
  // happens to be selected.
  const { bookingType, packageId, contributionItems } = reservation;
  // A package has the first of its evenings, too.
  if (packageId) return `package ${packageId}`;
  // Without a package or a performance, the type and the donation options make the key: type X
  // with the options 3 and 5 gives "X,3,5".
  const donations = (contributionItems ?? []).map((item) => item.contributionOptionId);
  return eventInfo?.selectedPerformance?.id ?? [bookingType, ...donations].join();
}

/**
 * The same booking gets its state back untouched, so a repeated reservation keeps the choice. Only
 * the choice is reset for another one, not the fetched credits.
 */
function begin(state: CreditsState, id: Id): CreditsState {
  const booking = toKey(id);
  return booking === state.booking
    ? state
    : { ...state, booking, selectedCredits: initialCreditsState.selectedCredits };
}

/** A smaller order may be too small for a chosen credit. */
const keepUsable = (state: CreditsState, ticketAmount?: number): CreditsState =>
  ticketAmount === undefined
    ? state
    : {
        ...state,
        selectedCredits: state.selectedCredits.filter((key) => {
          // A key without a credit in the list is dropped as well. An amount of 0 is still
          // checked; only undefined leaves the choice alone.
          const credit = state.credits.get(key);
          return !!credit && isUsableFor(credit, ticketAmount);
        }),
      };
