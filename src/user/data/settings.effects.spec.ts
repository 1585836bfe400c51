/*
 * Checks when a privacy switch reaches the server and when it stops before it. The settings
 * effects run with a store and a fake HTTP backend, while the device side (permission, push,
 * device info) consists of mocks that the tests set. A typical test dispatches an action, answers
 * an alert in the document if there is one, and counts the open requests to the privacy endpoint.
 * The error effects run too, since they turn failures into alerts.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ErrorHandler, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { ErrorEffects } from '../../core/errors/error.effects';
import { NotificationsProvider } from '../../device/notifications/notifications.provider';
import { DEVICE_PLUGIN } from '../../device/plugins/device.plugin';
import { ROLLBAR } from '../../device/plugins/error-reporter.plugin';
import {
  TRACKING_PERMISSION_PLUGIN,
  TrackingPermission,
} from '../../device/plugins/tracking-permission.plugin';
import { ProfileActions } from '../../store/actions/profile.actions';
import { PushSetting } from '../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { PrivacySettings } from '../../store/model/user';
import { UserSelectors } from '../../store/selectors/user.selectors';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { SettingsEffects } from './settings.effects';

describe('settings', () => {
  let store: Store<RootState>;
  let server: HttpTestingController;
  const permission = { read: vi.fn() };
  const push = { activatePush: vi.fn(), fetchDevice$: vi.fn() };
  const device = { getInfo: vi.fn(), getId: () => Promise.resolve('testuuid') };
  const reported = vi.fn();
  const rollbar = { error: vi.fn(), info: vi.fn() };

  beforeEach(() => {
    const config = {
      BASE_API_URL: '/api',
      SALESCHANNEL: 'lmapp',
      APP_CONFIG: { showAppTrackingTransparencyPopup: true },
    };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(ErrorEffects, SettingsEffects),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: TRACKING_PERMISSION_PLUGIN, useValue: permission },
        { provide: NotificationsProvider, useValue: push },
        { provide: DEVICE_PLUGIN, useValue: device },
        { provide: ROLLBAR, useValue: rollbar },
        { provide: ErrorHandler, useValue: { handleError: reported } },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject<Store<RootState>>(Store);
    // The mocks are created once for the whole suite, so calls and behaviour of one test would
    // otherwise count in the next.
    for (const mock of [permission.read, push.activatePush, reported, rollbar.error])
      mock.mockReset();
  });

  afterEach(() => {
    vi.unstubAllGlobals();
    // Alerts hang on the document, outside the TestBed, and one left open would be found by
    // alert() in the next test.
    document.querySelectorAll('ion-alert').forEach((alert) => alert.remove());
  });

  const runOn = (platform: 'ios' | 'android') =>
    vi.stubGlobal('Capacitor', { isNativePlatform: () => true, getPlatform: () => platform });
  const alert = () =>
    vi.waitFor(() => {
      const shown = document.querySelector('ion-alert');
      // An overlay is presented asynchronously: throwing makes waitFor try again until it is in
      // the document.
      if (!shown?.isConnected) throw new Error('no alert');
      return shown;
    });
  const settle = () => new Promise((resolve) => setTimeout(resolve, 20));
  const expectRequests = async (count: number) => {
    // A count of zero is met at once, before the effects have had time to send anything, so a
    // short wait comes first. For other counts waitFor does the waiting; match() takes the found
    // requests off the open ones.
    if (!count) await settle();
    await vi.waitFor(() => expect(server.match('/api/customer/privacy')).toHaveLength(count));
  };

  // Android never reads the permission, so even a failing read lets the request out. On iOS only
  // Authorized does; a failure and an undefined answer both stop it.
  it.each<['ios' | 'android', () => Promise<TrackingPermission | undefined>, number]>([
    ['android', () => Promise.reject(new Error('unknown')), 1],
    ['ios', async () => TrackingPermission.Authorized, 1],
    ['ios', () => Promise.reject(new Error('no plugin')), 0],
    ['ios', async () => undefined, 0],
  ])('leave tracking on %s to the system', async (platform, read, requests) => {
    runOn(platform);
    permission.read.mockImplementation(read);
    store.dispatch(ProfileActions.updateTracking({ allowTracking: true }));
    await expectRequests(requests);
  });

  it('send the visitor to the iOS settings when tracking is forbidden there', async () => {
    runOn('ios');
    // A known status other than Authorized leads to the alert. Its message is the bare key, as no
    // translations are loaded.
    permission.read.mockResolvedValue(TrackingPermission.NotDetermined);
    store.dispatch(ProfileActions.updateTracking({ allowTracking: true }));
    expect((await alert()).message).toBe('ad-tracking.reactivate');
    await expectRequests(0);
  });

  it.each([
    ['cancel', 0],
    ['backdrop', 0],
    [undefined, 0],
    ['confirm', 1],
  ])('end tracking only after a second thought (%s)', async (role, requests) => {
    store.dispatch(ProfileActions.updateTracking({ allowTracking: false }));
    // The second action comes while the question is still open and is ignored, hence the single
    // alert below.
    store.dispatch(ProfileActions.updateTracking({ allowTracking: false }));
    const question = await alert();
    await expectRequests(0);
    expect(document.querySelectorAll('ion-alert')).toHaveLength(1);
    await question.dismiss(undefined, role);
    await expectRequests(requests);
  });

  const on = { marketingMessagesSettingPush: true };
  const off = { marketingMessagesSettingPush: false };
  // The two numbers are the calls of activatePush and the requests to the server; the boolean or
  // Error before them is what activatePush gives. In the first row its false is never asked for.
  // Switching off sends one request even with push denied, because a false among the wishes is
  // enough.
  it.each<[string, PushSetting, Partial<PrivacySettings>, boolean | Error, number, number]>([
    ['on where push is allowed', PushSetting.Allowed, on, false, 0, 1],
    ['on once push is allowed', PushSetting.Denied, on, true, 1, 1],
    ['not on while push is refused', PushSetting.Denied, on, false, 1, 0],
    ['not on when the device fails', PushSetting.Denied, on, new Error('no bridge'), 1, 0],
    ['off without a question', PushSetting.Denied, off, false, 0, 1],
  ])(
    'switch push messages %s',
    async (_, pushSetting, privacySettings, answer, questions, requests) => {
      runOn('ios');
      push.activatePush.mockImplementation(async () => {
        if (answer instanceof Error) throw answer;
        return answer;
      });
      // Puts the push setting into the store, where PushConsent reads it before it decides to ask
      // the device.
      store.dispatch(ProfileActions.fetchDeviceSuccess({ device: { pushSetting } }));
      store.dispatch(ProfileActions.updatePushSettings({ privacySettings }));
      await expectRequests(requests);
      expect(push.activatePush).toHaveBeenCalledTimes(questions);
      expect(reported).toHaveBeenCalledTimes(answer instanceof Error ? 1 : 0);
    },
  );

  it('are sent one after another, so that the last answer holds the last change', async () => {
    // expectOne fails if both changes are open at once, so the first call also proves that the
    // later change waits.
    const next = () => server.expectOne('/api/customer/privacy');
    store.dispatch(
      ProfileActions.updateEmailSettings({ privacySettings: { sendNewsletter: true } }),
    );
    store.dispatch(
      ProfileActions.updateTrackingSettings({ privacySettings: { allowTracking: true } }),
    );
    next().flush(
      { errorStatusLabel: 'UNKNOWN', errorClientDefaultMessage: 'Not today.' },
      { status: 400, statusText: 'No' },
    );
    expect((await alert()).subHeader).toBe('Not today.');

    const answer = { sendNewsletter: false, allowTracking: true };
    next().flush(answer);
    const settings = store.selectSignal(UserSelectors.selectPrivacySettings);
    expect(settings()).toEqual(answer);

    store.dispatch(
      ProfileActions.updateEmailSettings({ privacySettings: { sendNewsletter: true } }),
    );
    // An empty answer keeps the change: sendNewsletter: true is laid over the { sendNewsletter:
    // false, allowTracking: true } from before.
    next().flush(null);
    expect(settings()).toEqual({ sendNewsletter: true, allowTracking: true });
  });

  it('learn of the device also after a failure', async () => {
    // The first read fails and is reported without ending the effect, so the second action still
    // gets through.
    device.getInfo.mockRejectedValueOnce(new Error('no bridge')).mockResolvedValue({});
    store.dispatch(ProfileActions.fetchDevice());
    await vi.waitFor(() => expect(reported).toHaveBeenCalledOnce());

    const answer = { pushSetting: PushSetting.Allowed };
    push.fetchDevice$.mockReturnValue(of(answer));
    store.dispatch(ProfileActions.fetchDevice());
    await vi.waitFor(() =>
      expect(store.selectSignal(UserSelectors.selectUserDevice)()).toBe(answer),
    );
  });
});
