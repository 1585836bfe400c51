/*
 * Checks AuthProvider against a mocked HTTP backend and a fake phone. The requests are compared
 * through one table and one shared test body, covering method, URL, media type and body. Two
 * further tests look at the context info in a browser and on a native platform, and at which token
 * data survives a second save. The config is a signal with fixed values, so expected strings such
 * as '/api/login' follow from it.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Observable } from 'rxjs';
import { StorageService } from '../../core/storage/storage.service';
import { DEVICE_PLUGIN } from '../../device/plugins/device.plugin';
import { TokenStates } from '../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { setCurrentLocale } from '../../store/model/locale';
import { AuthProvider } from './auth.provider';

describe('account access', () => {
  let authProvider: AuthProvider;

  beforeEach(async () => {
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', VERSION: '2024.8.3.3' };
    const phone = {
      getInfo: () => Promise.resolve({ model: 'Pixel', platform: 'android', osVersion: '16' }),
      getId: () => Promise.resolve('a1b2'),
    };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: DEVICE_PLUGIN, useValue: phone },
      ],
    });
    authProvider = TestBed.inject(AuthProvider);
    // Has to come before the tests: the registration bodies and the native context info read the
    // current locale, and both expect 'de-DE'.
    await setCurrentLocale('de-DE');
  });

  // A stubbed Capacitor left in place would make later tests run as if on a phone.
  afterEach(() => vi.unstubAllGlobals());

  const form = { email: 'a+b@demo.test', firstname: 'anna maria', lastname: 'Berg' };
  const edition = { currentSalesChannelKey: 'lmapp' };
  // Only the first letter of the whole name is raised: 'anna maria' becomes 'Anna maria', not
  // 'Anna Maria'.
  const registered = { ...form, firstname: 'Anna maria', ...edition };
  const password = 'secret';
  type Call = (auth: AuthProvider) => Observable<unknown>;

  // The columns are the method with the full URL, the kind in the media type (null for no
  // Content-Type), the expected body and the call itself. The login row passes the whole form, yet
  // expects only address, password and sales channel: names must not travel with a login.
  it.each<[string, string | null, unknown, Call]>([
    [
      'POST /api/login',
      'user',
      { email: form.email, password, ...edition },
      (auth) => auth.login$({ ...form, password }),
    ],
    [
      'POST /api/register',
      'user',
      { ...registered, password, locale: 'de-DE' },
      (auth) => auth.register$({ ...form, password }),
    ],
    [
      'POST /api/register/registersmooth',
      'user',
      { ...registered, locale: 'de-DE' },
      (auth) => auth.registerSmooth$(form),
    ],
    [
      'POST /api/register/registertokenuser',
      'user',
      { ...registered, password },
      (auth) => auth.registerTokenUser$({ ...form, password }),
    ],
    [
      'POST /api/login/smoothlogin',
      'tokenstate',
      { ...edition, secureToken: 's', clientToken: 'c', existentUserMail: 'm' },
      (auth) => auth.tokenLogin$('s', 'c', 'm'),
    ],
    [
      'POST /api/login/sendpasswordreset',
      'user',
      { email: form.email, ...edition },
      (auth) => auth.sendPasswordReset$(form.email),
    ],
    [
      'GET /api/user/checkusertype?email=a%2Bb@demo.test&salesChannel=lmapp',
      null,
      null,
      (auth) => auth.checkUserType$(form.email),
    ],
    [
      'GET /api/user/currentuserstate?email=a%2Bb@demo.test&salesChannel=lmapp',
      null,
      null,
      (auth) => auth.getCurrentUserState$(form.email),
    ],
    ['GET /api/logout', 'user', null, (auth) => auth.deleteCookieOnServer$()],
    ['DELETE /api/customer/profile', null, null, (auth) => auth.deleteUserAccount$()],
    ['POST /api/customer/sync?salesChannelKey=lmapp', null, null, (auth) => auth.customerSync$()],
  ])('asks the server in its words: %s', (line, kind, body, call) => {
    // Without the subscription nothing would be sent. expectOne with a predicate that accepts
    // anything also fails when a call sends two requests.
    call(authProvider).subscribe();
    const { request } = TestBed.inject(HttpTestingController).expectOne(() => true);
    expect(`${request.method} ${request.urlWithParams}`).toBe(line);
    // For a null kind the expression stays null, which is what headers.get() returns for a header
    // that isn't set.
    expect(request.headers.get('Content-Type')).toBe(kind && `application/vnd.wqv.${kind}.v1+json`);
    expect(request.body).toEqual(body);
  });

  it('tells a phone from a browser', async () => {
    const device = { device_model: 'Pixel', device_uuid: 'a1b2', salesChannel: 'lmapp' };
    // No Capacitor is stubbed yet, so the fixed browser values apply: the language is 'de'
    // although the locale was set to 'de-DE'.
    const browser = await authProvider.collectContextInfo();
    expect(browser).toMatchObject({ ...device, locale_preferredlanguage: 'de' });
    expect(browser).not.toHaveProperty('appContainerVersion');

    vi.stubGlobal('Capacitor', { isNativePlatform: () => true });
    // The version '2024.8.3.3' gives 2024 * 1,000,000 + 8 * 1,000 + 3 = 2,024,008,003; its fourth
    // part has no influence.
    expect(await authProvider.collectContextInfo()).toMatchObject({
      ...device,
      locale_preferredlanguage: 'de-DE',
      window_innerWidth: window.innerWidth,
      appContainerVersion: 2_024_008_003,
    });
  });

  it('keeps the client token while the server sends no new one', async () => {
    const storage = TestBed.inject(StorageService);
    await storage.init();
    const tokenState = TokenStates.TOKENUSER;
    await authProvider.saveTokenData({ clientToken: 'c', email: 'a@demo.test', tokenState });
    // The empty client token and the absent state must leave 'c' and TOKENUSER in place, while the
    // new address replaces the old one.
    await authProvider.saveTokenData({ clientToken: '', email: 'b@demo.test' });
    expect(await storage.init()).toEqual({
      tokenClientToken: 'c',
      tokenEmail: 'b@demo.test',
      tokenState,
    });
    // Leaves no token data behind for a test that reads the same storage later.
    await storage.clear();
  });
});
