/*
 * Gives the FAQs and the legal texts of the sales channel. Only the privacy policy is tested for,
 * so any other type yields the terms and conditions.
 */
import { createSelector } from '@ngrx/store';
import { LegalTextType } from '../model/legal';
import { RootState } from '../state/root.state';
import { memoizeByJson } from './memoize-by-json';

const selectSlice = (state: RootState) => state.saleschannel;

export const SaleschannelSelectors = {
  selectLegalText: memoizeByJson((type: LegalTextType) =>
    createSelector(selectSlice, ({ privacyPolicy, termsAndConditions }) =>
      type === 'PRIVACY_POLICY' ? privacyPolicy : termsAndConditions,
    ),
  ),
  selectFAQs: createSelector(selectSlice, ({ faqs }) => faqs),
};
