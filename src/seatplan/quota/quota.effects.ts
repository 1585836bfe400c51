/*
 * Turns quota actions into requests, dialogs, navigation and, in the end, a selected quota. A
 * fetch selects the visitor's own quota or opens the choice; what is chosen there goes through
 * `checkEligibility`, which may ask for a login, fetches the list again and lets `decide` name the
 * next action. That action selects a quota, reopens the choice, leads to a membership page or
 * leaves the selection as it was. The steps are separate effects, joined by the store's actions.
 * Request errors are caught inside the inner streams, so one failure does not end an effect.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import {
  catchError,
  exhaustMap,
  filter,
  map,
  mergeMap,
  MonoTypeOperatorFunction,
  Observable,
  of,
  retry,
  switchMap,
  takeUntil,
} from 'rxjs';
import { EventService } from '../../event/data/event.service';
import { hasLeft$ } from '../../reservation/data/has-left';
import { LoginService } from '../../session/login/login.service';
import { AlertActions } from '../../store/actions/alert.actions';
import { AuthActions } from '../../store/actions/auth.actions';
import { QuotaActions } from '../../store/actions/quota.actions';
import { RouterActions } from '../../store/actions/router.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { hasStatusLabel } from '../../store/model/api-error';
import { Id } from '../../store/model/key';
import { getUpdateSelectedQuota, Quota, QuotaAnswer } from '../../store/model/quota';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { PerformanceSelectors } from '../../store/selectors/performance.selectors';
import { QuotaSelectors } from '../../store/selectors/quota.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { decide, findOwnQuotaId } from './eligibility';
import { QuotaSelection } from './selection/quota-selection';

/**
 * Up to three requests, so a silent server costs two seconds of waiting on top of the requests
 * themselves.
 */
const RETRIES = { count: 2, delay: 1000 };

