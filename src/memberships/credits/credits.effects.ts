/*
 * Answers each fetch action with a request for the open credits and turns the outcome into a
 * success or an error action.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, map, of, switchMap } from 'rxjs';
import { CreditsActions } from '../../store/actions/credits.actions';
import { SpecialCodeProvider } from '../codes/special-code.provider';

@Injectable()
export class CreditsEffects {
  private readonly actions$ = inject(Actions);
  private readonly specialCodeProvider = inject(SpecialCodeProvider);

  /**
   * A new fetch drops the answer of an earlier one. The error is caught inside the switchMap, so a
   * failed request doesn't end the effect.
   */
  readonly fetchOpenCredits$ = createEffect(() =>
    this.actions$.pipe(
      ofType(CreditsActions.fetch),
      switchMap(() =>
        this.specialCodeProvider.fetchOpenCredits().pipe(
          map((answer) => CreditsActions.fetchSuccess({ credits: answer?.items ?? [] })),
          catchError((error: HttpErrorResponse) => of(CreditsActions.fetchError({ error }))),
        ),
      ),
    ),
  );
}
