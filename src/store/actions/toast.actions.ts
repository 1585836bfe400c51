/*
 * Asks for a toast; onDidDismiss maps names to callbacks, so the payload isn't always plain data.
 */
import type { ToastOptions } from '@ionic/angular';
import { createAction, props } from '@ngrx/store';

export const ToastActions = {
  create: createAction(
    '[Toast] Show',
    props<{ options: ToastOptions; onDidDismiss?: Record<string, () => void> }>(),
  ),
};
