/*
 * Tells the store whether the app is active or not.
 */
import { createAction, props } from '@ngrx/store';

export const AppStateActions = {
  appStateChange: createAction(
    '[Device] App State Change',
    props<{ appState: { isActive: boolean } }>(),
  ),
};
