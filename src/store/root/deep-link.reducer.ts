import { createReducer, on } from '@ngrx/store';
import { DeepLinkActions } from '../actions/deep-link.actions';
import { RegionActions } from '../actions/region.actions';
import { isSameLink } from '../model/deep-link';
import { initialDeepLinkState } from '../state/session.state';

export const deepLinkReducer = createReducer(
  initialDeepLinkState,
  on(DeepLinkActions.saveDeepLinkData, (_, { deepLinkData }) => ({ deepLinkData })),
  on(RegionActions.set, (state, { userChangedRegion }) =>
    userChangedRegion ? { ...state, hasNewerRegion: true } : state,
  ),
  // A link that was tapped meanwhile waits for its turn.
  on(DeepLinkActions.performDeepLinkDataActions, (state, { deepLinkData }) =>
    isSameLink(state.deepLinkData, deepLinkData) ? { ...state, deepLinkData: undefined } : state,
  ),
);
