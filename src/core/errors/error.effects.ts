/*
 * Shows an alert for each `presentErrorAlert` action. carryOut() passes the action on, so without
 * `dispatch: false` the effect would dispatch it again and trigger itself without end.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { ErrorActions } from '../../store/actions/error.actions';
import { carryOut } from './carry-out';
import { ErrorProvider } from './error.provider';

@Injectable()
export class ErrorEffects {
  private readonly actions$ = inject(Actions);
  private readonly errorProvider = inject(ErrorProvider);

  readonly presentErrorAlert$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ErrorActions.presentErrorAlert),
        carryOut(({ error, context }) => this.errorProvider.presentErrorAlert(error, context)),
      ),
    { dispatch: false },
  );
}
