/*
 * Drives the whole map page with a fake Google Maps, a fake server and a fake location plugin, and
 * reads the result from its markup and from spies. open builds the page with a region and map
 * options of its own, openWithHosts also answers the request for venues, and the tests then tap
 * and look. tap waits for the page to settle, so the line after it may check at once.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import edition from '../../../assets/config/config.lmapp.json';
import { Overlays } from '../../../core/overlay/overlays';
import { REGION_SELECTION } from '../../../core/ports/region-selection';
import { GEOLOCATION_PLUGIN } from '../../../device/plugins/geolocation.plugin';
import { AuthActions } from '../../../store/actions/auth.actions';
import { initAction } from '../../../store/actions/init.actions';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { HostItem } from '../../../store/model/host';
import { StorageKeys } from '../../../store/model/storage-keys';
import { fakeMaps } from '../../../testing/fake-maps';
import { startStore } from '../../../testing/start-store';
import { HostsEffects } from '../data/hosts.effects';
import HostsMapPage from './hosts-map.page';

/**
 * place is latitude, then longitude. info is spread last, so it can override hasActiveEvents as
 * well as add a markerLabel.
 */
const host = (id: number, name: string, place: number[], info: object = {}): HostItem => ({
  id,
  hostBasicInfo: { id, name, hasActiveEvents: true, ...info },
  hostDetails: { address: `${name} Street`, latitude: place[0], longitude: place[1] },
});
/**
 * Opera and Harbour lie 0.01 degrees apart and share the marker '2', Light House is far enough
 * away for its own 'A', and Nowhere, with latitude 0, gets none. Harbour has no markerLabel and is
 * listed as H. The labels mix upper and lower case, which the order of the legend has to bear.
 */
const HOSTS = [
  host(1, 'Opera', [52.5, 13.4], { markerLabel: 'b' }),
  host(2, 'Harbour', [52.51, 13.41]),
  host(3, 'Light House', [52.6, 13.5], { markerLabel: 'A' }),
  host(4, 'Nowhere', [0, 13.5], { markerLabel: 'B', hasActiveEvents: false }),
];
const AREA = { north: 53, south: 52, east: 14, west: 13 };