/** Finds out in which quota a visitor may book: by itself, by asking, by way of login or membership. */
@Injectable()
export class QuotaEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly eventService = inject(EventService);
  private readonly loginService = inject(LoginService);
  private readonly quotaSelection = inject(QuotaSelection);

  readonly fetchQuotas$ = createEffect(() =>
    this.actions$.pipe(
      ofType(QuotaActions.fetch),
      switchMap(({ eventId, performanceId }) =>
        this.eventService.fetchQuotas$(performanceId).pipe(
          map((result) => QuotaActions.fetchSuccess({ eventId, performanceId, result })),
          catchError(() => of(QuotaActions.fetchError({ performanceId }))),
          this.untilLeft(performanceId),
        ),
      ),
    ),
  );

  readonly fetchSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(QuotaActions.fetchSuccess),
      map(({ eventId, performanceId, result: { items = [] } }) => {
        // An empty list gives REGULAR_TICKETS, which is selected like any quota. Undefined means
        // that quotas exist and all are closed, so the visitor is asked.
        const quotaId = findOwnQuotaId(items);
        return quotaId === undefined
          ? QuotaActions.showQuotaSelection({ eventId, performanceId, availableQuotas: items })
          : QuotaActions.select({ eventId, performanceId, quotaId });
      }),
    ),
  );

  readonly fetchError$ = createEffect(() =>
    this.actions$.pipe(
      ofType(QuotaActions.fetchError),
      map(() => {
        const [header, message] = ['quotas.error.header', 'quotas.error.message'];
        return AlertActions.create({ options: { header, message, buttons: ['OK'] } });
      }),
    ),
  );

  /**
   * While a choice is open, `exhaustMap` ignores further calls for one, so no second choice is
   * laid over the first. `forceQuotaSelection` travels with the answer so that a check that fails
   * for want of a login brings the choice back.
   */
  readonly showQuotas$ = createEffect(() =>
    this.actions$.pipe(
      ofType(QuotaActions.showQuotaSelection),
      exhaustMap(({ eventId, performanceId, availableQuotas }) => {
        const select = PerformanceSelectors.selectPerformance(eventId, performanceId);
        return this.quotaSelection.open$(availableQuotas, readNow(this.store, select)).pipe(
          map((quotaId) =>
            QuotaActions.checkEligibility({
              quotaId,
              eventId,
              performanceId,
              forceQuotaSelection: true,
            }),
          ),
          this.untilLeft(performanceId),
        );
      }),
    ),
  );

  /**
   * Two stages with different rules: while the login is pending a further check is ignored, but
   * once that is over a newer check replaces the running request. Both carry `untilLeft`, since
   * ending the first inner stream does not stop the second.
   */
  readonly checkEligibility$ = createEffect(() =>
    this.actions$.pipe(
      ofType(QuotaActions.checkEligibility),
      exhaustMap((check) => {
        // Read before the login to see whether one is needed. Afterwards it is matched against the
        // fresh list, as a login may have opened it.
        const quota = readNow(this.store, QuotaSelectors.selectQuota(check.quotaId));
        return this.handleAuthentication(quota).pipe(
          map((isLoggedIn) => ({ check, quota, isLoggedIn })),
          this.untilLeft(check.performanceId),
        );
      }),
      switchMap(({ check, quota, isLoggedIn }) =>
        this.fetchPatiently$(check.performanceId).pipe(
          map((result) =>
            decide(check, getUpdateSelectedQuota(quota, result.items), isLoggedIn, result),
          ),
          this.untilLeft(check.performanceId),
        ),
      ),
    ),
  );

  readonly checkEligibilitySuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(QuotaActions.checkEligibilitySuccess),
      map(({ eventId, performanceId, quotaId }) =>
        QuotaActions.select({ eventId, performanceId, quotaId }),
      ),
    ),
  );

  /**
   * Follows a forced check when there is no login, or when the closed quota has no subscription
   * that could open it. Choice and check can go round like this until a check ends otherwise or
   * the visitor leaves.
   */
  readonly checkEligibilityErrorNotLoggedIn$ = createEffect(() =>
    this.actions$.pipe(
      ofType(QuotaActions.checkEligibilityErrorNotLoggedIn),
      map(({ eventId, performanceId, result: { items = [] } }) =>
        QuotaActions.showQuotaSelection({ eventId, performanceId, availableQuotas: items }),
      ),
    ),
  );

  readonly checkEligibilityErrorMissingSubscription$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        QuotaActions.checkEligibilityErrorMissingSubscription,
        QuotaActions.checkEligibilityErrorMissingRequiredSubscription,
      ),
      map(({ navigation: { commands, extras } }) => RouterActions.navigate(commands, extras)),
    ),
  );

  /**
   * `mergeMap`, because a login refreshes several performances at once and each answer counts.
   * `refreshSuccess` does not run through `fetchSuccess$`, so no quota is chosen here.
   */
  readonly refresh$ = createEffect(() =>
    this.actions$.pipe(
      ofType(QuotaActions.refresh),
      mergeMap(({ eventId, performanceId }) =>
        this.eventService.fetchQuotas$(performanceId).pipe(
          map((result) => QuotaActions.refreshSuccess({ eventId, performanceId, result })),
          catchError(() => of(QuotaActions.refreshError({ performanceId }))),
        ),
      ),
    ),
  );

  readonly refreshOnLogin$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthActions.loginSuccess),
      mergeMap((): Action[] =>
        readNow(this.store, QuotaSelectors.selectQuotasPerPerformanceMap)
          // Whose login a check asked for, asks anew by itself.
          .filter(({ fetching }) => !fetching)
          .toArray()
          .map(([key, { eventId = '', performanceId = key }]) =>
            QuotaActions.refresh({ eventId, performanceId }),
          ),
      ),
    ),
  );

  readonly seatplanError$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SeatplanActions.handleError),
      filter(
        ({ error, selectedQuotaId }) =>
          selectedQuotaId !== undefined && hasStatusLabel(error, 'ACCESS_DENIED'),
      ),
      map(({ performanceId }) => QuotaActions.resetSelectedQuota({ performanceId })),
    ),
  );

  /** Whether there is a user; a quota for members asks for one. */
  private handleAuthentication(quota?: Quota): Observable<boolean> {
    const isLoggedIn = !!readNow(this.store, AuthSelectors.authenticated);
    // No quota, or one without a subscription, needs no login and goes on at once. A declined
    // login arrives as false and not as an error, so the check still fetches and decides.
    return isLoggedIn || !quota?.subscription ? of(isLoggedIn) : this.loginService.sheet$;
  }

  /** Where the server stays silent, what is known of the quotas decides. */
  private fetchPatiently$(performanceId: Id): Observable<QuotaAnswer> {
    // The store is read inside `catchError`, after the last retry, so it gives what is known by
    // then. As failure becomes a normal answer here, `checkEligibility$` needs no error branch for
    // the request.
    const known = QuotaSelectors.selectQuotasPerPerformance(performanceId);
    return this.eventService.fetchQuotas$(performanceId).pipe(
      retry(RETRIES),
      catchError(() => of({ items: [...readNow(this.store, known).values()] })),
    );
  }

  /**
   * Stands last in each inner `pipe` so that it also cuts off what runs before it. It completes
   * the stream instead of failing it, which frees `exhaustMap` for the next action.
   */
  private untilLeft<T>(performanceId: Id): MonoTypeOperatorFunction<T> {
    return takeUntil(hasLeft$(this.actions$, performanceId));
  }
}
