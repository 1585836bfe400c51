import { provideHttpClient } from '@angular/common/http';
import {
  HttpTestingController,
  provideHttpClientTesting,
  TestRequest,
} from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { MessagesActions, RecommendationsActions } from '../../../store/actions/inbox.actions';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { Message } from '../../../store/model/message';
import { InboxSelectors, selectorsOfInbox } from '../../../store/selectors/inbox.selectors';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { startStore } from '../../../testing/start-store';
import { InboxEffects } from './inbox.effects';

const MESSAGES = 'types=SERVICE&types=SUPPORT&types=OPERATIONAL';
const LIST = '&archived=false&salesChannelKey=lmapp';
const COUNT = `/count?clicked=false&minimal=true&${MESSAGES}&salesChannelKey=lmapp`;
const messages = (from: number, to: number): Message[] =>
  Array.from({ length: from - to + 1 }, (_, index) => ({
    id: from - index,
    dateSent: '2024-03-05T10:15:30+01:00',
    clicked: false,
  }));

describe('the inbox', () => {
  let store: Store<RootState>;
  let server: HttpTestingController;

  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  const start = (production = true) => {
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', production };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(InboxEffects),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
      ],
    });
    store = TestBed.inject<Store<RootState>>(Store);
    server = TestBed.inject(HttpTestingController);
    store.dispatch(MessagesActions.startPolling());
  };
  /** What has been asked, without the beginning that all addresses share. */
  const asked = (): [string, TestRequest][] =>
    server
      .match(({ url }) => url.startsWith('/api/messages'))
      .map((request) => [request.request.urlWithParams.slice('/api/messages'.length), request]);
  const flushPage = (request: TestRequest, items: Message[], totalCount = items.length) =>
    request.flush({ items, resultsCount: items.length, totalCount });
  const listed = () => [...readNow(store, InboxSelectors.selectMessages).values()];

  it('counts and loads at once, then asks for what is newer', () => {
    start();
    const [[count], [page, request]] = asked();
    expect([count, page]).toEqual([COUNT, `?pageIndex=0&pageSize=20&${MESSAGES}${LIST}`]);
    flushPage(request, messages(2, 1));

    vi.advanceTimersByTime(30_000);
    expect(asked().map(([address]) => address)).toEqual([
      COUNT,
      `?fromDate=2024-03-05T09:15:31.000Z&${MESSAGES}${LIST}`,
    ]);
    store.dispatch(RecommendationsActions.refresh());
    expect(asked()[0][0]).toBe(`?pageIndex=0&pageSize=20&types=MARKETING${LIST}`);
  });

  it('asks once where people only try the app', () => {
    start(false);
    expect(asked()).toHaveLength(2);
    vi.advanceTimersByTime(60_000);
    expect(asked()).toHaveLength(0);
  });

  it('keeps the messages of one visitor from the next', () => {
    start();
    const [, [, late]] = asked();
    store.dispatch(MessagesActions.restartPolling());
    expect(late.cancelled).toBe(true);
    flushPage(asked()[1][1], messages(9, 9));
    expect(listed().map(({ id }) => id)).toEqual([9]);
    vi.advanceTimersByTime(30_000);
    expect(asked()).toHaveLength(2);
  });

  it('skips nothing after some messages have been archived', () => {
    start();
    flushPage(asked()[1][1], messages(50, 31), 50);
    store.dispatch(MessagesActions.loadMore());
    const [[second, request]] = asked();
    expect(second).toContain('pageIndex=1');
    flushPage(request, messages(30, 11), 50);

    for (const { id } of messages(50, 41)) {
      store.dispatch(MessagesActions.archive({ messageId: id, archived: true }));
      const [[address, patch]] = asked();
      expect([address, patch.request.body]).toEqual([`/${id}`, { archived: true }]);
      // Also when the server says yes without a word.
      patch.flush(null);
      expect(asked().map(([next]) => next)).toEqual([COUNT]);
    }
    expect(listed()).toHaveLength(30);
    store.dispatch(MessagesActions.loadMore());
    expect(asked()[0][0]).toContain('pageIndex=1');
  });

  it('fills up a list that has become too short to be scrolled', () => {
    start();
    flushPage(asked()[1][1], messages(50, 31), 21);
    store.dispatch(MessagesActions.archive({ messageId: 50, archived: true }));
    asked()[0][1].flush({ ...messages(50, 50)[0], archived: true });
    const [, [page, request]] = asked();
    expect(page).toContain('pageIndex=0');
    flushPage(request, messages(49, 30));
    expect(listed()).toHaveLength(20);

    store.dispatch(MessagesActions.archive({ messageId: 49, archived: true }));
    asked()[0][1].flush({ ...messages(49, 49)[0], archived: true });
    expect(asked().map(([address]) => address)).toEqual([COUNT]);
  });

  it('tells the server once that a message has been read', () => {
    start();
    flushPage(asked()[1][1], messages(2, 1));
    const open = () => store.dispatch(MessagesActions.open({ messageId: 2, clicked: true }));
    open();
    asked()[0][1].flush({}, { status: 500, statusText: '-' });
    open();
    asked()[0][1].flush({ clicked: true });
    expect(asked().map(([address]) => address)).toEqual([COUNT]);
    expect(listed()[0]).toEqual({ ...messages(2, 2)[0], clicked: true });
    open();
    expect(asked()).toHaveLength(0);
  });

  it('knows an empty inbox from one that could not be loaded', () => {
    const state = () => readNow(store, selectorsOfInbox.messages.selectLoadState);
    start();
    expect(state()).toBe('loading');
    asked()[1][1].flush({}, { status: 500, statusText: '-' });
    expect(state()).toBe('failed');
    vi.advanceTimersByTime(30_000);
    asked()[1][1].flush(null);
    expect(state()).toBe('loaded');
    vi.advanceTimersByTime(30_000);
    expect(state()).toBe('loaded');
  });
});
