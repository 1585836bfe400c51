import { createSelector } from '@ngrx/store';
import { RootState } from '../state/root.state';

const selectSlice = (state: RootState) => state.deepLink;

export const DeepLinkSelectors = {
  selectDeepLinkData: createSelector(selectSlice, ({ deepLinkData }) => deepLinkData),
  hasNewerRegion: createSelector(selectSlice, ({ hasNewerRegion }) => !!hasNewerRegion),
};
