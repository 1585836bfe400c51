import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  HttpTestingController,
  provideHttpClientTesting,
  TestRequest,
} from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { List } from 'immutable';
import { Observable, of, Subject } from 'rxjs';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { apiHeadersInterceptor } from '../../core/server/api-headers.interceptor';
import generalTexts from '../../core/texts/en.json';
import { BookabilityEffects } from '../../payment/data/bookability.effects';
import { LoginService } from '../../session/login/login.service';
import { AlertActions } from '../../store/actions/alert.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { RouterActions } from '../../store/actions/router.actions';
import { ApiErrorBody } from '../../store/model/api-error';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { PaymentInfo } from '../../store/model/payment';
import { ReceivedAlternative, SeatReservation } from '../../store/model/reservation';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { ReservationHooksEffects } from '../hooks/reservation-hooks.effects';
import texts from '../texts/en.json';
import { PerformanceReservationEffects } from './performance-reservation.effects';
import { RefusalsAndQuestionsEffects } from './refusals-and-questions.effects';

const API = 'https://tickets.test/api/v2/reservation/performance';
const EVENT = { id: 5, basicEventInfo: { id: 5, name: 'Evening' } } as EventItem;
const CART = { reservation: { executedShoppingCartAmount: 20 }, paymentProcessingTypes: [] };
const GONE = generalTexts['generic.error.SEATNOTAVAILABLE'];
const seat = (externalId: string, more: Partial<SeatReservation> = {}): SeatReservation => ({
  externalId,
  executedPriceBrutto: 20,
  priceRuleGroupId: 1,
  defaultPriceRuleGroupId: 1,
  ...more,
});

