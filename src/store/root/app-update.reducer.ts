import { createReducer, on } from '@ngrx/store';
import { AppUpdateActions } from '../actions/app-update.actions';
import { initialAppUpdateState } from '../state/session.state';

export const appUpdateReducer = createReducer(
  initialAppUpdateState,
  on(AppUpdateActions.checkForUpdateSuccess, (state, { response }) => ({
    ...state,
    update: response,
  })),
  on(AppUpdateActions.updateConfig, (state, { config }) => ({
    ...state,
    config: { ...state.config, ...config },
  })),
);
