/*
 * Defines the actions around an app update: the check and its answer, the update and its failure,
 * the configuration and the reload.
 */
import { createAction, props } from '@ngrx/store';
import { AppUpdate, AppUpdateConfig } from '../model/app-update';

/**
 * checkForUpdate() works without an argument and then has no `manually`, which reads as false in a
 * condition.
 */
export const AppUpdateActions = {
  sync: createAction('[App Update] Sync'),
  checkForUpdate: createAction(
    '[App Update] Check For Update',
    (request: { manually?: boolean } = {}) => request,
  ),
  checkForUpdateSuccess: createAction(
    '[App Update] Check For Update Success',
    props<{ manually?: boolean; response: AppUpdate }>(),
  ),
  updateApp: createAction('[App Update] Update App'),
  updateAppError: createAction('[App Update] Update App Error', props<{ error: unknown }>()),
  updateConfig: createAction('[App Update] Update Config', props<{ config: AppUpdateConfig }>()),
  reloadApp: createAction('[App Update] Reload App'),
};
