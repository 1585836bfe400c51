import { createReducer, on } from '@ngrx/store';
import { DeepLinkActions } from '../actions/deep-link.actions';
import { initialDeepLinkState } from '../state/session.state';

export const deepLinkReducer = createReducer(
  initialDeepLinkState,
  on(DeepLinkActions.saveDeepLinkData, (state, { deepLinkData }) => ({ ...state, deepLinkData })),
  on(DeepLinkActions.performDeepLinkDataActions, (state) => ({
    ...state,
    deepLinkData: undefined,
  })),
);
