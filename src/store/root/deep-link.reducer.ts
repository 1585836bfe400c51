import { createReducer, on } from '@ngrx/store';
import { DeepLinkActions } from '../actions/deep-link.actions';
import { isSameLink } from '../model/deep-link';
import { initialDeepLinkState } from '../state/session.state';

export const deepLinkReducer = createReducer(
  initialDeepLinkState,
  on(DeepLinkActions.saveDeepLinkData, (state, { deepLinkData }) => ({ ...state, deepLinkData })),
  // A link that was tapped meanwhile waits for its turn.
  on(DeepLinkActions.performDeepLinkDataActions, (state, { deepLinkData }) =>
    isSameLink(state.deepLinkData, deepLinkData) ? { ...state, deepLinkData: undefined } : state,
  ),
);
