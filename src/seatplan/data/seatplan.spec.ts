/*
 * Plays visits to a seat plan against the real store, reducers and effects. The server's answers
 * are given by hand, time is faked, and the drawing goes into a small SVG in the document. Most
 * tests open a plan or dispatch its first actions, answer the requests that follow, tap seats, and
 * then compare the store, the drawn elements or the recorded actions. The order matters: a request
 * can be answered only once the action or timer behind it has run.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { PerformanceReservationEffects } from '../../reservation/data/performance-reservation.effects';
import { CartActions } from '../../store/actions/cart.actions';
import { PackageReservationActions } from '../../store/actions/package-reservation.actions';
import { PricesActions } from '../../store/actions/prices.actions';
import { QuotaActions } from '../../store/actions/quota.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { SeatplanType, SeatState } from '../../store/model/event.enums';
import { PackageReservation } from '../../store/model/package';
import { ReceivedAlternative } from '../../store/model/reservation';
import { SeatStatus } from '../../store/model/seat.enums';
import { Seat, Seatplan } from '../../store/model/seatplan';
import { CartSelectors } from '../../store/selectors/cart.selectors';
import { PackageReservationSelectors } from '../../store/selectors/package-reservation.selectors';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { QuotaSelectors } from '../../store/selectors/quota.selectors';
import { SeatplanSelectors } from '../../store/selectors/seatplan.selectors';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { DrawingEffects } from '../drawing/drawing.effects';
import { HeldSeatsEffects } from '../drawing/held-seats.effects';
import { ZoomService } from '../drawing/zoom.service';
import { GapMode } from '../gap/gap-mode';
import { CartEffects } from './cart.effects';
import { PlanFailureEffects } from './plan-failure.effects';
import { SeatChoiceEffects } from './seat-choice.effects';
import { SeatplanEffects } from './seatplan.effects';
import { TakenSeatsEffects } from './taken-seats.effects';

const API = 'https://tickets.test/api';
/**
 * The performance id is a string here and a number in the reservation below, so the tests also
 * cover the comparison of ids in both forms.
 */
const START = { eventId: 5, performanceId: '9' };
/**
 * The limit of 2 tickets per order is what makes a third tap fail. The date's id must match START,
 * or the plan is cancelled instead of opened.
 */
const EVENT = {
  id: 5,
  basicEventInfo: { id: 5, name: 'Evening' },
  additionalEventInfo: { partnerInformation: { id: 3, maxTicketsPerOrder: 2 } },
  relevantPerformances: [{ id: '9', date: '2031-05-03T19:30:00+02:00' }],
};
const { FREE, OCCUPIED } = SeatStatus;
/**
 * Gives one seat for each status, side by side in row A: two statuses make A-0 at 0 and A-1 at 20.
 * With the radius of 10 below, neighbours just touch.
 */
const toSeats = (...statuses: SeatStatus[]): Seat[] =>
  statuses.map((status, index) => ({
    id: `A-${index}`,
    trueExternalId: `A-${index}`,
    posX: index * 20,
    posY: 0,
    row: 'A',
    sectorId: 1,
    status,
    color: '#123456',
  }));
/**
 * Has what a plan needs to be accepted: a radius, without which the reducer drops the seats, and a
 * price group, without which the loading counts as failed.
 */
const toPlan = (seats: Seat[]): Seatplan => ({
  seatPlanType: SeatplanType.SIMPLE,
  radius: 10,
  // The server sends it so where each level has its own.
  backgroundSVG: null as never,
  seats,
  ticketpriceGroups: [{ id: 1, groupName: 'Full', defaultPriceGroup: true, ticketPrices: [] }],
});

