import { createAction, props } from '@ngrx/store';
import { ShareChannel } from '../model/account.enums';

export const ReferralActions = {
  register: createAction('[Referral] Register'),
  skip: createAction('[Referral] Skip'),
  setReferralLinkClick: createAction(
    '[Referral] Set Referral Link Click',
    props<{ referralLinkClickId?: number }>(),
  ),
  sendInvite: createAction('[Referral] Send Invite', props<{ shareChannel: ShareChannel }>()),
};
