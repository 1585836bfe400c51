/*
 * Holds the outcome of the card check and the list of stored cards, and changes one without the
 * other. A new check keeps the former response until a success replaces it, and a missing list is
 * stored as an empty one.
 */
import { createReducer, on } from '@ngrx/store';
import { PayoneActions } from '../../store/actions/payone.actions';
import { initialPayoneState } from '../../store/state/payment.state';

export const payoneReducer = createReducer(
  initialPayoneState,
  on(PayoneActions.check, (state) => ({
    ...state,
    payoneResponse: { ...state.payoneResponse, checking: true },
  })),
  on(PayoneActions.checkSuccess, (state, { creditCardCheckResponse }) => ({
    ...state,
    payoneResponse: { response: creditCardCheckResponse, checking: false },
  })),
  on(PayoneActions.clear, (state) => ({
    ...state,
    payoneResponse: initialPayoneState.payoneResponse,
  })),
  on(PayoneActions.fetchCreditCardInfosSuccess, (state, { creditCards }) => ({
    ...state,
    creditCards: creditCards ?? [],
  })),
);
