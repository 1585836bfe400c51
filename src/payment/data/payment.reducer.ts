/*
 * Holds the payment part of the store: the cart, the method and card chosen, the partner and
 * whether an answer is awaited. Actions that edit the cart go through one helper that copies it,
 * and card edits go through a second helper built on the first. Choices of method and card lie
 * beside the cart, so they can be set while there is none.
 */
import { createReducer, on } from '@ngrx/store';
import { PaymentActions } from '../../store/actions/payment.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { CreditCardInfo, PaymentInfo } from '../../store/model/payment';
import { initialPaymentState, PaymentState } from '../../store/state/payment.state';
import { takeAnswer } from './next-answer';

/** Without a cart there is nothing to change: an answer came after the checkout was left. */
const changeCart = (
  state: PaymentState,
  change: (paymentInfo: PaymentInfo) => Partial<PaymentInfo>,
): PaymentState => {
  const { paymentInfo } = state;
  // Returning the same state object tells selectors that nothing changed, and the change function
  // is not even called.
  return paymentInfo
    ? { ...state, paymentInfo: { ...paymentInfo, ...change(paymentInfo) } }
    : state;
};

/**
 * A missing list counts as empty, so the first card added to a cart without one gives a list of
 * one.
 */
const changeCards = (
  state: PaymentState,
  change: (cards: CreditCardInfo[]) => CreditCardInfo[],
): PaymentState =>
  changeCart(state, ({ existingCreditCardInfos }) => ({
    existingCreditCardInfos: change(existingCreditCardInfos ?? []),
  }));

/**
 * On success the old state is not spread: what takeAnswer returns is laid over fetching and
 * partnerId, so it decides which other fields survive. Updating or removing a card matches by
 * pseudocardpan, and one that matches no entry leaves the cards as they were. Removal leaves
 * selectedCreditCard alone, which is why an order looks the chosen card up in the cart.
 */
export const paymentReducer = createReducer(
  initialPaymentState,
  on(PaymentActions.isBookable, (state, { partnerId }) => ({
    ...state,
    fetching: true,
    partnerId,
  })),
  on(PerformanceReservationActions.startSimplePurchaseFlow, (state) => ({
    ...state,
    fetching: true,
  })),
  on(PaymentActions.isBookableSuccess, (state, { paymentInfo }) => ({
    fetching: false,
    partnerId: state.partnerId,
    ...takeAnswer(state, paymentInfo),
  })),
  // Whoever has left the page waits for nothing.
  on(
    PaymentActions.isBookableError,
    PaymentActions.isBookableCancel,
    PerformanceReservationActions.reset,
    (state) => ({ ...state, fetching: false }),
  ),
  on(PaymentActions.clearPaymentInfo, () => initialPaymentState),
  on(PaymentActions.updatePaymentMethod, (state, { paymentMethod }) => ({
    ...state,
    paymentMethod,
  })),
  on(PaymentActions.updateReservation, (state, { reservation }) =>
    changeCart(state, () => ({ reservation })),
  ),
  on(PaymentActions.updateSofortBankingCountry, (state, { country }) =>
    changeCart(state, () => ({ selectedSofortBankingCountry: country })),
  ),
  on(PaymentActions.toggleNewsletter, (state, { sendNewsletter }) =>
    changeCart(state, () => ({ newsletterSend: sendNewsletter })),
  ),
  on(PaymentActions.selectCreditCard, (state, { creditCardInfo }) => ({
    ...state,
    selectedCreditCard: creditCardInfo,
  })),
  on(PaymentActions.addCreditCardInfo, (state, { creditCardInfo }) => ({
    ...changeCards(state, (cards) => [...cards, creditCardInfo]),
    selectedCreditCard: creditCardInfo,
  })),
  on(PaymentActions.updateCreditCardInfo, (state, { creditCardInfo }) =>
    changeCards(state, (cards) =>
      cards.map((card) =>
        card.pseudocardpan === creditCardInfo.pseudocardpan ? { ...creditCardInfo } : card,
      ),
    ),
  ),
  on(PaymentActions.removeCreditCardInfo, (state, { pseudocardpan }) =>
    changeCards(state, (cards) => cards.filter((card) => card.pseudocardpan !== pseudocardpan)),
  ),
);
