/*
 * Plays the way back to a request against the store and its subscription effects, with a fake
 * server, a fake clock and a mocked NavController. The function open sets this up for user 4 and
 * subscription 3 and returns helpers: answer moves the clock and replies to what has been asked,
 * press taps a button by its text, and leave ends it all. Both tests finish with leave.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, provideRouter } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { AuthActions } from '../../../store/actions/auth.actions';
import { SubscriptionActions } from '../../../store/actions/subscription.actions';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { SubscriptionMembershipState } from '../../../store/model/membership.enums';
import { startStore } from '../../../testing/start-store';
import { SubscriptionEffects } from '../../data/subscription.effects';
import SubscriptionSignUpLandingPage from './subscription-sign-up-landing.page';

const { ACTIVE, FAILED, PENDING } = SubscriptionMembershipState;
/**
 * The fail reason goes along with each state: describeOutcome passes it over for ACTIVE and
 * PENDING, and for FAILED 'DOCNOTVALID' is one that allows another try.
 */
const offer = (subscriptionState: SubscriptionMembershipState) => ({
  id: 3,
  label: 'Junge Bühne',
  signUpOthers: true,
  subscriptionMembership: { subscriptionState, failReason: 'DOCNOTVALID' },
});

describe('the way back to a request', () => {
  const navController = { navigateForward: vi.fn(), navigateBack: vi.fn() };
  afterEach(() => vi.useRealTimers());

  async function open() {
    // With these faked, the polling waits until answer moves the clock, while promises settle as
    // usual.
    vi.useFakeTimers({
      toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'],
    });
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', APP_CONFIG: {} };
    const snapshot = { paramMap: convertToParamMap({ subscriptionId: '3' }) };
    // The tests share these mocks. A reset drops the calls and the behaviour left by the test
    // before, so the resolved value has to be set anew.
    for (const mock of Object.values(navController)) mock.mockReset().mockResolvedValue(true);
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([]),
        startStore(SubscriptionEffects),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: ActivatedRoute, useValue: { snapshot } },
        { provide: NavController, useValue: navController },
      ],
    });
    const store = TestBed.inject(Store);
    const server = TestBed.inject(HttpTestingController);
    // Logged in before the page exists, so its first effect finds a user and sends the check right
    // away.
    store.dispatch(AuthActions.persistLogin({ user: { id: 4, authenticated: true } }));
    const fixture = TestBed.createComponent(SubscriptionSignUpLandingPage);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    return {
      page,
      /** Lets time pass, answers what has been asked, and draws. */
      answer: async (body: object | null, options = {}, after = 0) => {
        await vi.advanceTimersByTimeAsync(after);
        // Matching also takes the requests out of the queue, so the next answer meets new ones
        // alone. Cancelled ones count in the result but are not flushed, which would throw.
        const open = server.match(({ url }) => url === '/api/subscriptions/3');
        open.filter(({ cancelled }) => !cancelled).forEach((one) => one.flush(body, options));
        await fixture.whenStable();
        return open.length;
      },
      press: async (text: string) => {
        const buttons = [...page.querySelectorAll('ion-button')];
        // No translations are loaded, so the buttons carry their keys as text and a part of a key
        // finds them.
        buttons.find(({ textContent }) => textContent?.includes(text))!.click();
        await fixture.whenStable();
      },
      leave: () => {
        // Ends the polling before the page is destroyed, so that no timer of it is left running.
        store.dispatch(SubscriptionActions.stopPolling({ subscriptionId: 3, userId: 4 }));
        fixture.destroy();
      },
    };
  }

  it('follows it until it is granted', async () => {
    const { page, answer, press, leave } = await open();
    expect(page.querySelector('ion-spinner')).toBeTruthy();
    await answer(offer(PENDING));
    // One second after PENDING exactly one request is out. ACTIVE then ends the polling: three
    // more seconds bring none.
    expect(await answer(offer(ACTIVE), {}, 1000)).toBe(1);
    expect(page.querySelector('h1')?.textContent).toContain('ACTIVE.title');
    expect(await answer(offer(ACTIVE), {}, 3000)).toBe(0);
    await press('addmore');
    const state = { addExternalUser: true };
    const address = ['app/home', 'subscription-sign-up', 3];
    expect(navController.navigateForward).toHaveBeenCalledWith(address, {
      replaceUrl: true,
      state,
    });
    leave();
  });

  it('offers another look when a check is lost', async () => {
    const { page, answer, press, leave } = await open();
    // The failed check ends the wait at once, with the clock still far from the ten seconds of
    // patience.
    await answer(null, { status: 503, statusText: 'Busy' });
    expect(page.querySelector('ion-spinner')).toBeNull();
    await press('unknown.retry');
    expect(page.querySelector('ion-spinner')).toBeTruthy();
    await answer(offer(FAILED));
    expect(page.textContent).toContain('DOCNOTVALID');

    // The staff were faster than the next try.
    await press('tryagain');
    await answer(offer(ACTIVE));
    expect(page.querySelector('h1')?.textContent).toContain('ACTIVE.title');
    // The grant found by the new check is shown in place, whereas another sign-up would have
    // navigated.
    expect(navController.navigateForward).not.toHaveBeenCalled();
    leave();
  });
});
