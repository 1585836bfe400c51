/*
 * Runs both info pages against the store and SubscriptionEffects, while HTTP requests are answered
 * by hand and overlays and navigation are spies. A test opens a page, answers the lists it asked
 * for and taps a button. The tap asks for the visitor's memberships again, so another answer has
 * to follow before its outcome can be checked. What passes through the store is recorded as well,
 * which shows a purchase that neither spy would see.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal, Type } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { Overlays } from '../../core/overlay/overlays';
import { AuthActions } from '../../store/actions/auth.actions';
import { EventsActions } from '../../store/actions/events.actions';
import { RecommendationsActions } from '../../store/actions/inbox.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { SignUpType, SubscriptionMembershipState } from '../../store/model/membership.enums';
import { Subscription, SubscriptionMembership } from '../../store/model/subscription';
import { startStore } from '../../testing/start-store';
import { SubscriptionEffects } from '../data/subscription.effects';
import PurchaseableEventSubscriptionInfoPage from './purchaseable-event-subscription-info.page';
import SubscriptionInfoPage from './subscription-info.page';

const { ACTIVE } = SubscriptionMembershipState;
/**
 * Without subscriptionMembership it isn't active, yet in the visitor's own list it still counts as
 * an entry, and an open one.
 */
const offer = (id: number, more: Partial<Subscription> = {}): Subscription => ({
  id,
  label: `Club ${id}`,
  activationPossible: true,
  signUpType: SignUpType.SignUp,
  ...more,
});
const held = (id: number, membership: Partial<SubscriptionMembership> = {}) =>
  offer(id, { subscriptionMembership: { subscriptionState: ACTIVE, ...membership } });
const inDays = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString();
/**
 * Today lies nine days from either end of this window, so an active membership can be renewed.
 * Moving renewableTo to yesterday closes it.
 */
const runsOut = { renewable: true, promoteRenewableFrom: inDays(-9), renewableTo: inDays(9) };

