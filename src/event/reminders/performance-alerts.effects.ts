import { ErrorHandler, inject, Injectable } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import {
  catchError,
  EMPTY,
  exhaustMap,
  filter,
  map,
  mergeMap,
  of,
  switchMap,
  takeUntil,
} from 'rxjs';
import { LoginService } from '../../session/login/login.service';
import { PerformanceAlertsActions } from '../../store/actions/performance-alerts.actions';
import { ToastActions } from '../../store/actions/toast.actions';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { RootState } from '../../store/state/root.state';
import { PerformanceAlertProvider } from './performance-alert.provider';
import { AlertRequest } from './reminder-request';

@Injectable()
export class PerformanceAlertsEffects {
  private readonly actions$ = inject(Actions);
  private readonly isLoggedIn = inject<Store<RootState>>(Store).selectSignal(
    AuthSelectors.authenticated,
  );
  private readonly performanceAlertProvider = inject(PerformanceAlertProvider);
  private readonly loginService = inject(LoginService);
  private readonly alertRequest = inject(AlertRequest);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly router = inject(Router);

  readonly fetchPerformanceAlertCustomer$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PerformanceAlertsActions.fetchPerformanceAlertCustomer),
      filter(() => !!this.isLoggedIn()),
      switchMap(({ reset }) =>
        this.performanceAlertProvider.fetchPerformanceAlertsCustomer$().pipe(
          map((performanceAlertResponse) =>
            PerformanceAlertsActions.fetchPerformanceAlertCustomerSuccess({
              performanceAlertResponse,
              reset,
            }),
          ),
          catchError(() => of(PerformanceAlertsActions.fetchPerformanceAlertCustomerError())),
        ),
      ),
    ),
  );

  readonly fetchPerformanceAlertEvent$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PerformanceAlertsActions.fetchPerformanceAlertEvent),
      filter(() => !!this.isLoggedIn()),
      mergeMap(({ eventId }) =>
        this.performanceAlertProvider.fetchPerformanceAlertsEvent$(eventId).pipe(
          map((performanceAlert) =>
            PerformanceAlertsActions.fetchPerformanceAlertEventSuccess({
              eventId,
              performanceAlert,
            }),
          ),
          catchError(() => of(PerformanceAlertsActions.fetchPerformanceAlertEventError())),
        ),
      ),
    ),
  );

  /** One at a time: what is tapped while its dialogs are open is dropped. */
  readonly togglePerformanceAlert$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PerformanceAlertsActions.togglePerformanceAlert),
      this.loginService.checkAuthentication(),
      exhaustMap(({ payload: { eventId, performanceId } }) =>
        this.alertRequest.compose$(eventId, performanceId).pipe(
          map((performanceAlert) =>
            PerformanceAlertsActions.setPerformanceAlert({ eventId, performanceAlert }),
          ),
          catchError((error) => {
            this.errorHandler.handleError(error);
            return EMPTY;
          }),
          // On another screen nobody expects its dialog any more.
          takeUntil(this.router.events.pipe(filter((event) => event instanceof NavigationStart))),
        ),
      ),
    ),
  );

  readonly setPerformanceAlert$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PerformanceAlertsActions.setPerformanceAlert),
      mergeMap(({ eventId, performanceAlert }) =>
        this.performanceAlertProvider.setPerformanceAlert$(eventId, performanceAlert).pipe(
          map((stored) =>
            PerformanceAlertsActions.setPerformanceAlertSuccess({
              performanceAlert: stored ?? undefined,
            }),
          ),
          catchError(() => of(PerformanceAlertsActions.setPerformanceAlertError())),
        ),
      ),
    ),
  );

  /** An empty answer means that nothing is left to remind of. */
  readonly tellOutcome$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        PerformanceAlertsActions.setPerformanceAlertSuccess,
        PerformanceAlertsActions.setPerformanceAlertError,
      ),
      map((end) => {
        const outcome = !('performanceAlert' in end)
          ? 'error'
          : end.performanceAlert
            ? 'set'
            : 'removed';
        const message = `performance.performance-alerts.toast.${outcome}`;
        return ToastActions.create({ options: { message, duration: 3000 } });
      }),
    ),
  );
}
