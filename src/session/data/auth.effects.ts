/*
 * Turns auth and profile actions into server calls, writes to device storage and follow-up
 * actions. A login arrives as persistLogin, is stored first and then fans out into the actions of
 * actionsAfterLogin. The way out has two stages: logout tells the server and ends in
 * resetAndReloadApp, which clears the device through SessionReset. Both stages set isLeaving, and
 * the effects that store cookies or the user check it, so a late answer can't write a session
 * back. Where an inner stream catches its error, the outer stream stays subscribed and takes the
 * next action.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import {
  catchError,
  EMPTY,
  endWith,
  exhaustMap,
  filter,
  from,
  ignoreElements,
  map,
  mergeMap,
  of,
  takeUntil,
  tap,
  timeout,
  withLatestFrom,
} from 'rxjs';
import { carryOut } from '../../core/errors/carry-out';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { whileLoading$ } from '../../core/overlay/while-loading';
import { ANSWER_TIMEOUT } from '../../core/server/answer-timeout';
import { StorageService } from '../../core/storage/storage.service';
import { BranchProvider } from '../../device/links/branch.provider';
import { ROLLBAR } from '../../device/plugins/error-reporter.plugin';
import { AlertActions } from '../../store/actions/alert.actions';
import { AuthActions } from '../../store/actions/auth.actions';
import { ErrorActions } from '../../store/actions/error.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { ErrorContext } from '../../store/model/api-error';
import { StorageKeys } from '../../store/model/storage-keys';
import { User } from '../../store/model/user';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { UserSelectors } from '../../store/selectors/user.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { actionsAfterLogin } from './after-login';
import { AuthProvider } from './auth.provider';
import { LinkLogin } from './link-login';
import { LogoutQuestion } from './logout-question';
import { ReminderTaps } from './reminder-taps';
import { SessionRequest } from './session-request';
import { SessionReset } from './session-reset';

/** A server that doesn't answer must not hold the visitor back for longer. */
const LOGOUT_TIMEOUT = 10_000;

