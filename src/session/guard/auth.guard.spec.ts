import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ErrorHandler, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { ofType } from '@ngrx/effects';
import { ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { firstValueFrom, of } from 'rxjs';
import { Overlays } from '../../core/overlay/overlays';
import { LEGAL_TEXT } from '../../core/ports/legal-text';
import { ORDER_STORAGE } from '../../core/ports/order-storage';
import { OrderProvider } from '../../orders/data/order.provider';
import { AuthActions } from '../../store/actions/auth.actions';
import { ToastActions } from '../../store/actions/toast.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { startStore } from '../../testing/start-store';
import { AuthEffects } from '../data/auth.effects';
import { LoginService } from '../login/login.service';
import { withLogin } from './auth.guard';

const VISITOR = { id: 1, authenticated: false };
const ANNA = { id: 7, authenticated: true };

describe('screens that need a user', () => {
  let router: Router;
  let store: Store;

  // A busy machine takes its time to load the sheet.
  beforeAll(() => import('../login/login.component'));

  beforeEach(() => {
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', APP_CONFIG: { pages: {} } };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideRouter([
          { path: 'ticket', ...withLogin, children: [] },
          { path: '**', children: [] },
        ]),
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(AuthEffects),
        provideTranslateService(),
        { provide: ORDER_STORAGE, useExisting: OrderProvider },
        { provide: LEGAL_TEXT, useValue: () => undefined },
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
      ],
    });
    router = TestBed.inject(Router);
    store = TestBed.inject(Store);
  });

  afterEach(() => document.querySelectorAll('ion-modal').forEach((modal) => modal.remove()));

  const sheets = () => document.querySelectorAll('ion-modal').length;
  const sheet = () =>
    vi.waitFor(() => {
      const [modal, ...others] = document.querySelectorAll('ion-modal');
      expect(modal?.querySelector('nv-login')).toBeTruthy();
      expect(others).toEqual([]);
      return modal;
    });
  const answerSession = async (user: object) => {
    const server = TestBed.inject(HttpTestingController);
    (await vi.waitFor(() => server.expectOne('/api/cookie'))).flush({ user });
  };
  const openSession = async (user: object) => {
    store.dispatch(AuthActions.requestCookies());
    await answerSession(user);
  };

  it('open at once for a user', async () => {
    store.dispatch(AuthActions.persistLogin({ user: ANNA }));
    await router.navigateByUrl('/ticket');
    expect(router.url).toBe('/ticket');
  });

  it('open without a login when the session knows the visitor', async () => {
    const asked = vi.spyOn(TestBed.inject(Overlays), 'modal');
    store.dispatch(AuthActions.requestCookies());
    const opened = router.navigateByUrl('/ticket');
    await answerSession(ANNA);
    await opened;
    expect(router.url).toBe('/ticket');
    expect(asked).not.toHaveBeenCalled();
  });

  it.each([
    ['open after a login', '/home', true, '/ticket'],
    ['leave the visitor where they are without one', '/home', false, '/home'],
    ['lead to the start when there is no screen to stay on', undefined, false, '/app/home'],
  ])('%s', async (_, from, authenticated, address) => {
    await openSession(VISITOR);
    if (from) await router.navigateByUrl(from);
    const opened = router.navigateByUrl('/ticket');
    await (await sheet()).dismiss({ authenticated });
    await opened;
    expect(router.url).toBe(address);
  });

  it('ask once for two quick taps', async () => {
    await openSession(VISITOR);
    await router.navigateByUrl('/home');
    const asked = vi.spyOn(TestBed.inject(Overlays), 'modal');
    void router.navigateByUrl('/ticket');
    await new Promise((resolve) => setTimeout(resolve));
    const opened = router.navigateByUrl('/ticket');
    await (await sheet()).dismiss({ authenticated: true });
    await opened;
    expect(router.url).toBe('/ticket');
    expect(asked).toHaveBeenCalledOnce();
  });

  it('take their question back when the visitor goes elsewhere', async () => {
    await openSession(VISITOR);
    void router.navigateByUrl('/ticket');
    await sheet();
    await router.navigateByUrl('/events');
    await vi.waitFor(() => expect(sheets()).toBe(0));
  });

  it('say so when the login cannot be loaded', async () => {
    await openSession(VISITOR);
    await router.navigateByUrl('/home');
    vi.spyOn(TestBed.inject(Overlays), 'modal').mockRejectedValue(new Error('offline'));
    vi.spyOn(TestBed.inject(ErrorHandler), 'handleError').mockReturnValue();
    const toast = firstValueFrom(
      TestBed.inject(ScannedActionsSubject).pipe(ofType(ToastActions.create)),
    );
    await router.navigateByUrl('/ticket');
    expect(router.url).toBe('/home');
    expect((await toast).options.message).toBe('generic.error.UNKNOWN');
  });

  it('ask once, however often the visitor taps', async () => {
    const login = TestBed.inject(LoginService);
    const alert$ = of('first tap', 'second tap').pipe(login.checkAuthentication());
    const passed = firstValueFrom(alert$);
    const answer = login.loginWithModal();
    await (await sheet()).dismiss({ authenticated: true });
    expect(await passed).toEqual({ payload: 'first tap', justLoggedIn: true });
    expect(await answer).toBe(true);

    store.dispatch(AuthActions.persistLogin({ user: ANNA }));
    expect(await firstValueFrom(alert$)).toEqual({ payload: 'first tap', justLoggedIn: false });
  });
});
