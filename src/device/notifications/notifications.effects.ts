/*
 * Compares the server's record of the device with what the system permits once in each run, and
 * sends push wishes to the server. `started$` sets off the push check and, on iOS, the tracking
 * check; both report through profile actions. The push popup dispatches the same
 * changeNotificationSettings as the check does, so wishes from either place pass through
 * updatePushSettings$, one at a time. Its success action then brings the push service up to date.
 */
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import {
  catchError,
  combineLatest,
  concatMap,
  defer,
  EMPTY,
  filter,
  map,
  Observable,
  retry,
  switchMap,
  take,
  timeout,
  timer,
} from 'rxjs';
import { carryOut } from '../../core/errors/carry-out';
import { Overlays } from '../../core/overlay/overlays';
import { ANSWER_TIMEOUT } from '../../core/server/answer-timeout';
import { AuthActions } from '../../store/actions/auth.actions';
import { NavigationActions } from '../../store/actions/navigation.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { PushSetting } from '../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { UserSelectors } from '../../store/selectors/user.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { ROLLBAR } from '../plugins/error-reporter.plugin';
import { PUSH_PLUGIN, PushPermission } from '../plugins/push.plugin';
import { isNativePlatform, platformName } from '../plugins/runtime';
import {
  TRACKING_PERMISSION_PLUGIN,
  TrackingPermission,
} from '../plugins/tracking-permission.plugin';
import { CleverTapProvider } from '../tracking/clever-tap.provider';
import { NotificationsProvider } from './notifications.provider';

/** The visitor looks around first. */
const EXPLAINER_DELAY = 30_000;
/**
 * Milliseconds before the one repeat of a failed save.
 */
const RETRY_DELAY = 500;

