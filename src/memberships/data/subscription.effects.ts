import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, map, mergeMap, of } from 'rxjs';
import { RouterActions } from '../../store/actions/router.actions';
import { SubscriptionActions } from '../../store/actions/subscription.actions';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { RootState } from '../../store/state/root.state';
import { getSignUpRoute } from './membership-rules';
import { SubscriptionProvider } from './subscription.provider';

@Injectable()
export class SubscriptionEffects {
  private readonly actions$ = inject(Actions);
  private readonly subscriptionProvider = inject(SubscriptionProvider);
  private readonly user = inject<Store<RootState>>(Store).selectSignal(AuthSelectors.selectUser);

  readonly fetchMySubscriptions$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SubscriptionActions.fetchMy),
      mergeMap(() => {
        const user = this.user();
        if (!user?.authenticated) return of(SubscriptionActions.fetchMyError({}));
        return this.subscriptionProvider.fetchMySubscriptions$().pipe(
          map((subscriptions) =>
            SubscriptionActions.fetchMySuccess({ userId: user.id, subscriptions }),
          ),
          catchError((error: HttpErrorResponse) => of(SubscriptionActions.fetchMyError({ error }))),
        );
      }),
    ),
  );

  readonly signUpUser$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SubscriptionActions.signUpUser),
      map(({ subscription, user }) =>
        RouterActions.navigate(getSignUpRoute(subscription), { state: { user } }),
      ),
    ),
  );
}
