/*
 * Runs the page against the real store and events effects, with a fake HTTP backend and stubs for
 * booking and videos. The setup creates the page without a session, so a test first starts one,
 * then answers the waiting request, then lets the page settle. What the page did is read from its
 * DOM and from the booking stub.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { VIDEO_PAGE } from '../../../core/ports/video-page';
import { BrightcoveService } from '../../../device/brightcove/brightcove.service';
import { CookiesActions } from '../../../store/actions/cookies.actions';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { editions } from '../../../testing/editions';
import { startStore } from '../../../testing/start-store';
import { BookingService } from '../../booking/booking.service';
import { EventsEffects } from '../../data/events.effects';
import { HollinEventPage } from './hollin-event.page';

/**
 * One video of another type and one of the vendor's. The first is there to be left out: the media
 * list shows those of type BRIGHTCOVE.
 */
const videos = [
  { videoId: 'a', videoType: 'YOUTUBE' },
  { videoId: '12', videoType: 'BRIGHTCOVE' },
];
/**
 * The id matches both the route parameter and the requested address. The account lets the page ask
 * for videos at all, and the details given by a test are spread last, so they win over the
 * defaults.
 */
const faust = (details: object = {}) => ({
  id: 7,
  basicEventInfo: { id: 7, name: 'Faust', duration: '2 h' },
  additionalEventInfo: { partnerInformation: { brightcoveParameters: { accountId: '1' } } },
  eventDetails: { shortDescription: 'A scholar', pressReview: 'Long', ...details },
  relevantPerformances: [{ id: '71', date: '2031-05-10T19:30:00+02:00' }],
});

describe('the page of an event with tabs', () => {
  let page: ComponentFixture<HollinEventPage>;
  let server: HttpTestingController;
  const checkPresaleAndOpenSeatPlanOrBestSeat = vi.fn();
  const brightcove = {
    // Answers at once with an entry of id 12 for each listed video. The number 12 must still find
    // the videoId '12', as the media list compares them as strings.
    fetchVideos: (listed: object[], _account: unknown, tell: (found: object[]) => void) =>
      tell(listed.map(() => ({ id: 12, name: 'Trailer' }))),
    // Puts in the element that the page looks for after loading to tell whether there is a player.
    loadPlayer: (_id: string, _account: unknown, place: HTMLElement) =>
      place.append(document.createElement('video-js')),
  };

  const find = (selector: string) => [
    ...(page.nativeElement as HTMLElement).querySelectorAll<HTMLElement>(selector),
  ];
  // Matching takes the requests out of the backend's open list, so a second call finds just those
  // sent since. The url is compared without its query parameters.
  const request = () => server.match(({ url }) => url === '/api/events/7');
  const startSession = () =>
    TestBed.inject(Store).dispatch(CookiesActions.setCookies({ cookies: {} }));

  beforeEach(() => {
    const paramMap = convertToParamMap({ eventId: '7' });
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideIonicAngular({ animated: false }),
        provideRouter([]),
        startStore(EventsEffects),
        provideTranslateService(),
        { provide: VIDEO_PAGE, useValue: vi.fn() },
        { provide: BookingService, useValue: { checkPresaleAndOpenSeatPlanOrBestSeat } },
        { provide: BrightcoveService, useValue: brightcove },
        { provide: ActivatedRoute, useValue: { snapshot: { paramMap } } },
        { provide: SALESCHANNEL_CONFIG, useValue: signal(editions.hollin) },
      ],
    });
    // The providers must be complete before the first inject, and the page comes last because its
    // constructor already reads the route and the store.
    server = TestBed.inject(HttpTestingController);
    page = TestBed.createComponent(HollinEventPage);
  });

  // Needs a page that has not loaded yet: the session triggers the request, and the first match is
  // answered.
  const load = async (details?: object) => {
    startSession();
    request()[0].flush(faust(details));
    await page.whenStable();
  };

  it('waits for the session, and leads from an evening to its tickets', async () => {
    // The page exists by now, but without a session nothing may have been sent.
    expect(request()).toEqual([]);
    // A null list must count as no videos: two tabs are left, where the tests with videos find a
    // third.
    await load({ videos: null });
    expect(find('nv-super-tab-button')).toHaveLength(2);
    find('nv-performance-date button')[0].click();
    expect(checkPresaleAndOpenSeatPlanOrBestSeat).toHaveBeenCalledWith(
      expect.objectContaining({ performance: expect.objectContaining({ id: '71' }) }),
    );
  });

  it('closes a video with its tab, and with the page', async () => {
    await load({ videos });
    const [dates, , media] = find('nv-super-tab-button');
    // Two rounds with the same elements: first another tab is tapped, then the leave hook is
    // called by hand, as no Ionic outlet does it here. The second round also proves that a closed
    // video can be opened again.
    for (const leave of [() => dates.click(), () => page.componentInstance.ionViewWillLeave()]) {
      media.click();
      find('nv-brightcove-video-element button')[0].click();
      await page.whenStable();
      expect([find('video-js').length, find('.playing').length]).toEqual([1, 1]);
      leave();
      await page.whenStable();
      expect([find('video-js').length, find('.playing').length]).toEqual([0, 0]);
    }
  });

  it('shows the picture again when a video cannot be loaded', async () => {
    await load({ videos });
    // For one call nothing is put into the place, so the page finds no player and must take back
    // its playing state. Later calls reach the stub's own method again.
    vi.spyOn(brightcove, 'loadPlayer').mockReturnValueOnce(undefined);
    find('nv-super-tab-button')[2].click();
    find('nv-brightcove-video-element button')[0].click();
    await page.whenStable();
    expect(find('.playing')).toHaveLength(0);
  });

  it('offers another try when the event cannot be loaded', async () => {
    startSession();
    request()[0].flush(null, { status: 503, statusText: 'Busy' });
    await page.whenStable();
    // Takes whichever button the note renders, the first in document order.
    find('nv-failed-note ion-button, nv-failed-note button')[0].click();
    // The failed request was already taken out by the match above, so index 0 is the new one that
    // the tap has sent.
    request()[0].flush(faust());
    await page.whenStable();
    expect([find('nv-failed-note').length, find('nv-performance-date').length]).toEqual([0, 1]);
  });
});
