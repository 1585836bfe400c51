/*
 * Runs the effects that load curated content against a real store and a fake server, with a fake
 * clock that decides when debounced work is due. A test dispatches actions or moves the clock,
 * collects the requests, answers them and reads the outcome through selectors or from the recorded
 * actions. Collecting a request removes it from the server's open ones, so a test has to keep hold
 * of those it wants to answer later, and an empty result means that nothing new was sent.
 */
import { provideHttpClient } from '@angular/common/http';
import {
  HttpTestingController,
  provideHttpClientTesting,
  TestRequest,
} from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { AppStateActions } from '../../store/actions/app-state.actions';
import { AuthActions } from '../../store/actions/auth.actions';
import { DeepLinkActions } from '../../store/actions/deep-link.actions';
import { NavigationActions } from '../../store/actions/navigation.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { QueryItemActions } from '../../store/actions/query-item.actions';
import { RegionActions } from '../../store/actions/region.actions';
import { SubscriptionActions } from '../../store/actions/subscription.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { InterstitialType } from '../../store/model/content.enums';
import { Id } from '../../store/model/key';
import { QueryItem } from '../../store/model/query-item';
import { Region } from '../../store/model/region';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { HostItemsSelectors } from '../../store/selectors/host-items.selectors';
import { QueryItemsSelectors } from '../../store/selectors/query-items.selectors';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { ContentReloadEffects } from './content-reload.effects';
import { QueryItemEffects } from './query-item.effects';

/**
 * A reload asks in the order community, home, hosts, so its requests come as 38, 11, 12.
 */
const [HOME, HOSTS, COMMUNITY] = [11, 12, 38];
const [BERLIN, HAMBURG]: Region[] = [
  { id: 1, label: 'Berlin' },
  { id: 2, label: 'Hamburg' },
];

const list = (...items: object[]) => ({
  items,
  resultsCount: items.length,
  totalCount: items.length,
});
const item = (id: number, more: Partial<QueryItem> = {}): QueryItem => ({
  id,
  uri: '/queryitem/client',
  ...more,
});
/**
 * The nested record matters: an object with nothing but an id, such as 92 or 31 below, is left out
 * of the list.
 */
const event = (id: number) => ({ id, basicEventInfo: { id, name: `Event ${id}` } });
const host = (id: number) => ({ id, hostBasicInfo: { id, name: `Host ${id}` } });

