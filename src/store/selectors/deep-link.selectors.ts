import { createSelector } from '@ngrx/store';
import { RootState } from '../state/root.state';

export const DeepLinkSelectors = {
  selectDeepLinkData: createSelector(
    (state: RootState) => state.deepLink,
    ({ deepLinkData }) => deepLinkData,
  ),
};
