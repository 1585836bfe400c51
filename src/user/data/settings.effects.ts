/*
 * Loads the device and the privacy settings and sends changed ones to the server. A change of
 * tracking or push first passes its consent class, and a refusal ends it without an action; e-mail
 * changes go straight on. Approved tracking comes back as updateTrackingSettings, so the three
 * kinds meet in one queue, which answers a change with the success or failure action of its kind.
 * Failures of the privacy requests are shown as alerts, the others go to the ErrorHandler.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import {
  catchError,
  concatMap,
  defer,
  EMPTY,
  exhaustMap,
  filter,
  map,
  merge,
  mergeMap,
  Observable,
  of,
  switchMap,
  timeout,
} from 'rxjs';
import { ANSWER_TIMEOUT } from '../../core/server/answer-timeout';
import { NotificationsProvider } from '../../device/notifications/notifications.provider';
import { AuthProvider } from '../../session/data/auth.provider';
import { ErrorActions } from '../../store/actions/error.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { ErrorContext } from '../../store/model/api-error';
import { PrivacySettings } from '../../store/model/user';
import { UserSelectors } from '../../store/selectors/user.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { ProfileProvider } from './profile.provider';
import { PushConsent } from './push-consent';
import { TrackingConsent } from './tracking-consent';

/**
 * Looked up by the type of the change that was sent, so a further kind of change in the queue
 * needs an entry here.
 */
const OUTCOMES = {
  [ProfileActions.updateTrackingSettings.type]: {
    success: ProfileActions.updateTrackingSettingsSuccess,
    failure: ProfileActions.updateTrackingSettingsError,
  },
  [ProfileActions.updatePushSettings.type]: {
    success: ProfileActions.updatePushSettingsSuccess,
    failure: ProfileActions.updatePushSettingsError,
  },
  [ProfileActions.updateEmailSettings.type]: {
    success: ProfileActions.updateEmailSettingsSuccess,
    failure: ProfileActions.updateEmailSettingsError,
  },
};

/** What the visitor agrees to: tracking, push and e-mail. */
@Injectable()
export class SettingsEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly profileProvider = inject(ProfileProvider);
  private readonly authProvider = inject(AuthProvider);
  private readonly notificationsProvider = inject(NotificationsProvider);
  private readonly pushConsent = inject(PushConsent);
  private readonly trackingConsent = inject(TrackingConsent);
  private readonly errorHandler = inject(ErrorHandler);

  /**
   * A newer request replaces a running one. defer turns a throw as well as a rejection into a
   * stream error, and catching it inside switchMap keeps the effect listening.
   */
  readonly fetchDevice$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.fetchDevice),
      switchMap(() =>
        defer(() => this.authProvider.collectContextInfo()).pipe(
          switchMap((contextInfo) => this.notificationsProvider.fetchDevice$(contextInfo)),
          map((device) => ProfileActions.fetchDeviceSuccess({ device })),
          catchError((error) => this.report$(error)),
        ),
      ),
    ),
  );

  /**
   * A failure gives two actions: first the alert for the visitor, then the error for the store.
   */
  readonly fetchPrivacySettings$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.fetchPrivacySettings),
      mergeMap(() =>
        this.profileProvider.fetchPrivacySettings$().pipe(
          map((privacySettings) => ProfileActions.fetchPrivacySettingsSuccess({ privacySettings })),
          catchError((error: HttpErrorResponse) =>
            of(this.alertOf(error), ProfileActions.fetchPrivacySettingsError()),
          ),
        ),
      ),
    ),
  );

  /**
   * While one question is open, exhaustMap ignores further switches, so no second dialog piles up.
   * This effect sends nothing itself: its action is picked up by updateSettings$.
   */
  readonly updateTracking$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.updateTracking),
      exhaustMap(({ allowTracking }) =>
        defer(() => this.trackingConsent.confirm(allowTracking)).pipe(
          filter(Boolean),
          map(() => ProfileActions.updateTrackingSettings({ privacySettings: { allowTracking } })),
          catchError((error) => this.report$(error)),
        ),
      ),
    ),
  );

  /**
   * One after another, whatever they are about: each answer holds all settings, so an older one
   * that came last would undo a switch on the screen.
   */
  readonly updateSettings$ = createEffect(() =>
    merge(
      this.actions$.pipe(
        ofType(ProfileActions.updateTrackingSettings, ProfileActions.updateEmailSettings),
      ),
      this.actions$.pipe(
        ofType(ProfileActions.updatePushSettings),
        exhaustMap((change) =>
          this.pushConsent.confirm$(change.privacySettings).pipe(
            filter(Boolean),
            map(() => change),
            catchError((error) => this.report$(error)),
          ),
        ),
      ),
    ).pipe(
      concatMap(({ type, privacySettings: changes }) =>
        this.profileProvider.updatePrivacySettings$(changes).pipe(
          // The next switch waits for this one.
          timeout(ANSWER_TIMEOUT),
          // An answer without a word means that the change holds, not that nothing is allowed.
          map((answer) => answer ?? this.withChanges(changes)),
          map((privacySettings) => OUTCOMES[type].success({ privacySettings })),
          catchError((error: HttpErrorResponse) =>
            of(this.alertOf(error), OUTCOMES[type].failure()),
          ),
        ),
      ),
    ),
  );

  private withChanges(changes: Partial<PrivacySettings>): PrivacySettings {
    // Read when the answer comes, not when the change was sent; the changes go last so that they
    // win. From { sendNewsletter: false, allowTracking: true } and { sendNewsletter: true } come
    // two true values.
    return { ...readNow(this.store, UserSelectors.selectPrivacySettings)!, ...changes };
  }

  /**
   * In the queue the error can also be the TimeoutError of timeout, which has no HTTP status.
   */
  private alertOf(error: HttpErrorResponse) {
    return ErrorActions.presentErrorAlert({ error, context: ErrorContext.PROFILE });
  }

  /**
   * Ends the inner stream without an action, which leaves the effect ready for the next one.
   */
  private report$(error: unknown): Observable<never> {
    this.errorHandler.handleError(error);
    return EMPTY;
  }
}
