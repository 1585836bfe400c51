import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { map } from 'rxjs';
import { AuthActions } from '../../store/actions/auth.actions';
import { FavouritesActions } from '../../store/actions/favourites.actions';
import { PerformanceAlertsActions } from '../../store/actions/performance-alerts.actions';

@Injectable()
export class FavouritesEffects {
  private readonly actions$ = inject(Actions);

  /** An event with an alert stands on the wish list too: only the server knows the whole list. */
  readonly resetFavourites$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        FavouritesActions.selectFavourite,
        FavouritesActions.deselectFavourite,
        AuthActions.resetAfterAuth,
        PerformanceAlertsActions.setPerformanceAlertSuccess,
      ),
      map(() => PerformanceAlertsActions.fetchPerformanceAlertCustomer({ reset: true })),
    ),
  );
}
