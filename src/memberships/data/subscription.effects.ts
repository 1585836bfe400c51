/*
 * Turns subscription actions into requests, and the answers into further actions for the store.
 * Fetching the lists is a plain round trip, whereas a sign-up runs in a loop: a start sets off a
 * timer, each tick asks for a check, and the check's answer may bring the stop that ends the
 * timer. The polling and checking effects share MembershipCheck, which remembers the request still
 * waiting for an answer. They otherwise meet only through actions.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import {
  catchError,
  filter,
  map,
  mergeMap,
  of,
  switchMap,
  takeUntil,
  tap,
  throttleTime,
  timer,
} from 'rxjs';
import { RouterActions } from '../../store/actions/router.actions';
import { SubscriptionActions } from '../../store/actions/subscription.actions';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { RootState } from '../../store/state/root.state';
import { MembershipCheck } from './membership-check';
import { getSignUpRoute } from './membership-rules';
import { SubscriptionProvider } from './subscription.provider';

/** Between two looks at a membership that is being verified, and between two refreshes. */
const SECOND = 1000;

/** Keeps the programmes and memberships up to date, and follows a sign-up to its end. */
@Injectable()
export class SubscriptionEffects {
  private readonly actions$ = inject(Actions);
  private readonly subscriptionProvider = inject(SubscriptionProvider);
  private readonly membershipCheck = inject(MembershipCheck);
  private readonly user = inject<Store<RootState>>(Store).selectSignal(AuthSelectors.selectUser);

  /**
   * The error is caught inside the inner pipe, so a failed request ends only itself and the effect
   * goes on listening. The same holds for the fetch below.
   */
  readonly fetchSubscriptions$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SubscriptionActions.fetchList),
      mergeMap(() =>
        this.subscriptionProvider.fetchSubcriptions$().pipe(
          map((subscriptions) => SubscriptionActions.fetchListSuccess({ subscriptions })),
          catchError((error: HttpErrorResponse) =>
            of(SubscriptionActions.fetchListError({ error })),
          ),
        ),
      ),
    ),
  );

  readonly fetchMySubscriptions$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SubscriptionActions.fetchMy),
      mergeMap(() => {
        // Read when the action arrives and kept for the answer, so the memberships are stored for
        // the user who asked, even if another has logged in by then.
        const user = this.user();
        // An answer is due even without a request: FreshMemberships, for one, waits for either
        // success or error after it dispatches fetchMy.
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

  /**
   * Only refreshMy is throttled; a fetchMy dispatched directly always goes through.
   */
  readonly refreshMy$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SubscriptionActions.refreshMy),
      throttleTime(SECOND),
      map(() => SubscriptionActions.fetchMy()),
    ),
  );

  /** One at a time: whoever starts or stops a poll ends the one that runs. */
  readonly pollSubscriptionMembership$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SubscriptionActions.startPolling),
      tap(() => this.membershipCheck.forget()),
      switchMap(({ subscriptionId, userId }) =>
        timer(0, SECOND).pipe(
          map(() => SubscriptionActions.checkMembershipState({ subscriptionId, userId })),
          takeUntil(this.actions$.pipe(ofType(SubscriptionActions.stopPolling))),
        ),
      ),
    ),
  );

  /**
   * The filter has to stand before switchMap, which cancels the running check as soon as a pair
   * gets there. A check for another pair passes and does replace it. Stopping the poll ends the
   * timer only, so a check already sent can still deliver its answer.
   */
  readonly checkSubscriptionMembershipState$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SubscriptionActions.checkMembershipState),
      filter((pair) => !this.membershipCheck.isUnderWay(pair)),
      switchMap((pair) => this.membershipCheck.run$(pair)),
    ),
  );

  readonly subscriptionSuccessful$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SubscriptionActions.subscribeSuccess),
      map(() => SubscriptionActions.resetAfterSuccess()),
    ),
  );

  /**
   * Here `user` is the person to be signed up, while `chosenBy` is whoever is logged in at this
   * moment, undefined if nobody is. A programme 1 without requirements or event leads to
   * subscription-sign-up/1.
   */
  readonly signUpUser$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SubscriptionActions.signUpUser),
      map(({ subscription, user }) =>
        RouterActions.navigate(getSignUpRoute(subscription), {
          state: { user, chosenBy: this.user()?.id },
        }),
      ),
    ),
  );
}
