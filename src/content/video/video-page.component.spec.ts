/*
 * Tests the video page with a video id given directly and with an item id that has to be looked up
 * on the server first. open prepares a store with a region, a session and one card, creates the
 * page with the given inputs and returns what the tests need to observe it. Ionic's lifecycle
 * hooks are called by hand, since no router outlet surrounds the component. The tests then check
 * how the frame, the apology and the way back depend on the page being entered or left.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import edition from '../../assets/config/config.lmapp.json';
import { RouterService } from '../../core/navigation/router.service';
import { Overlays } from '../../core/overlay/overlays';
import { SCREEN_ORIENTATION_PLUGIN } from '../../device/plugins/screen-orientation.plugin';
import { AuthActions } from '../../store/actions/auth.actions';
import { initAction } from '../../store/actions/init.actions';
import { QueryItemActions } from '../../store/actions/query-item.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { StorageKeys } from '../../store/model/storage-keys';
import { QueryItemsSelectors } from '../../store/selectors/query-items.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import VideoPageComponent from './video-page.component';

describe('the video page', () => {
  // Answers 'cancel' unless a test queues another role; mockClear drops the recorded calls but
  // keeps this answer.
  const ask = vi.fn((): Promise<{ role?: string }> => Promise.resolve({ role: 'cancel' }));
  const goBack = vi.fn();
  const orientation = { lockPortrait: vi.fn(), unlock: vi.fn() };

  const open = async (inputs: object) => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideIonicAngular({ animated: false }),
        provideRouter([]),
        startStore(),
        provideTranslateService(),
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ ...edition, BASE_API_URL: '/api', SALESCHANNEL: 'lmapp' }),
        },
        { provide: Overlays, useValue: { ask } },
        { provide: RouterService, useValue: { goBack } },
        { provide: SCREEN_ORIENTATION_PLUGIN, useValue: orientation },
      ],
    });
    const store = TestBed.inject<Store<RootState>>(Store);
    // The region goes in as JSON text and not as an object, as a value read from storage would.
    const region = JSON.stringify({ id: 1, label: 'Berlin' });
    store.dispatch(initAction({ [StorageKeys.KEY_SELECTED_REGION]: region }));
    store.dispatch(AuthActions.requestCookiesSuccess({}));
    // Its title differs from the one the server sends for the same id, which shows whether the
    // page overwrites the card.
    const card = { id: 7, title: 'Card' };
    store.dispatch(QueryItemActions.fetchSuccess({ queryItems: [card] }));
    const fixture = TestBed.createComponent(VideoPageComponent);
    // Inputs are set before the first whenStable, so the component's first change detection
    // already sees them.
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    await fixture.whenStable();
    const page = fixture.nativeElement as HTMLElement;
    // Gives undefined while there is no iframe, which the tests read as a video that isn't
    // playing.
    const frame = () => page.querySelector('iframe')?.getAttribute('src');
    return { fixture, page, frame, card, store, server: TestBed.inject(HttpTestingController) };
  };
  // Compares the address without its query parameters, so a match says nothing about which id was
  // asked for.
  const item = ({ url }: { url: string }) => url === '/api/queryitem/client/singleitem';

  // The test DOM has no pages for frames, and says so at each of them.
  beforeAll(() => {
    const { happyDOM } = window as unknown as { happyDOM: { settings: object } };
    Object.assign(happyDOM.settings, { handleDisabledFileLoadingAsSuccess: true });
  });
  beforeEach(() => [ask, goBack].forEach((call) => call.mockClear()));

  // An undefined address means that no frame may appear: an id with slashes or a question mark
  // could otherwise change the path or the query of the embed address.
  it.each([
    ['star-2_x', '/videos/embed/star-2_x?autoplay=1'],
    ['../../app/user', undefined],
    ['a?b=c', undefined],
  ])('plays the video "%s" at %s as a sheet, and asks for nothing', async (videoId, address) => {
    const { fixture, frame, server } = await open({ videoId, isModal: true });
    expect(frame()).toBeUndefined();
    fixture.componentInstance.ionViewDidEnter();
    await fixture.whenStable();
    expect(frame()).toBe(address);
    server.expectNone(item);
  });

  it('plays the video of an item while it is open, and leaves the card alone', async () => {
    const { fixture, frame, server, store, card } = await open({ queryItemId: '7' });
    fixture.componentInstance.ionViewDidEnter();
    server.expectOne(item).flush({ id: 7, title: 'Page', videoId: 'star' });
    await fixture.whenStable();
    expect(frame()).toBe('/videos/embed/star?autoplay=1');
    expect(readNow(store, QueryItemsSelectors.select(7))).toEqual(card);
    // Leaving takes the frame away, so the video can't play on under another page.
    fixture.componentInstance.ionViewWillLeave();
    await fixture.whenStable();
    expect(frame()).toBeUndefined();
    expect(ask).not.toHaveBeenCalled();
  });

  it.each([
    ['goes back', 'cancel', 1],
    ['leaves the way to the browser whose "back" has closed the question', undefined, 0],
  ])('apologises once for an item without a video, and %s', async (_, role, times) => {
    // Applies to the next question only: 'cancel' leads to one goBack, and an undefined role to
    // none.
    ask.mockResolvedValueOnce({ role });
    const { fixture, server } = await open({ queryItemId: '7' });
    server.expectOne(item).flush({ id: 7 });
    await fixture.whenStable();
    // The answer has arrived without a video, yet the question waits until the page has entered.
    expect(ask).not.toHaveBeenCalled();
    fixture.componentInstance.ionViewDidEnter();
    await fixture.whenStable();
    expect(ask).toHaveBeenCalledOnce();
    expect(goBack).toHaveBeenCalledTimes(times);
  });

  it('offers another try after a lost answer', async () => {
    const { fixture, page, server } = await open({ queryItemId: '7' });
    server.expectOne(item).flush(null, { status: 503, statusText: 'No' });
    await fixture.whenStable();
    page.querySelector<HTMLElement>('nv-failed-note ion-button')?.click();
    // The failed request is no longer open, so this match is the second one, sent by the button.
    server.expectOne(item);
  });

  it('lets the back button of the phone end the full screen first', async () => {
    await open({ videoId: 'star', isModal: true });
    const platform = TestBed.inject(Platform);
    vi.spyOn(platform, 'is').mockReturnValue(false);
    const leave = vi.fn();
    const subscribe = vi.spyOn(platform.backButton, 'subscribeWithPriority');
    subscribe.mockReturnValue({ unsubscribe: leave } as never);
    const turn = (element: Element | null) => {
      // An own property hides the document's built-in one, and being configurable it can be
      // redefined at the next turn.
      Object.defineProperty(document, 'fullscreenElement', { value: element, configurable: true });
      document.dispatchEvent(new Event('fullscreenchange'));
    };
    // Two rounds show that the handler is registered anew each time: after the second, both
    // subscribe and unsubscribe stand at 2.
    for (let times = 1; times <= 2; times++) {
      turn(document.body);
      expect(subscribe).toHaveBeenCalledTimes(times);
      expect(orientation.unlock).toHaveBeenCalledTimes(times);
      turn(null);
      expect(leave).toHaveBeenCalledTimes(times);
      expect(orientation.lockPortrait).toHaveBeenCalledTimes(times);
    }
  });
});
