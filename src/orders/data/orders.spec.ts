/*
 * Checks loading, merging, storing and access to orders with the real reducer and effects, a fake
 * HTTP backend and a fake storage. Each test fills the storage, starts the state from it,
 * dispatches actions and answers the requests by hand, then compares the store with what was
 * stored. The clock is faked, so begun evenings, throttling and waiting times are exact.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { NEVER } from 'rxjs';
import { ServerReach } from '../../core/server/server-reach';
import { LoginRequests } from '../../session/data/login-requests';
import { AuthActions } from '../../store/actions/auth.actions';
import { initAction } from '../../store/actions/init.actions';
import { OrdersActions } from '../../store/actions/orders.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { OrdersSelectors } from '../../store/selectors/orders.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { provideFakeStorage } from '../../testing/fake-storage';
import { startStore } from '../../testing/start-store';
import { OrdersEffects } from './orders.effects';
import { TicketAccess } from './ticket-access';

const HOUR = 3_600_000;
const NOW = Date.parse('2031-06-14T18:00:00Z');

/** An order whose evening begins in so many hours. */
const order = (id: number, hours: number) => ({
  id,
  orderId: 7000 + id,
  eventItem: { id, selectedPerformance: { date: new Date(NOW + hours * HOUR).toISOString() } },
});
const ANNA = { id: 7, authenticated: true };
/**
 * A complete answer: it counts as many orders as it contains. Tests of incomplete answers write
 * the count themselves.
 */
const list = (...items: object[]) => ({ items, resultsCount: items.length });
/**
 * The id is also the number of days back: past(11, 3) gives the orders 11, 12 and 13, played 11,
 * 12 and 13 days ago. A lower id is therefore the later evening.
 */
const past = (from: number, count: number) =>
  Array.from({ length: count }, (_, index) => order(from + index, -24 * (from + index)));

