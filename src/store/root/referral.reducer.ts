import { createReducer, on } from '@ngrx/store';
import { AuthActions } from '../actions/auth.actions';
import { ReferralActions } from '../actions/referral.actions';
import { initialReferralState } from '../state/membership.state';

export const referralReducer = createReducer(
  initialReferralState,
  on(ReferralActions.setReferralLinkClick, (state, { referralLinkClickId }) => ({
    ...state,
    referralLinkClickId,
  })),
  on(AuthActions.requestCookiesSuccess, (state, { config }) => ({
    ...state,
    referralActive: config?.referralActive === true,
  })),
);
