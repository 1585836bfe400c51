/*
 * Drives the booking store as a screen would and checks where a tap leads. The shared store, the
 * translations and the Ionic overlays are real; HTTP, navigation, the screen reader and the
 * browser are replaced. A test loads an event into the shared store, taps, answers whatever
 * requests or sheets come up, and then looks at the navigation calls, the recorded actions or the
 * text of an alert. Dates hang on a fixed now, so presales lie in the past or the future by
 * design.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { Settings } from 'luxon';
import { LEGAL_TEXT } from '../../core/ports/legal-text';
import { BROWSER_PLUGIN } from '../../device/plugins/browser.plugin';
import { SCREEN_READER_PLUGIN } from '../../device/plugins/screen-reader.plugin';
import { AuthActions } from '../../store/actions/auth.actions';
import { EventsActions } from '../../store/actions/events.actions';
import { RouterActions } from '../../store/actions/router.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { EPreOrderStatus, SeatState } from '../../store/model/event.enums';
import { Performance } from '../../store/model/performance';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import texts from '../texts/en.json';
import { AtWork } from './at-work';
import { BookingOptionsStore } from './booking-options.store';

const API = 'https://tickets.test/api';
const NOW = Date.parse('2031-05-03T10:00:00Z');
/**
 * Gives a UTC timestamp relative to NOW: 1440 minutes are one day, so TOMORROW is 2031-05-04 at
 * 10:00 UTC, the time that the expected alerts name.
 */
const inMinutes = (minutes: number) => new Date(NOW + minutes * 60_000).toISOString();
const [YESTERDAY, TOMORROW] = [inMinutes(-1440), inMinutes(1440)];

const [friends, patrons] = [1, 2].map((id) => ({ id, label: `Club ${id}` }));
/**
 * A membership as the server lists it, with an id that matches friends for 1, patrons for 2 and
 * neither for 3.
 */
const held = (id: number) => ({
  id,
  label: `Club ${id}`,
  subscriptionMembership: { subscriptionState: 'ACTIVE' },
});

