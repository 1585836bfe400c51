import { createReducer, on } from '@ngrx/store';
import { SaleschannelActions } from '../actions/saleschannel.actions';
import { initialSaleschannelState } from '../state/user.state';

export const saleschannelReducer = createReducer(
  initialSaleschannelState,
  on(SaleschannelActions.fetchLegalTextSuccess, (state, { legalTextType, legalText }) =>
    legalTextType === 'PRIVACY_POLICY'
      ? { ...state, privacyPolicy: legalText.legalText }
      : { ...state, termsAndConditions: legalText.legalText },
  ),
  on(SaleschannelActions.fetchFAQsSuccess, (state, { faqs }) => ({ ...state, faqs })),
);
