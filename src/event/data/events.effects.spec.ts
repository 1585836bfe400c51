import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { BROWSER_PLUGIN } from '../../device/plugins/browser.plugin';
import { AuthActions } from '../../store/actions/auth.actions';
import { EventsActions } from '../../store/actions/events.actions';
import { FavouritesActions } from '../../store/actions/favourites.actions';
import { MonitoringActions } from '../../store/actions/monitoring.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { AdditionalEventInfo, EventItem } from '../../store/model/event';
import { PlaylistType } from '../../store/model/event.enums';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { FavouritesSelectors } from '../../store/selectors/favourites.selectors';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { FavouritesEffects } from '../favourite/favourites.effects';
import { PerformanceAlertsEffects } from '../reminders/performance-alerts.effects';
import { EventService } from './event.service';
import { EventsEffects } from './events.effects';
import { MonitoringEffects } from './monitoring.effects';

const API = 'https://tickets.test/api';
const event = (id: number, additionalEventInfo?: AdditionalEventInfo): EventItem => ({
  id,
  basicEventInfo: { id, name: `Event ${id}` },
  additionalEventInfo,
});

describe('events', () => {
  let server: HttpTestingController;
  let store: Store<RootState>;
  let actions: Action[];
  const browser = { open: vi.fn() };

  beforeEach(() => {
    browser.open.mockClear();
    const config = {
      BASE_API_URL: API,
      SALESCHANNEL: 'lmapp',
      APP_CONFIG: { idagioPlayerLink: 'https://player.test/' },
    };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(EventsEffects, FavouritesEffects, MonitoringEffects, PerformanceAlertsEffects),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: BROWSER_PLUGIN, useValue: browser },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject<Store<RootState>>(Store);
    actions = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  });

  const answer = (path: string, body: object | null) =>
    server.expectOne((request) => request.urlWithParams === API + path).flush(body);
  const fail = (path: string) =>
    server
      .expectOne((request) => request.urlWithParams === API + path)
      .flush(null, { status: 503, statusText: 'Busy' });

  it('load whole, also after a failure', () => {
    const queryData = TestBed.inject(EventService).getPerformanceQueryData({ eventId: 7 });
    const path =
      '/events/7?salesChannelKey=lmapp&eventId=7&basic=true&additional=true&details=true&performanceinfo=true' +
      '&recommendationImpact=true&includeHiddenPromotions=true';
    const select = () => store.selectSignal(EventItemsSelectors.selectEventItem('7'))();
    store.dispatch(EventsActions.fetch({ queryData }));
    fail(path);
    expect(actions.at(-1)).toEqual(EventsActions.fetchError({ eventId: 7 }));

    store.dispatch(EventsActions.fetch({ queryData }));
    const eventItem = { ...event(7), selectedPerformance: { id: '71', date: '2031-05-03' } };
    answer(path, eventItem);
    expect(actions.at(-1)).toEqual(EventsActions.fetchSuccess({ eventItem, performanceId: '71' }));
    expect(select()).toEqual(eventItem);
  });

  it('never let an older wish list win', () => {
    store.dispatch(AuthActions.persistLogin({ user: { id: 1, authenticated: true } }));
    for (const eventItem of [event(7), event(8)])
      store.dispatch(FavouritesActions.selectFavourite({ eventItem }));
    const requests = server.match(({ url }) => url === `${API}/performancealert/client`);
    expect(requests.slice(-2).map(({ cancelled }) => cancelled)).toEqual([true, false]);
  });

  it.each([null, { id: 7 }])('take an answer without an event for a failure: %j', (body) => {
    const ids = { eventId: 7, performanceId: '71' };
    const queryData = TestBed.inject(EventService).getPerformanceQueryData(ids);
    store.dispatch(EventsActions.fetch({ queryData }));
    server.expectOne(({ url }) => url === `${API}/events/7`).flush(body);
    expect(actions.at(-1)).toEqual(EventsActions.fetchError(ids));
  });

  it('are all that an address can ask for', () => {
    const queryData = TestBed.inject(EventService).getPerformanceQueryData({
      eventId: '../logout',
    });
    store.dispatch(EventsActions.fetch({ queryData }));
    server.expectOne(({ url }) => url === `${API}/events/..%2Flogout`);
  });

  it('tell the outcome of two quick hearts apart', () => {
    const [faust, aida] = [event(7), event(8)];
    store.dispatch(AuthActions.persistLogin({ user: { id: 1, authenticated: true } }));
    for (const eventItem of [faust, aida])
      store.dispatch(EventsActions.fetchSuccess({ eventItem }));
    store.dispatch(EventsActions.addFavourite({ eventItem: faust }));
    store.dispatch(EventsActions.addFavourite({ eventItem: aida }));
    answer('/favourites/add/8?salesChannelKey=lmapp', null);
    expect(actions.at(-1)).toEqual(EventsActions.addFavouriteSuccess({ eventItem: aida }));
    fail('/favourites/add/7?salesChannelKey=lmapp');
    expect(actions.at(-1)).toEqual(EventsActions.addFavouriteError({ eventItem: faust }));

    const favourites = store.selectSignal(FavouritesSelectors.selectFavourites);
    expect([...favourites()]).toEqual([{ ...aida, favorised: true }]);
    // The server knows the whole list.
    expect(store.selectSignal(FavouritesSelectors.isFetching)()).toBe(true);
    answer('/performancealert/client?salesChannelKey=lmapp', [
      { favourite: true, performanceAlerts: [] },
      { event: faust, favourite: false, performanceAlerts: [] },
    ]);
    expect(
      favourites()
        .map(({ id }) => id)
        .toArray(),
    ).toEqual([7]);
  });

  it('open their playlists', () => {
    const open = (info: AdditionalEventInfo) =>
      store.dispatch(EventsActions.openPlaylist({ eventItem: event(7, info) }));
    open({ playlistType: PlaylistType.URL, playlistUrl: 'https://music.test/faust' });
    open({ playlistType: PlaylistType.IDAGIO, playlistExternalId: 'a&b' });
    open({ playlistType: PlaylistType.URL });
    expect(browser.open.mock.calls.flat()).toEqual([
      'https://music.test/faust',
      'https://player.test/?personal_playlist_id=a%26b&personal_playlist_title=Playlist',
    ]);
  });

  it('warn once when their houses have technical trouble', () => {
    const check = (...statuses: string[]) => {
      store.dispatch(MonitoringActions.checkPartnerStatus({ partnerIds: [1, 2, 3] }));
      statuses.forEach((status, index) => answer(`/partners/${index + 1}/status`, { status }));
      return actions.at(-1);
    };
    expect(check('OK', 'WARNING', 'ERROR')).toMatchObject({
      type: '[Toast] Show',
      options: { message: 'monitoring.partner.status.WARNING' },
    });
    expect(check('OK', 'OK', 'OK')?.type).toBe('[Monitoring] Check Partner Status');
  });
});
