/*
 * Drives the intro page and its ending through a test router, with a store fed by hand and with
 * storage, overlays and region selection replaced by mocks. Each test starts at an event's address
 * and opens the intro on top of it, so leaving has to lead back there. openSession plays the
 * server's part and skip the visitor's, and their order decides which branch of the ending runs.
 * Whether the intro is finished is read from the store, apart from the arrival at the address.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { Platform } from '@ionic/angular/platform';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { Subscription } from 'rxjs';
import { Overlays } from '../../core/overlay/overlays';
import { REGION_SELECTION } from '../../core/ports/region-selection';
import { StorageService } from '../../core/storage/storage.service';
import { AuthActions } from '../../store/actions/auth.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { INTRO_SHOWN } from '../../store/model/storage-keys';
import { User } from '../../store/model/user';
import { AppSelectors } from '../../store/selectors/app.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import DefaultIntroPage from './default-intro.page';

const BERLIN = { id: 1, label: 'Berlin' };
const HAMBURG = { id: 2, label: 'Hamburg' };

describe('the onboarding', () => {
  let store: Store<RootState>;
  let harness: RouterTestingHarness;
  let pressBack: () => Promise<void>;
  let closeRegions: () => void;
  const openSheet = vi.fn();
  const tell = vi.fn();
  const set = vi.fn();
  const modal = () => Promise.resolve({ getTop: () => Promise.resolve(undefined) });

  beforeEach(async () => {
    set.mockReset().mockResolvedValue(undefined);
    tell.mockReset().mockResolvedValue(undefined);
    // Stands for a sheet that is presented at once and stays open: the event lets greet go on,
    // while the promise settles only when a test calls closeRegions.
    openSheet.mockReset().mockImplementation(() => {
      document.dispatchEvent(new Event('ionModalDidPresent'));
      return new Promise<void>((resolve) => (closeRegions = resolve));
    });
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideRouter([
          { path: 'intro', component: DefaultIntroPage },
          { path: '**', children: [] },
        ]),
        startStore(),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ APP_CONFIG: { onboarding: true } }) },
        { provide: StorageService, useValue: { set } },
        { provide: Overlays, useValue: { openSheet, tell, modal } },
        { provide: REGION_SELECTION, useValue: vi.fn() },
      ],
    });
    // Keeps the page's handler so that pressBack can call it without a device, with a next that
    // does nothing.
    vi.spyOn(TestBed.inject(Platform).backButton, 'subscribeWithPriority').mockImplementation(
      (_priority, handler) => {
        pressBack = () => Promise.resolve(handler(() => undefined));
        return new Subscription();
      },
    );
    store = TestBed.inject<Store<RootState>>(Store);
    // The page takes its target from the previous navigation, so this address must be visited
    // before the intro.
    harness = await RouterTestingHarness.create('/app/home/events/3');
    await harness.navigateByUrl('/intro');
  });
  afterEach(() => vi.useRealTimers());

  const openSession = (availableRegions: object[], user: Partial<User> = {}) => {
    store.dispatch(AuthActions.requestCookiesSuccess({ config: { availableRegions } } as never));
    store.dispatch(AuthActions.persistLogin({ user: { id: 1, ...user } as User }));
    store.dispatch(AuthActions.loginSuccess());
  };
  const skip = () =>
    harness.routeNativeElement!.querySelectorAll<HTMLElement>('ion-header ion-button')[1].click();
  const isFinished = () => readNow(store, AppSelectors.selectIntroFinished);
  const arrive = () =>
    vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/app/home/events/3'));

  it('asks for the city once the session has named them, over the screen first asked for', async () => {
    skip();
    // The second tap falls on a page that is already leaving, and must not write to the storage
    // again.
    skip();
    await vi.waitFor(() => expect(set).toHaveBeenCalledExactlyOnceWith(INTRO_SHOWN, true));
    expect(openSheet).not.toHaveBeenCalled();
    openSession([BERLIN, HAMBURG]);
    await arrive();
    expect(openSheet).toHaveBeenCalledOnce();
    // The page has been left but the question is still open, and its closing is what finishes the
    // intro.
    expect(isFinished()).toBe(false);
    closeRegions();
    await vi.waitFor(() => expect(isFinished()).toBe(true));
  });

  // The last column counts the greetings: a user without a first name is logged in but gets none.
  it.each([
    ['there is only one city', [BERLIN], {}, 0],
    ['somebody is logged in', [BERLIN, HAMBURG], { authenticated: true, firstname: 'Ada' }, 1],
    ['nobody knows the first name', [BERLIN, HAMBURG], { authenticated: true }, 0],
  ])('asks nothing when %s', async (_, regions, user, greetings) => {
    // A device without room leads on as well.
    set.mockRejectedValue(new Error('disk full'));
    // Angular's ErrorHandler writes the rejected storage call to the console, which is expected
    // here.
    vi.spyOn(console, 'error').mockReturnValue();
    openSession(regions, user);
    skip();
    await arrive();
    expect(isFinished()).toBe(true);
    expect(openSheet).not.toHaveBeenCalled();
    expect(tell).toHaveBeenCalledTimes(greetings);
  });

  it('greets by a name as it is written', async () => {
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('de', { 'intro.toast.welcome': 'Hallo {{name}}' });
    translate.use('de');
    // The angle brackets have to arrive as character references, so the name is shown as text and
    // not read as a tag.
    openSession([BERLIN], { authenticated: true, firstname: '<b>Ada' });
    skip();
    await arrive();
    expect(tell).toHaveBeenCalledWith({ message: 'Hallo &#60;b&#62;Ada', duration: 3000 });
  });

  it('waits for a silent server a few seconds only, and asks for the city later', async () => {
    vi.useFakeTimers();
    skip();
    // This is the whole SESSION_WAIT, after which greet gives up and finishes without a session.
    await vi.advanceTimersByTimeAsync(4000);
    vi.useRealTimers();
    await arrive();
    expect(isFinished()).toBe(true);
    expect(openSheet).not.toHaveBeenCalled();
    openSession([BERLIN, HAMBURG]);
    // The subscription that greet left behind reacts within the dispatch itself, so no waiting is
    // needed.
    expect(openSheet).toHaveBeenCalledOnce();
  });

  it.each([
    ["the device's back button", () => pressBack()],
    ["the browser's", () => harness.navigateByUrl('/app/home/events/3')],
  ])('comes to its end with %s too', async (_, goBack) => {
    // The device's button runs goToHome as there is no earlier slide, while the browser's destroys
    // the page and leaves the finishing to its onDestroy callback.
    openSession([BERLIN]);
    await goBack();
    await arrive();
    expect(isFinished()).toBe(true);
  });
});