/** Brings the server's record of this device, the system's permissions and the visitor's wish together. */
@Injectable()
export class NotificationsEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly push = inject(PUSH_PLUGIN);
  private readonly trackingPermission = inject(TRACKING_PERMISSION_PLUGIN);
  private readonly notificationsProvider = inject(NotificationsProvider);
  private readonly cleverTapProvider = inject(CleverTapProvider);
  private readonly overlays = inject(Overlays);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly rollbar = inject(ROLLBAR);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  /** Once in each run, as soon as the onboarding is over and the session is there. */
  private readonly started$ = combineLatest([
    this.actions$.pipe(ofType(AuthActions.requestCookiesSuccess)),
    this.actions$.pipe(ofType(NavigationActions.introFinished)),
  ]).pipe(
    take(1),
    map(([{ device }]) => device),
  );

  /**
   * The last filter tests for undefined and not for truth, because false is a wish that has to
   * reach the server. If the check fails, the error is reported and the push setting stays
   * untouched for this run.
   */
  readonly setupPush$ = createEffect(() =>
    this.started$.pipe(
      filter((device) => !!device && isNativePlatform()),
      switchMap(async (device) => ({ device, permission: await this.push.check() })),
      map(({ device, permission }) => this.reconcile(device!.pushSetting, permission)),
      filter((allowPush) => allowPush !== undefined),
      map((allowPush) => ProfileActions.changeNotificationSettings({ allowPush })),
      catchError((error) => this.report$(error)),
    ),
  );

  /**
   * Needs no catchError for the reading: readTrackingPermission turns its own failures into false.
   * Undefined means that there is nothing to change.
   */
  readonly askForTracking$ = createEffect(() =>
    this.started$.pipe(
      filter(
        () =>
          platformName() === 'ios' &&
          !!this.saleschannelConfig().APP_CONFIG.showAppTrackingTransparencyPopup,
      ),
      switchMap(() => this.readTrackingPermission()),
      filter((allowTracking) => allowTracking !== undefined),
      map((allowTracking) =>
        ProfileActions.updateTrackingSettings({ privacySettings: { allowTracking } }),
      ),
    ),
  );

  /** One after another: the newest wish is the last that the server hears. */
  readonly updatePushSettings$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.changeNotificationSettings),
      concatMap(({ allowPush }) =>
        defer(() =>
          this.notificationsProvider.updateNotificationSettings$({
            ...readNow(this.store, UserSelectors.selectUserDevice),
            salesChannelKey: this.saleschannelConfig().SALESCHANNEL,
            pushSetting: allowPush ? PushSetting.Allowed : PushSetting.Denied,
          }),
        ).pipe(
          timeout(ANSWER_TIMEOUT),
          retry({ count: 1, delay: () => timer(RETRY_DELAY) }),
          concatMap((device) => [
            ProfileActions.changeNotificationSettingsSuccess({ updatedSettings: device }),
            ProfileActions.fetchDeviceSuccess({ device }),
          ]),
          catchError((error: unknown) => {
            // Reached when the first attempt and its repeat have both failed or timed out.
            // Catching inside concatMap ends only this wish; outside, it would end the stream and
            // later wishes would not be sent.
            this.rollbar.error('The push setting could not be saved.', error);
            return EMPTY;
          }),
        ),
      ),
    ),
  );

  readonly notificationsSettingsChanged$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ProfileActions.changeNotificationSettingsSuccess),
        carryOut(async ({ updatedSettings }) => {
          // Runs after the server has saved the setting. The profile is updated for a refusal too,
          // the registration only for a consent.
          if (updatedSettings.pushSetting === PushSetting.Allowed)
            this.cleverTapProvider.registerPush();
          await this.cleverTapProvider.updateProfile(updatedSettings);
        }),
      ),
    { dispatch: false },
  );

  /** What the server has to hear of the system's permission, if anything. */
  private reconcile(setting: PushSetting, permission: PushPermission): boolean | undefined {
    if (setting === PushSetting.Unknown && permission !== 'granted') {
      // Not awaited, since the popup takes at least half a minute. Its errors need a catch of
      // their own, as they no longer reach the effect's catchError.
      void this.showPushPopup().catch((error) => this.errorHandler.handleError(error));
      return undefined;
    }
    // A refusal made in the app outweighs the system's permission; Allowed and Unknown both become
    // true.
    if (permission === 'granted') return setting === PushSetting.Denied ? undefined : true;
    // The setting is Allowed or Denied here. An open 'prompt' counts as a refusal on Android,
    // while on iOS it changes nothing.
    return permission === 'denied' || platformName() === 'android' ? false : undefined;
  }

  /** Explains what push messages are good for, once nothing else lies over the screen. */
  private async showPushPopup(): Promise<void> {
    const modals = await this.overlays.modal();
    do {
      await new Promise((resolve) => setTimeout(resolve, EXPLAINER_DELAY));
      // Read afresh in each round, because the visitor may have decided elsewhere during the wait.
      // Without a stored device the question counts as open.
      const setting = readNow(this.store, UserSelectors.selectUserDevice)?.pushSetting;
      const isDecided = setting === PushSetting.Allowed || setting === PushSetting.Denied;
      if (isDecided || (await this.push.check()) === 'granted') return;
    } while (await modals.getTop());
    // Reached when no modal is on top. If one is there after 30 seconds, the next look comes after
    // 60, with the checks above repeated. A tap beside the sheet doesn't close it, so the visitor
    // has to answer.
    await this.overlays.openSheet({
      component: import('./custom-push-popup.component').then(
        (file) => file.CustomPushPopupComponent,
      ),
      backdropDismiss: false,
    });
  }

  /** What the system says counts, but it never gives back a consent that was withdrawn here. */
  private async readTrackingPermission(): Promise<boolean | undefined> {
    try {
      const permission = await this.trackingPermission.read();
      if (permission === TrackingPermission.NotDetermined) {
        await this.overlays.openSheet({
          component: import('./ios-custom-ad-tracking-popup.component').then(
            (file) => file.IosCustomAdTrackingPopupComponent,
          ),
          backdropDismiss: false,
        });
        // The sheet dispatches the answer itself; a value here would send a second one.
        return undefined;
      }
      const stored = readNow(this.store, UserSelectors.selectPrivacySettings);
      // Without the system's permission the answer is false, even if the stored consent says true.
      if (permission !== TrackingPermission.Authorized) return false;
      // Only a stored false holds the consent back. With nothing stored, the system's permission
      // is enough.
      return stored?.allowTracking === false ? undefined : true;
    } catch (error) {
      this.rollbar.error('Reading the tracking permission failed.', error);
      // A status that can't be read counts as no consent.
      return false;
    }
  }

  private report$(error: unknown): Observable<never> {
    this.errorHandler.handleError(error);
    return EMPTY;
  }
}
