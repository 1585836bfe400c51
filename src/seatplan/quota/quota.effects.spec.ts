/*
 * Drives the quota effects through a store, with HTTP answered by hand and both the login sheet
 * and the quota choice played by Subjects. A test sends actions, feeds the Subjects and then looks
 * at the selected quota, the fetching flag or the recorded actions. `observed` on a Subject tells
 * whether its dialog is open at that moment. The effects react at once to each action and answer,
 * so the order of steps within a test matters; time plays a part in the retries alone.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { defer, Subject } from 'rxjs';
import { LoginService } from '../../session/login/login.service';
import { AuthActions } from '../../store/actions/auth.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { QuotaActions } from '../../store/actions/quota.actions';
import { RouterActions } from '../../store/actions/router.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Id } from '../../store/model/key';
import { Quota } from '../../store/model/quota';
import { Subscription } from '../../store/model/subscription';
import { User } from '../../store/model/user';
import { QuotaSelectors } from '../../store/selectors/quota.selectors';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { QuotaEffects } from './quota.effects';
import { QuotaSelection } from './selection/quota-selection';

const friends: Subscription = { id: 81, label: 'Friends' };
const firstNights: Subscription = { ...friends, id: 82, requiredSubscriptions: [friends] };
/**
 * Closed to the visitor and without a priority unless `rest` says otherwise, since `eligible`
 * stays undefined.
 */
const quota = (id: number, rest: Partial<Quota> = {}): Quota => ({ id, label: `${id}`, ...rest });
const evening = { eventId: 7, performanceId: '71' };

