/*
 * Tells whether a referral is active and gives the click id of the referral link from the same
 * slice.
 */
import { createSelector } from '@ngrx/store';
import { RootState } from '../state/root.state';

const selectSlice = (state: RootState) => state.referral;

export const ReferralSelectors = {
  isReferralActive: createSelector(selectSlice, ({ referralActive }) => referralActive),
  selectReferralLinkClickId: createSelector(
    selectSlice,
    ({ referralLinkClickId }) => referralLinkClickId,
  ),
};
