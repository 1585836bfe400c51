import { createReducer, on } from '@ngrx/store';
import { PaymentActions } from '../../store/actions/payment.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { pickPreferredCreditCard } from '../../store/model/payment';
import { initialPaymentState } from '../../store/state/payment.state';

export const paymentReducer = createReducer(
  initialPaymentState,
  on(PaymentActions.isBookable, PerformanceReservationActions.startSimplePurchaseFlow, (state) => ({
    ...state,
    fetching: true,
  })),
  on(PaymentActions.isBookableSuccess, (state, { paymentInfo }) => ({
    ...state,
    fetching: false,
    paymentInfo,
    selectedCreditCard: pickPreferredCreditCard(paymentInfo?.existingCreditCardInfos),
  })),
  // Whoever has left the page waits for nothing.
  on(PaymentActions.isBookableError, PerformanceReservationActions.reset, (state) => ({
    ...state,
    fetching: false,
  })),
  on(PaymentActions.updatePaymentMethod, (state, { paymentMethod }) => ({
    ...state,
    paymentMethod,
  })),
);