describe('the map of the venues', () => {
  const tell = vi.fn(() => Promise.resolve());
  const openSheet = vi.fn(() => Promise.resolve());
  const locate = vi.fn();
  const clearWatch = vi.fn();

  // The map needs it until it is gone, which is after each test.
  beforeAll(() => vi.stubGlobal('google', fakeMaps));
  afterAll(() => vi.unstubAllGlobals());
  // mockClear forgets the calls and keeps the behaviour, so tell and openSheet still return their
  // promises.
  beforeEach(() => [tell, openSheet, clearWatch].forEach((call) => call.mockClear()));

  const open = async (GOOGLE_MAPS_KEY = 'key') => {
    // Set here, so the expected positions do not hang on the imported configuration: the centre is
    // 52.5, 13.4, and AREA is the limit.
    const mapOptions = { center: { lat: 52.5, lng: 13.4 }, restriction: { latLngBounds: AREA } };
    const APP_CONFIG = { ...edition.APP_CONFIG, mapOptions };
    const config = { ...edition, BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', GOOGLE_MAPS_KEY };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideIonicAngular({ animated: false }),
        provideRouter([]),
        startStore(HostsEffects),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ ...config, APP_CONFIG }) },
        { provide: Overlays, useValue: { tell, openSheet } },
        { provide: REGION_SELECTION, useValue: vi.fn() },
        {
          provide: GEOLOCATION_PLUGIN,
          useValue: {
            getCurrentPosition: locate,
            // The id that clearWatch must get back when the page is left.
            watchPosition: () => Promise.resolve('watch'),
            clearWatch,
          },
        },
      ],
    });
    const store = TestBed.inject(Store);
    const region = JSON.stringify({ id: 1, label: 'Berlin' });
    store.dispatch(initAction({ [StorageKeys.KEY_SELECTED_REGION]: region }));
    store.dispatch(AuthActions.requestCookiesSuccess({}));
    const fixture = TestBed.createComponent(HostsMapPage);
    // No Ionic outlet is here to announce the entry, so the hook is called by hand.
    fixture.componentInstance.ionViewWillEnter();
    await fixture.whenStable();
    const page = fixture.nativeElement as HTMLElement;
    const settle = async () => {
      // One round may not be enough where a finished promise or timer starts the next; each of the
      // five lets due timers run and then waits for Angular.
      for (let turn = 0; turn < 5; turn++) {
        await new Promise((resolve) => setTimeout(resolve));
        await fixture.whenStable();
      }
    };
    const tap = async (selector: string) => {
      page.querySelector<HTMLElement>(selector)!.click();
      await settle();
    };
    return { fixture, page, settle, tap, server: TestBed.inject(HttpTestingController) };
  };
  const openWithHosts = async () => {
    const opened = await open();
    const answer = { items: HOSTS, resultsCount: 4, totalCount: 4 };
    // url leaves out the query parameters, so the match does not depend on them.
    opened.server.expectOne(({ url }) => url === '/api/hostscache').flush(answer);
    await opened.settle();
    return opened;
  };

  it('says without a key that there is none, and asks for nothing', async () => {
    const { page, server } = await open('');
    expect(page.querySelector('nv-empty-list-note')?.textContent).toBe('map.none');
    expect(page.querySelector('ion-button.locate')).toBeNull();
    server.expectNone(({ url }) => url === '/api/hostscache');
  });

  it('groups what lies close together, and opens one window at a time', async () => {
    const { page, tap } = await openWithHosts();
    const map = page.querySelector('.map-container')!;
    const markers = [...map.querySelectorAll('button[title]')].map(
      ({ textContent }) => textContent,
    );
    expect(markers).toEqual(['2', 'A']);
    await tap('.map-container button[title="Light House"]');
    // The second tap on the same marker must not add another window.
    await tap('.map-container button[title="Light House"]');
    expect(map.querySelectorAll('map-info-window')).toHaveLength(1);
    // The router has no routes, so navigate is replaced and just its arguments are looked at.
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
    await tap('.map-container map-info-window button');
    expect(navigate.mock.calls[0][0]).toEqual(['host', 3]);
  });

  it('lists every venue by its label, also those without a place', async () => {
    const { page, tap } = await openWithHosts();
    await tap('ion-button.legend');
    // The first two cells of a row are its label and name; what follows them stays out of the
    // comparison.
    const rows = [...page.querySelectorAll('ion-card li')].map((row) =>
      [...row.children].slice(0, 2).map(({ textContent }) => textContent),
    );
    expect(rows).toEqual([
      ['A', 'Light House'],
      ['b', 'Opera'],
      ['B', 'Nowhere'],
      ['H', 'Harbour'],
    ]);
    // The third row is Nowhere, so the sheet must be opened for venue 4.
    await tap('ion-card li:nth-child(3) button');
    const [[sheet]] = openSheet.mock.calls as unknown as [[{ componentProps: object }]];
    expect(sheet.componentProps).toEqual({ hostId: 4, embedded: false, isModal: true });
  });

  // 52.2 and 13.2 lie between the borders of AREA, so the centre moves there. A latitude of 53
  // equals the northern border and does not count as inside, so the centre stays at 52.5,13.4.
  it.each([
    ['inside its area', { coords: { latitude: 52.2, longitude: 13.2 } }, '52.2,13.2'],
    ['on the border of its area', { coords: { latitude: 53, longitude: 13.2 } }, '52.5,13.4'],
  ])('moves to the visitor %s', async (_, position, center) => {
    const { page, tap } = await openWithHosts();
    locate.mockResolvedValue(position);
    await tap('ion-button.locate');
    expect(page.querySelector<HTMLElement>('.map-container')?.dataset['center']).toBe(center);
  });

  it.each([
    [1, 'location.errors.permissiondenied'],
    [2, 'location.errors.unavailable'],
    [3, 'location.errors.timeout'],
  ])('says why there is no position (%i)', async (code, message) => {
    const { tap } = await openWithHosts();
    // The failure is a rejected promise whose code alone decides the message.
    locate.mockRejectedValue({ code });
    await tap('ion-button.locate');
    expect(tell).toHaveBeenCalledExactlyOnceWith({ message, duration: 4000 });
  });

  it('stops looking for the visitor once it is left', async () => {
    const { fixture, settle } = await open();
    fixture.componentInstance.ionViewWillLeave();
    // The id of the watch comes from a promise, so clearing it may take a few turns.
    await settle();
    expect(clearWatch).toHaveBeenCalledExactlyOnceWith('watch');
  });
});
