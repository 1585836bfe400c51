/*
 * Runs the venue effects, reducer and selectors together against a fake server, and checks which
 * requests go out and what the store holds afterwards. The tests open venues or dispatch answers
 * themselves; asked collects the requests that are open so far, and each can then be answered or
 * failed.
 */
import { provideHttpClient } from '@angular/common/http';
import {
  HttpTestingController,
  provideHttpClientTesting,
  TestRequest,
} from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { HostsActions } from '../../../store/actions/hosts.actions';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { Id } from '../../../store/model/key';
import { HostItemsSelectors } from '../../../store/selectors/host-items.selectors';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { startStore } from '../../../testing/start-store';
import { injectHost } from './host-of';
import { HostsEffects } from './hosts.effects';

/**
 * Compared as whole strings, so the order of the parameters counts; the list and a single venue
 * put them in different orders.
 */
const LIST = '/api/hostscache?basic=true&additional=true&limit=1000&offset=0&salesChannelKey=lmapp';
const single = (id: number | string) =>
  `/api/hostscache/${id}?offset=0&limit=1000&basic=true&additional=true&hostId=null&salesChannelKey=lmapp`;
const host = (id: number, more: object = {}) => ({
  id,
  hostBasicInfo: { id, name: `${id}` },
  ...more,
});

describe('venues', () => {
  let store: Store<RootState>;
  let server: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(HostsEffects),
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ BASE_API_URL: '/api', SALESCHANNEL: 'lmapp' }),
        },
      ],
    });
    store = TestBed.inject(Store);
    server = TestBed.inject(HttpTestingController);
  });

  const open = (hostId: Id) => store.dispatch(HostsActions.getOrFetchSingle({ hostId }));
  // match takes the requests out of the open ones, so a call gives those that came since the last.
  const asked = () =>
    server.match(() => true).map((call) => ({ call, to: call.request.urlWithParams }));
  const held = (id: number) => readNow(store, HostItemsSelectors.select(id));

  it('are all asked for with the first one, and later only those that the list leaves out', () => {
    open(5);
    // The page and the information inside it open the same one.
    open(5);
    // The list comes first and once, as the second opening finds it on its way; the single request
    // goes out both times.
    const [list, ...singles] = asked();
    expect([list.to, ...singles.map(({ to }) => to)]).toEqual([LIST, single(5), single(5)]);
    // Only the list is answered. That sets loaded and brings 5 and 6, so opening them asks for
    // nothing more, while 7 is missing and goes out alone.
    list.call.flush({ items: [host(5), host(6)] });
    open(5);
    open(6);
    expect(asked()).toEqual([]);
    open(7);
    const [left] = asked();
    expect(left.to).toBe(single(7));
    // An answer without an id: the effect puts in the 7 that was asked for, and the selector finds
    // the venue under it.
    left.call.flush({ ...host(7), id: undefined });
    expect(held(7)).toEqual(host(7));
  });

  it.each([
    ['lost', (call: TestRequest) => call.error(new ProgressEvent('error'))],
    ['empty', (call: TestRequest) => call.flush(null)],
  ])('end their waiting with a %s answer', (_, answer) => {
    open(5);
    // The list and the single venue both get the answer, so neither may leave fetching set.
    asked().forEach(({ call }) => answer(call));
    expect(readNow(store, HostItemsSelectors.isFetching)).toBe(false);
  });

  it('are all that an address can ask for', () => {
    open('../logout#');
    expect(asked().map(({ to }) => to)).toEqual([LIST, single('..%2Flogout%23')]);
  });

  it('are missed on their own pages only', () => {
    const [lost, late] = [5, 6].map((id) =>
      TestBed.runInInjectionContext(() => injectHost(signal(id))),
    );
    // injectHost dispatches from an effect, which does not run before this tick.
    TestBed.tick();
    asked()
      .find(({ to }) => to === single(5))
      ?.call.error(new ProgressEvent('error'));
    expect([lost.hasFailed(), late.hasFailed()]).toEqual([true, false]);
  });

  it('are asked for again after a lost list', () => {
    open(5);
    // The lost list leaves loaded and fetching both false, which lets getOrFetchSingle ask for it
    // once more.
    asked().forEach(({ call }) => call.error(new ProgressEvent('error')));
    open(5);
    expect(asked().map(({ to }) => to)).toEqual([LIST, single(5)]);
  });

  it('keep details that the list leaves out', () => {
    const images = [{ src: 'a' }];
    store.dispatch(
      HostsActions.fetchByQueryItemIdSuccess({
        queryItemId: 1,
        hostsResult: {
          items: [host(5, { hostDetails: { images, address: 'Old Street' } })],
          resultsCount: 1,
          totalCount: 1,
        },
      }),
    );
    const hosts = [host(5, { hostDetails: { address: 'New Street' } })];
    // The list brings a new address and no images; merged field by field, the older images stay.
    store.dispatch(HostsActions.fetchSuccess({ hosts, reset: true, fetchOther: false }));
    expect(held(5)?.hostDetails).toEqual({ images, address: 'New Street' });
  });
});