describe('orders', () => {
  let server: HttpTestingController;
  let store: Store<RootState>;
  let stored: Map<string, unknown>;

  // Adds to what is stored and does not clear it, so a second call in the same test acts like a
  // restart of the app on the same device.
  const start = (values: Record<string, unknown> = {}) => {
    Object.entries(values).forEach(([key, value]) => stored.set(key, JSON.stringify(value)));
    store.dispatch(initAction(Object.fromEntries(stored)));
  };
  // Matching takes the request out of the open ones. A second call therefore finds a newer request
  // or gives undefined, which the tests use to show that nothing was asked.
  const request = (archive: boolean) => {
    const [call] = server.match(
      ({ url, params }) => url.endsWith('/mytickets') && params.get('archive') === `${archive}`,
    );
    return call;
  };
  const idsOf = (archive: boolean) =>
    readNow(store, OrdersSelectors.selectOrders(archive)).map(({ id }) => id);
  const storedIds = (key: string) =>
    (JSON.parse(String(stored.get(key) ?? '[]')) as { id: number }[]).map(({ id }) => id);
  // Advancing by zero lets waiting promises finish, among them the writes to storage, without
  // moving the clock.
  const settle = () => vi.advanceTimersByTimeAsync(0);

  beforeEach(() => {
    // The fake clock has to be in place before the orders are built and the effects start, as both
    // depend on the current time.
    vi.useFakeTimers({ now: NOW });
    stored = new Map();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(OrdersEffects),
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ BASE_API_URL: '/api', SALESCHANNEL: 'lmapp' }),
        },
        provideFakeStorage(stored),
      ],
    });
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject<Store<RootState>>(Store);
    // Fetching needs an authenticated user, so each test begins with a login.
    store.dispatch(AuthActions.persistLogin({ user: ANNA }));
  });
  afterEach(() => vi.useRealTimers());

  // Each of these must end as an error, because an accepted empty answer would wipe the list. The
  // last one has a valid empty list, and its count of 1 gives it away.
  it.each([
    ['fails', { status: 500, body: {} }],
    ['is empty', { status: 200, body: null }],
    ['has no list', { status: 200, body: { resultsCount: 0 } }],
    ['is damaged', { status: 200, body: { items: [null], resultsCount: 1 } }],
    ['has none of those it counts', { status: 200, body: { items: [], resultsCount: 1 } }],
  ])('keeps the tickets on the device when an answer %s', async (_, { status, body }) => {
    start({ currentOrderItemList: [order(1, 2)] });
    store.dispatch(OrdersActions.fetchCurrent());
    request(false).flush(body, { status, statusText: 'Answer' });
    await settle();
    expect(idsOf(false)).toEqual([1]);
    expect(storedIds('currentOrderItemList')).toEqual([1]);
  });

  it('leaves the ticket of a latecomer among the past ones, and drops one that was returned', async () => {
    // Order 1 began twelve minutes ago, order 2 begins in five hours. The answer is complete and
    // has neither, so 1 moves to the past ones and 2 counts as returned.
    start({ currentOrderItemList: [order(1, -0.2), order(2, 5)] });
    store.dispatch(OrdersActions.fetchCurrent());
    request(false).flush(list(order(3, 9)));
    await settle();
    expect([idsOf(false), idsOf(true)]).toEqual([[3], [1]]);
    expect(storedIds('currentOrderItemList')).toEqual([3]);
    expect(storedIds('archiveOrderItemListv2')).toEqual([1]);
  });

  it('keeps a ticket that may be the one an answer lacks', async () => {
    start({ currentOrderItemList: [order(1, 2), order(2, 5)] });
    store.dispatch(OrdersActions.fetchCurrent());
    // Two orders are sent and three are counted, so one is missing. Order 1 has not begun and may
    // be that one, so it stays.
    request(false).flush({ items: [order(2, 5), order(3, 9)], resultsCount: 3 });
    await settle();
    expect(idsOf(false)).toEqual([1, 2, 3]);
    expect(storedIds('currentOrderItemList')).toEqual([1, 2, 3]);
  });

  it.each([
    ['somebody logs in', AuthActions.resetAfterAuth()],
    ['the visitor logs out', AuthActions.logout()],
  ])('takes no late answer when %s', async (_, leave) => {
    store.dispatch(OrdersActions.fetchCurrent());
    store.dispatch(OrdersActions.fetchArchive());
    // Both calls are collected before the user leaves, so that their cancellation can be checked
    // afterwards.
    const calls = [request(false), request(true)];
    store.dispatch(leave);
    await settle();
    expect(calls.every(({ cancelled }) => cancelled)).toBe(true);
    expect(stored.size).toBe(0);
    // With no orders held, the request had switched fetching on. The error action that follows the
    // cancellation has to switch it off again.
    expect(readNow(store, OrdersSelectors.isFetching(false))).toBe(false);
  });

  it.each([
    ['removes the tickets when somebody else logs in', 8, []],
    ['keeps the tickets of somebody who logs in again', 7, [1, 2, 3]],
  ])('%s', async (_, id, kept) => {
    // Orders 2 and 3 are past ones in storage, and order 1 arrives as a current one. Storing it
    // also writes the owner 7.
    start({ user: ANNA, archiveOrderItemListv2: past(2, 2) });
    store.dispatch(OrdersActions.fetchCurrent());
    request(false).flush(list(order(1, 2)));
    await settle();
    // The server ends the session, and the app starts again.
    const stranger = { id: 1, authenticated: false };
    // The stored user is now 1, but the stored owner is still 7. Without that owner the restart
    // would take 1 as the owner, and the return of user 7 would empty the lists.
    start({ user: stranger });
    store.dispatch(AuthActions.persistLogin({ user: stranger }));
    // This login decides: id 8 differs from the owner and empties the state, id 7 leaves it. The
    // action after it removes the stored lists if the state is empty.
    store.dispatch(AuthActions.persistLogin({ user: { id, authenticated: true } }));
    store.dispatch(AuthActions.resetAfterAuth());
    await settle();
    expect([...idsOf(false), ...idsOf(true)]).toEqual(kept);
    const keys = ['currentOrderItemList', 'archiveOrderItemListv2'];
    expect(keys.flatMap(storedIds)).toEqual(kept);
  });

  it('shows nobody the tickets of somebody else', () => {
    const stranger = { id: 1, authenticated: false };
    // The tickets belong to user 7, while the device currently knows a visitor who is not logged
    // in.
    start({ orderOwner: 7, user: stranger, currentOrderItemList: [order(1, 2)] });
    store.dispatch(AuthActions.persistLogin({ user: stranger }));
    const access = TestBed.inject(TicketAccess);
    expect(access.isOpen()).toBe(false);
    const reach = TestBed.inject(ServerReach);
    // A request that never answers stands for a network that gives nothing back. Five seconds of
    // waiting for messages do not open the tickets, the same wait for the cookie request does.
    reach.watch('/api/messages', NEVER).subscribe();
    vi.advanceTimersByTime(5000);
    expect(access.isOpen()).toBe(false);
    reach.watch('/api/cookie', NEVER).subscribe();
    vi.advanceTimersByTime(5000);
    expect(access.isOpen()).toBe(true);

    // The server may only be slow: the next person is logging in.
    void TestBed.inject(LoginRequests).send(NEVER, () => []);
    expect(access.isOpen()).toBe(false);

    // The device kept the next person, but was switched off before it had removed the tickets.
    start({ user: { id: 8, authenticated: true } });
    expect(idsOf(false)).toEqual([]);
  });

  it('pages through the past orders and keeps them on the device', async () => {
    start();
    const load = (...items: object[]) => {
      // Without arguments the offset and limit come from the state, which makes this a request for
      // the next page.
      store.dispatch(OrdersActions.fetchArchive());
      const call = request(true);
      call.flush(list(...items));
      return [call.request.params.get('offset'), call.request.params.get('limit')];
    };
    expect(load(...past(1, 10))).toEqual(['0', '10']);
    expect(readNow(store, OrdersSelectors.fetchedAll(true))).toBe(false);
    // The ten orders received before set the offset to 10. The answer counts 3, which is below the
    // limit, so everything is loaded.
    expect(load(...past(11, 3))).toEqual(['10', '10']);
    expect(readNow(store, OrdersSelectors.fetchedAll(true))).toBe(true);
    await settle();
    expect(storedIds('archiveOrderItemListv2')).toHaveLength(13);
  });

  // The device holds the orders 31 to 35. In the first case the answers with 10 and 20 orders miss
  // them and the one with 40 meets them; in the second, 12 orders for a limit of 20 show the end.
  it.each([
    ['they meet those on the device', [past(1, 10), past(1, 20), past(1, 40)], ['10', '20', '40']],
    ['there are no more', [past(1, 10), past(1, 12)], ['10', '20']],
  ])('asks for more of the newest past orders until %s', (_, answers, limits) => {
    start({ archiveOrderItemListv2: past(31, 5) });
    store.dispatch(OrdersActions.fetchArchive({ offset: 0, limit: 10 }));
    // Answering a request makes the effect ask again at once, so the next round already finds the
    // larger request.
    const asked = answers.map((items) => {
      const call = request(true);
      call.flush(list(...items));
      return call.request.params.get('limit');
    });
    expect(asked).toEqual(limits);
    expect(request(true)).toBeUndefined();
    // The orders of the last answer plus those held before, each once: 40 in the first case, 17 in
    // the second.
    const ids = new Set([...answers.at(-1)!.map(({ id }) => id), 31, 32, 33, 34, 35]);
    // Ascending ids are the expected order here, since the list puts the latest evening first.
    expect(idsOf(true)).toEqual([...ids].sort((a, b) => a - b));
  });

  it('asks at most once in five seconds, and not before there is a session', () => {
    // The user is logged in, but the session is not yet marked as initialized, so the change of
    // tab asks for nothing.
    store.dispatch(OrdersActions.tabChanged({ isArchived: false }));
    expect(request(false)).toBeUndefined();
    store.dispatch(OrdersActions.fetchCurrentThrottled());
    request(false).flush(list());
    // No time has passed since the first request, so this one is dropped. After five seconds the
    // next one passes.
    store.dispatch(OrdersActions.fetchCurrentThrottled());
    expect(request(false)).toBeUndefined();
    vi.advanceTimersByTime(5000);
    store.dispatch(OrdersActions.fetchCurrentThrottled());
    expect(request(false)).toBeDefined();
  });
});
