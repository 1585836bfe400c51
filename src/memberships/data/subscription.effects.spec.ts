import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { LoginService } from '../../session/login/login.service';
import { AuthActions } from '../../store/actions/auth.actions';
import { SubscriptionActions } from '../../store/actions/subscription.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { SubscriptionsSelectors } from '../../store/selectors/subscriptions.selectors';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { SubscriptionEffects } from './subscription.effects';
import { SubscriptionProvider } from './subscription.provider';

describe('my memberships', () => {
  let server: HttpTestingController;
  let store: Store<RootState>;

  beforeEach(() => {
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
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject<Store<RootState>>(Store);
  });

  const fetch = () => {
    store.dispatch(SubscriptionActions.fetchMy());
    return server.match('https://tickets.test/api/subscriptions/my?salesChannelKey=lmapp');
  };
  const isFetching = () => store.selectSignal(SubscriptionsSelectors.isFetching)();

  it('are nobody’s before the login', () => {
    expect(fetch()).toEqual([]);
    expect(isFetching()).toBe(false);
  });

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

  it('are none when the platform answers with nothing', () => {
    store.dispatch(AuthActions.persistLogin({ user: { id: 4, authenticated: true } }));
    fetch()[0].flush(null, { status: 204, statusText: 'No Content' });
    expect(isFetching()).toBe(false);
  });
});
