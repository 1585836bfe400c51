/*
 * Runs NotificationsEffects in a real store against fake plugins, a fake server and a fake clock.
 * `start` sets the platform and the stored settings, dispatches what the effects wait for and lets
 * their first promises settle. After that a test reads the outcome from the recorded actions with
 * `wished`, or from the overlay mocks and the server. The plugin answers have to be set before
 * `start`, because the effects ask for them right away.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { Overlays } from '../../core/overlay/overlays';
import { AuthActions } from '../../store/actions/auth.actions';
import { NavigationActions } from '../../store/actions/navigation.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { PushSetting } from '../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { CookieResponse } from '../../store/model/session';
import { startStore } from '../../testing/start-store';
import { BrowserMarketing, MARKETING_PLUGIN } from '../plugins/marketing.plugin';
import { PUSH_PLUGIN } from '../plugins/push.plugin';
import {
  TRACKING_PERMISSION_PLUGIN,
  TrackingPermission,
} from '../plugins/tracking-permission.plugin';
import { NotificationsEffects } from './notifications.effects';

const { Allowed, Denied, Unknown } = PushSetting;

describe('notifications', () => {
  let store: Store;
  let wishes: Action[];
  const push = { check: vi.fn(), request: vi.fn() };
  const tracking = { read: vi.fn(), request: vi.fn() };
  const overlays = { openSheet: vi.fn(), modal: vi.fn() };

  const start = (platform: 'ios' | 'android', pushSetting: PushSetting, allowTracking = true) => {
    vi.useFakeTimers();
    // The push check is skipped in a browser, so both platforms claim to be native.
    vi.stubGlobal('Capacitor', { isNativePlatform: () => true, getPlatform: () => platform });
    // The popup switch has to be on, or the tracking rows for ios would yield nothing.
    const config = {
      BASE_API_URL: '/api',
      SALESCHANNEL: 'lmapp',
      APP_CONFIG: { showAppTrackingTransparencyPopup: true },
    };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(NotificationsEffects),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: MARKETING_PLUGIN, useClass: BrowserMarketing },
        { provide: PUSH_PLUGIN, useValue: push },
        { provide: TRACKING_PERMISSION_PLUGIN, useValue: tracking },
        { provide: Overlays, useValue: overlays },
      ],
    });
    store = TestBed.inject(Store);
    wishes = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => wishes.push(action));
    const privacySettings = { allowTracking } as never;
    // The stored consent has to be there before the session starts, as the effects compare the
    // system's answer with it.
    store.dispatch(ProfileActions.fetchPrivacySettingsSuccess({ privacySettings }));
    store.dispatch(NavigationActions.introFinished());
    store.dispatch(
      AuthActions.requestCookiesSuccess({ device: { pushSetting } } as CookieResponse),
    );
    // Moves the clock by nothing but lets pending promises run, so the plugin answers have been
    // dealt with when a test goes on.
    return vi.advanceTimersByTimeAsync(0);
  };
  const wished = <Payload extends Action>(type: string) =>
    wishes.filter((action): action is Payload => action.type === type);

  beforeEach(() => {
    for (const mock of [...Object.values(push), ...Object.values(tracking)]) mock.mockReset();
    overlays.openSheet.mockReset().mockResolvedValue({});
    // By default nothing lies over the screen.
    overlays.modal.mockReset().mockResolvedValue({ getTop: () => Promise.resolve(undefined) });
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  it.each([
    ['ios', Allowed, 'granted', [true]],
    ['ios', Unknown, 'granted', [true]],
    ['ios', Denied, 'granted', []],
    ['ios', Allowed, 'denied', [false]],
    ['ios', Allowed, 'prompt', []],
    ['android', Allowed, 'prompt', [false]],
    ['android', Unknown, 'prompt', []],
  ] as const)('on %s, with %s here and "%s" there, the server hears %j', async (...row) => {
    const [platform, setting, permission, heard] = row;
    push.check.mockResolvedValue(permission);
    await start(platform, setting);
    const { type } = ProfileActions.changeNotificationSettings;
    const changes = wished<ReturnType<typeof ProfileActions.changeNotificationSettings>>(type);
    // An empty list means that the server's record stays as it is. Denied here stays so although
    // the system says 'granted'. Allowed with 'prompt' is withdrawn on android but left alone on
    // ios.
    expect(changes.map(({ allowPush }) => allowPush)).toEqual(heard);
  });

  it('explains push after half a minute, when nothing else lies over the screen', async () => {
    push.check.mockResolvedValue('prompt');
    // One entry for each look at the screen: after 30 seconds something covers it, after 60 it is
    // free. The sheet must therefore wait for the second round.
    const tops = [{}, undefined];
    overlays.modal.mockResolvedValue({ getTop: () => Promise.resolve(tops.shift()) });
    await start('android', Unknown);
    await vi.advanceTimersByTimeAsync(30_000);
    expect(overlays.openSheet).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(30_000);
    expect(overlays.openSheet).toHaveBeenCalledOnce();
    // It is still loading, and the next test file would find half of it.
    vi.useRealTimers();
    expect(await overlays.openSheet.mock.calls[0][0].component).toBeTypeOf('function');
  });

  it('sends wishes in their order, and a lost one again', async () => {
    push.check.mockResolvedValue('prompt');
    await start('ios', Allowed);
    const server = TestBed.inject(HttpTestingController);
    const answer = (pushSetting: PushSetting, status = 200) => {
      const request = server.expectOne('/api/devices/notificationsettings');
      expect(request.request.body).toEqual({ pushSetting, salesChannelKey: 'lmapp' });
      request.flush({ pushSetting }, { status, statusText: '' });
    };
    store.dispatch(ProfileActions.changeNotificationSettings({ allowPush: false }));
    store.dispatch(ProfileActions.changeNotificationSettings({ allowPush: true }));
    // expectOne would throw if there were two requests, so this also shows that the second wish is
    // still waiting while the first one fails.
    answer(Denied, 503);
    // The pause before the repeat. The refusal goes out once more, ahead of the newer consent.
    await vi.advanceTimersByTimeAsync(500);
    answer(Denied);
    answer(Allowed);
    // One for each wish: the failed attempt leaves no success behind.
    expect(wished(ProfileActions.fetchDeviceSuccess.type)).toHaveLength(2);
  });

  it.each([
    [TrackingPermission.Authorized, true, [true]],
    [TrackingPermission.Authorized, false, []],
    [TrackingPermission.Denied, true, [false]],
    [undefined, true, [false]],
  ])('with the system saying %s and the stored consent %s, it becomes %j', async (...row) => {
    const [permission, stored, expected] = row;
    push.check.mockResolvedValue('granted');
    tracking.read.mockResolvedValue(permission);
    await start('ios', Allowed, stored);
    const { type } = ProfileActions.updateTrackingSettings;
    const changes = wished<ReturnType<typeof ProfileActions.updateTrackingSettings>>(type);
    // Authorized with a stored false gives [], because a consent withdrawn in the app isn't
    // restored. A status of undefined is no consent and gives [false].
    expect(changes.map((change) => change.privacySettings.allowTracking)).toEqual(expected);
  });
});
