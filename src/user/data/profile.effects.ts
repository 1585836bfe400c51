/*
 * Loads and saves the customer's profile, sends the confirmation mail, and passes on what follows
 * from a new profile. Failures are caught within each request, so the effects go on listening.
 * When an update is answered with no profile, the change itself stands in for it with the password
 * set to null: a change of locale alone yields a user with just locale and password. A failed
 * update first asks for an alert and then reports the error to the store.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, concatMap, exhaustMap, filter, map, mergeMap, of, timeout } from 'rxjs';
import { carryOut } from '../../core/errors/carry-out';
import { ANSWER_TIMEOUT } from '../../core/server/answer-timeout';
import { CleverTapProvider } from '../../device/tracking/clever-tap.provider';
import { AuthActions } from '../../store/actions/auth.actions';
import { ErrorActions } from '../../store/actions/error.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { ToastActions } from '../../store/actions/toast.actions';
import { ErrorContext } from '../../store/model/api-error';
import { Customer } from '../../store/model/user';
import { ProfileProvider } from './profile.provider';

/** The customer's profile, and the mail that confirms the address. */
@Injectable()
export class ProfileEffects {
  private readonly actions$ = inject(Actions);
  private readonly profileProvider = inject(ProfileProvider);
  private readonly cleverTapProvider = inject(CleverTapProvider);

  /**
   * Every fetch gets its own outcome, even when several overlap, since mergeMap cancels none of
   * them.
   */
  readonly fetchProfile$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.fetchProfile),
      mergeMap(() =>
        this.profileProvider.fetchProfile$().pipe(
          map((user) => ProfileActions.fetchProfileSuccess({ user })),
          catchError(() => of(ProfileActions.fetchProfileError())),
        ),
      ),
    ),
  );

  /** One after another: each answer is the whole profile, so the last must be the newest. */
  readonly updateProfile$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.updateProfile),
      concatMap(({ user: customer }) =>
        this.profileProvider.updateProfile$(customer).pipe(
          // The next change waits for this one.
          timeout(ANSWER_TIMEOUT),
          map((user) => ProfileActions.updateProfileSuccess({ user: user ?? toSaved(customer) })),
          catchError((error: HttpErrorResponse) =>
            of(
              ErrorActions.presentErrorAlert({ error, context: ErrorContext.PROFILE }),
              ProfileActions.updateProfileError(),
            ),
          ),
        ),
      ),
    ),
  );

  /**
   * Copies the consents out of a loaded or saved profile into the action that also reports fetched
   * privacy settings, so the store learns them without a second request. A null user or one
   * without consents is dropped: after an unanswered change of locale there are no
   * privacySettings, and nothing is dispatched that could overwrite the known ones.
   */
  readonly fetchProfileSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.fetchProfileSuccess, ProfileActions.updateProfileSuccess),
      map(({ user }: { user: Customer | null }) => user?.privacySettings),
      filter((privacySettings) => !!privacySettings),
      map((privacySettings) => ProfileActions.fetchPrivacySettingsSuccess({ privacySettings })),
    ),
  );

  /**
   * Further taps are ignored while a mail is being requested, so impatient tapping does not send
   * several. The timeout matters here: without an end to the request, exhaustMap would go on
   * ignoring every later tap.
   */
  readonly sendVerificationMail$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.sendVerificationMail),
      exhaustMap(() =>
        this.profileProvider.sendVerificationMail$().pipe(
          timeout(ANSWER_TIMEOUT),
          map(() => ProfileActions.sendVerificationMailSuccess()),
          catchError(() => of(ProfileActions.sendVerificationMailError())),
        ),
      ),
    ),
  );

  /**
   * Both outcomes share one toast and differ just in the message, chosen by the type of the
   * action.
   */
  readonly showVerificationMailStatus$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.sendVerificationMailSuccess, ProfileActions.sendVerificationMailError),
      map(({ type }) =>
        ToastActions.create({
          options: {
            message:
              type === ProfileActions.sendVerificationMailSuccess.type
                ? 'user.profile.send-verification-mail.toast.success'
                : 'user.profile.send-verification-mail.toast.error',
            duration: 3000,
            position: 'top',
          },
        }),
      ),
    ),
  );

  /**
   * Brings the marketing profile up to date after any of these successes. It is run for its side
   * effect: with dispatch set to false, nothing that comes out of the stream is sent to the store
   * as an action. Loading the profile is not among the triggers, while saving it is.
   */
  readonly updateMarketingProfile$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          AuthActions.requestCookiesSuccess,
          ProfileActions.fetchDeviceSuccess,
          ProfileActions.updateProfileSuccess,
          ProfileActions.updateEmailSettingsSuccess,
          ProfileActions.updatePushSettingsSuccess,
        ),
        carryOut(() => this.cleverTapProvider.updateProfile()),
      ),
    { dispatch: false },
  );
}

/** What holds after a change that the server accepts without a word. The password is nobody's to keep. */
const toSaved = (customer: Partial<Customer>) => ({ ...customer, password: null }) as Customer;
