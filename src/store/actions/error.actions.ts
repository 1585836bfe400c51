/*
 * Asks for an alert about an error; being unknown, it must be narrowed first.
 */
import { createAction, props } from '@ngrx/store';
import { ErrorContext } from '../model/api-error';

export const ErrorActions = {
  presentErrorAlert: createAction(
    '[Error] Present Alert',
    props<{ error: unknown; context?: ErrorContext }>(),
  ),
};