describe('curated content', () => {
  let server: HttpTestingController;
  let store: Store<RootState>;
  let actions: Action[];

  beforeEach(() => {
    // Has to come before the effects are created, so that their timers and dates are the fake
    // ones.
    vi.useFakeTimers();
    const config = {
      BASE_API_URL: '/api',
      SALESCHANNEL: 'lmapp',
      APP_CONFIG: {
        queryItemGroups: { home: HOME, hosts: HOSTS, community: COMMUNITY },
        pages: { dynamicContentPage: { legacyQueryItemFallback: 'TEXTOUTSIDE' } },
      },
    };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(QueryItemEffects, ContentReloadEffects),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject<Store<RootState>>(Store);
    actions = [];
    // Emits an action once the reducers have handled it, including those that the effects
    // dispatch.
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  // Reads the state as it is now; call it again after a change.
  const read = <Value>(selector: (state: RootState) => Value) => store.selectSignal(selector)();
  const idsOf = (records: { toArray(): [string, { id: number }][] }) =>
    records.toArray().map(([, { id }]) => id);
  const members = (groupId: Id) =>
    idsOf(read(QueryItemsSelectors.selectQueryItemsByGroupId(groupId)));
  const events = (id: Id) => idsOf(read(EventItemsSelectors.selectEventsForQueryItem(id)));
  const subItems = (id: Id) => idsOf(read(QueryItemsSelectors.selectSubcategories(id)));

  const waiting = (): TestRequest[] => server.match((request) => !!request);
  /** The members of a group are asked one after the other. */
  const contents = (): TestRequest[] => {
    vi.advanceTimersByTime(5);
    return waiting();
  };
  // Takes the sales channel out where it follows other parameters. Where it is the sole one, after
  // a question mark, it stays.
  const paths = (requests: TestRequest[]) =>
    requests.map(({ request }) => request.urlWithParams.replace('&salesChannelKey=lmapp', ''));
  const chooseRegion = (selectedRegion: Region) =>
    store.dispatch(RegionActions.hasBeenChanged({ selectedRegion, userChangedRegion: true }));
  const loadHome = (regionId: number, resetQueryItemEntitiesList?: boolean) =>
    store.dispatch(
      QueryItemActions.fetchHomeCategories({
        queryData: { groupId: HOME, regionId },
        resetQueryItemEntitiesList,
      }),
    );
  /** Answers the home group with a group of events. */
  const answerHome = ([home]: TestRequest[], ...eventIds: number[]) => {
    home.flush(list(item(5, { queryUri: '/events', queryData: { queryItemId: 5 } })));
    contents()[0].flush(list(...eventIds.map(event)));
  };

  it('loads a group, and what each member lists into the slice of its kind', () => {
    let place = 0;
    // Gives -1, -2, -3 and so on, so that an order left to chance comes out the same in each run.
    vi.spyOn(Math, 'random').mockImplementation(() => --place);
    loadHome(1);
    const [home, ...others] = waiting();
    // The contents can't be asked for yet: which ones there are is known only from the group's
    // answer.
    expect(others).toEqual([]);
    expect(paths([home])).toEqual(['/api/queryitem/client?groupId=11&regionId=1']);
    home.flush(
      list(
        item(3, { priority: 3, queryUri: '/hostscache' }),
        item(4, { priority: 2, title: 'A card of its own' }),
        item(9, {
          priority: 9,
          queryUri: '/events',
          queryData: { queryItemId: 9, eventstate: ['FULL', 'ACTIVE'], limit: 20 },
        }),
        item(5, { priority: 5, queryUri: '/queryitem/client', queryData: { groupId: 51 } }),
      ),
    );
    // Sorted by falling priority, 9, 5, 3 and 2, and not as the server sent them.
    expect(members(HOME)).toEqual([9, 5, 3, 4]);

    const listed = contents();
    // Four members but three requests, as member 4 has no queryUri. A list of values repeats its
    // parameter.
    expect(paths(listed)).toEqual([
      '/api/events?queryItemId=9&eventstate=FULL&eventstate=ACTIVE&limit=20',
      '/api/queryitem/client?groupId=51',
      '/api/hostscache?salesChannelKey=lmapp',
    ]);
    // A record that lacks what all others have doesn't speak for them.
    listed[0].flush(list({ id: 92 }, event(90), { ...event(91), eventDetails: null }));
    listed[1].flush(list(item(50, { priority: 1 }), item(51, { priority: 2 }), item(52), item(53)));
    listed[2].flush(list({ id: 31 }, host(30)));
    expect(events(9)).toEqual([90, 91]);
    // The null from the server is stored as a missing value.
    expect(read(EventItemsSelectors.selectEventItem(91))?.eventDetails).toBeUndefined();
    // Members 52 and 53 have no priority and come before 51 (2) and 50 (1).
    expect(subItems(5)).toEqual([53, 52, 51, 50]);
    expect(idsOf(read(HostItemsSelectors.selectHostsForQueryItem(3)))).toEqual([30]);
  });

  it('adds to the lists, or replaces them when a refresh says so', () => {
    // Each round builds on the state left by the one before. The last number counts received
    // records, not different ones: 1, 2 and then 2, 3 make three events but 4 loaded. An empty
    // answer changes nothing without the reset flag and clears the list with it.
    for (const [reset, ids, expected, loaded] of [
      [undefined, [1, 2], [1, 2], 2],
      [undefined, [2, 3], [1, 2, 3], 4],
      [true, [3, 4], [3, 4], 2],
      [undefined, [], [3, 4], 2],
      [true, [], [], 0],
    ] as [boolean | undefined, number[], number[], number][]) {
      loadHome(1, reset);
      answerHome(waiting(), ...ids);
      expect(events(5)).toEqual(expected);
      expect(read(QueryItemsSelectors.selectLoadedEventsForQueryItem(5))).toBe(loaded);
    }
  });

  it('follows the last of a burst of changes, and shows nothing of the region before', () => {
    chooseRegion(BERLIN);
    loadHome(1);
    waiting()[0].flush(list(item(5, { queryUri: '/events' })));
    // Left unanswered on purpose, to see that the reset cancels it.
    const [eventsOfBerlin] = contents();

    // Replaces a region, unlike the first choice, and so starts the 100 ms of waiting.
    chooseRegion(HAMBURG);
    loadHome(2);
    vi.advanceTimersByTime(99);
    // Starts the wait again at 99 ms. After another 99 the change of region is 198 ms old, yet the
    // old group still stands; one more millisecond brings the reset.
    store.dispatch(AuthActions.resetAfterAuth());
    vi.advanceTimersByTime(99);
    expect(members(HOME)).toEqual([5]);
    const [homeOfBefore] = waiting();
    vi.advanceTimersByTime(1);
    expect(members(HOME)).toEqual([]);
    expect([eventsOfBerlin, homeOfBefore].map(({ cancelled }) => cancelled)).toEqual([true, true]);

    // The reset is followed by a wait of its own before the groups are asked for.
    vi.advanceTimersByTime(100);
    const requests = waiting();
    expect(paths(requests)).toEqual([
      '/api/queryitem/client?groupId=38&regionId=2',
      '/api/queryitem/client?groupId=11&regionId=2',
      '/api/queryitem/client?groupId=12&regionId=2',
    ]);
    // The second request is the one for home. Event 70 alone shows that nothing of Berlin is left.
    answerHome([requests[1]], 70);
    expect(events(5)).toEqual([70]);
  });

  it.each([
    ['a login', AuthActions.resetAfterAuth()],
    ['a new subscription', SubscriptionActions.resetAfterSuccess()],
    ['a star for an artist', ProfileActions.addArtistSuccess({ artists: [] })],
    [
      'a change of region',
      RegionActions.hasBeenChanged({ selectedRegion: HAMBURG, userChangedRegion: false }),
    ],
  ])('loads all groups anew after %s', (_, action) => {
    // Without a region a reload asks for no groups, and a change of region needs one to leave.
    chooseRegion(BERLIN);
    store.dispatch(action);
    // Covers both waits of 100 ms, before the reset and before the reload. The star for an artist
    // skips the reset and needs just the second.
    vi.advanceTimersByTime(200);
    expect(waiting()).toHaveLength(3);
  });

  it('loads once for the first region of a visitor', () => {
    chooseRegion(BERLIN);
    loadHome(1);
    answerHome(waiting(), 1);
    // Longer than both waits together, so a reload would have shown by now.
    vi.advanceTimersByTime(300);
    expect(events(5)).toEqual([1]);
    expect(waiting()).toEqual([]);
  });

  it('begins anew on another day, as soon as the platform can be reached', () => {
    chooseRegion(BERLIN);
    loadHome(1);
    answerHome(waiting(), 1);
    // Lets a minute go by for the date to be noticed; the tick then runs the Angular effect
    // through which toObservable passes it on.
    const passTime = () => {
      vi.advanceTimersByTime(60_000);
      TestBed.tick();
      return waiting();
    };
    vi.setSystemTime(new Date().setHours(12));
    expect(passTime()).toEqual([]);
    // Hour 36 of a day is noon on the next one.
    vi.setSystemTime(new Date().setHours(36));
    // The community answers, home and hosts fail. Yesterday's events have to stay until there is
    // something to replace them.
    const lose = ([community, ...lost]: TestRequest[]) => {
      community.flush(list());
      expect(lost).toHaveLength(2);
      lost.forEach((request) => request.error(new ProgressEvent('error')));
      expect(events(5)).toEqual([1]);
    };
    lose(passTime());

    const comeBack = () =>
      store.dispatch(AppStateActions.appStateChange({ appState: { isActive: true } }));
    // No home answer has come on the new day yet, so the return of the visitor asks again.
    comeBack();
    lose(waiting());
    const answerGroups = ([community, home, hosts]: TestRequest[]) => {
      [community, hosts].forEach((request) => request.flush(list()));
      home.flush(list(item(5, { queryUri: '/events' })));
      return contents()[0];
    };
    window.dispatchEvent(new Event('online'));
    // Now the group itself arrives, but the contents of member 5 are lost.
    answerGroups(passTime()).error(new ProgressEvent('error'));
    expect(events(5)).toEqual([1]);
    window.dispatchEvent(new Event('online'));
    // The day is right by now, and the return of the network doesn't look for gaps, so the groups
    // are not asked for again.
    expect(passTime()).toEqual([]);

    // The return of the visitor does look for gaps, finds the lost contents and reloads.
    comeBack();
    answerGroups(waiting()).flush(list(event(2)));
    expect(events(5)).toEqual([2]);
    window.dispatchEvent(new Event('online'));
    comeBack();
    // Neither kind of return sends anything once the day is right and nothing is missing.
    expect(passTime()).toEqual([]);
  });

  it('asks once for a group that is on its way, and again after a failure', () => {
    loadHome(1);
    // Ignored, as the same group is still on its way.
    loadHome(1);
    const [lost, ...others] = waiting();
    expect(others).toEqual([]);
    // With the network back and three seconds gone, the stuck request is given up and a single new
    // one takes its place.
    window.dispatchEvent(new Event('online'));
    vi.advanceTimersByTime(3000);
    expect(lost.cancelled).toBe(true);
    const requests = waiting();
    expect(requests).toHaveLength(1);
    expect(read(QueryItemsSelectors.isGroupAnswered(HOME))).toBe(false);
    requests[0].flush(null, { status: 503, statusText: 'No' });
    // A failure counts as an answer too, so a page that waits for it can stop waiting.
    expect(read(QueryItemsSelectors.isGroupAnswered(HOME))).toBe(true);

    // The failed request must not block the group as one on its way would.
    loadHome(1);
    answerHome(waiting(), 1);
    expect(events(5)).toEqual([1]);
  });

  // An answer without any list is treated as an empty one: in both cases the waiting ends.
  it.each([
    ['an empty answer', { items: [], resultsCount: 0, totalCount: 0 }],
    ['no list at all', {}],
  ])('tells a group that waits for its contents of %s', (_, answer) => {
    const query = { queryItemId: 5, queryUri: '/events' };
    store.dispatch(QueryItemActions.fetchSubcategories(query));
    expect(read(QueryItemsSelectors.isAnswered(5))).toBe(false);
    waiting()[0].flush(answer);
    expect(read(QueryItemsSelectors.isAnswered(5))).toBe(true);
  });

  it('sends nothing for an item that lists nothing, and says so', () => {
    store.dispatch(QueryItemActions.fetchSubcategories({ queryItemId: 5, queryUri: '' }));
    expect(waiting()).toEqual([]);
    // The error stands in for the answer that can't come, so that nobody waits for it.
    expect(actions.at(-1)).toEqual(QueryItemActions.fetchSubcategoriesError({ queryItemId: 5 }));
  });

  it('knows how an item looks, however it was loaded', () => {
    // Loads the same item again and again, so each result also shows that the looks from the call
    // before don't linger.
    const looksOf = (appearanceInAppJson?: string) => {
      store.dispatch(QueryItemActions.fetchById({ queryItemId: 5 }));
      // It is the one that was asked for, whether it says so or not.
      waiting()[0].flush({ ...item(5, { appearanceInAppJson }), id: undefined });
      return read(QueryItemsSelectors.select(5))?.appearanceInApp;
    };
    expect(looksOf('{"interstitialType":"HALF"}')).toEqual({
      interstitialType: InterstitialType.QueryItemHalf,
    });
    // Looks without a type get the fallback from the config, here TEXTOUTSIDE.
    expect(looksOf('{"backgroundColor":"#123456"}')).toEqual({
      backgroundColor: '#123456',
      interstitialType: InterstitialType.QueryItemTextOutside,
    });
    // Missing text, an empty record, a list and broken JSON all mean no looks, and none of them
    // throws.
    for (const text of [undefined, '{}', '[1]', '{"half']) expect(looksOf(text)).toBeUndefined();
  });

  // A known action is kept. An unknown or missing one is derived from the queryUri or the
  // component's name, and stays undefined when there is neither.
  it.each([
    ['EVENTACTION', {}, 'EVENTACTION'],
    ['OF_TOMORROW', { queryUri: '/events' }, 'EVENTACTION'],
    [undefined, { queryUri: '/hostscache' }, 'HOSTACTION'],
    [undefined, { inAppComponentName: 'FRIENDS' }, 'INAPPCOMPONENT'],
    ['OF_TOMORROW', {}, undefined],
  ])('takes the action %s of an item with %j for %s', (actionType, more, expected) => {
    store.dispatch(QueryItemActions.fetchById({ queryItemId: 5 }));
    waiting()[0].flush({ ...item(5), actionType, ...more });
    expect(read(QueryItemsSelectors.select(5))?.actionType).toBe(expected);
  });

  describe('a link that brought the visitor here', () => {
    const deepLinkData = { deeplinkUrl: 'events/5' };
    // Causes a reload that leaves the groups in place and returns the number of handovers since
    // the test began. Results of 1, 1 and 2 thus mean one, none and one more.
    const reload = () => {
      store.dispatch(ProfileActions.addArtistSuccess({ artists: [] }));
      vi.advanceTimersByTime(100);
      return actions.filter(({ type }) => type === DeepLinkActions.handleDeepLinkData.type).length;
    };

    it('waits for user and onboarding, and is handed over once', () => {
      store.dispatch(DeepLinkActions.saveDeepLinkData({ deepLinkData }));
      store.dispatch(AuthActions.loginSuccess());
      // There is a user, but the intro isn't finished, so the link is held back.
      expect(reload()).toBe(0);
      store.dispatch(NavigationActions.introFinished());
      expect(reload()).toBe(1);
      // The link is still in the store. It is the same object as the one handed over last, and so
      // it is not sent twice.
      expect(reload()).toBe(1);
      store.dispatch(DeepLinkActions.performDeepLinkDataActions({ deepLinkData }));
      // A copy with the same address is a new object and counts as a new link, so opening it a
      // second time works.
      store.dispatch(DeepLinkActions.saveDeepLinkData({ deepLinkData: { ...deepLinkData } }));
      expect(reload()).toBe(2);
    });
  });
});