describe('a reservation', () => {
  let server: HttpTestingController;
  let store: Store<RootState>;
  let actions: Action[];
  const login: { sheet$: Observable<boolean> } = { sheet$: of(true) };
  const loading = {
    present: vi.fn(),
    letGo: vi.fn(),
    dismiss: vi.fn().mockResolvedValue(undefined),
  };
  const toast = vi.fn();
  const ask = vi.fn().mockResolvedValue({});

  beforeEach(async () => {
    vi.useFakeTimers();
    for (const mock of [loading.present, loading.dismiss, toast, ask]) mock.mockClear();
    login.sheet$ = of(true);
    const tell = async ({ message }: { message: string }) => {
      toast(message);
      return { dismiss: () => Promise.resolve() };
    };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([apiHeadersInterceptor])),
        provideHttpClientTesting(),
        startStore(
          BookabilityEffects,
          PerformanceReservationEffects,
          RefusalsAndQuestionsEffects,
          ReservationHooksEffects,
        ),
        provideTranslateService(),
        { provide: LoginService, useValue: login },
        { provide: LoadingProvider, useValue: loading },
        { provide: Overlays, useValue: { ask, tell } },
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ BASE_API_URL: 'https://tickets.test/api', SALESCHANNEL: 'lmapp' }),
        },
      ],
    });
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('en', { ...texts, ...generalTexts });
    translate.use('en');
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject<Store<RootState>>(Store);
    actions = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
    receive();
    actions.length = 0;
  });
  afterEach(() => vi.useRealTimers());

  /** What the visitor holds when the plan opens. */
  const receive = (selected: ReceivedAlternative = {}) => {
    store.dispatch(PerformanceReservationActions.fetch({ performanceId: 9 }));
    const answer = { performanceId: 9, eventId: 5, seatReservations: [], ...selected };
    server.expectOne((request) => request.url === `${API}/9`).flush({ selected: answer });
  };
  const tap = (...seatReservations: SeatReservation[]) =>
    store.dispatch(PerformanceReservationActions.addItem({ performanceId: 9, seatReservations }));
  const later = (milliseconds = 1000) => vi.advanceTimersByTimeAsync(milliseconds);
  const answerTo = (path: string, change: ReceivedAlternative = {}) => {
    const call = server.expectOne(`${API}/${path}`);
    const body = JSON.parse(JSON.stringify(call.request.body));
    call.flush({ ...body, selected: { ...body.selected, ...change } });
    return body;
  };
  const seats = () =>
    store
      .selectSignal(PerformanceReservationSelectors.selectSeatReservations(9))()
      ?.map(({ externalId }) => externalId)
      .toArray();
  const find = (type: string) => actions.filter((action) => action.type === type);

  it('is priced once for a burst of taps', async () => {
    for (const id of ['A-1', 'A-2', 'A-3']) {
      tap(seat(id));
      await later(900);
    }
    await later(100);
    const { selected } = answerTo('simulateprice');
    expect(selected.seatReservations).toHaveLength(3);
    expect(selected.executedPriceBrutto).toBe(60);
  });

  it('is not undone by a late answer', async () => {
    tap(seat('A-1'));
    await later();
    const late = server.expectOne(`${API}/simulateprice`);
    tap(seat('A-2'));
    late.flush(late.request.body);
    expect(seats()).toEqual(['A-1', 'A-2']);
  });

  it.each([
    [0, 'for good'],
    [0, 'and is back at once'],
    [1000, 'for good'],
  ])('ends when the visitor leaves %s ms after the last tap, %s', async (wait, end) => {
    tap(seat('A-1'));
    await later(wait);
    const requests = server.match(`${API}/simulateprice`);
    store.dispatch(PerformanceReservationActions.reset({ performanceId: 9 }));
    if (end !== 'for good') receive();
    await later(2000);
    expect(requests.every(({ cancelled }) => cancelled)).toBe(true);
    expect(store.selectSignal(PerformanceReservationSelectors.isFetching)()).toBe(false);
    server.verify();
  });

  it.each<[string, (call: TestRequest) => unknown]>([
    ['never answers', () => later(60_000)],
    ['can not be reached', (call) => call.error(new ProgressEvent('error'))],
    ['has failed', (call) => call.flush(null, { status: 500, statusText: 'No' })],
  ])('ends with an alert when the server %s', async (_, end) => {
    tap(seat('A-1'));
    await later();
    end(server.expectOne(`${API}/simulateprice`));
    await later(60_000);
    const message = generalTexts['generic.error.CONNECTIONPROBLEM'];
    expect(ask).toHaveBeenCalledExactlyOnceWith({ message, buttons: ['OK'] });
    expect(store.selectSignal(PerformanceReservationSelectors.isFetching)()).toBe(false);
  });

  it.each<[string, ApiErrorBody, string | undefined, string]>([
    [
      'a seat is gone',
      { errorStatusLabel: 'SEATNOTAVAILABLE', attachedObject: { SEATNOTAVAILABLE: ['A-1'] } },
      undefined,
      GONE,
    ],
    [
      'a seat with a discount is gone',
      { attachedObject: { SEATNOTAVAILABLE: ['A-1'] } },
      'Early bird',
      GONE,
    ],
    [
      'a discount is used up',
      { errorStatusLabel: 'APPLICABILITY', attachedObject: { NO_TICKETS: ['A-1'] } },
      'Early bird',
      'There are no tickets left for Early bird.',
    ],
    [
      'a discount without a name is used up',
      { errorStatusLabel: 'APPLICABILITY', attachedObject: { NO_TICKETS: ['A-1'] } },
      undefined,
      'There are no tickets left for this discount.',
    ],
    [
      'a discount fails a new rule',
      { errorStatusLabel: 'APPLICABILITY', attachedObject: { NEW: ['A-1'] } },
      'Early bird',
      'An unexpected error occurred while applying Early bird.',
    ],
    [
      'nobody knows why',
      { errorStatusLabel: 'NEW', attachedObject: null } as never,
      undefined,
      generalTexts['generic.error.message'],
    ],
  ])('says why it was refused when %s', async (_, refusal, promotionLabel, message) => {
    tap(seat('A-1', { promotionLabel }));
    await later();
    server.expectOne(`${API}/simulateprice`).flush(refusal, { status: 400, statusText: 'No' });
    await later();
    expect(ask).toHaveBeenCalledExactlyOnceWith({ message, buttons: ['OK'] });
  });

  it('falls back to the last good selection once, when its promotion is over', async () => {
    tap(seat('A-1', { promotionId: 7, promotionLabel: 'Early bird' }));
    await later();
    answerTo('simulateprice');
    tap(seat('A-2'));
    await later();
    const over = [seat('A-1', { applicabilityFailReasons: ['PROMOTION_NOT_ACTIVE'] })];
    answerTo('simulateprice', { seatReservations: over });
    await later();
    const fallback = answerTo('simulateprice', { seatReservations: over });
    expect(fallback.selected.seatReservations[0].promotionId).toBe(7);
    await later(5000);
    server.expectNone(`${API}/simulateprice`);
    expect(toast).toHaveBeenCalledWith(
      texts['cart-configuration.errors.server.PROMOTION_NOT_ACTIVE-nopromotion'],
    );
  });

  it.each<[string, ReceivedAlternative, string | undefined, unknown]>([
    ['refused', { errors: ['NOTENOUGHSEATS'] } as never, 'NOTENOUGHSEATS', undefined],
    ['refused', { errors: ['CONNECTIONPROBLEM'] } as never, 'CONNECTIONPROBLEM', undefined],
    ['to be configured', { needsConfiguration: true }, undefined, ['cart', 5, '9']],
    ['held', {}, undefined, ['payment', 'checkout', 5, '9']],
    [
      'held, with empty fields,',
      { applicabilityFailReasons: null, requiredPromotions: null } as never,
      undefined,
      ['payment', 'checkout', 5, '9'],
    ],
  ])('that is %s leads on, or to an alert: %j', async (_, answer, alert, address) => {
    tap(seat('A-1'));
    await later();
    answerTo('simulateprice');
    const start = { performanceId: 9, eventItem: EVENT };
    store.dispatch(PerformanceReservationActions.continueWithReservationHooks(start));
    await later();
    answerTo('reserve', answer);
    server.match(`${API}/9/isbookable?salesChannelKey=lmapp`).forEach((call) => call.flush(CART));
    const [shown] = find(AlertActions.create.type) as ReturnType<typeof AlertActions.create>[];
    expect(shown?.options.message).toBe(
      alert && texts[`cart-configuration.errors.server.${alert}` as keyof typeof texts],
    );
    const [led] = find(RouterActions.navigate.type) as ReturnType<typeof RouterActions.navigate>[];
    expect(led?.commands).toEqual(address);
    // The next screen takes the overlay down; without one it must go at once.
    expect(loading.dismiss.mock.calls.length > 1).toBe(!!alert);
  });

  it('leads on in the way that was asked for', async () => {
    receive({ seatReservations: [seat('A-1')] });
    store.dispatch(
      PerformanceReservationActions.reserve({
        performanceId: 9,
        performanceReservation: { performanceId: 9, eventId: 5, seatReservations: List() },
        checkForAlternatives: false,
        uuid: 'newest',
        isBookable: true,
        redirectUrl: ['payment'],
        navigationOptions: { replaceUrl: true },
      }),
    );
    await later();
    answerTo('reserve');
    server.expectOne(`${API}/9/isbookable?salesChannelKey=lmapp`).flush(CART);
    expect(actions).toContainEqual(RouterActions.navigate(['payment'], { replaceUrl: true }));
  });

  it('opens no checkout for a cart without a total', async () => {
    store.dispatch(
      PaymentActions.isBookable({ eventId: 5, performanceId: 9, redirectUrl: ['payment'] }),
    );
    const answer = { ...CART, reservation: { executedTicketPriceAmount: 20 } };
    server.expectOne(`${API}/9/isbookable?salesChannelKey=lmapp`).flush(answer);
    await later();
    expect(find(RouterActions.navigate.type)).toEqual([]);
    expect(ask).toHaveBeenCalledOnce();
  });

  it('stays as it was sent where the answer leaves it out', async () => {
    tap(seat('A-1'));
    await later();
    server.expectOne(`${API}/simulateprice`).flush({});
    expect(seats()).toEqual(['A-1']);
    expect(store.selectSignal(PerformanceReservationSelectors.isFetching)()).toBe(false);
  });

  it('calls nobody back who has changed a ticket in the cart and left', async () => {
    receive({ seatReservations: [seat('A-1')] });
    const seatReservation = seat('A-1', { priceRuleGroupId: 2 });
    const change = { performanceId: 9, seatReservation, reserve: true, isBookable: false };
    store.dispatch(PerformanceReservationActions.updateItem(change));
    await later();
    answerTo('reserve', { needsConfiguration: true });
    expect(find(RouterActions.navigate.type)).toEqual([]);
  });

  it.each([
    ['the login is closed', {}, false],
    [
      'a ticket lacks its promotion',
      { requiredPromotions: [{ id: 3, promotionLabel: 'B' }] },
      true,
    ],
  ])('is not sent when %s', async (_, selected, logsIn) => {
    receive({ ...selected, seatReservations: [seat('A-1')] });
    login.sheet$ = of(logsIn);
    const start = { performanceId: 9, eventItem: EVENT };
    store.dispatch(PerformanceReservationActions.continueWithReservationHooks(start));
    await later(3000);
    server.verify();
    expect(loading.present).not.toHaveBeenCalled();
    expect(loading.dismiss).toHaveBeenCalled();
  });

  it('is not sent for a visitor who left before the login', async () => {
    receive({ seatReservations: [seat('A-1')] });
    const sheet = new Subject<boolean>();
    login.sheet$ = sheet;
    const start = { performanceId: 9, eventItem: EVENT };
    store.dispatch(PerformanceReservationActions.continueWithReservationHooks(start));
    await later(0);
    store.dispatch(PerformanceReservationActions.reset({ performanceId: '9' }));
    sheet.next(true);
    await later(3000);
    server.verify();
  });

  it('leads nowhere when the visitor left before the answer', async () => {
    receive({ seatReservations: [seat('A-1')] });
    const start = { performanceId: 9, eventItem: EVENT };
    store.dispatch(PerformanceReservationActions.continueWithReservationHooks(start));
    await later(1500);
    answerTo('reserve');
    store.dispatch(PerformanceReservationActions.reset({ performanceId: '9' }));
    const [check] = server.match(`${API}/9/isbookable?salesChannelKey=lmapp`);
    expect(check.cancelled).toBe(true);
    expect(store.selectSignal(PaymentSelectors.isFetching)()).toBe(false);
  });

  it.each([
    ['ends with its own order', {}, []],
    ['outlasts a package that begins with the same evening', { packageId: 4 }, ['A-1']],
  ])('%s, when that is paid beside the checkout', (_, reservation, left) => {
    receive({ seatReservations: [seat('A-1')] });
    const eventInfo = { selectedPerformance: { id: '9' } };
    const paymentInfo = { eventInfo, reservation } as PaymentInfo;
    store.dispatch(PaymentActions.finished({ orderId: 1, paymentInfo, keepsCheckout: true }));
    expect(seats() ?? []).toEqual(left);
  });

  it('needs no promotion for a seat that stays empty', async () => {
    const requiredPromotions = [{ id: 3, promotionLabel: 'B' }];
    const seatReservations = [seat('A-1', { promotionId: 3 }), seat('A-2', { gapSeat: true })];
    receive({ requiredPromotions, seatReservations });
    const start = { performanceId: 9, eventItem: EVENT };
    store.dispatch(PerformanceReservationActions.continueWithReservationHooks(start));
    await later(1500);
    expect(answerTo('reserve').selected.seatReservations).toHaveLength(2);
  });
});