/** The life of a session: from the first request of a run to the reload that ends it. */
@Injectable()
export class AuthEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly authProvider = inject(AuthProvider);
  private readonly branchProvider = inject(BranchProvider);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly storage = inject(StorageService);
  private readonly rollbar = inject(ROLLBAR);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly logoutQuestion = inject(LogoutQuestion);
  private readonly linkLogin = inject(LinkLogin);
  private readonly reminderTaps = inject(ReminderTaps);
  private readonly sessionRequest = inject(SessionRequest);
  private readonly sessionReset = inject(SessionReset);
  /** From the logout to the reload: what is stored now would bring the user back. */
  private isLeaving = false;

  /**
   * While one request is under way, exhaustMap drops further requestCookies actions, so this
   * effect has one send$() open at a time. What send$() emits is dispatched as actions.
   */
  readonly requestCookies$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthActions.requestCookies),
      exhaustMap(() => this.sessionRequest.send$()),
    ),
  );

  /**
   * Goes through the action rather than calling send$() itself, so a request that falls due while
   * another is running is dropped by the exhaustMap above.
   */
  readonly requestCookiesAgain$ = createEffect(() =>
    this.sessionRequest.due$.pipe(map(() => AuthActions.requestCookies())),
  );

  /**
   * The cookies are stored as they came. Whitespace is taken out by the cookies reducer, when it
   * receives this same action and again when it restores the stored string at the next start.
   */
  readonly requestCookiesSuccess$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthActions.requestCookiesSuccess),
        // An answer without cookies leaves the stored ones in force.
        filter(({ cookies }) => !!cookies && !this.isLeaving),
        carryOut(({ cookies }) =>
          this.storage.set(StorageKeys.KEY_COOKIES, JSON.stringify(cookies)),
        ),
      ),
    { dispatch: false },
  );

  /**
   * The order matters: the user is written to storage before the actions after login are
   * dispatched. persistUserToStorage hands back the user it was given, so a persistLogin without a
   * user still overwrites the stored one and then ends at the second filter, with no recognise()
   * and no follow-up actions.
   */
  readonly persistLogin$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthActions.persistLogin),
      filter(() => !this.isLeaving),
      mergeMap(({ user }) =>
        from(this.authProvider.persistUserToStorage(user)).pipe(
          // A device that can't keep the user until the next start still has a session now.
          catchError((error) => {
            this.errorHandler.handleError(error);
            return of(user);
          }),
        ),
      ),
      filter((user) => !!user),
      tap((user) => this.recognise(user)),
      mergeMap(actionsAfterLogin),
    ),
  );

  /** The next start goes by what the device knows of the user until the server has answered. */
  readonly keepUser$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          ProfileActions.fetchProfileSuccess,
          ProfileActions.updateProfileSuccess,
          ProfileActions.updateProfilePictureSuccess,
          ProfileActions.deleteProfilePictureSuccess,
          ProfileActions.fetchPrivacySettingsSuccess,
          ProfileActions.updateTrackingSettingsSuccess,
        ),
        filter(() => !this.isLeaving),
        map(() => readNow(this.store, AuthSelectors.selectUser)),
        filter((user) => !!user),
        carryOut((user) =>
          this.authProvider.persistUserToStorage({
            ...user,
            privacySettings:
              readNow(this.store, UserSelectors.selectPrivacySettings) ?? user.privacySettings,
          }),
        ),
      ),
    { dispatch: false },
  );

  /**
   * The login dispatches its own actions through LoginRequests, so the inner stream emits only on
   * failure, as an error alert. A second link that arrives while one is being worked on is ignored
   * by exhaustMap.
   */
  readonly tokenLogin$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthActions.tokenLogin),
      exhaustMap((link) =>
        whileLoading$(
          this.loadingProvider,
          from(this.linkLogin.run(link)).pipe(
            ignoreElements(),
            catchError((error: HttpErrorResponse) =>
              of(ErrorActions.presentErrorAlert({ error, context: ErrorContext.LOGIN })),
            ),
          ),
        ),
      ),
    ),
  );

  readonly removeTokenData$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthActions.removeTokenData),
        tap(() => this.authProvider.removeTokenData()),
      ),
    { dispatch: false },
  );

  /**
   * The type of the triggering action is passed on as `action`, so apiError can report which
   * request failed. A success leads straight to logout. takeUntil stands last in the inner pipe:
   * once closed$ emits, the pending request is cancelled and neither logout nor apiError follows
   * from it.
   */
  readonly registerTokenUser$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthActions.registerTokenUser),
      exhaustMap(({ user, type: action }) =>
        this.authProvider.registerTokenUser$(user).pipe(
          timeout(ANSWER_TIMEOUT),
          map(() => AuthActions.logout()),
          catchError((error: HttpErrorResponse) => of(AuthActions.apiError({ action, error }))),
          takeUntil(this.logoutQuestion.closed$),
        ),
      ),
    ),
  );

  /** Leaves the device also when the server can't be told. */
  readonly logout$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthActions.logout),
      exhaustMap(({ isSessionOver }) => {
        // Set before anything asynchronous starts: a cookie or profile answer that arrives while
        // the server is being told must already find the flag up.
        this.isLeaving = true;
        void this.loadingProvider.present();
        // Runs beside the server call and isn't waited for. Without the catch, a failure here
        // would surface as an unhandled rejection.
        this.branchProvider.logout$().catch(() => undefined);
        // The order of the operators makes the exit certain. With a silent server, timeout raises
        // an error after 10,000 ms, catchError turns it into a plain completion, and endWith emits
        // resetAndReloadApp on that completion. With endWith ahead of catchError, an error would
        // skip it and the reset would never start.
        return this.authProvider.deleteCookieOnServer$().pipe(
          timeout(LOGOUT_TIMEOUT),
          ignoreElements(),
          catchError(() => EMPTY),
          endWith(AuthActions.resetAndReloadApp({ isSessionOver })),
        );
      }),
    ),
  );

  readonly resetAndReloadApp$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthActions.resetAndReloadApp),
      exhaustMap(({ isSessionOver }) => {
        // Set here as well, so that the reset also holds when no logout went before it.
        this.isLeaving = true;
        return from(this.sessionReset.run(isSessionOver)).pipe(
          ignoreElements(),
          catchError((error: unknown) => {
            // After a failed reset the app goes on running, so cookies and users have to be stored
            // again, and the loading overlay that logout may have opened has to go.
            this.isLeaving = false;
            void this.loadingProvider.dismiss();
            this.rollbar.error('Removing User, Cookies and Orders from Storage failed.', error);
            return of(ErrorActions.presentErrorAlert({ error, context: ErrorContext.GENERIC }));
          }),
        );
      }),
    ),
  );

  /**
   * The login state is read at the moment the action arrives; for a visitor who isn't logged in
   * the action ends here without a request. mergeMap lets several syncs overlap instead of
   * dropping or cancelling one.
   */
  readonly customerSync$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthActions.customerSync),
      withLatestFrom(this.store.select(AuthSelectors.authenticated)),
      filter(([, isLoggedIn]) => !!isLoggedIn),
      mergeMap(() =>
        this.authProvider.customerSync$().pipe(
          map(() => AuthActions.customerSyncSuccess()),
          catchError((error: HttpErrorResponse) => of(AuthActions.customerSyncError({ error }))),
        ),
      ),
    ),
  );

  /**
   * Reports the failed action together with its error, then shows the same alert whatever the
   * error was. The texts are handed over as translation keys.
   */
  readonly apiError$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthActions.apiError),
      tap(({ action, error }) => this.rollbar.error(action, error)),
      map(() =>
        AlertActions.create({
          options: {
            header: 'auth.login.error.server-not-available',
            message: 'auth.login.error.try-again-later',
            buttons: ['OK'],
          },
        }),
      ),
    ),
  );

  /**
   * Only the id goes to the error reporter, not the rest of the user. Reminder taps are followed
   * for logged-in users alone, although a user who isn't authenticated passes through here too.
   */
  private recognise({ id, authenticated }: User): void {
    this.rollbar.configure({ payload: { person: { id } } });
    if (authenticated) this.reminderTaps.follow();
  }
}
