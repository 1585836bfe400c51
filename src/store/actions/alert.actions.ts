/*
 * Carries the options of an Ionic alert through the store.
 */
import type { AlertOptions } from '@ionic/angular';
import { createAction, props } from '@ngrx/store';

export const AlertActions = {
  create: createAction('[Alert] Show', props<{ options: AlertOptions }>()),
};
