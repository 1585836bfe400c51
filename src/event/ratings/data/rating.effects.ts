import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, exhaustMap, map, mergeMap, of } from 'rxjs';
import { LoadingProvider } from '../../../core/overlay/loading.provider';
import { whileLoading$ } from '../../../core/overlay/while-loading';
import { RatingActions } from '../../../store/actions/rating.actions';
import { ToastActions } from '../../../store/actions/toast.actions';
import { RatingProvider } from './rating.provider';

@Injectable()
export class RatingEffects {
  private readonly actions$ = inject(Actions);
  private readonly ratingProvider = inject(RatingProvider);
  private readonly loadingProvider = inject(LoadingProvider);

  readonly fetch$ = createEffect(() =>
    this.actions$.pipe(
      ofType(RatingActions.fetch),
      mergeMap(({ eventId }) =>
        this.ratingProvider.fetchRatings$(eventId).pipe(
          map((ratingResponse) => RatingActions.fetchSuccess({ ratingResponse, eventId })),
          catchError(() => of(RatingActions.fetchError({ eventId }))),
        ),
      ),
    ),
  );

  readonly addRating$ = createEffect(() =>
    this.actions$.pipe(
      ofType(RatingActions.addRating),
      exhaustMap(({ rating, eventId }) =>
        whileLoading$(this.loadingProvider, this.ratingProvider.addRating$(rating)).pipe(
          map((stored) => RatingActions.addRatingSuccess({ rating: stored, eventId })),
          catchError(() => of(RatingActions.addRatingError())),
        ),
      ),
    ),
  );

  readonly editRating$ = createEffect(() =>
    this.actions$.pipe(
      ofType(RatingActions.editRating),
      exhaustMap(({ rating }) =>
        whileLoading$(this.loadingProvider, this.ratingProvider.editRating$(rating)).pipe(
          // An answer may be empty. No later list changes what is held already.
          map((stored) => RatingActions.editRatingSuccess({ rating: stored ?? rating })),
          catchError(() => of(RatingActions.editRatingError())),
        ),
      ),
    ),
  );

  readonly removeRating$ = createEffect(() =>
    this.actions$.pipe(
      ofType(RatingActions.removeRating),
      exhaustMap(({ ratingId, eventId }) =>
        whileLoading$(this.loadingProvider, this.ratingProvider.removeRating$(ratingId)).pipe(
          map(() => RatingActions.removeRatingSuccess({ ratingId, eventId })),
          catchError(() => of(RatingActions.removeRatingError())),
        ),
      ),
    ),
  );

  readonly removeRatingSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(RatingActions.removeRatingSuccess),
      mergeMap(({ eventId }) => [toToast('removed'), RatingActions.fetch({ eventId })]),
    ),
  );

  readonly removeRatingError$ = createEffect(() =>
    this.actions$.pipe(
      ofType(RatingActions.removeRatingError),
      map(() => toToast('error')),
    ),
  );
}

/** What became of a rating, in passing. */
export const toToast = (outcome: 'success' | 'removed' | 'error') =>
  ToastActions.create({
    options: { message: `performance.rating.toast.${outcome}`, duration: 2000, position: 'top' },
  });