describe('booking', () => {
  let server: HttpTestingController;
  let shared: Store<RootState>;
  let store: InstanceType<typeof BookingOptionsStore>;
  let actions: Action[];
  const navigation = { navigateForward: vi.fn() };
  const screenReader = { isEnabled: vi.fn() };

  beforeEach(() => {
    // Only the date stands still. Timers stay real, so overlays can open and the retry can wait
    // its half second.
    vi.useFakeTimers({ now: NOW, toFake: ['Date'] });
    // The mocks outlive a single test, so their calls are dropped and their default answers set
    // anew.
    navigation.navigateForward.mockReset().mockResolvedValue(true);
    screenReader.isEnabled.mockReset().mockResolvedValue(false);
    // The same ids that load gives to the event and its performance; both have to change together.
    const paramMap = convertToParamMap({ eventId: '7', performanceId: '71' });
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(),
        provideTranslateService(),
        BookingOptionsStore,
        { provide: ActivatedRoute, useValue: { snapshot: { paramMap } } },
        { provide: NavController, useValue: navigation },
        { provide: SCREEN_READER_PLUGIN, useValue: screenReader },
        { provide: LEGAL_TEXT, useValue: () => undefined },
        { provide: BROWSER_PLUGIN, useValue: { open: () => Promise.resolve() } },
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ BASE_API_URL: API, SALESCHANNEL: 'lmapp', APP_CONFIG: { pages: {} } }),
        },
      ],
    });
    const translate = TestBed.inject(TranslateService);
    // The real English texts, because several tests expect whole sentences in the alerts.
    translate.setTranslation('en', texts);
    translate.use('en');
    server = TestBed.inject(HttpTestingController);
    shared = TestBed.inject<Store<RootState>>(Store);
    store = TestBed.inject(BookingOptionsStore);
    actions = [];
    // Emits an action after the reducers have seen it. Subscribed last, so that the list holds
    // only what the test itself sets off.
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  });
  afterEach(() => {
    vi.useRealTimers();
    // Overlays hang on the document and not on a fixture; one left behind would be found by the
    // next test.
    document.querySelectorAll('ion-alert, ion-modal').forEach((overlay) => overlay.remove());
  });

  // Fields in performance are merged into the default one, while event is spread last and replaces
  // whole fields. Whoever passes basicEventInfo or relevantPerformances therefore has to give them
  // in full.
  const load = (performance: Partial<Performance> = {}, event: Partial<EventItem> = {}) =>
    shared.dispatch(
      EventsActions.fetchSuccess({
        eventItem: {
          id: 7,
          basicEventInfo: { id: 7, name: 'Faust', eventState: 'ACTIVE' },
          relevantPerformances: [
            {
              id: '71',
              date: TOMORROW,
              performanceState: 'OK',
              seatPlanActive: true,
              ...performance,
            },
          ],
          ...event,
        },
      }),
    );
  // Changes only the store. A test with an open login sheet has to dismiss that as well, since the
  // sheet gives its own answer.
  const logIn = () =>
    shared.dispatch(AuthActions.persistLogin({ user: { id: 1, authenticated: true } }));
  // Takes the performance from the store under test, so load has to come first.
  const tap = () =>
    store.checkBookingPreConditions({ eventId: 7, performance: store.performance() });
  // Screens load when they are first needed, and a second request waits half a second.
  const patience = { timeout: 4000 };
  // expectOne throws until the request is there, which makes waitFor try again. A request that was
  // found is no longer open, so the next call finds the repeated one.
  const memberships = () =>
    vi.waitFor(() => server.expectOne(`${API}/subscriptions/my?salesChannelKey=lmapp`), patience);
  // Joins the path of each navigation, in the order of the calls, to something like seatplan/7/71.
  const addresses = () => navigation.navigateForward.mock.calls.map(([path]) => path.join('/'));
  const find = <Name extends keyof HTMLElementTagNameMap>(name: Name) =>
    vi.waitFor(() => {
      const overlay = document.querySelector(name);
      // Throwing is what keeps waitFor looking until the overlay is there.
      if (!overlay?.isConnected) throw new Error(`no ${name}`);
      return overlay;
    }, patience);

  describe('leads', () => {
    // Repeats the id and the name because it replaces the whole basicEventInfo of load.
    const soldOut = { id: 7, name: 'Faust', eventState: 'ACTIVE', seatState: SeatState.FULL };
    // On sale since yesterday and marked for the popup, so it is worth a prompt. The first row
    // below moves the start to tomorrow, and the tap goes straight to the seats.
    const packages = [{ id: 5, showPopup: true, presalesStart: YESTERDAY }];

    it.each<[string, Partial<Performance>, Partial<EventItem>]>([
      ['seatplan/7/71', {}, { packages: [{ ...packages[0], presalesStart: TOMORROW }] }],
      ['bestseat/7/71', { seatPlanActive: false }, { packages: null as never }],
      [
        '[Tracking] Open External Link',
        { presalesStart: TOMORROW },
        { additionalEventInfo: { externalLink: 'https://tickets.test' } },
      ],
      [
        'Presale from May 4, 2031 at 10:00 AM',
        { presalesStart: TOMORROW, packageOnlySale: true },
        {},
      ],
      [
        'This event is only available as part of a package.',
        { packageOnlySale: true },
        { packages },
      ],
      [
        'This event is also available as part of a package.',
        {},
        { packages, basicEventInfo: soldOut },
      ],
      ['[Performance Alerts] Toggle Performance Alert', {}, { basicEventInfo: soldOut }],
    ])('to %s', async (goal, performance, event) => {
      load(performance, event);
      tap();
      await vi.waitFor(() => {
        const said = document.querySelector('ion-alert')?.subHeader;
        // A goal may be an address, the type of an action or the heading of an alert, so all three
        // are put in one list and one match is enough.
        expect([...addresses(), ...actions.map(({ type }) => type), said]).toContain(goal);
      });
    });

    it('on to the seats who wants them without a package', async () => {
      load({}, { packages, basicEventInfo: soldOut });
      tap();
      const alert = await find('ion-alert');
      // The role, and not the data, tells which button was chosen. With continue the way leads to
      // the seats although the event is sold out.
      await alert.dismiss(undefined, 'continue');
      await vi.waitFor(() => expect(addresses()).toEqual(['seatplan/7/71']));
      expect(actions.at(-1)?.type).toBe('[Tracking] Dismissed Package Prompt');
    });

    it('users of a screen reader past the plan', async () => {
      screenReader.isEnabled.mockResolvedValueOnce(true);
      load();
      tap();
      await vi.waitFor(() => expect(addresses()).toEqual(['bestseat/7/71']));
      // When the question about the screen reader fails, the visitor gets the seat plan, as if
      // there were none. It is the second navigation of this test, hence the index 1 below.
      screenReader.isEnabled.mockRejectedValueOnce(new Error('no bridge'));
      tap();
      await vi.waitFor(() => expect(addresses()[1]).toBe('seatplan/7/71'));
    });
  });

  describe('for members', () => {
    const required = { requiredSubscriptionOptionRests: [{ subscription: friends }] };

    it('goes on after the login, once, although the first answer is lost', async () => {
      load(required);
      tap();
      // The second tap comes before the login is done and must not lead to a second navigation.
      tap();
      const sheet = await find('ion-modal');
      logIn();
      await sheet.dismiss({ authenticated: true });
      // The first attempt fails, and the retry in BookingConditions sends the request again
      // without a word to the visitor.
      (await memberships()).flush(null, { status: 503, statusText: 'Busy' });
      (await memberships()).flush([held(1)]);
      await vi.waitFor(() => expect(addresses()).toEqual(['seatplan/7/71']));
    });

    it('shows that it works, and calls nobody back who went elsewhere', async () => {
      const { isAtWork } = TestBed.inject(AtWork);
      logIn();
      load(required);
      tap();
      const late = await memberships();
      expect(isAtWork()).toBe(true);
      store.leave();
      // Leaving unsubscribes: that cancels the request and also takes back the count in AtWork.
      expect([late.cancelled, isAtWork()]).toEqual([true, false]);
      // Leaving ends only the tap that was under way; a new one has to work as before.
      tap();
      (await memberships()).flush([held(1)]);
      await vi.waitFor(() => expect(addresses()).toEqual(['seatplan/7/71']));
      await vi.waitFor(() => expect(isAtWork()).toBe(false));
    });

    it('begins with the membership', async () => {
      logIn();
      load(required);
      tap();
      // Club 2 does not fit the required Club 1, so the way leads to the sign-up for 1.
      (await memberships()).flush([held(2)]);
      await vi.waitFor(() => expect(addresses()[0]).toMatch(/subscription-sign-up\/1$/));
    });

    it.each([
      ['opens early', held(2), 'seatplan/7/71'],
      ['tells their own date', held(1), 'Your early presale starts on May 4, 2031 at 10:00 AM'],
      ['offers what opens it', held(3), 'subscription-options'],
    ])('%s', async (_, subscription, goal) => {
      logIn();
      // The general presale is almost seven days off, so only the special starts can open the
      // booking. packageOnlySale is set to show that members who may book early are not held up by
      // it.
      load({
        packageOnlySale: true,
        presalesStart: inMinutes(9999),
        specialPresaleStarts: { 1: TOMORROW, 2: YESTERDAY },
        specialPresaleStartSubscriptions: [friends, patrons],
      });
      tap();
      (await memberships()).flush([subscription]);
      await vi.waitFor(() => {
        const said = document.querySelector('ion-alert')?.subHeader;
        // Joined to one text, in which a missing alert leaves nothing, so part of an address or of
        // a sentence is enough to match.
        expect([...addresses(), said].join()).toContain(goal);
      });
    });
  });

  describe('by lot', () => {
    // A performance with an entry in the lottery; without an order there are no tickets to lead
    // to.
    const entry = (status: EPreOrderStatus, order?: { orderItems: { id: number }[] }) => ({
      preOrderAvailableForCustomer: true,
      activePreOrder: { id: 3, status, order },
    });

    // Both null and the unlisted PAUSED end in the key with undefined at its end, so a new reason
    // from the server still gets a message.
    it.each<[string, Partial<Performance>, string]>([
      ['nobody can enter in the app', { preOrderAvailableForCustomer: true }, 'NOT_IN_APP'],
      ['nobody can pay in the app', entry(EPreOrderStatus.WaitingForUser), 'NOT_IN_APP'],
      ['there is none', { preOrderNotAvailableError: null as never }, 'undefined'],
      ['there is none, in a newer way', { preOrderNotAvailableError: 'PAUSED' }, 'undefined'],
      ['it is over for who lost', entry(EPreOrderStatus.NotExecutable), 'ENDED'],
    ])('says that %s', (_, selected, reason) => {
      logIn();
      // The selected performance has the id of the route, so the answer is known without a request
      // and can be expected right after the call.
      load({}, { selectedPerformance: { id: '71', date: TOMORROW, ...selected } });
      store.openLottery();
      expect(actions.at(-1)).toMatchObject({
        options: { message: `booking-options.alert.lottery.message.${reason}` },
      });
    });

    it('leads to the tickets that were drawn', () => {
      logIn();
      const selected = entry(EPreOrderStatus.Completed, { orderItems: [{ id: 9 }] });
      load({}, { selectedPerformance: { id: '71', date: TOMORROW, ...selected } });
      store.openLottery();
      const { commands } = actions.at(-1) as ReturnType<typeof RouterActions.navigate>;
      // The 9 is the id of the order item that was drawn. The commands may be nested, so they are
      // flattened before they are joined.
      expect([commands].flat().join('/')).toBe('app/home/ticket-details/9');
    });

    it('asks about the evening when the event still tells of another one', async () => {
      logIn();
      const other = entry(EPreOrderStatus.Completed, { orderItems: [{ id: 9 }] });
      // Performance 70 has a ticket, but the route asks for 71. Its order must not be used; a
      // request for the event has to settle it.
      load({}, { selectedPerformance: { id: '70', date: TOMORROW, ...other } });
      store.openLottery();
      // Here url is the address without its parameters, so it can end in the event id.
      const request = await vi.waitFor(() => server.expectOne(({ url }) => url.endsWith('/7')));
      request.flush({ id: 7, selectedPerformance: { id: '71', ...entry(EPreOrderStatus.Failed) } });
      expect(actions.at(-1)).toMatchObject({
        options: { message: 'booking-options.alert.lottery.message.ENDED' },
      });
    });

    it('asks again who has just logged in, and says why not', async () => {
      load();
      // Nobody is logged in yet, so the login sheet has to come before anything is requested.
      store.openLottery();
      const sheet = await find('ion-modal');
      logIn();
      await sheet.dismiss({ authenticated: true });
      // A text given to expectOne is compared with the address including its parameters, so their
      // order counts as well.
      const request = await vi.waitFor(() =>
        server.expectOne(
          `${API}/events/7?eventId=7&performanceId=71&performanceinfo=true&salesChannelKey=lmapp`,
        ),
      );
      expect(TestBed.inject(AtWork).isAtWork()).toBe(true);
      const selectedPerformance = { id: '71', preOrderNotAvailableError: 'TOO_MANY_TICKETS' };
      request.flush({ id: 7, selectedPerformance });
      // Ends together with the answer, without another turn to wait for.
      expect(TestBed.inject(AtWork).isAtWork()).toBe(false);
      expect(actions.at(-1)).toMatchObject({
        options: { message: 'booking-options.alert.lottery.message.TOO_MANY_TICKETS' },
      });
    });
  });

  describe('button', () => {
    const label = () => store.bookingButton().primaryLabel;

    it('opens with the presale while the visitor waits', () => {
      // Replaces the fake date of beforeEach by fake timers as well, since this test has to move
      // half an hour ahead.
      vi.useFakeTimers({ now: NOW });
      load({ presalesStart: inMinutes(30) });
      store.setPresaleTrigger();
      // Set twice as if the screen were entered again; the single toast at the end shows that only
      // one trigger is left.
      store.setPresaleTrigger();
      expect(label()).toBe('performance.notbookable.presaleInFuture');
      // The extra 100 milliseconds carry the clock past the start and not just up to it.
      vi.advanceTimersByTime(30 * 60_000 + 100);
      expect(label()).toBe('button.book');
      expect(actions.filter(({ type }) => type === '[Toast] Show')).toHaveLength(1);
    });

    it('judges the day as the venue has it', () => {
      const { defaultZone } = Settings;
      // Differs from the zone of the venue on purpose. In UTC both performances fall on May 4, at
      // 19:30 and 22:30; in Vienna the second is at 00:30 on May 5.
      Settings.defaultZone = 'UTC';
      const basicEventInfo = {
        id: 7,
        name: 'Faust',
        eventState: 'ACTIVE',
        timeZoneId: 'Europe/Vienna',
      };
      const performance = (id: string, date: string, seatState?: SeatState) => ({
        id,
        date,
        seatState,
        performanceState: 'OK',
      });
      load(
        {},
        {
          basicEventInfo,
          relevantPerformances: [
            performance('70', '2031-05-04T21:30:00+02:00'),
            performance('71', '2031-05-05T00:30:00+02:00', SeatState.FULL),
          ],
        },
      );
      // On its own day in Vienna, performance 71 is the only one, and it is full. Counted in UTC,
      // it would share the day with 70, which is not.
      expect(label()).toBe('performance.notbookable.performancesoldout');
      // The zone is a global setting of luxon and would otherwise stay in force for whatever runs
      // next.
      Settings.defaultZone = defaultZone;
    });
  });
});
