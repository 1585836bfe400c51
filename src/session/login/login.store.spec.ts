import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { ORDER_STORAGE } from '../../core/ports/order-storage';
import { apiHeadersInterceptor } from '../../core/server/api-headers.interceptor';
import { OrderProvider } from '../../orders/data/order.provider';
import { AuthActions } from '../../store/actions/auth.actions';
import { TokenStates } from '../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { startStore } from '../../testing/start-store';
import { AuthEffects } from '../data/auth.effects';
import { LoginRequests } from '../data/login-requests';
import { LoginStore } from './login.store';

const COOKIES = { LUMTRA_COOKIE: 'session', SECURITY_REMEMBER_ME_COOKIE: 'remembered' };
const VISITOR = { id: 1, authenticated: false };
const ANNA = { id: 7, email: 'anna@demo.test', authenticated: true };
const CREDENTIALS = { email: 'anna@demo.test', password: 'Vorhang1' };
const REGISTRATION = { email: 'anna@demo.test', firstname: 'Anna', lastname: 'Berg' };

describe('steps of the login', () => {
  let server: HttpTestingController;
  let login: InstanceType<typeof LoginStore>;
  let actions: string[];

  beforeEach(() => {
    const config = {
      BASE_API_URL: '/api',
      BASE_WWW_URL: '/www',
      SALESCHANNEL: 'lmapp',
      VERSION: '1.0.0',
    };
    TestBed.configureTestingModule({
      providers: [
        LoginStore,
        provideHttpClient(withInterceptors([apiHeadersInterceptor])),
        provideHttpClientTesting(),
        startStore(AuthEffects),
        provideTranslateService(),
        { provide: ORDER_STORAGE, useExisting: OrderProvider },
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    login = TestBed.inject(LoginStore);
    actions = [];
    TestBed.inject(ScannedActionsSubject).subscribe(({ type }) => actions.push(type));
  });

  const request = (path: string) => vi.waitFor(() => server.expectOne(`/api${path}`));
  const openSession = async () => {
    TestBed.inject(Store).dispatch(AuthActions.requestCookies());
    (await request('/cookie')).flush({ cookies: COOKIES, user: VISITOR });
  };
  const expectUser = (expected: object) =>
    vi.waitFor(() => {
      const user = TestBed.inject(Store).selectSignal(AuthSelectors.selectUser);
      expect(user()).toEqual(expected);
    });

  it.each<[string, (store: typeof login) => void, string[]]>([
    [
      '/login',
      (store) => store.login(CREDENTIALS),
      [
        '[Auth] Login Existing User Success',
        '[Auth] Reset After Auth',
        '[Messages] Restart Polling',
        '[Recommendations] Restart Polling',
      ],
    ],
    [
      '/register',
      (store) => store.register({ ...REGISTRATION, password: 'Vorhang1' }),
      ['[Auth] Register Success', '[Auth] Reset After Auth'],
    ],
    [
      '/register/registersmooth',
      (store) => store.registerSmooth(REGISTRATION),
      ['[Auth] Register Success', '[Auth] Reset After Auth'],
    ],
  ])('%s makes the visitor a user', async (path, send, followUps) => {
    await openSession();
    actions.length = 0;
    // Two taps, one request.
    send(login);
    send(login);
    (await request(path)).flush({ ...ANNA, authenticated: null });
    await expectUser(ANNA);
    const own = actions.filter((type) => ['[Auth] Persist Login', ...followUps].includes(type));
    expect(own).toEqual(['[Auth] Persist Login', ...followUps]);
  });

  it('wait for the session, whose answer would undo them', async () => {
    TestBed.inject(Store).dispatch(AuthActions.requestCookies());
    const session = await request('/cookie');
    login.login(CREDENTIALS);
    server.expectNone('/api/login');
    session.flush({ cookies: COOKIES, user: VISITOR });
    const sent = await request('/login');
    expect(sent.request.headers.get('LMAUTHSI')).toBe('session');
    sent.flush(ANNA);
    await expectUser(ANNA);
  });

  it('ask once more for a session that is missing, and go no further without', async () => {
    const refuse = async () =>
      (await request('/cookie')).flush(null, { status: 503, statusText: 'Busy' });
    TestBed.inject(Store).dispatch(AuthActions.requestCookies());
    await refuse();
    login.login(CREDENTIALS);
    await refuse();
    await vi.waitFor(() => expect(login.isSecondStepLoading()).toBe(false));
    expect(login.errorResponse()).toMatchObject({ error: { errorStatusLabel: 'UNKNOWN' } });

    login.login(CREDENTIALS);
    (await request('/cookie')).flush({ cookies: COOKIES, user: VISITOR });
    (await request('/login')).flush(ANNA);
    await expectUser(ANNA);
  });

  it('begin anew with another address', async () => {
    await openSession();
    login.checkUserType('ana@demo.test');
    // The server may only be slow: the tickets on the device can be somebody else's.
    const { isPending } = TestBed.inject(LoginRequests);
    expect(isPending()).toBe(true);
    (await request('/user/checkusertype?email=ana@demo.test&salesChannel=lmapp')).flush({
      tokenState: TokenStates.USEREXIST,
    });
    expect(isPending()).toBe(false);
    expect(login.tokenState()?.tokenState).toBe(TokenStates.USEREXIST);
    login.changeStep(2);
    login.changeStep(1);
    expect(login.tokenState()).toBeUndefined();
  });

  describe('of two people at once', () => {
    const ANA = { id: 8, email: 'ana@demo.test', authenticated: true };
    const wrong = { status: 401, statusText: 'No' };

    /** Ana's login is slow: another sheet opens, and Anna logs in there. */
    const overtake = async () => {
      await openSession();
      login.login({ ...CREDENTIALS, email: ANA.email });
      const slow = await request('/login');
      TestBed.runInInjectionContext(() => new LoginStore()).login(CREDENTIALS);
      server.expectNone('/api/login');
      return slow;
    };

    it('end with the newer one, who never sees the other', async () => {
      const slow = await overtake();
      slow.flush(ANA);
      const newer = await request('/login');
      await expectUser(VISITOR);
      newer.flush(ANNA);
      await expectUser(ANNA);
      expect(actions.filter((type) => type === '[Auth] Persist Login')).toHaveLength(2);
    });

    it('show whom the server acts for when the newer one fails', async () => {
      (await overtake()).flush(ANA);
      (await request('/login')).flush(null, wrong);
      await expectUser(ANA);
    });

    it('do not wait for each other for ever', async () => {
      vi.useFakeTimers();
      const silent = await overtake();
      await vi.advanceTimersByTimeAsync(30_000);
      expect(silent.cancelled).toBe(true);
      (await request('/login')).flush(ANNA);
      await expectUser(ANNA);
      vi.useRealTimers();
    });
  });

  it('let a token user enter a password as soon as there is one', async () => {
    const check = async (tokenState: TokenStates) => {
      login.checkUserTypeForTokenLogin(ANNA.email);
      const path = `/user/currentuserstate?email=${ANNA.email}&salesChannel=lmapp`;
      (await request(path)).flush({ tokenState });
      await vi.waitFor(() => expect(login.isSecondStepLoading()).toBe(false));
    };
    await check(TokenStates.TOKENUSER);
    expect(login.tokenUserShowPassword()).toBe(false);
    expect(actions.at(-1)).toBe('[Alert] Show');
    await check(TokenStates.USEREXIST);
    expect(login.tokenUserShowPassword()).toBe(true);
  });
});
