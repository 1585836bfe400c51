import { createReducer, on } from '@ngrx/store';
import { AuthActions } from '../actions/auth.actions';
import { NavigationActions } from '../actions/navigation.actions';
import { initialAppState } from '../state/session.state';

export const appReducer = createReducer(
  initialAppState,
  on(NavigationActions.introFinished, (state) => ({ ...state, introFinished: true })),
  on(AuthActions.requestCookiesSuccess, (state, { config }) => ({
    ...state,
    config: { ...state.config, ...config, showAppInbox: config?.showAppInbox === true },
  })),
);
