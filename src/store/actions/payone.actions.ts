import { createAction, props } from '@ngrx/store';
import { CreditCardCheckResponse, CreditCardInfo } from '../model/payment';

export const PayoneActions = {
  check: createAction('[Payone] Check'),
  checkSuccess: createAction(
    '[Payone] Check Success',
    props<{ creditCardCheckResponse: CreditCardCheckResponse }>(),
  ),
  clear: createAction('[Payone] Clear'),
  fetchCreditCardInfosSuccess: createAction(
    '[Payone] Fetch Credit Card Info Success',
    props<{ creditCards: CreditCardInfo[] }>(),
  ),
};