describe('a seat plan', () => {
  let server: HttpTestingController;
  let store: Store<RootState>;
  let actions: Action[];

  beforeEach(() => {
    // The clock is replaced before the store and its effects start, so that the timers they set
    // obey the tests.
    vi.useFakeTimers();
    // The drawing looks for these elements in the document. No component is rendered that would
    // bring them.
    document.body.innerHTML =
      '<div id="seatplanSvgContainer"><svg><g id="zoomLayer"></g></svg></div>';
    // The effects are the real ones. Just the overlays, the loading indicator, the zoom and the
    // configuration are replaced, and each question in an overlay is answered with cancel.
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(
          CartEffects,
          DrawingEffects,
          HeldSeatsEffects,
          PerformanceReservationEffects,
          PlanFailureEffects,
          SeatChoiceEffects,
          SeatplanEffects,
          TakenSeatsEffects,
        ),
        provideTranslateService(),
        { provide: Overlays, useValue: { ask: () => Promise.resolve({ role: 'cancel' }) } },
        { provide: LoadingProvider, useValue: { present: vi.fn(), dismiss: vi.fn() } },
        {
          provide: ZoomService,
          useValue: {
            // Zooming does nothing here; the drawing merely needs an object to hold on to.
            enableZoom: () => ({ zoomRef: {} }),
            attachZoomRef: vi.fn(),
            detachZoomRef: vi.fn(),
          },
        },
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({
            BASE_API_URL: API,
            SALESCHANNEL: 'lmapp',
            APP_CONFIG: { pages: {} },
          }),
        },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject<Store<RootState>>(Store);
    actions = [];
    // This subject emits after the reducers have run, so a recorded action has already changed the
    // state. The list holds what comes after the start of the store.
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  });
  afterEach(() => {
    // Real time and an empty body are restored, so that neither leaks into the next test.
    vi.useRealTimers();
    document.body.innerHTML = '';
  });

  // Fails unless exactly one open request has this address. The comparison leaves out query
  // parameters, so tests that care about them look at the request themselves.
  const answer = (path: string, body: object) =>
    server.expectOne((request) => request.url === API + path).flush(body);
  const types = () => actions.map(({ type }) => type);
  // Moving on by 0 ms runs what is due and lets promises finish. The repeated start after a
  // refetched event needs this, as it is put off by asapScheduler.
  const settle = () => vi.advanceTimersByTimeAsync(0);
  // Goes through the whole opening. The store doesn't know the event yet, so the first start leads
  // to a request for it; after the answer the start is repeated, and the plan and the reservation
  // are asked for together.
  const openPlan = async (seats: Seat[], selected: ReceivedAlternative = {}) => {
    store.dispatch(SeatplanActions.enableEffects());
    store.dispatch(SeatplanActions.initialize(START));
    answer('/events/5', EVENT);
    await settle();
    // A test may add its own selection, which overrides the empty list of seats.
    const held = { performanceId: 9, eventId: 5, seatReservations: [], ...selected };
    // Both answers are needed, in whatever order, since the plan is taken over when the two have
    // come.
    answer('/v2/reservation/performance/9', { selected: held });
    answer('/seatplan/new/9', toPlan(seats));
    // In place of the view, the test itself says that the picture is ready to be drawn on.
    store.dispatch(SeatplanActions.setupSVG(START));
    await settle();
  };
  // The click bubbles, so a listener on a parent element hears it, too. A seat that isn't drawn
  // under this id makes the test fail here.
  const tap = (id: string) =>
    document.querySelector(`#seat_${id}`)!.dispatchEvent(new Event('click', { bubbles: true }));
  const chosen = () =>
    store
      .selectSignal(PerformanceReservationSelectors.selectSeatReservations('9'))()
      ?.map(({ externalId }) => externalId)
      .toArray();
  /** Somebody else was faster. */
  const refuseSeat = (seats: Seat[]) => {
    // The price check refuses the seat, and the app then asks for the plan once more; the given
    // seats are that fresh answer. The check goes out with a delay, so tests let a second pass
    // before they call this.
    server
      .expectOne(`${API}/v2/reservation/performance/simulateprice`)
      .flush({ errorStatusLabel: 'SEATNOTAVAILABLE' }, { status: 400, statusText: 'Gone' });
    answer('/seatplan/new/9', toPlan(seats));
  };

  it('takes seats and gives them back, up to as many as the house sells', async () => {
    await openPlan(toSeats(FREE, FREE, FREE, OCCUPIED));
    // A-0 and A-1 fill the limit of 2, and A-2 meets 2 < 2 and is refused with a toast.
    for (const id of ['A-0', 'A-1', 'A-2']) tap(id);
    expect(chosen()).toEqual(['A-0', 'A-1']);
    expect(types()).toContain('[Toast] Show');
    // At the limit a tap on a held seat still works, as giving back is looked at first.
    tap('A-0');
    expect(chosen()).toEqual(['A-1']);
    // An occupied seat has no element under the id that tap() uses. It is drawn as two elements
    // with an id of their own.
    expect(document.querySelector('#seat_A-3')).toBeNull();
    expect(document.querySelectorAll('[id^="occupied_seat_A-3"]')).toHaveLength(2);
  });

  it('has a seat for each person of a package, whatever is set aside for others', async () => {
    const { relevantPerformances, ...event } = EVENT;
    // The performance gets a quota, which for a package must not get in the way: the plan is asked
    // for at once, without a choice of quota.
    const dates = relevantPerformances.map((date) => ({ ...date, quotas: [{ id: 31 }] }));
    const slot = { packageId: 5, packageItemId: 51 };
    // Describes one item of the package as the server sends it, with the chosen evening and the
    // seat held for it.
    const held = (performanceId: string, seatId: string) => ({
      packageItem: { id: 51 },
      performance: { id: 5, selectedPerformance: { id: performanceId } },
      seatsWithPrices: [{ seat: { id: seatId } }],
    });
    // Stores a package for 2 persons with one item. The cast is there because just the fields that
    // are read are given.
    const receive = (selectedItem: object) =>
      store.dispatch(
        PackageReservationActions.fetchSuccess({
          packageId: 5,
          packageReservation: {
            numberOfPersons: 2,
            selectedItems: [selectedItem],
          } as unknown as PackageReservation,
        }),
      );
    const picked = () =>
      store
        .selectSignal(PackageReservationSelectors.selectSeatReservations(5, 51))()
        .map(({ externalId }) => externalId)
        .toArray();
    // The reservation of the package must be in the store before the plan opens: loading the plan
    // doesn't fetch it for a package.
    receive(held('9', 'A-0'));
    store.dispatch(SeatplanActions.enableEffects());
    store.dispatch(SeatplanActions.initialize({ ...START, ...slot }));
    answer('/events/5', { ...event, relevantPerformances: dates });
    await settle();
    // Finds the request by address and checks that the package goes along as a parameter.
    const plan = server.expectOne(({ url }) => url === `${API}/seatplan/new/9`);
    expect(plan.request.params.get('packageId')).toBe('5');
    plan.flush(toPlan(toSeats(FREE, FREE, FREE)));
    store.dispatch(SeatplanActions.setupSVG({ ...START, ...slot }));
    expect(picked()).toEqual(['A-0']);
    // One seat of two is held, so A-1 fits (1 < 2) and A-2 is refused (2 < 2).
    for (const id of ['A-1', 'A-2']) tap(id);
    expect(picked()).toEqual(['A-0', 'A-1']);
    tap('A-0');

    // Drawn anew it keeps what was picked, and the seats of another evening stay there.
    store.dispatch(SeatplanActions.setupSVG({ ...START, ...slot }));
    expect(picked()).toEqual(['A-1']);
    // The same item now holds a seat for performance 8. After clearing and drawing the plan of
    // performance 9, A-2 must not appear as picked, although this hall has a seat of that name.
    receive(held('8', 'A-2'));
    store.dispatch(PackageReservationActions.clear(slot));
    store.dispatch(SeatplanActions.setupSVG({ ...START, ...slot }));
    expect(picked()).toEqual([]);
  });

  it('closes when the evening is not among those of its event', async () => {
    store.dispatch(SeatplanActions.enableEffects());
    store.dispatch(SeatplanActions.initialize(START));
    // The event arrives but lacks the performance. The repeated start carries the refetch flag, so
    // it cancels instead of asking a second time.
    answer('/events/5', { ...EVENT, relevantPerformances: [] });
    await settle();
    expect(types().at(-1)).toBe('[Seatplan] Cancel Seatplan');
  });

  it.each([
    ['has no prices', {}],
    ['is refused', undefined],
  ])('says so and closes when it %s, also without an answer about the event', async (_, plan) => {
    store.dispatch(SeatplanActions.enableEffects());
    // Starts directly with the fetch, so the event is not in the store when the plan fails.
    store.dispatch(SeatplanActions.fetch({ queryData: START }));
    answer('/v2/reservation/performance/9', {});
    const request = server.expectOne((call) => call.url === `${API}/seatplan/new/9`);
    // The two cases reach the same error action by different ways: an answer without price groups
    // is rejected while it is read, a status of 500 by the failed request.
    if (plan) request.flush(plan);
    else request.flush(null, { status: 500, statusText: 'No' });
    // After the failure the app asks for the event to learn more. That fails here as well, and the
    // plan must close all the same.
    server
      .expectOne((call) => call.url === `${API}/events/5`)
      .flush(null, { status: 500, statusText: 'No' });
    await settle();
    expect(types().at(-1)).toBe('[Seatplan] Cancel Seatplan');
  });

  it('closes when a package has no seats left, whatever is kept for others', async () => {
    const quotaSeatStates = [{ quotaId: 31, seatState: SeatState.LOW }];
    store.dispatch(SeatplanActions.enableEffects());
    store.dispatch(SeatplanActions.fetch({ queryData: { ...START, packageId: 5 } }));
    // For a package no reservation is asked for, so this is the one request to answer before the
    // failure.
    server
      .expectOne((call) => call.url === `${API}/seatplan/new/9`)
      .flush({ errorStatusLabel: 'SEATPLANFULL' }, { status: 400, statusText: 'Full' });
    // The event reports few seats left in quota 31. That is no help to the package, so the plan
    // closes.
    answer('/events/5', { ...EVENT, selectedPerformance: { id: '9', quotaSeatStates } });
    await settle();
    expect(types().at(-1)).toBe('[Seatplan] Cancel Seatplan');
  });

  it('says that a quota is full, also when the event counts free seats in it', async () => {
    const quotaSeatStates = [{ quotaId: 31, seatState: SeatState.LOW }];
    store.dispatch(SeatplanActions.enableEffects());
    // The same answers as in the test before, but the query names a quota and no package. The
    // reservation request stays unanswered, since the failed plan is enough to end the loading.
    store.dispatch(SeatplanActions.fetch({ queryData: { ...START, quotaId: 31 } }));
    server
      .expectOne((call) => call.url === `${API}/seatplan/new/9`)
      .flush({ errorStatusLabel: 'SEATPLANFULL' }, { status: 400, statusText: 'Full' });
    answer('/events/5', { ...EVENT, selectedPerformance: { id: '9', quotaSeatStates } });
    await settle();
    // Instead of closing, the app asks for the quotas again and sets the hint that this one is
    // sold out, although the event says LOW.
    expect(types().at(-1)).toBe('[Quota] Fetch');
    const select = QuotaSelectors.selectSoldOutHintSeatplan(5, '9');
    expect(store.selectSignal(select)()).toBe(true);
  });

  it('comes after all when a check of the quota changes nothing', async () => {
    store.dispatch(SeatplanActions.enableEffects());
    store.dispatch(SeatplanActions.fetch({ queryData: { ...START, quotaId: 31 } }));
    // match() also takes the request off the open list, so that the later expectOne finds just the
    // new one.
    const [dropped] = server.match((call) => call.url === `${API}/seatplan/new/9`);
    // The check is for quota 32, while the plan on its way is for 31. It cancels the request but
    // leaves the state on fetching.
    store.dispatch(QuotaActions.checkEligibility({ ...START, quotaId: 32 }));
    expect(dropped.cancelled).toBe(true);
    // The end of the check names no quota, so it counts as no change, and the remembered query is
    // sent again with quota 31.
    store.dispatch(QuotaActions.checkEligibilityError(START));
    const again = server.expectOne((call) => call.url === `${API}/seatplan/new/9`);
    expect(again.request.params.get('quotaId')).toBe('31');
  });

  it('shows a seat that somebody else took, and takes it out of the cart', async () => {
    await openPlan(toSeats(FREE, FREE));
    for (const id of ['A-0', 'A-1']) tap(id);
    // One second is enough for the delayed price check of the two taps to go out.
    await vi.advanceTimersByTimeAsync(1000);
    // The fresh plan has A-0 occupied. It leaves the selection and is redrawn as taken, while A-1
    // stays chosen.
    refuseSeat(toSeats(OCCUPIED, FREE));
    expect(chosen()).toEqual(['A-1']);
    expect(document.querySelector('#seat_A-0')).toBeNull();
    expect(document.querySelector('#occupied_seat_A-0_1')).not.toBeNull();
  });

  it('shows who has which seat also on the next picture', async () => {
    const { RESERVED } = SeatStatus;
    await openPlan(toSeats(FREE, FREE));
    for (const id of ['A-0', 'A-1']) tap(id);
    await vi.advanceTimersByTimeAsync(1000);
    // The server reports the visitor's own seat A-1 as reserved. It must still be drawn as a seat
    // to tap, unlike A-0, which belongs to somebody else.
    refuseSeat(toSeats(OCCUPIED, RESERVED));
    // The visitor's own mark lies on top of its seat.
    expect(document.querySelector('#seat_A-1 ~ #miniticket_seat_A-1')).not.toBeNull();
    // Emptying the layer stands for a new picture. What is drawn next can come from the store
    // alone, so this shows that the changed statuses were kept there.
    document.querySelector('#zoomLayer')!.replaceChildren();
    store.dispatch(SeatplanActions.setupSVG(START));
    expect(document.querySelector('#seat_A-0')).toBeNull();
    expect(document.querySelector('#seat_A-1')).not.toBeNull();
  });

  it('draws the open sectors again on the next picture', async () => {
    const [sectorId, seats] = [1, toSeats(FREE)];
    // A plan of this type may come without seats and still counts as a hall, because its sectors
    // bring them later.
    const seatplan = { ...toPlan([]), seatPlanType: SeatplanType.COMPLEX };
    store.dispatch(SeatplanActions.enableEffects());
    store.dispatch(SeatplanActions.fetchSuccess({ ...START, seatplan, timing: 0 }));
    // The sector must be entered before it can be filled or shown, as the reducer ignores both for
    // one it doesn't know.
    store.dispatch(SeatplanActions.fetchSector({ sectorId }));
    store.dispatch(SeatplanActions.fetchSectorSuccess({ sectorId, seats }));
    store.dispatch(SeatplanActions.showSector({ ...START, sectorId }));
    document.querySelector('#zoomLayer')!.replaceChildren();
    store.dispatch(SeatplanActions.setupSVG(START));
    // The seat is drawn inside the group of its sector, not just somewhere in the picture.
    expect(document.querySelector('#seatGroup1 #seat_A-0')).not.toBeNull();
  });

  it('lets a party choose again, as many as before, when one of its seats is gone', async () => {
    const seatGapConfiguration = {
      userDecidesTicketAmount: false,
      seatSelectionValidation: 'EAST',
    };
    // The algorithms are loaded beforehand, so that the choice of seats is complete right after a
    // tap.
    await TestBed.inject(GapMode).loadSeatplanAlgorithms();
    await openPlan(toSeats(FREE, FREE, FREE, FREE, FREE, FREE), { seatGapConfiguration });
    // One tap gives a row of three seats, starting at the tapped one.
    tap('A-0');
    expect(chosen()).toEqual(['A-0', 'A-1', 'A-2']);
    await vi.advanceTimersByTimeAsync(1000);
    // Just A-1 is lost, but the whole row is given up, since the rest would no longer lie
    // together.
    refuseSeat(toSeats(FREE, OCCUPIED, FREE, FREE, FREE, FREE));
    expect(chosen()).toEqual([]);
    const select = CartSelectors.selectMaxTicketsInCartForPerformanceId('9');
    // The limit of 2 has outlived the loss, and the next tap on A-2 again gives three seats in a
    // row.
    expect(store.selectSignal(select)()).toBe(2);
    tap('A-2');
    expect(chosen()).toEqual(['A-2', 'A-3', 'A-4']);
  });

  it('leaves a party its tickets when one goes, another comes, and a stranger takes a seat', async () => {
    const { remove, updateNumberOfTickets } = CartActions;
    const performanceId = '9';
    // The price is 20 divided by the id: 20 for group 1 and 10 for group 2. The totals below tell
    // from this which tickets are left.
    const toGroup = (id: number) => ({
      id,
      groupName: `${id}`,
      defaultPriceGroup: id === 1,
      ticketPrices: [{ ticketCategoryId: 11, price: 20 / id, currency: 'EUR' }],
    });
    const assignedUser = { userEmail: 'jo@demo.test' };
    const grown = { priceRuleGroupId: 1 };
    // The second ticket has its own price group, promotion, user and contact, so a mix-up of
    // tickets would be noticed.
    const child = { priceRuleGroupId: 2, promotionId: 7, assignedUser, contact: { id: 4 } };
    await TestBed.inject(GapMode).loadSeatplanAlgorithms();
    // The seats need the category and price group of the tickets, so that prices can be found for
    // them.
    await openPlan(
      toSeats(FREE, FREE, FREE, FREE, FREE, FREE).map((seat) => ({
        ...seat,
        ticketCategoryId: 11,
        priceGroupId: 1,
      })),
      {
        seatGapConfiguration: { userDecidesTicketAmount: true, seatSelectionValidation: 'WEST' },
        seatReservations: [
          { externalId: 'A-0', ...grown },
          { externalId: 'A-1', ...child },
        ],
      },
    );
    const ticketpriceGroups = [toGroup(1), toGroup(2)];
    // The plan brought one group without prices. These two replace it, after the opening, which
    // would otherwise overwrite them.
    store.dispatch(PricesActions.fetchSuccess({ performanceId, ticketpriceGroups }));
    const selected = () =>
      store.selectSignal(PerformanceReservationSelectors.selectSelected(performanceId))()!;
    // The seat A-0 is removed together with the ticket of group 1. The other ticket moves from A-1
    // to A-0 and keeps its data, for a total of 10.
    store.dispatch(remove({ performanceId, seatId: 'A-0', reserve: false, isBookable: false }));
    expect([...selected().seatReservations]).toMatchObject([{ externalId: 'A-0', ...child }]);
    expect(selected().executedPriceBrutto).toBe(10);

    // The added ticket is of the default group 1 and comes after the existing one: 10 + 20 makes
    // 30.
    store.dispatch(updateNumberOfTickets({ performanceId, increment: true }));
    expect([...selected().seatReservations]).toMatchObject([child, grown]);
    expect(selected().executedPriceBrutto).toBe(30);

    await vi.advanceTimersByTimeAsync(1000);
    // A-1 is taken by somebody else, so no seats are chosen any more. The next tap shows that the
    // tickets themselves were kept.
    refuseSeat(toSeats(FREE, OCCUPIED, FREE, FREE, FREE, FREE));
    expect(chosen()).toEqual([]);
    tap('A-3');
    // The row holds a gap seat and the same two tickets in their former order.
    expect([...selected().seatReservations]).toMatchObject([{ gapSeat: true }, child, grown]);
  });

  it('works only while it is open', async () => {
    const preload = SeatplanActions.preloadSeatplan({
      performanceId: '9',
      seatplanType: SeatplanType.SIMPLE,
    });
    // Sent before the effects are enabled, and again after closing. The one check below covers
    // both.
    store.dispatch(preload);
    await openPlan(toSeats(FREE));
    store.dispatch(SeatplanActions.closeSeatplanPage());
    store.dispatch(preload);
    server.expectNone((call) => call.url.includes('/async/'));
    // Closing has also reset the state, so the plan no longer counts as initialized.
    expect(store.selectSignal(SeatplanSelectors.selectInitialized)()).toBe(false);
  });

  const [SEAT] = toSeats(FREE);
  // Each row names the change to a good plan, the picture that remains and the ids of the seats
  // that are kept. One seat with a place is enough for a hall; the one without is left out.
  it.each<[string, Partial<Seatplan>, string, string[]]>([
    ['is shown', {}, 'kept', ['A-0', 'A-1']],
    ['has no seats', { seats: undefined }, '', []],
    ['has seats without a size', { radius: undefined }, '', []],
    [
      'has a seat without a place',
      { seats: [SEAT, { ...SEAT, id: 'B', posX: undefined! }] },
      'kept',
      ['A-0'],
    ],
  ])('that %s is a hall to choose from, or none', (_, change, svg, seats) => {
    const seatplan = { ...toPlan(toSeats(FREE, FREE)), backgroundSVG: 'kept', ...change };
    // Goes straight to the reducer, without a request or enabled effects.
    store.dispatch(SeatplanActions.fetchSuccess({ ...START, seatplan, timing: 0 }));
    expect(store.selectSignal(SeatplanSelectors.selectSVG)()).toBe(svg);
    expect([...store.selectSignal(SeatplanSelectors.selectSeats)().keys()]).toEqual(seats);
  });

  it('shows four sectors, and more only where the visitor has seats', () => {
    // Takes each sector through the three steps the reducer expects and returns the visible ones,
    // oldest first.
    const show = (...sectorIds: number[]) => {
      for (const sectorId of sectorIds) {
        store.dispatch(SeatplanActions.fetchSector({ sectorId }));
        store.dispatch(SeatplanActions.fetchSectorSuccess({ sectorId, seats: [] }));
        store.dispatch(SeatplanActions.showSector({ sectorId, performanceId: '9' }));
      }
      return store.selectSignal(SeatplanSelectors.selectVisibleSectors)().toArray();
    };
    const hold = (sectorId: number) =>
      store.dispatch(SeatplanActions.addReservationToSector({ sectorId, seatId: 'A-0' }));
    // The fifth sector pushes out 1, the oldest.
    expect(show(1, 2, 3, 4, 5)).toEqual(['2', '3', '4', '5']);
    hold(2);
    // Sector 2 is now the oldest but holds a seat, so 3 goes in its place.
    expect(show(6)).toEqual(['2', '4', '5', '6']);
    for (const sectorId of [4, 5, 6]) hold(sectorId);
    // Sectors 2, 4, 5 and 6 all hold seats, so none can go and five are shown.
    expect(show(7)).toEqual(['2', '4', '5', '6', '7']);
  });
});
