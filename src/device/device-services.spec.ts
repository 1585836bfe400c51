/*
 * Tries out the device services through Angular's TestBed, with stubs in place of the phone: the
 * rating dialog, the way to an address and the watched position. A test runs as in a browser until
 * it calls onPhone, which stubs the global that tells the platform. Timers are faked before each
 * test, and the hooks undo the stubs afterwards, so the tests don't depend on their order.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { LoadingProvider } from '../core/overlay/loading.provider';
import { StorageService } from '../core/storage/storage.service';
import { SALESCHANNEL_CONFIG } from '../store/model/config';
import { StorageKeys } from '../store/model/storage-keys';
import { LocationService } from './location/location.service';
import { MapNavigatorService } from './maps/map-navigator.service';
import { ROLLBAR } from './plugins/error-reporter.plugin';
import { NAVIGATOR_PLUGIN } from './plugins/navigator.plugin';
import { RatingStatus, REVIEW_PLUGIN } from './plugins/review.plugin';
import { InAppReviewService } from './review/in-app-review.service';

/**
 * Call it before the service under test is injected: then it doesn't matter whether the platform
 * is read on creation or on use.
 */
const onPhone = (platform: 'ios' | 'android') =>
  vi.stubGlobal('Capacitor', { isNativePlatform: () => true, getPlatform: () => platform });

// Faked timers let the iOS test pass five seconds at once.
beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'info').mockReturnValue();
});
// A platform left over from one test would turn the next into a phone, and the first half of the
// address test needs none.
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

describe('the rating dialog of the store', () => {
  // Builds the service around one stored record and one setting, and runs showRating to its end.
  // The plugin's answers come from a subject, so the test sends them afterwards, one by one;
  // showRating must therefore not wait for them.
  const ask = async ({ stored = {}, allowed = true }: { stored?: object; allowed?: boolean }) => {
    const status$ = new Subject<RatingStatus>();
    const rating$ = vi.fn(() => status$);
    const storage = new Map<string, unknown>([[StorageKeys.KEY_IN_APP_REVIEW, stored]]);
    // The part before the first dot is what counts: 2024.8.3.3 is kept as 2024.
    const config = { VERSION: '2024.8.3.3', APP_CONFIG: { launchAppStoreReview: allowed } };
    const report = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: REVIEW_PLUGIN, useValue: { isRatingSupported: () => true, rating$ } },
        { provide: ROLLBAR, useValue: { error: report } },
        {
          provide: StorageService,
          useValue: {
            get: (key: string) => Promise.resolve(storage.get(key)),
            set: (key: string, value: unknown) => Promise.resolve(storage.set(key, value)),
          },
        },
      ],
    });
    await TestBed.inject(InAppReviewService).showRating();
    return { status$, rating$, report, kept: () => storage.get(StorageKeys.KEY_IN_APP_REVIEW) };
  };
  // The record as the service keeps it after a dialog that counts.
  const shown = (majorAppVersion: string) => ({ majorAppVersion, dialogShown: true });

  // The last column is how often the plugin gets asked. A record of 2024 matches the running
  // version and gives 0; one of 2023 is older and gives 1.
  it.each([
    ['never where the edition does without', { allowed: false }, 0],
    ['once for each major version', { stored: shown('2024') }, 0],
    ['again for the next one', { stored: shown('2023') }, 1],
  ])('is asked for %s', async (_, setting, times) => {
    onPhone('android');
    const { rating$, status$, kept } = await ask(setting);
    expect(rating$).toHaveBeenCalledTimes(times);
    // Without a request nobody has subscribed, and this goes unheard.
    status$.next('requested');
    // On Android the request alone counts, and the record moves from 2023 to 2024.
    if (times) expect(kept()).toEqual(shown('2024'));
  });

  // A request leaves the record empty here, and after 5000 ms there is only a warning. The service
  // has to go on listening past that point, since a late "shown" still counts.
  it('counts on iOS only once it has been seen', async () => {
    onPhone('ios');
    const warn = vi.spyOn(console, 'warn').mockReturnValue();
    const { status$, kept, report } = await ask({});
    status$.next('requested');
    vi.advanceTimersByTime(5000);
    expect(warn).toHaveBeenCalledWith('Rating dialog was not shown (after 5000ms)');
    expect(kept()).toEqual({});
    status$.next('shown');
    expect(kept()).toEqual(shown('2024'));
    // An error after the success still gets reported, and just once.
    status$.error(new Error('lost'));
    expect(report).toHaveBeenCalledOnce();
  });
});

it('the way to an address needs a phone, and never leaves the visitor waiting', async () => {
  const loading = { present: vi.fn(), dismiss: vi.fn() };
  // The launcher fails on purpose: the loading sign must go away on this path too.
  const navigate = vi.fn(() => Promise.reject(new Error('no app')));
  const open = async () => {
    // TestBed can't be configured again once something has been injected, so the second call
    // starts afresh and gets a service that sees the phone.
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: LoadingProvider, useValue: loading },
        { provide: NAVIGATOR_PLUGIN, useValue: { navigate } },
      ],
    });
    await TestBed.inject(MapNavigatorService).openMap('Hafenstraße 1');
  };
  vi.spyOn(console, 'warn').mockReturnValue();
  await open();
  expect(loading.present).not.toHaveBeenCalled();
  onPhone('android');
  await open();
  expect(navigate).toHaveBeenCalledWith('Hafenstraße 1', expect.anything());
  expect(loading.dismiss).toHaveBeenCalledOnce();
});

// Both addresses carry the same destination, with its space encoded as %20.
it.each([
  ['ios', 'maps://?daddr=Hafenstr.%201'],
  ['android', 'geo:0,0?q=Hafenstr.%201'],
] as const)('on %s the system shows the way where no launcher does', async (platform, address) => {
  onPhone(platform);
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  await TestBed.inject(NAVIGATOR_PLUGIN).navigate('Hafenstr. 1', {} as never);
  expect(open).toHaveBeenCalledWith(address, '_blank');
});

it('a refused position reaches those who watch it', async () => {
  const refused = { code: 1 };
  const clearWatch = vi.fn();
  vi.stubGlobal('navigator', {
    geolocation: {
      // The refusal comes before the id is returned, so the listener must be in place from the
      // start.
      watchPosition: (_: unknown, fail: (error: object) => void) => {
        fail(refused);
        return 7;
      },
      clearWatch,
    },
  });
  const heard = vi.fn();
  const location = TestBed.inject(LocationService);
  // The id makes the whole round: 7 comes from the browser, through the service, and back to the
  // browser.
  await location.clearWatch(await location.watchPosition(heard));
  expect(heard).toHaveBeenCalledWith(refused);
  expect(clearWatch).toHaveBeenCalledWith(7);
});