describe('the way to a membership', () => {
  const ask = vi.fn().mockResolvedValue({ role: 'ok' });
  const navigateForward = vi.fn().mockResolvedValue(true);
  let server: HttpTestingController;
  let fixture: ComponentFixture<PurchaseableEventSubscriptionInfoPage | SubscriptionInfoPage>;
  let actions: Action[];

  beforeEach(() => {
    // Both spies outlive a single test. mockClear forgets their calls but keeps the resolved
    // values that the code awaits.
    ask.mockClear();
    navigateForward.mockClear();
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', APP_CONFIG: { pages: {} } };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([]),
        startStore(SubscriptionEffects),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: Overlays, useValue: { ask } },
        { provide: NavController, useValue: { navigateForward } },
      ],
    });
    // The login has to be in the store before a page opens: the pages read it on entry and on a
    // tap, and would otherwise turn to LoginService.
    TestBed.inject(Store).dispatch(
      AuthActions.persistLogin({ user: { id: 4, authenticated: true } }),
    );
    actions = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
    server = TestBed.inject(HttpTestingController);
  });

  // Calls the Ionic hook by hand, as no outlet does it here. The inputs are set before the first
  // change detection, so the effect that loads the data finds its id.
  const open = async (page: Type<typeof fixture.componentInstance>, inputs: object) => {
    fixture = TestBed.createComponent(page);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    fixture.componentInstance.ionViewWillEnter();
    await fixture.whenStable();
  };
  // Answers the latest request for the list. match takes the earlier ones off the queue too, so a
  // later answer can't hit them; without any request the test fails here.
  const answer = async (list: 'my' | 'client', body: Subscription[] | null, options = {}) => {
    server
      .match(({ url }) => url === `/api/subscriptions/${list}`)
      .at(-1)!
      .flush(body, options);
    await fixture.whenStable();
  };
  const buttons = () => [
    ...(fixture.nativeElement as HTMLElement).querySelectorAll<HTMLIonButtonElement>(
      '.column ion-button',
    ),
  ];
  const tap = async (index = 0) => {
    buttons()[index].click();
    await fixture.whenStable();
  };

  describe('over several steps', () => {
    // Membership 2 has rank 2 and membership 3, without a priority, rank 0, so 2 has to be taken
    // first.
    const club = offer(1, { requiredSubscriptions: [offer(2, { priority: 2 }), offer(3)] });
    const start = async (mine: Subscription[]) => {
      await open(SubscriptionInfoPage, {
        subscriptionId: '1',
        quotaId: '5',
        eventId: '6',
        performanceId: '7',
      });
      // This hook sends the request for 'my'; the one for 'client' already went out when the id
      // was set.
      (fixture.componentInstance as SubscriptionInfoPage).ionViewDidEnter();
      await fixture.whenStable();
      await answer('client', [club]);
      await answer('my', mine);
    };

    // In the first row both are open: 2 can be tapped, 3 waits, and one page is popped because 3
    // is still left. In the second row 2 is active, so 3 is the last step and two pages are
    // popped.
    it.each([
      ['comes back for the next one', [offer(2), offer(3)], 0, 2, 1],
      ['leads past the page from the last one', [held(2), offer(3)], 1, 3, 2],
    ])('%s', async (_, mine, index, id, numberOfPagesToPop) => {
      await start(mine);
      expect(buttons().map(({ disabled }) => disabled)).toEqual([index !== 0, index !== 1]);
      await tap(index);
      expect(navigateForward).not.toHaveBeenCalled();
      await answer('my', mine);
      // Quota and event ids come in as text and go out as numbers, while performanceId stays '7'.
      const state = { quotaId: 5, eventId: 6, performanceId: '7', preventSignUpOthers: true };
      const allRequiredSubscriptionsActive = numberOfPagesToPop === 2;
      expect(navigateForward).toHaveBeenCalledExactlyOnceWith(['/', 'subscription-sign-up', id], {
        state: { ...state, numberOfPagesToPop, allRequiredSubscriptionsActive },
      });
    });

    it('says when nobody knows where the visitor stands, and leads nobody on who has left', async () => {
      await start([]);
      await tap();
      await answer('my', null, { status: 503, statusText: 'Busy' });
      expect(ask).toHaveBeenCalledOnce();
      await tap();
      // Leaves between the tap and its answer, which still arrives but must not open a page any
      // more.
      fixture.componentInstance.ionViewWillLeave();
      await answer('my', []);
      expect(navigateForward).not.toHaveBeenCalled();
    });

    it('leaves the device’s back button to a page above the tabs', async () => {
      await open(SubscriptionInfoPage, { subscriptionId: '1' });
      (fixture.nativeElement as HTMLElement).classList.add('ion-page-hidden');
      const passOn = vi.fn();
      // Takes the place of Ionic's event and runs the handler as soon as it is registered, with
      // passOn as the callback that calls the next handler.
      TestBed.inject(Platform).backButton.next({ register: (_, handler) => void handler(passOn) });
      expect(passOn).toHaveBeenCalledOnce();
    });

    it('offers another try when the house doesn’t list the membership', async () => {
      await open(SubscriptionInfoPage, { subscriptionId: '9' });
      // The request succeeds, but the list holds 1 and not 9.
      await answer('client', [club]);
      expect(fixture.nativeElement.querySelector('nv-failed-note')).not.toBeNull();
    });
  });

  describe('that is sold', () => {
    const event = (...required: Subscription[]): EventItem =>
      ({
        id: 720,
        basicEventInfo: { id: 720, name: 'Season card' },
        eventDetails: {},
        additionalEventInfo: { addSubscriptionAction: { subscription: offer(1) } },
        selectedPerformance: {
          id: '72001',
          requiredSubscriptionOptionRests: required.map((subscription) => ({ subscription })),
        },
      }) as unknown as EventItem;
    // The event is put into the store directly, so no request for it needs an answer. The one for
    // 'my' comes from ionViewWillEnter.
    const show = async (eventItem: EventItem, mine: Subscription[]) => {
      await open(PurchaseableEventSubscriptionInfoPage, { purchaseableEventId: '720' });
      TestBed.inject(Store).dispatch(
        EventsActions.fetchSuccess({ eventItem, performanceId: '72001' }),
      );
      await answer('my', mine);
    };
    const isBuying = () =>
      actions.some(
        ({ type }) => type === PerformanceReservationActions.startSimplePurchaseFlow.type,
      );

    // Holding 3 is enough where 2 or 3 is required. 'runs on' is active with a window that closed
    // yesterday, so the visitor is told instead of charged. One missing membership leads straight
    // to its sign-up, two lead to a choice.
    it.each<[string, string, Subscription[], Subscription[], string]>([
      ['is bought', 'purchase.buynow', [], [], 'buys'],
      ['needs one of two others', 'purchase.buynow', [offer(2), offer(3)], [held(3)], 'buys'],
      ['runs out', 'purchase.renew', [], [held(1, runsOut)], 'buys'],
      [
        'runs on',
        'purchase.active',
        [],
        [held(1, { ...runsOut, renewableTo: inDays(-1) })],
        'asks',
      ],
      ['lacks another', 'info.register', [offer(2)], [], 'subscription-sign-up'],
      ['lacks one of two', 'button.register', [offer(2), offer(3)], [], 'subscription-options'],
    ])('knows the next step when it %s: %s', async (_, label, required, mine, result) => {
      await show(event(...required), mine);
      expect(buttons()[0].textContent).toContain(label);
      await tap();
      await answer('my', mine);
      expect(isBuying()).toBe(result === 'buys');
      expect(ask.mock.calls).toHaveLength(result === 'asks' ? 1 : 0);
      // A missing call becomes an empty text, so a row that expects a route fails if nothing was
      // opened.
      expect(String(navigateForward.mock.calls[0]?.[0] ?? '')).toContain(
        result.startsWith('subscription') ? result : '',
      );
    });

    it('has a button once its conditions are known, also without any details', async () => {
      const eventItem = { ...event(), eventDetails: undefined };
      await open(PurchaseableEventSubscriptionInfoPage, { purchaseableEventId: '720' });
      const store = TestBed.inject(Store);
      store.dispatch(RecommendationsActions.fetchEventsSuccess({ events: [eventItem] }));
      await answer('my', []);
      // An event from a list lacks the details, so there is no button yet. After fetchSuccess it
      // appears, although eventDetails is still undefined.
      expect(buttons()).toEqual([]);
      store.dispatch(EventsActions.fetchSuccess({ eventItem }));
      await fixture.whenStable();
      expect(buttons()).toHaveLength(1);
    });

    it('opens no checkout over another page', async () => {
      await show(event(), []);
      await tap();
      await answer('my', []);
      fixture.componentInstance.ionViewWillLeave();
      // The event requires nothing and the visitor holds nothing, so the tap starts a purchase.
      // Leaving must make clearPaymentInfo the last action.
      expect(actions.at(-1)?.type).toBe(PaymentActions.clearPaymentInfo.type);
    });
  });
});
