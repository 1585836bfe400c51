/*
 * Checks the subscription effects together with the real store, provider and membership check,
 * against a mocked server. The first group covers fetching and refreshing the visitor's own
 * memberships, the second the polling of a membership that is still being decided. Effects answer
 * a dispatch synchronously, so a request can be looked for right after it. Where time matters the
 * clock is faked, which moves both the RxJS timers and the Date.now() that the membership check
 * relies on.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { LoginService } from '../../session/login/login.service';
import { AuthActions } from '../../store/actions/auth.actions';
import { SubscriptionActions } from '../../store/actions/subscription.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { SubscriptionMembershipState } from '../../store/model/membership.enums';
import { Subscription } from '../../store/model/subscription';
import { SubscriptionsSelectors } from '../../store/selectors/subscriptions.selectors';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { SubscriptionEffects } from './subscription.effects';
import { SubscriptionProvider } from './subscription.provider';

function provideStore(): Store<RootState> {
  const config = { BASE_API_URL: 'https://tickets.test/api', SALESCHANNEL: 'lmapp' };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideHttpClient(),
      provideHttpClientTesting(),
      startStore(SubscriptionEffects),
      provideTranslateService(),
      { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
    ],
  });
  return TestBed.inject<Store<RootState>>(Store);
}

describe('my memberships', () => {
  let server: HttpTestingController;
  let store: Store<RootState>;

  beforeEach(() => {
    store = provideStore();
    server = TestBed.inject(HttpTestingController);
  });
  afterEach(() => vi.useRealTimers());

  // Returns the requests that the dispatch has caused, an empty array if there were none. match()
  // also takes them off the list of open requests, so a second call sees only new ones.
  const fetch = () => {
    store.dispatch(SubscriptionActions.fetchMy());
    return server.match('https://tickets.test/api/subscriptions/my?salesChannelKey=lmapp');
  };
  const isFetching = () => store.selectSignal(SubscriptionsSelectors.isFetching)();

  // Without an authenticated user the effect answers with fetchMyError and sends nothing. That
  // action is also what ends the fetching state.
  it('are nobody’s before the login', () => {
    expect(fetch()).toEqual([]);
    expect(isFetching()).toBe(false);
  });

  // The server names 1 first, but priority 5 goes before priority 1, so the keys are '2', '1'. The
  // 503 that follows must neither empty the map nor leave the fetching state on.
  it('come in the order of the house, and stay when the next answer is lost', () => {
    const mine = store.selectSignal(SubscriptionsSelectors.selectMySubscriptions);
    store.dispatch(AuthActions.persistLogin({ user: { id: 4, authenticated: true } }));
    fetch()[0].flush([
      { id: 1, label: 'Junge Bühne', priority: 1 },
      { id: 2, label: 'Freundeskreis', priority: 5 },
    ]);
    fetch()[0].flush(null, { status: 503, statusText: 'Busy' });
    expect([...mine().keys()]).toEqual(['2', '1']);
    expect(isFetching()).toBe(false);

    // A sign-up brings news of one of them.
    const subscription = { id: 2, label: 'Freundeskreis', requestAmountExhausted: true };
    // This piece of news has no priority, yet programme 2 must keep its place while its other data
    // is updated.
    store.dispatch(
      SubscriptionActions.checkMembershipStateSuccess({
        userId: 4,
        subscription,
        isAuthUser: true,
      }),
    );
    expect([...mine().keys()]).toEqual(['2', '1']);
    expect(mine().get('2')?.requestAmountExhausted).toBe(true);
  });

  it.each([true, false])('go on to a sign-up after a login only (%s)', async (isLoggedIn) => {
    vi.spyOn(TestBed.inject(LoginService), 'loginWithModal').mockResolvedValue(isLoggedIn);
    const signUp = vi.fn();
    const subscription = { id: 1, label: 'Junge Bühne' };
    await TestBed.inject(SubscriptionProvider).loginWithModal(signUp, subscription);
    expect(signUp.mock.calls).toEqual(isLoggedIn ? [[{ subscription }]] : []);
  });

  // A 204 has no body, so the list arrives as null. The fetch must still come to its end.
  it('are none when the platform answers with nothing', () => {
    store.dispatch(AuthActions.persistLogin({ user: { id: 4, authenticated: true } }));
    fetch()[0].flush(null, { status: 204, statusText: 'No Content' });
    expect(isFetching()).toBe(false);
  });

  // The first of three taps passes at once and the other two are dropped, not postponed. At 1001
  // ms the second is over, so the next tap sends one more request.
  it('are refreshed once a second at most', () => {
    vi.useFakeTimers();
    store.dispatch(AuthActions.persistLogin({ user: { id: 4, authenticated: true } }));
    for (let tap = 0; tap < 3; tap++) store.dispatch(SubscriptionActions.refreshMy());
    expect(server.match(({ url }) => url.endsWith('/my'))).toHaveLength(1);
    vi.advanceTimersByTime(1001);
    store.dispatch(SubscriptionActions.refreshMy());
    expect(server.match(({ url }) => url.endsWith('/my'))).toHaveLength(1);
  });
});

describe('a membership that is being verified', () => {
  const PAIR = { subscriptionId: 1, userId: 4 };
  const { ACTIVE, FAILED, PENDING, PENDING_MANUAL } = SubscriptionMembershipState;
  let store: Store<RootState>;
  let news: string[];

  beforeEach(() => {
    vi.useFakeTimers();
    store = provideStore();
    store.dispatch(AuthActions.persistLogin({ user: { id: 4, authenticated: true } }));
    news = [];
    // Records the names of the actions without their "[...]" prefix. The repeated check itself is
    // left out, but its "Success" is kept because the pattern is tied to the end of the name.
    // Subscribing after the login keeps that action out of the list.
    TestBed.inject(ScannedActionsSubject).subscribe(({ type }) => {
      if (!/Check Membership State$/.test(type)) news.push(type.replace(/^\[.*?\] /, ''));
    });
  });
  // Ends a poll that the test has left running, while the clock it was started on is still in
  // place.
  afterEach(() => {
    store.dispatch(SubscriptionActions.stopPolling(PAIR));
    vi.useRealTimers();
  });

  // Requests for a single programme that are new since the last call, without those that have been
  // cancelled meanwhile.
  const checks = () =>
    TestBed.inject(HttpTestingController)
      .match(({ url }) => /subscriptions\/\d/.test(url))
      .filter(({ cancelled }) => !cancelled);
  // The first check is due after 0 ms, but still through a timer, so the faked clock has to be
  // moved even for that.
  const start = (pair = PAIR) => {
    store.dispatch(SubscriptionActions.startPolling(pair));
    vi.advanceTimersByTime(0);
    return checks()[0];
  };
  const answer = (subscriptionState: SubscriptionMembershipState, failReason = 'NONE') => ({
    id: 1,
    label: 'Junge Bühne',
    subscriptionMembership: { subscriptionState, failReason },
  });

  it.each<[string, Subscription, boolean, string[]]>([
    ['is pending', answer(PENDING), true, []],
    [
      'is pending without another try',
      { ...answer(PENDING), requestAmountExhausted: true },
      false,
      [],
    ],
    ['is granted', answer(ACTIVE), false, ['Subscribe Success', 'Reset After Subscribe Success']],
    ['goes to the staff', answer(PENDING_MANUAL), false, ['Subscribe Error']],
    ['failed without a word', answer(FAILED, ''), false, []],
    ['is another one', { ...answer(ACTIVE), id: 2 }, true, []],
  ])('is asked for until it is decided: it %s', (_, subscription, goesOn, outcome) => {
    // Only PENDING with tries left, or an answer about another programme, keeps the poll alive.
    // PENDING_MANUAL counts as decided: it stops the poll and, with the reason 'NONE', reports an
    // error. The answer with id 2 is ACTIVE, but 1 was asked for, so it is stored and nothing
    // more.
    start().flush(subscription);
    expect(news).toEqual([
      'Start Polling',
      'Check Membership State Success',
      ...(goesOn ? [] : ['Stop Polling']),
      ...outcome,
    ]);
    vi.advanceTimersByTime(1000);
    expect(checks()).toHaveLength(goesOn ? 1 : 0);
    // The answer is kept for user 4 under its own id, also in the case where that is 2 and not the
    // 1 that was asked for.
    const theirs = SubscriptionsSelectors.selectOtherUserSubscription(4, subscription.id);
    expect(store.selectSignal(theirs)()).toMatchObject(subscription);
  });

  // The first check waits from 0 to 9 s, and the ticks in between send nothing. Its answer clears
  // the way for the tick at 10 s. That second check stays unanswered: at 19 s it is 9000 ms old
  // and still waited for, at 20 s it has reached 10,000 ms, so a new check replaces it.
  it('is heard of from a slow server, too', () => {
    const slow = start();
    vi.advanceTimersByTime(9000);
    expect(checks()).toEqual([]);
    slow.flush(answer(PENDING));
    vi.advanceTimersByTime(1000);
    const [silent] = checks();
    vi.advanceTimersByTime(10_000);
    expect(silent.cancelled).toBe(true);
    expect(checks()).toHaveLength(1);
  });

  // Both starts are for the same pair at the same instant. Unless the second start forgot the
  // first check, its own would be dropped as already under way.
  it('is a new one after a new request: what was asked before doesn’t count', () => {
    const before = start();
    const after = start();
    expect(before.cancelled).toBe(true);
    // An empty answer decides nothing and reports nothing, but it ends the waiting. A second later
    // there is one check, not two, because the second start has replaced the first timer.
    after.flush(null);
    vi.advanceTimersByTime(1000);
    expect(checks()).toHaveLength(1);
    // Whoever it was for: there is one poll, and a stop ends it.
    store.dispatch(SubscriptionActions.stopPolling({ subscriptionId: 9, userId: 9 }));
    vi.advanceTimersByTime(3000);
    expect(checks()).toEqual([]);
  });

  // The alert comes before the stop, and neither a success nor an error of the sign-up is
  // reported. The failure is caught within the check, so another start sends a request again.
  it('is given up with a word when a check fails, until the next try', () => {
    start().flush(null, { status: 503, statusText: 'Busy' });
    expect(news).toEqual(['Start Polling', 'Present Alert', 'Stop Polling']);
    expect(start()).toBeTruthy();
  });
});
