/*
 * Runs the session's effects in a store against a mocked HTTP backend and checks what comes out:
 * requests, the order of actions, the keys left in storage, overlays and the reload. A test
 * usually dispatches an action, waits for the request, answers it by hand and then waits for the
 * outcome. The list of actions starts empty before each test, while the fakes for device, network
 * and notifications are shared, with the mocks among them reset. Storage and overlays could
 * outlast a test, so afterEach clears them.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  HttpTestingController,
  provideHttpClientTesting,
  TestRequest,
} from '@angular/common/http/testing';
import { ErrorHandler, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { AlertButton } from '@ionic/angular';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { ErrorEffects } from '../../core/errors/error.effects';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { OverlayEffects } from '../../core/overlay/overlay.effects';
import { ORDER_STORAGE } from '../../core/ports/order-storage';
import { apiHeadersInterceptor } from '../../core/server/api-headers.interceptor';
import { StorageService } from '../../core/storage/storage.service';
import { DEVICE_PLUGIN } from '../../device/plugins/device.plugin';
import {
  BrowserLocalNotifications,
  LOCAL_NOTIFICATIONS_PLUGIN,
} from '../../device/plugins/local-notifications.plugin';
import { NETWORK_PLUGIN } from '../../device/plugins/network.plugin';
import { OrderProvider } from '../../orders/data/order.provider';
import { AuthActions } from '../../store/actions/auth.actions';
import { initAction } from '../../store/actions/init.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { RouterActions } from '../../store/actions/router.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { PrivacySettings } from '../../store/model/user';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { CookiesSelectors } from '../../store/selectors/cookies.selectors';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import texts from '../texts/en.json';
import { AccountDeletionEffects } from './account-deletion.effects';
import { AuthEffects } from './auth.effects';
import { LinkLogin } from './link-login';
import { LogoutQuestion } from './logout-question';

const API = 'https://tickets.test/api';
/**
 * The stray line break and space must be gone from the request, which sends 'session' and
 * 'remembered', while storage keeps the values exactly as they are here.
 */
const COOKIES = { LUMTRA_COOKIE: 'session\r\n', SECURITY_REMEMBER_ME_COOKIE: 'remem bered' };
const ANNA = { id: 7, email: 'anna@demo.test', authenticated: true };

