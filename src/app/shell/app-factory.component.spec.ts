import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { provideIonicAngular } from '@ionic/angular/provide';
import { ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { map, Subscription, timer } from 'rxjs';
import { Overlays } from '../../core/overlay/overlays';
import { StorageService } from '../../core/storage/storage.service';
import { BranchProvider } from '../../device/links/branch.provider';
import { APP_PLUGIN, BrowserApp } from '../../device/plugins/app.plugin';
import { BROWSER_PLUGIN, WebBrowser } from '../../device/plugins/browser.plugin';
import { NETWORK_PLUGIN } from '../../device/plugins/network.plugin';
import { AuthActions } from '../../store/actions/auth.actions';
import { CookiesActions } from '../../store/actions/cookies.actions';
import { NavigationActions } from '../../store/actions/navigation.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { startStore } from '../../testing/start-store';
import { AppFactoryComponent } from './app-factory.component';

describe('root shell', () => {
  const app = new BrowserApp();
  const browser = new WebBrowser();
  const network = { isConnected: vi.fn(), onChange: vi.fn() };
  const APP_CONFIG: { onboarding?: [] } = {};
  let actions: string[];

  const sessions = () => actions.filter((type) => type === AuthActions.requestCookies.type).length;
  const start = async () => {
    const fixture = TestBed.createComponent(AppFactoryComponent);
    await vi.waitFor(() => expect(sessions()).toBe(1));
    return fixture;
  };

  // A busy machine takes its time to load them.
  beforeAll(() => Promise.all([import('../start/effects'), import('../start/all-effects')]));

  beforeEach(() => {
    delete APP_CONFIG.onboarding;
    app.calls.length = 0;
    network.isConnected.mockReset().mockResolvedValue(true);
    network.onChange.mockReset();
    vi.spyOn(browser, 'open').mockResolvedValue({ close: () => Promise.resolve() });
    vi.spyOn(console, 'error').mockReturnValue();
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        startStore(),
        provideTranslateService(),
        provideRouter([
          { path: 'slow', canActivate: [() => timer(20).pipe(map(() => true))], children: [] },
          { path: '**', children: [] },
        ]),
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ SALESCHANNEL: 'lmapp', APP_CONFIG }),
        },
        { provide: APP_PLUGIN, useValue: app },
        { provide: BROWSER_PLUGIN, useValue: browser },
        { provide: NETWORK_PLUGIN, useValue: network },
      ],
    });
    actions = [];
    TestBed.inject(ScannedActionsSubject).subscribe(({ type }) => actions.push(type));
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
    document.querySelectorAll('ion-toast, ion-alert, ion-modal').forEach((top) => top.remove());
  });

  it('asks for the session last, whatever fails before', async () => {
    APP_CONFIG.onboarding = [];
    vi.spyOn(TestBed.inject(BranchProvider), 'init').mockImplementation(() => {
      throw new Error('no service');
    });
    network.isConnected.mockRejectedValue(new Error('no status'));
    vi.spyOn(TestBed.inject(StorageService), 'get').mockRejectedValue(new Error('no storage'));

    await start();

    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/intro'));
    expect(actions.at(-1)).toBe(AuthActions.requestCookies.type);
    expect(document.body.dataset['saleschannel']).toBe('lmapp');
  });

  it('puts the onboarding on top of the first screen, not in its place', async () => {
    APP_CONFIG.onboarding = [];
    const firstScreen = TestBed.inject(Router).navigateByUrl('/slow');
    await start();
    expect(await firstScreen).toBe(true);
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/intro'));
  });

  it('skips an onboarding that the visitor has seen, and one that the edition has not', async () => {
    APP_CONFIG.onboarding = [];
    vi.spyOn(TestBed.inject(StorageService), 'get').mockResolvedValue(true);
    await start();
    expect(actions).toContain(NavigationActions.introFinished.type);
    expect(TestBed.inject(Router).url).toBe('/');
  });

  it('opens the missing session when the network has been back for a moment', async () => {
    await start();
    const [change] = network.onChange.mock.calls[0] as [(isConnected: boolean) => void];
    vi.useFakeTimers();
    change(false);
    change(true);
    await vi.advanceTimersByTimeAsync(2999);
    expect(sessions()).toBe(1);
    await vi.advanceTimersByTimeAsync(1);
    expect(sessions()).toBe(2);

    TestBed.inject(Store).dispatch(CookiesActions.setCookies({ cookies: {} }));
    change(false);
    change(true);
    await vi.advanceTimersByTimeAsync(3000);
    expect(sessions()).toBe(2);
  });

  describe('back button of the device', () => {
    let press: () => Promise<void>;

    beforeEach(async () => {
      vi.spyOn(TestBed.inject(Platform).backButton, 'subscribeWithPriority').mockImplementation(
        (_priority, handler) => {
          press = () => Promise.resolve(handler(() => undefined));
          return new Subscription();
        },
      );
      await start();
    });

    it('closes only what lies on top', async () => {
      const overlays = TestBed.inject(Overlays);
      const alert = await (await overlays.alert()).create({ header: 'Ticket' });
      await alert.present();
      const pop = vi.spyOn(TestBed.inject(NavController), 'pop');
      await press();
      expect(document.querySelector('ion-alert')).toBeNull();
      expect(pop).not.toHaveBeenCalled();
    });

    it('goes back a page, and leaves the app after a second press on the home tab', async () => {
      const pop = vi.spyOn(TestBed.inject(NavController), 'pop').mockResolvedValue(true);
      await TestBed.inject(Router).navigateByUrl('/app/home/events/3');
      await press();
      expect(pop).toHaveBeenCalledOnce();

      pop.mockResolvedValue(false);
      await TestBed.inject(Router).navigateByUrl('/app/calendar');
      await press();
      expect(TestBed.inject(Router).url).toBe('/app/home');
      await TestBed.inject(Router).navigateByUrl('/app/home?from=link');
      await press();
      expect(app.calls).toEqual([]);
      await press();
      expect(app.calls).toEqual(['exit']);
    });
  });

  it.each([
    ['<a href="/events/3">', '/events/3', undefined],
    ['<a href="https://theatre.test/a" target="_blank">', '/', 'https://theatre.test/a'],
    ['<a href="https://theatre.test/a">', '/', 'https://theatre.test/a'],
    ['<button><a href="https://theatre.test/a">', '/', undefined],
    ['<a href="javascript:alert(1)" target="_blank">', '/', undefined],
    ['<a href="mailto:hello@theatre.test" target="_blank">', '/', undefined],
    ['<a href="/plan.pdf" download>', '/', undefined],
  ])('follows %s', async (html, address, opened) => {
    await start();
    document.body.insertAdjacentHTML('beforeend', html);
    const link = document.body.lastElementChild as HTMLElement;
    // The test's browser must stay where it is.
    window.addEventListener('click', (event) => event.preventDefault(), { once: true });
    (link.querySelector<HTMLElement>('a') ?? link).click();
    link.remove();
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(address));
    if (opened) expect(browser.open).toHaveBeenCalledWith(opened);
    else expect(browser.open).not.toHaveBeenCalled();
  });
});
