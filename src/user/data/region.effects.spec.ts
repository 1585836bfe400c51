/*
 * Drives the region effects with a running store, the storage service and a fake HTTP backend, so
 * that a choice can be followed from the action to the device and the server. Before each test a
 * session answer offers two regions and names the first as the visitor's. The tests then dispatch
 * wishes, answer or fail the requests by hand and read the outcome from the store. A restart is
 * played by feeding the stored values back into the same store.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { ORDER_STORAGE } from '../../core/ports/order-storage';
import { StorageService } from '../../core/storage/storage.service';
import { OrderProvider } from '../../orders/data/order.provider';
import { AuthEffects } from '../../session/data/auth.effects';
import { AuthActions } from '../../store/actions/auth.actions';
import { initAction } from '../../store/actions/init.actions';
import { RegionActions } from '../../store/actions/region.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Region } from '../../store/model/region';
import { RegionsSelectors } from '../../store/selectors/regions.selectors';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { RegionEffects } from './region.effects';

const BERLIN = { id: 1, label: 'Berlin' };
const HAMBURG = { id: 2, label: 'Hamburg' };

describe('region', () => {
  let store: Store<RootState>;
  let storage: StorageService;
  let server: HttpTestingController;
  let actions: Action[];

  beforeEach(async () => {
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp' };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(AuthEffects, RegionEffects),
        provideTranslateService(),
        { provide: ORDER_STORAGE, useExisting: OrderProvider },
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject<Store<RootState>>(Store);
    storage = TestBed.inject(StorageService);
    await storage.init();
    actions = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
    store.dispatch(
      AuthActions.requestCookiesSuccess({
        config: { availableRegions: [BERLIN, HAMBURG] },
        user: { id: 1, regionId: BERLIN.id },
      }),
    );
  });

  afterEach(() => storage.clear());

  const choose = (regionId: number) =>
    store.dispatch(RegionActions.set({ regionId, userChangedRegion: true }));
  const selected = () => store.selectSignal(RegionsSelectors.selectSelectedRegion)();

  // The request goes out only after the asynchronous write to the device, so expectOne is repeated
  // until it finds one. A found request counts as handled, so the next report() finds only a later
  // one.
  const report = () => vi.waitFor(() => server.expectOne(({ method }) => method === 'PUT'));

  it('is kept on the device and told to the server', async () => {
    choose(HAMBURG.id);
    expect(selected()).toMatchObject(HAMBURG);
    const first = await report();
    expect(first.request.urlWithParams).toBe('/api/user/region?regionId=2&salesChannelKey=lmapp');
    // A failed answer skips the second write, so the stored region keeps isUnreported: true.
    first.flush(null, { status: 500, statusText: 'No' });
    choose(BERLIN.id);
    await report();

    store.dispatch(initAction(await storage.init()));
    expect(store.selectSignal(RegionsSelectors.selectRegionState)()).toEqual({
      fetching: false,
      selectedRegion: { ...BERLIN, isUnreported: true },
      availableRegions: [BERLIN, HAMBURG],
    });
  });

  // Only the first of the four wishes passes: the second names the region already selected, 3 is
  // not on the list, and '1' fails the strict comparison with the number 1.
  it('stays when it is chosen again, or one that the edition does not have', () => {
    choose(HAMBURG.id);
    choose(HAMBURG.id);
    choose(3);
    choose('1' as unknown as number);
    expect(selected()).toMatchObject(HAMBURG);
    expect(actions.filter(({ type }) => type === '[Region] Has Been Changed')).toHaveLength(1);
  });

  it('is the one of the visitor when the server names none, and gets its name later', () => {
    const user = { id: 1, regionId: 7 };
    // With no regions in the answer the reducer makes up { id: 7, label: '' } from the user. The
    // second call finds id 7 selected but without a label, so the same id passes as a change and
    // brings 'Ulm'.
    const answer = (...availableRegions: Region[]) => {
      store.dispatch(AuthActions.requestCookiesSuccess({ user, availableRegions }));
      store.dispatch(RegionActions.set({ regionId: 7, userChangedRegion: false }));
      return selected()?.label;
    };
    expect(answer()).toBe('');
    expect(answer({ id: 7, label: 'Ulm' })).toBe('Ulm');
  });

  it('is told to the server also when the device has no room for it', async () => {
    vi.spyOn(storage, 'set').mockRejectedValueOnce(new Error('disk full'));
    choose(HAMBURG.id);
    await report();
  });

  describe('and what the session says of it', () => {
    // The callback runs between request and answer, where a choice can overtake the session. The
    // answer names Berlin, whatever was chosen. Waiting for the sync action as the latest one lets
    // the region settle before the test looks.
    const openSession = async (whileOnItsWay?: () => void) => {
      store.dispatch(AuthActions.requestCookies());
      const session = await vi.waitFor(() => server.expectOne('/api/cookie'));
      whileOnItsWay?.();
      const config = { availableRegions: [BERLIN, HAMBURG] };
      session.flush({ config, user: { id: 1, regionId: BERLIN.id } });
      await vi.waitFor(() => expect(actions.at(-1)?.type).toBe('[Auth] Customer Sync'));
    };
    const restart = async () => store.dispatch(initAction(await storage.init()));

    it('takes the region of the visitor, chosen on another device', async () => {
      choose(HAMBURG.id);
      (await report()).flush(null);
      // The mark is cleared by a write after the answer. A restart before it would read the old
      // entry and take the region for unreported.
      await vi.waitFor(async () =>
        expect(await storage.get('selectedRegion')).toContain('"isUnreported":false'),
      );
      await restart();
      await openSession();
      expect(selected()).toMatchObject(BERLIN);
    });

    // Hamburg is chosen while the answer with Berlin is on its way, and wins. The 503 leaves it
    // marked on the device, so the next session neither replaces it nor forgets to report it.
    it('keeps a newer choice, and reports it again', async () => {
      await openSession(() => choose(HAMBURG.id));
      expect(selected()).toMatchObject(HAMBURG);
      (await report()).flush(null, { status: 503, statusText: 'Busy' });

      await restart();
      await openSession();
      expect(selected()).toMatchObject(HAMBURG);
      await report();

      // Whoever logs in brings their own.
      store.dispatch(AuthActions.persistLogin({ user: { id: 2, regionId: BERLIN.id } }));
      await vi.waitFor(() => expect(selected()).toMatchObject(BERLIN));
    });
  });

  it.each([
    [
      'takes the regions of an answer without a configuration',
      [{ label: 'Nowhere' } as Region, BERLIN],
      [BERLIN],
    ],
    ['keeps the known ones when an answer names none', undefined, [BERLIN, HAMBURG]],
  ])('%s', (_, availableRegions, expected) => {
    // Without a config the reducer takes the regions of the answer, then those it has. In the
    // first row the entry without an id is dropped.
    store.dispatch(AuthActions.requestCookiesSuccess({ availableRegions }));
    expect(store.selectSignal(RegionsSelectors.selectAvailableRegions)()).toEqual(expected);
  });
});
