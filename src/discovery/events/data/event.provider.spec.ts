import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { AuthActions } from '../../../store/actions/auth.actions';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { defaultEventListQuery, ListQueryOptions } from '../../../store/model/event-query';
import { EventItemsSelectors } from '../../../store/selectors/event-items.selectors';
import { QueryItemsSelectors } from '../../../store/selectors/query-items.selectors';
import { RootState } from '../../../store/state/root.state';
import { startStore } from '../../../testing/start-store';
import { EventForHostProvider } from './event-for-host.provider';
import { EventListContentProvider } from './event-pages.provider';
import { EventProvider } from './event.provider';

const HOST = 7;
const ofQueryItem: ListQueryOptions = {
  eventFilter: { ...defaultEventListQuery(), hostId: HOST },
  queryData: { queryItemId: 5, limit: 2 },
  queryUri: '/events',
  defaultUri: '/events',
};
const ofTag = (id: number): ListQueryOptions => ({ ...ofQueryItem, queryData: { tagids: [id] } });

describe('event lists', () => {
  let server: HttpTestingController;
  let store: Store<RootState>;
  let provider: EventProvider;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(),
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ BASE_API_URL: '/api', SALESCHANNEL: 'lmapp' }),
        },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject<Store<RootState>>(Store);
    provider = TestBed.inject(EventProvider);
  });

  const read = <Value>(selector: (state: RootState) => Value) => store.selectSignal(selector)();
  const idsOf = (records: { toArray(): [string, { id: number }][] }) =>
    records.toArray().map(([, { id }]) => id);
  const listed = () => idsOf(read(EventItemsSelectors.selectEventsForQueryItem(5)));
  const others = () => idsOf(read(EventItemsSelectors.selectOtherEvents));

  /** Sends the request at once; the answer is up to the test. */
  const ask = (page$: Observable<unknown>) => {
    const result = vi.fn();
    page$.subscribe(result);
    const [request] = server.match((sent) => !!sent);
    return {
      result,
      offset: request.request.params.get('offset'),
      answer: (...ids: number[]) =>
        request.flush({
          items: ids.map((id) => ({ id, basicEventInfo: { id, name: '' } })),
          resultsCount: ids.length,
          totalCount: 9,
        }),
      fail: () => request.flush(null, { status: 500, statusText: 'No' }),
    };
  };

  it.each([
    ['query item', EventProvider],
    ['venue', EventForHostProvider],
  ])('page on from where the list of a %s ends', (_, type) => {
    const pages: EventListContentProvider = TestBed.inject<EventListContentProvider>(type);
    expect(pages.hasEvents(5, HOST)).toBe(false);
    ask(pages.fetchItems$(ofQueryItem)).answer(1, 2);
    // A performance of an event that is listed already counts too.
    ask(pages.loadMore$(ofQueryItem)).answer(2, 3);
    expect(pages.hasEvents(5, HOST)).toBe(true);
    expect(pages.getLoadedItemsLength(5, HOST)).toBe(4);
    const next = ask(pages.loadMore$(ofQueryItem));
    expect(next.offset).toBe('4');
    next.fail();
    expect(next.result).toHaveBeenCalledWith(null);
    expect(pages.getLoadedItemsLength(5, HOST)).toBe(4);
  });

  it('have no gap when a refresh overtakes the next page', () => {
    ask(provider.fetchItems$(ofQueryItem)).answer(1, 2);
    ask(provider.loadMore$(ofQueryItem)).answer(3, 4);
    const next = ask(provider.loadMore$(ofQueryItem));
    ask(provider.fetchItems$(ofQueryItem)).answer(1, 2);
    next.answer(5, 6);
    expect(next.result).toHaveBeenCalledWith(null);
    expect(listed()).toEqual([1, 2]);
    expect(read(QueryItemsSelectors.selectEventsFetching(5))).toBe(false);
  });

  it('never show the events of another tag', () => {
    ask(provider.fetchOther$(ofTag(1))).answer(1, 2);
    expect(provider.hasOtherEvents(ofTag(1))).toBe(true);
    const late = ask(provider.loadMoreOther$(ofTag(1)));

    const other = ask(provider.fetchOther$(ofTag(2)));
    expect(others()).toEqual([]);
    late.answer(3);
    expect(others()).toEqual([]);
    expect(read(EventItemsSelectors.selectOtherFetching)).toBe(true);
    other.answer(8);
    expect(others()).toEqual([8]);
    expect(provider.hasOtherEvents(ofTag(1))).toBe(false);
  });

  it('are loaded again when a login has emptied them', () => {
    ask(provider.fetchOther$(ofTag(1))).answer(1);
    store.dispatch(AuthActions.resetAfterAuth());
    expect(provider.hasOtherEvents(ofTag(1))).toBe(false);
  });
});