describe('session', () => {
  let server: HttpTestingController;
  let store: Store<RootState>;
  let storage: StorageService;
  let actions: Action[];
  let reload: ReturnType<typeof vi.spyOn>;
  const device = { getInfo: vi.fn(), getId: () => Promise.resolve('testuuid') };
  const network = { isConnected: vi.fn(), onChange: () => undefined };
  const notifications = new BrowserLocalNotifications();
  const reported = vi.fn();

  beforeEach(async () => {
    // Resetting also drops a once-only answer that an earlier test left unused, before the default
    // goes back in.
    device.getInfo.mockReset().mockResolvedValue({});
    network.isConnected.mockReset().mockResolvedValue(true);
    reported.mockReset();
    // Replaced so that the test page isn't left. The address passed to it shows where the app
    // would have gone.
    reload = vi.spyOn(window.location, 'assign').mockImplementation(() => undefined);
    const config = {
      BASE_API_URL: API,
      BASE_WWW_URL: 'https://tickets.test/www',
      VERSION: '2024.8.3.3',
      SALESCHANNEL: 'lmapp',
      SUPPORT_MAIL: 'help@tickets.test',
    };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideHttpClient(withInterceptors([apiHeadersInterceptor])),
        provideHttpClientTesting(),
        startStore(AccountDeletionEffects, AuthEffects, ErrorEffects, OverlayEffects),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: ORDER_STORAGE, useExisting: OrderProvider },
        { provide: DEVICE_PLUGIN, useValue: device },
        { provide: NETWORK_PLUGIN, useValue: network },
        { provide: LOCAL_NOTIFICATIONS_PLUGIN, useValue: notifications },
        { provide: ErrorHandler, useValue: { handleError: reported } },
      ],
    });
    // The session's own English texts are loaded, so alerts can be compared with them. A key
    // without a text comes back as the key itself.
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('en', texts);
    translate.use('en');
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject<Store<RootState>>(Store);
    storage = TestBed.inject(StorageService);
    await storage.init();
    actions = [];
    // This subject emits after the reducers have run, so a recorded action is already in the
    // state. The callback reads the variable anew each time and thus fills the current array.
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  });

  afterEach(async () => {
    // Real timers come back first, since the waits below could hang on faked ones.
    vi.useRealTimers();
    vi.restoreAllMocks();
    // One on its way would look for the injector of a test that is over.
    await TestBed.inject(LoadingProvider).dismiss();
    await storage.clear();
    // Ionic hangs overlays on the document, where the next test would find them.
    document.querySelectorAll('ion-alert, ion-loading').forEach((overlay) => overlay.remove());
  });

  const types = () => actions.map(({ type }) => type);
  // expectOne throws while there is no such request and also when there are two, so waitFor
  // retries until exactly one is open, and a doubled request fails the test. A request found here
  // leaves the list of open ones, so the same path can be awaited again later.
  const request = (path: string) => vi.waitFor(() => server.expectOne(API + path));
  const refuse = async (path: string, status = 503, body: object | null = null) =>
    (await request(path)).flush(body, { status, statusText: 'No' });
  const storedKeys = async () => Object.keys(await storage.init()).sort();
  const isLoggedIn = () => store.selectSignal(AuthSelectors.authenticated)();
  const hasSession = () => store.selectSignal(CookiesSelectors.cookiesInitialized)();
  const overlay = (name: 'alert' | 'loading') => document.querySelector(`ion-${name}`);
  // Takes the alert out of the document once found, otherwise the next call could read the old
  // one. Empty parts are left out, so a lone message gives a list of one.
  const alertText = async () => {
    const alert = await vi.waitFor(() => {
      expect(overlay('alert')).toBeTruthy();
      return overlay('alert') as HTMLIonAlertElement;
    });
    alert.remove();
    return [alert.header, alert.subHeader, alert.message].filter(Boolean);
  };

  describe('opening', () => {
    // The last column lists what has to follow the six actions common to all three. Without a user
    // nothing follows, not even the device.
    it.each([
      [
        'a customer',
        { ...ANNA, privacySettings: { allowTracking: true }, regionId: 3 },
        [
          '[Settings] Fetch Privacy Settings Success',
          '[Region] Set New Region',
          '[Orders] Fetch Current',
          '[Subscription] Fetch My Subscriptions',
          '[Profile] Fetch favourite artists',
          '[Settings] Fetch Device',
          '[Auth] Login Success',
          '[Auth] Customer Sync',
        ],
      ],
      [
        'a visitor',
        { id: 1, authenticated: false },
        ['[Settings] Fetch Device', '[Auth] Login Success', '[Auth] Customer Sync'],
      ],
      ['nobody', undefined, []],
    ])('loads what belongs to %s, in order', async (_, user, followUps) => {
      store.dispatch(initAction({ cookies: JSON.stringify(COOKIES) }));
      store.dispatch(AuthActions.requestCookies());
      const session = await request('/cookie');
      expect(session.request.body).toMatchObject({
        cookies: { LUMTRA_COOKIE: 'session', SECURITY_REMEMBER_ME_COOKIE: 'remembered' },
        contextInfos: { salesChannel: 'lmapp' },
      });
      session.flush({ cookies: COOKIES, user });

      const expected = [
        'INIT',
        '[Auth] Request Cookies',
        '[Auth] Request Cookies Success',
        '[Auth] Persist Login',
        '[Messages] Start Polling',
        '[Recommendations] Start Polling',
        ...followUps,
      ];
      await vi.waitFor(() => expect(types()).toEqual(expected));
      // Customer Sync is dispatched for a visitor too, but the request goes out just for an
      // authenticated user.
      expect(server.match(`${API}/customer/sync?salesChannelKey=lmapp`)).toHaveLength(
        user?.authenticated ? 1 : 0,
      );
      expect(await storage.get('cookies')).toBe(JSON.stringify(COOKIES));
    });

    it('asks again until there is a session, one request at a time', async () => {
      vi.useFakeTimers();
      // match takes the requests it finds off the open list, so a call returns just those sent
      // since the last one.
      const sent = () => server.match(`${API}/cookie`);
      // Proves the pause to the millisecond: after(10) runs 9,999 ms without a request, then one
      // more and expects exactly one.
      const after = async (seconds: number) => {
        await vi.advanceTimersByTimeAsync(seconds * 1000 - 1);
        expect(sent()).toHaveLength(0);
        await vi.advanceTimersByTimeAsync(1);
        const [session, ...others] = sent();
        expect(others).toHaveLength(0);
        return session;
      };
      const offline = { error: new ProgressEvent('error') };
      // There is no session yet that the server could refuse.
      const failure = { status: 409, statusText: 'Over' };

      // A device that doesn't answer counts as well.
      device.getInfo.mockRejectedValueOnce(new Error('no bridge'));
      store.dispatch(AuthActions.requestCookies());
      (await after(10)).error(offline.error);
      const slow = await after(30);
      // Asking again while a request is open must not send another; the next after would find it
      // before its time.
      store.dispatch(AuthActions.requestCookies());
      // One second short of the 20 after which a request counts as unanswered.
      await vi.advanceTimersByTimeAsync(19_000);
      slow.flush(null, failure);
      (await after(60)).flush(null, failure);

      const silent = await after(60);
      network.isConnected.mockResolvedValueOnce(false);
      // The open request is given up after 20 seconds. The 120 that follow are two pauses of 60,
      // because the try between them finds the device offline and sends nothing.
      const last = await after(20 + 120);
      expect(silent.cancelled).toBe(true);
      last.flush({ cookies: COOKIES });
      expect(hasSession()).toBe(true);
      // Ten quiet minutes show that a session ends the asking.
      await vi.advanceTimersByTimeAsync(600_000);
      expect(sent()).toHaveLength(0);
      expect(types()).not.toContain('[Auth] Logout');
    });

    const lost = new DOMException('Request timed out', 'TimeoutError') as unknown as ProgressEvent;
    it.each<[string, (session: TestRequest) => unknown]>([
      ['is lost on its way', (session) => session.error(lost)],
      ['is never answered', () => vi.advanceTimersByTimeAsync(20_000)],
    ])('goes on with the stored session when the request %s', async (_, end) => {
      vi.useFakeTimers();
      store.dispatch(initAction({ cookies: JSON.stringify(COOKIES) }));
      store.dispatch(AuthActions.requestCookies());
      await end(await request('/cookie'));
      expect(hasSession()).toBe(true);
      // The session is opened from the stored cookies alone, so the polling that follows an answer
      // doesn't start.
      expect(types()).not.toContain('[Messages] Start Polling');
    });

    it('keeps the stored cookies when the answer brings none', async () => {
      await storage.set('cookies', JSON.stringify(COOKIES));
      store.dispatch(initAction(await storage.init()));
      store.dispatch(AuthActions.requestCookies());
      (await request('/cookie')).flush({});
      expect(hasSession()).toBe(true);
      expect(await storage.get('cookies')).toBe(JSON.stringify(COOKIES));
    });

    it('welcomes a user whom the device has no room for', async () => {
      // Just the first write fails. It must neither hold back that user's login nor end the
      // effect, so the second user is welcomed and stored as well, with one error reported.
      vi.spyOn(storage, 'set').mockRejectedValueOnce(new Error('disk full'));
      for (const user of [ANNA, { ...ANNA, id: 8 }])
        store.dispatch(AuthActions.persistLogin({ user }));
      await vi.waitFor(() =>
        expect(types().filter((type) => type === '[Auth] Login Success')).toHaveLength(2),
      );
      expect(reported).toHaveBeenCalledOnce();
      expect(JSON.parse((await storage.get<string>('user'))!).id).toBe(8);
    });
  });

  describe('leaving', () => {
    // Fills storage with data of a user and one setting of the device, userSetLanguage, which
    // outlasts the logouts in this block.
    const fill = async () => {
      const lists = ['archiveOrderItemListv2', 'currentOrderItemList'];
      for (const key of [...lists, 'orderReminder', 'cookies', 'tokenEmail', 'user'])
        await storage.set(key, '{"id":7,"authenticated":true}');
      await storage.set('userSetLanguage', 'de-DE');
      store.dispatch(initAction(await storage.init()));
    };
    beforeEach(fill);

    it.each<[string, (logout: TestRequest) => void]>([
      ['is out of reach', (logout) => logout.error(new ProgressEvent('error'))],
      ['has no session', (logout) => logout.flush(null, { status: 409, statusText: 'Over' })],
      ['never answers', () => undefined],
    ])('takes the user off the device when the server %s', async (_, answer) => {
      // The fake clock jumps to the next timer on its own, so the case without an answer reaches
      // its timeout without real waiting.
      vi.useFakeTimers().setTimerTickMode('nextTimerAsync');
      store.dispatch(AuthActions.logout());
      store.dispatch(AuthActions.logout());
      // Looked up without waiting, so the request has to go out during dispatch, and the second
      // logout must not add one.
      answer(server.expectOne(`${API}/logout`));
      await vi.waitFor(() => expect(reload).toHaveBeenCalledWith('app/home'));
      expect(await storedKeys()).toEqual(['userSetLanguage']);
    });

    // With isSessionOver the three order keys stay, while cookies, tokenEmail and user go.
    it('leaves the orders to their owner when it was the server who ended the session', async () => {
      store.dispatch(AuthActions.logout({ isSessionOver: true }));
      (await request('/logout')).flush(null, { status: 409, statusText: 'Over' });
      await vi.waitFor(() => expect(reload).toHaveBeenCalledWith('app/home'));
      const orders = ['archiveOrderItemListv2', 'currentOrderItemList', 'orderReminder'];
      expect(await storedKeys()).toEqual([...orders, 'userSetLanguage']);
    });

    it('is not undone by an answer that comes late', async () => {
      store.dispatch(AuthActions.requestCookies());
      const session = await request('/cookie');
      store.dispatch(AuthActions.logout());
      const logout = await request('/logout');
      await vi.waitFor(() => expect(overlay('loading')).toBeTruthy());
      logout.flush(null);
      await vi.waitFor(() => expect(reload).toHaveBeenCalled());
      // flush throws on a cancelled request, so this one is still open after the reload. Its
      // cookies and user must not get back into storage.
      session.flush({ cookies: COOKIES, user: ANNA });
      expect(await storedKeys()).toEqual(['userSetLanguage']);
    });

    it('removes what it can, says so, and can be tried again', async () => {
      // The first removal fails, and it is orderReminder that stays behind. The rest is removed
      // all the same, but there is no reload as long as something is left.
      vi.spyOn(storage, 'remove').mockRejectedValueOnce('SQLITE_BUSY');
      store.dispatch(AuthActions.logout());
      (await request('/logout')).flush(null);
      expect(await alertText()).toEqual(['generic.error.message']);
      expect(await storedKeys()).toEqual(['orderReminder', 'userSetLanguage']);
      expect(reload).not.toHaveBeenCalled();
      await vi.waitFor(() => expect(overlay('loading')).toBeNull());

      // Whoever goes on instead is remembered.
      store.dispatch(AuthActions.persistLogin({ user: ANNA }));
      await vi.waitFor(async () => expect(await storedKeys()).toContain('user'));
      store.dispatch(AuthActions.resetAndReloadApp());
      await vi.waitFor(() => expect(reload).toHaveBeenCalled());
    });
  });

  describe('account', () => {
    const link = { secureToken: 's', clientToken: 'c', userEmail: 'anna@demo.test' };
    const openSession = async () => {
      store.dispatch(AuthActions.requestCookies());
      (await request('/cookie')).flush({});
    };

    it('logs in by the link of an e-mail', async () => {
      // Leftovers of an earlier token, which a successful login has to remove.
      for (const key of ['tokenClientToken', 'tokenEmail', 'tokenState'])
        await storage.set(key, 'x');
      await openSession();
      store.dispatch(AuthActions.tokenLogin(link));
      // The label in the body picks the text of the alert, under auth.login.error.
      await refuse('/login/smoothlogin', 400, { errorStatusLabel: 'ENTITYCONSTRAINTVIOLATION' });
      expect(await alertText()).toEqual([texts['auth.login.error.ENTITYCONSTRAINTVIOLATION']]);

      // Emptied in place, so that positions 0 and 1 are the two tokenLogin actions and slice(2, 6)
      // starts at what follows them. The second is ignored while the first runs, as request
      // accepts just one.
      actions.length = 0;
      store.dispatch(AuthActions.tokenLogin(link));
      store.dispatch(AuthActions.tokenLogin(link));
      (await request('/login/smoothlogin')).flush(ANNA);
      await vi.waitFor(() => expect(isLoggedIn()).toBe(true));
      expect(types().slice(2, 6)).toEqual([
        '[Auth] Persist Login',
        '[Auth] Reset After Auth',
        '[Auth] Login Existing User Success',
        '[Auth] Remove Token Data',
      ]);
      // followedLink remains as the memory of the link and keeps it from being sent again below.
      await vi.waitFor(async () => expect(await storedKeys()).toEqual(['followedLink', 'user']));
      await vi.waitFor(() => expect(overlay('loading')).toBeNull());

      // The server takes it once. Whoever taps it again is there already.
      await TestBed.inject(LinkLogin).run(AuthActions.tokenLogin(link));
      server.expectNone(`${API}/login/smoothlogin`);
    });

    it('starts the next time with the profile and the consent of last, without a password', async () => {
      const allowTracking = (value: boolean) => ({ allowTracking: value }) as PrivacySettings;
      store.dispatch(
        AuthActions.persistLogin({ user: { ...ANNA, privacySettings: allowTracking(true) } }),
      );
      // The later consent replaces the one stored with the user. Of the profile, the new last name
      // is taken over, but the id stays 7 instead of 70 and the password isn't stored.
      const privacySettings = allowTracking(false);
      store.dispatch(ProfileActions.updateTrackingSettingsSuccess({ privacySettings }));
      const user = { ...ANNA, id: 70, lastname: 'Tal', password: 'Vorhang2' };
      store.dispatch(ProfileActions.updateProfileSuccess({ user }));
      await vi.waitFor(async () =>
        expect(JSON.parse((await storage.get<string>('user'))!)).toEqual({
          ...ANNA,
          lastname: 'Tal',
          privacySettings,
        }),
      );
    });

    // '//elsewhere.test/app' names another host in spite of its missing scheme, and a javascript:
    // address is code instead of a page. Both lead to app/home, just like no target at all.
    it.each([
      ['where the link leads', 'performances/12?region=3', /^http.*\/performances\/12\?region=3$/],
      ['at home without a target', undefined, /^app\/home$/],
      ['at home, not on a page of somebody else', '//elsewhere.test/app', /^app\/home$/],
      ['at home, whatever a link tries to run', 'javascript:alert(1)', /^app\/home$/],
    ])('starts anew for another person, %s, and only once', async (_, target, address) => {
      const others = ['currentOrderItemList', 'searchResults', 'user'];
      for (const key of others) await storage.set(key, JSON.stringify(ANNA));
      store.dispatch(initAction(await storage.init()));
      await openSession();
      // Makes the user with id 7 the current one, so that the answer with id 8 is another person
      // and the lists kept for the first are dropped.
      store.dispatch(AuthActions.persistLogin({ user: ANNA }));
      store.dispatch(AuthActions.tokenLogin({ ...link, target }));
      (await request('/login/smoothlogin')).flush({ ...ANNA, id: 8 });
      await vi.waitFor(() => expect(reload).toHaveBeenCalledExactlyOnceWith(expect.anything()));
      expect(reload.mock.calls[0][0]).toMatch(address);
      expect(await storedKeys()).toEqual(['followedLink', 'user']);
      expect(JSON.parse((await storage.get<string>('user'))!).id).toBe(8);

      // After the reload the device hands over the same link.
      await TestBed.inject(LinkLogin).run(AuthActions.tokenLogin({ ...link, target }));
      server.expectNone(`${API}/login/smoothlogin`);
    });

    it('gives a password to an account without one, then leaves, unless the visitor stays', async () => {
      const user = { firstname: 'a', lastname: 'b', email: 'c', password: 'secret' };
      store.dispatch(AuthActions.registerTokenUser({ user }));
      await refuse('/register/registertokenuser');
      expect(await alertText()).toEqual(['Server not available', 'Please try again later.']);

      store.dispatch(AuthActions.registerTokenUser({ user }));
      const late = await request('/register/registertokenuser');
      // An emission of closed$ cancels the registration under way, so its answer can't lead to a
      // logout any more.
      TestBed.inject(LogoutQuestion).closed$.next();
      expect(late.cancelled).toBe(true);

      store.dispatch(AuthActions.registerTokenUser({ user }));
      (await request('/register/registertokenuser')).flush(null);
      await request('/logout');
      await vi.waitFor(() => expect(overlay('loading')).toBeTruthy());
    });

    it('stays when it can not be deleted, and the support can help', async () => {
      const open = vi.spyOn(window, 'open').mockReturnValue(null);
      store.dispatch(AuthActions.persistLogin({ user: ANNA }));
      store.dispatch(AuthActions.deleteUserAccount());
      // Dispatched twice, yet refuse finds a single request, because exhaustMap drops the second.
      store.dispatch(AuthActions.deleteUserAccount());
      await refuse('/customer/profile');

      await vi.waitFor(() => expect(overlay('alert')).toBeTruthy());
      const { buttons } = overlay('alert') as HTMLIonAlertElement;
      const [close, help] = buttons as AlertButton[];
      expect([close.text, close.role, help.text]).toEqual(['Close', 'cancel', 'Contact us']);
      // The handler is called directly, and window.open is replaced, so no mail program opens.
      help.handler?.(undefined);
      expect(open).toHaveBeenCalledWith(
        'mailto:help@tickets.test?subject=Delete%20user%20account',
        '_self',
      );
      expect(isLoggedIn()).toBe(true);
      expect(reload).not.toHaveBeenCalled();
      await vi.waitFor(() => expect(overlay('loading')).toBeNull());
    });

    it('is gone from the device once it is deleted', async () => {
      await storage.set('user', JSON.stringify(ANNA));
      store.dispatch(AuthActions.deleteUserAccount());
      (await request('/customer/profile')).flush(null);
      await vi.waitFor(() => expect(reload).toHaveBeenCalled());
      // Nothing was stored here besides the user, so storage ends up empty. The success leads
      // straight to the reset, hence no logout request.
      expect(await storedKeys()).toEqual([]);
      server.expectNone(`${API}/logout`);
    });
  });

  it('leads from the reminder of an event to its ticket', async () => {
    store.dispatch(AuthActions.persistLogin({ user: ANNA }));
    await vi.waitFor(() => expect(types()).toContain('[Auth] Login Success'));
    // Nothing is stored for this id yet, so the tap leads nowhere.
    notifications.tap(12);
    await storage.set('localNotification', [
      { id: '12', extra: { type: 'event-reminder' } },
      { id: 13, extra: { type: 'offer' } },
    ]);
    // An offer isn't an event reminder and doesn't navigate. The tap after it does, although 12 is
    // stored as a string and tapped as a number.
    notifications.tap(13);
    notifications.tap(12);
    const toTicket = RouterActions.navigate('/app/user/ticket-details/12');
    await vi.waitFor(() => expect(actions.at(-1)).toEqual(toTicket));
    expect(types().filter((type) => type === toTicket.type)).toHaveLength(1);
  });
});
