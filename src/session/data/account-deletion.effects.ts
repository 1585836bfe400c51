/*
 * Carries an account deletion from the request to its end. A deleteUserAccount action becomes one
 * server call, whose outcome returns to the store as a success or an error action. The other two
 * effects pick these up: success resets and reloads the app, an error opens an alert.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, exhaustMap, map, of, timeout } from 'rxjs';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { whileLoading$ } from '../../core/overlay/while-loading';
import { ANSWER_TIMEOUT } from '../../core/server/answer-timeout';
import { AlertActions } from '../../store/actions/alert.actions';
import { AuthActions } from '../../store/actions/auth.actions';
import { AuthProvider } from './auth.provider';
import { DeletionAlert } from './deletion-alert';

/** Who deletes their account leaves the device, too. */
@Injectable()
export class AccountDeletionEffects {
  private readonly actions$ = inject(Actions);
  private readonly authProvider = inject(AuthProvider);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly deletionAlert = inject(DeletionAlert);

  /**
   * exhaustMap ignores further requests while one is running, so a double tap deletes once.
   * Timeout and refusal are caught inside the inner stream, which keeps the effect alive for
   * another try.
   */
  readonly deleteUserAccount$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthActions.deleteUserAccount),
      exhaustMap(() =>
        whileLoading$(
          this.loadingProvider,
          this.authProvider.deleteUserAccount$().pipe(
            timeout(ANSWER_TIMEOUT),
            map(() => AuthActions.deleteUserAccountSuccess()),
            catchError((error: HttpErrorResponse) =>
              of(AuthActions.deleteUserAccountError({ error })),
            ),
          ),
        ),
      ),
    ),
  );

  /**
   * Goes straight to the reset, without a logout action on the way.
   */
  readonly deleteUserAccountSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthActions.deleteUserAccountSuccess),
      map(() => AuthActions.resetAndReloadApp()),
    ),
  );

  readonly deleteUserAccountError$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthActions.deleteUserAccountError),
      map(() => AlertActions.create({ options: this.deletionAlert.create() })),
    ),
  );
}