describe('quotas', () => {
  let server: HttpTestingController;
  let store: Store<RootState>;
  let actions: Action[];
  let login: Subject<boolean>;
  let choice: Subject<Id>;

  beforeEach(() => {
    vi.useFakeTimers();
    // The providers below look these variables up on each subscription or call, so a test can put
    // a new Subject in place for the next dialog.
    login = new Subject();
    choice = new Subject();
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp' };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(QuotaEffects),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: LoginService, useValue: { sheet$: defer(() => login) } },
        { provide: QuotaSelection, useValue: { open$: () => choice } },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject<Store<RootState>>(Store);
    actions = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  });

  afterEach(() => vi.useRealTimers());

  // `expectOne` fails on none and on more than one, so each answer also proves that no second
  // request for that performance is waiting.
  const expectRequest = (performanceId: Id = evening.performanceId) =>
    server.expectOne(`/api/performances/${performanceId}/quotas?salesChannelKey=lmapp`);
  const answer = (...items: Quota[]) => expectRequest().flush({ items });
  const fail = () => expectRequest().flush(null, { status: 503, statusText: 'Busy' });
  const logIn = () => {
    store.dispatch(AuthActions.persistLogin({ user: { id: 1, authenticated: true } as User }));
    store.dispatch(AuthActions.loginSuccess());
  };
  const selectedId = () =>
    store.selectSignal(QuotaSelectors.selectSelectedQuotaId(evening.performanceId))();
  const isFetching = (performanceId: Id = evening.performanceId) =>
    store.selectSignal(QuotaSelectors.selectQuotasFetching(performanceId))();
  const open = (...quotas: Quota[]) => {
    store.dispatch(QuotaActions.fetch(evening));
    answer(...quotas);
  };
  const check = (quotaId: Id) =>
    store.dispatch(QuotaActions.checkEligibility({ ...evening, quotaId }));

  // -1 stands for regular tickets, chosen when there are no quotas. With equal priorities the
  // later quota wins, as 5 is not greater than 5. Where all are closed nothing is selected and the
  // choice opens instead.
  it.each<[Quota[], Id | undefined]>([
    [[], -1],
    [[quota(1), quota(2, { eligible: true })], 2],
    [[quota(1, { eligible: true, priority: 7 }), quota(2, { eligible: true, priority: 5 })], 1],
    [[quota(1, { eligible: true, priority: 5 }), quota(2, { eligible: true, priority: 5 })], 2],
    [[quota(1), quota(2)], undefined],
  ])('of %j the visitor gets %s', (quotas, quotaId) => {
    open(...quotas);
    expect(selectedId()).toBe(quotaId);
    expect(choice.observed).toBe(quotaId === undefined);
  });

  it.each([
    ['an open one', quota(2, { eligible: true }), 2],
    ['one that is open to members', quota(2, { eligible: true, subscription: friends }), 2],
    [
      'one that needs a membership',
      quota(2, { subscription: friends }),
      RouterActions.navigate(['subscription-sign-up', 81], {
        state: { ...evening, quotaId: 2, allRequiredSubscriptionsActive: true },
      }),
    ],
    [
      'one whose membership needs another one',
      quota(2, { subscription: firstNights }),
      RouterActions.navigate(
        ['subscription-info', 82, 'quota', 2, 'event', 7, 'performance', '71'],
        undefined,
      ),
    ],
    ['one that nothing opens', quota(2), 1],
  ])('lead a user who chooses %s on', (_, chosen, outcome) => {
    logIn();
    open(quota(1, { eligible: true }), chosen);
    // Where both quotas are open and have no priority, the list itself selects the later one, 2.
    // Going back to 1 first makes a final 2 the work of the check.
    store.dispatch(QuotaActions.select({ ...evening, quotaId: 1 }));
    check(2);
    expect(isFetching()).toBe(true);
    answer(quota(1, { eligible: true }), chosen);
    expect(isFetching()).toBe(false);
    if (typeof outcome === 'number') expect(selectedId()).toBe(outcome);
    else expect(actions).toContainEqual(outcome);
  });

  it('for members ask for a login, and again for a choice when there is none', () => {
    const [closed, opened] = [false, true].map((eligible) =>
      quota(2, { eligible, subscription: friends }),
    );
    open(closed);
    choice.next(2);
    // Has to complete: `exhaustMap` ignores a new call for the choice while the former one is
    // still running, and the same goes for the login below.
    choice.complete();
    choice = new Subject();
    login.next(false);
    login.complete();
    answer(closed);
    expect(choice.observed).toBe(true);

    login = new Subject();
    choice.next(2);
    // The check has marked the performance as fetching by now, so the refresh on login passes it
    // by and a single request remains to be answered.
    logIn();
    login.next(true);
    // The login itself asks for no further list.
    answer(opened);
    expect(selectedId()).toBe(2);
  });

  it('stay as they are when a login is declined', () => {
    const members = quota(2, { eligible: true, subscription: friends });
    open(quota(1, { eligible: true, priority: 1 }), members);
    store.dispatch(QuotaActions.select({ ...evening, quotaId: 1 }));
    check(2);
    login.next(false);
    // The quota is open to members, but nobody is logged in. As the check came without
    // `forceQuotaSelection`, it ends here and no new choice opens.
    answer(members);
    expect([selectedId(), isFetching(), choice.observed]).toEqual([1, false, false]);
  });

  it('are decided by what is known when the server stays silent', async () => {
    open(quota(1, { eligible: true }), quota(2, { eligible: true }));
    check(1);
    // One request and two retries, a second apart. After the third failure the two stored quotas
    // stand in for an answer. The list had selected 2, so the 1 expected below comes from the
    // check.
    for (let attempt = 0; attempt < 3; attempt++) {
      fail();
      await vi.advanceTimersByTimeAsync(1000);
    }
    expect(selectedId()).toBe(1);
    const quotas = store.selectSignal(QuotaSelectors.selectQuotasPerPerformance('71'))();
    expect([...quotas.keys()]).toEqual(['1', '2']);
  });

  it('ask nothing of a visitor who has left the page', () => {
    const leave = () =>
      store.dispatch(PerformanceReservationActions.reset({ performanceId: '71' }));
    store.dispatch(QuotaActions.fetch(evening));
    const request = expectRequest();
    leave();
    expect(request.cancelled).toBe(true);

    open(quota(1, { subscription: friends }));
    leave();
    expect(choice.observed).toBe(false);

    // Quota 1 is still in the store after leaving; without its subscription no login would be
    // asked for.
    check(1);
    expect(login.observed).toBe(true);
    leave();
    expect([login.observed, isFetching()]).toEqual([false, false]);
  });

  it('are fetched anew for each evening after a login', () => {
    // Selecting makes the three performances known to the store. Each then gets a request of its
    // own, and the failure for '72' leaves the others alone.
    for (const performanceId of ['71', '72', '73'])
      store.dispatch(QuotaActions.select({ eventId: 7, performanceId, quotaId: -1 }));
    logIn();
    expect(isFetching('72')).toBe(true);
    expectRequest('72').flush(null, { status: 503, statusText: 'Busy' });
    for (const performanceId of ['71', '73'])
      expectRequest(performanceId).flush({ items: [quota(1, { eligible: true })] });
    expect(['71', '72', '73'].map(isFetching)).toEqual([false, false, false]);
    // A refresh updates the list without choosing anew, so regular tickets stay selected although
    // quota 1 is open.
    expect(selectedId()).toBe(-1);
  });
});
