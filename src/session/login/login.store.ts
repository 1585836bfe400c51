/*
 * Carries the login sheet through its two steps: it looks up an address, then logs in, registers
 * or asks once more about a password. Each step has its own sender, which wraps a request in a
 * loading flag and turns a failure into the one `errorResponse` that both steps share. The address
 * and token state from the first answer stay here, where the forms of the second step read them.
 * Logins and registrations go through `LoginRequests.send` together with the actions that follow a
 * success. The step number itself changes only through `changeStep`, not through an answer.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { patchState, signalStore, withMethods, withState } from '@ngrx/signals';
import { Action, Store } from '@ngrx/store';
import {
  catchError,
  concat,
  defer,
  EMPTY,
  finalize,
  Observable,
  Subject,
  switchMap,
  tap,
  timer,
} from 'rxjs';
import { AlertActions } from '../../store/actions/alert.actions';
import { AuthActions } from '../../store/actions/auth.actions';
import { MessagesActions, RecommendationsActions } from '../../store/actions/inbox.actions';
import { TokenStates } from '../../store/model/account.enums';
import { Credentials, Registration, TokenState } from '../../store/model/session';
import { User } from '../../store/model/user';
import { AuthProvider } from '../data/auth.provider';
import { LoginRequests } from '../data/login-requests';
import { withSentence } from './with-sentence';

interface LoginState {
  /** The address of the first step, for the second. */
  email: string;
  errorResponse: unknown;
  /** What the server knows of the address. Without it there is no second step. */
  tokenState: TokenState | undefined;
  currentStep: 1 | 2;
  isFirstStepLoading: boolean;
  isSecondStepLoading: boolean;
  tokenUserShowPassword: boolean;
}

/**
 * Going back restores just these fields, so the address and the last error stay. `as const` keeps
 * the step a literal 1; a plain number would not fit `LoginState`.
 */
const firstStep = {
  currentStep: 1,
  tokenState: undefined,
  isSecondStepLoading: false,
  tokenUserShowPassword: false,
} as const;
const initialState: LoginState = {
  ...firstStep,
  email: '',
  errorResponse: undefined,
  isFirstStepLoading: false,
};

/** The second step needs a moment to slide in. */
const SLIDE_TIME = 500;

/** What happens between the first tap in the login sheet and the user in the store. */
@Injectable()
export class LoginStore extends signalStore(
  withState(initialState),
  withMethods((store, auth = inject(AuthProvider), appStore = inject(Store)) => {
    const loginRequests = inject(LoginRequests);

    /** Sends one request at a time; who has gone back meanwhile may start anew. */
    const createSender = (flag: 'isFirstStepLoading' | 'isSecondStepLoading', rest = 0) => {
      const requests$ = new Subject<Observable<unknown>>();
      const run = (request$: Observable<unknown>) => {
        // The error of the previous attempt, from either step, goes as soon as a new request
        // starts.
        patchState(store, { [flag]: true, errorResponse: undefined });
        // A failure becomes an empty stream, so the timer runs after success and failure alike,
        // and the flag falls only after it. With a rest of 500, an answer after 200 ms keeps the
        // step loading until about 700 ms.
        return concat(request$.pipe(catchError(fail)), timer(rest)).pipe(
          finalize(() => patchState(store, { [flag]: false })),
        );
      };
      // `switchMap` drops the old request before it calls `run`, so the old `finalize` cannot
      // clear the flag of the new one. Errors have to be caught inside `run`: one that got through
      // would end this subscription, and later requests would go nowhere.
      requests$.pipe(switchMap(run), takeUntilDestroyed()).subscribe();
      return (request$: Observable<unknown>) => {
        // The flag is the lock: a second tap while it is set is dropped, not queued.
        // `changeStep(1)` clears it for the second step, which is how a new request can replace a
        // running one.
        if (!store[flag]()) requests$.next(request$);
      };
    };

    const fail = (error: unknown) => {
      patchState(store, { errorResponse: withSentence(error) });
      return EMPTY;
    };

    const sendFirst = createSender('isFirstStepLoading', SLIDE_TIME);
    const sendSecond = createSender('isSecondStepLoading');

    // `defer` holds `send` back until the sender subscribes, so a dropped tap never calls it.
    const enter = (request$: Observable<User>, followUps: (user: User) => Action[]) =>
      sendSecond(defer(() => loginRequests.send(request$, followUps)));

    const afterRegistration = () => [AuthActions.registerSuccess(), AuthActions.resetAfterAuth()];

    return {
      checkUserType(email: string): void {
        sendFirst(
          loginRequests.ask$(auth.checkUserType$(email)).pipe(
            tap(({ tokenState, clientToken }) => {
              // One patch for both, so that nobody sees the new token state beside the old
              // address.
              patchState(store, { email, tokenState: { tokenState, clientToken } });
              void auth.saveTokenData({ tokenState, clientToken, email });
            }),
          ),
        );
      },

      login(credentials: Credentials): void {
        enter(auth.login$(credentials), (user) => [
          AuthActions.loginExistingUserSuccess({ user }),
          AuthActions.resetAfterAuth(),
          MessagesActions.restartPolling(),
          RecommendationsActions.restartPolling(),
        ]);
      },

      register: (user: Registration): void => enter(auth.register$(user), afterRegistration),

      registerSmooth: (user: Registration): void =>
        enter(auth.registerSmooth$(user), afterRegistration),

      /** Has the user set a password by now, through the e-mail? */
      checkUserTypeForTokenLogin(email: string): void {
        const showResult = ({ tokenState }: TokenState) => {
          // For each state but `TOKENUSER` the password field may appear. A `TOKENUSER` leaves the
          // flag as it is and gets an alert instead.
          if (tokenState !== TokenStates.TOKENUSER) {
            patchState(store, { tokenUserShowPassword: true });
            return;
          }
          const options = {
            header: 'auth.tokenlogin.popup.nopw.title',
            subHeader: 'auth.tokenlogin.popup.nopw.message',
            buttons: ['Ok'],
          };
          appStore.dispatch(AlertActions.create({ options }));
        };
        sendSecond(auth.getCurrentUserState$(email).pipe(tap(showResult)));
      },

      // Step 1 also clears the token state and the second step's flags; step 2 must keep the token
      // state, as its forms depend on it.
      changeStep(currentStep: 1 | 2): void {
        patchState(store, currentStep === 1 ? firstStep : { currentStep });
      },
    };
  }),
) {}
