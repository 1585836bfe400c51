import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { Overlays } from '../../core/overlay/overlays';
import { AuthActions } from '../../store/actions/auth.actions';
import { OrdersActions } from '../../store/actions/orders.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { provideFakeStorage } from '../../testing/fake-storage';
import { startStore } from '../../testing/start-store';
import { OrdersEffects } from '../data/orders.effects';
import { InterruptedOrderEffects } from './interrupted-order.effects';

type CartChecked = Parameters<typeof PaymentActions.isBookableSuccess>[0];
type OrderFollowed = Parameters<typeof PaymentActions.openOrderProgressModal>[0];
type OrderConfirmed = Parameters<typeof PaymentActions.confirmPayment>[0];
type OrderLeft = Parameters<typeof PaymentActions.handleOrderProgressResponse>[0];

const MINUTE = 60_000;
const DAY = 1440 * MINUTE;
const NOW = Date.parse('2031-06-14T18:00:00Z');

const evening = (id: string, date?: string) => ({
  basicEventInfo: { name: 'Faust' },
  selectedPerformance: { id, date },
});
const SEATS = {
  reservation: { bookingType: 'MULTI_ITEM' },
  eventInfo: { id: 5, selectedPerformance: { id: '51' } },
  numberOfTickets: 2,
};
const PACKAGE = { reservation: { bookingType: 'PACKAGE', packageId: 3 } };
const TWO_EVENINGS = { ...PACKAGE, evenings: [evening('51'), evening('9')], persons: 2 };
const SINCE_LAST_NIGHT = {
  ...TWO_EVENINGS,
  evenings: [evening('51'), evening('9', '2031-06-13T18:00:00Z')],
};
const VOUCHER = { reservation: { bookingType: 'VOUCHER' } };
const DONATION = { reservation: { bookingType: 'MULTI_ITEM' } };
const MAIL = 'payment.unknown.title,payment.unknown.mail';
const MEMBERSHIP = { ...SEATS, eventInfo: { id: 6, basicEventInfo: { type: 'SUBSCRIPTION' } } };

const order = (orderId: number, performanceId = '51', ticketCount = 2) => ({
  id: orderId,
  orderId,
  eventItem: evening(performanceId),
  ticketCount,
  tickets: [{ seat: '4' }],
  totalPrice: 20,
});
const BOUGHT = 'success.message,Faust\nticket-item.seat 4\n20';
const BOUGHT_BOTH = `${BOUGHT.replace('20', 'Faust')}\nticket-item.seat 4\n40`;
const NONE = { otherOrders: [] };
const GONE = { status: 404, statusText: 'Not Found' };
const state = (step: string, status: string) => ({
  currentProcessState: { currentProcessStep: step, currentProcessStepStatus: status },
});

describe('an order that the visitor has lost sight of', () => {
  let server: HttpTestingController;
  let store: Store<RootState>;
  const stored = new Map<string, unknown>();
  const ask = vi.fn();

  beforeEach(() => {
    vi.useFakeTimers({ now: NOW });
    stored.clear();
    ask.mockReset().mockResolvedValue({});
  });
  afterEach(() => vi.useRealTimers());

  const start = (reminders: object) => {
    stored.set('orderReminder', reminders);
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        startStore(OrdersEffects, InterruptedOrderEffects),
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ BASE_API_URL: '/api' }) },
        { provide: Overlays, useValue: { ask } },
        provideFakeStorage(stored),
      ],
    });
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject<Store<RootState>>(Store);
    store.dispatch(AuthActions.persistLogin({ user: { id: 7, authenticated: true } }));
    store.dispatch(OrdersActions.fetchCurrent());
  };
  const wait = (time = 0) => vi.advanceTimersByTimeAsync(time);
  const requests = () => server.match(({ url }) => url.endsWith('/order/mytickets'));
  const answer = async (...items: object[]) => {
    requests().at(-1)!.flush({ items, resultsCount: items.length });
    await wait();
  };
  const say = async (status: object | null = null) => {
    const ending = status === GONE ? GONE : undefined;
    const calls = server.match(({ url }) => url.endsWith('/reservation/71'));
    calls.forEach((call) => call.flush(status, ending));
    await wait();
  };
  const told = () =>
    ask.mock.calls.map(([{ header, message }]) =>
      [header, message].filter(Boolean).join().replace('interrupted-order.', ''),
    );

  it.each([
    [
      'is in the list',
      { ...SEATS, title: 'Faust' },
      [order(71)],
      undefined,
      'success.message,Faust',
    ],
    ['is complete', PACKAGE, [], state('COMPLETED', 'INPROGRESS'), 'success.message'],
    ['brought a voucher', VOUCHER, [], state('COMPLETED', 'COMPLETED'), 'success.message'],
    ['was declined', SEATS, [], state('ORDERLM', 'FAILED'), 'failure.header'],
    ['failed at its end', SEATS, [], state('COMPLETED', 'FAILED'), 'failure.header'],
    ['was not paid', SEATS, [], state('PREAUTHORIZEPAYMENT', 'CANCELLED'), 'failure.header'],
    // Nobody has to buy again.
    ['only lost its mail', SEATS, [], state('SENDTICKETS', 'FAILED'), 'success.message'],
    ['is under way', SEATS, [], state('ORDERLM', 'COMPLETED'), undefined],
    ['nobody knows', SEATS, [], null, undefined],
    ['the server has forgotten', SEATS, [], GONE, MAIL],
  ])('and that %s is told of so', async (_, paymentInfo, orders, status, text) => {
    // As earlier versions kept it.
    start({ date: new Date(NOW - MINUTE).toISOString(), response: { orderId: '71' }, paymentInfo });
    await answer(...orders);
    await say(status);
    expect(told()).toEqual(text ? [text] : []);
    expect(stored.has('orderReminder')).toBe(!text);
  });

  it.each([
    ['new tickets', SEATS, { otherOrders: [60] }, [order(60), order(71)], BOUGHT],
    ['a new package', TWO_EVENINGS, NONE, [order(71), order(71, '9')], BOUGHT_BOTH],
    ['a package that has begun', SINCE_LAST_NIGHT, NONE, [order(71)], BOUGHT],
    ['a package of unknown evenings', PACKAGE, NONE, [order(71, '9')], BOUGHT],
    ['older tickets', SEATS, { otherOrders: [60] }, [order(60)], undefined],
    // Bought on another device.
    ['another evening', SEATS, NONE, [order(71, '9')], undefined],
    ['fewer tickets', SEATS, NONE, [order(71, '51', 1)], undefined],
    ['a package with that evening', SEATS, NONE, [order(71), order(71, '9')], undefined],
    ['half of a package', TWO_EVENINGS, NONE, [order(71), order(72, '9')], undefined],
    ['a package for one', TWO_EVENINGS, NONE, [order(71, '51', 1), order(71, '9', 1)], undefined],
    ['tickets that may be older', SEATS, {}, [order(60)], MAIL],
    [
      'tickets, on a clock put back since',
      SEATS,
      { otherOrders: [], date: new Date(NOW + DAY).toISOString() },
      [],
      MAIL,
    ],
    ['a voucher, which is in no list', VOUCHER, {}, [], MAIL],
    ['a donation, which is in no list', DONATION, {}, [], MAIL],
    ['a membership, which is in no list', MEMBERSHIP, {}, [], MAIL],
    ['the next try', SEATS, { otherOrders: [72], isGivenUp: true }, [order(72)], ''],
    ['two tries', SEATS, { otherOrders: [72], isGivenUp: true }, [order(71), order(72)], BOUGHT],
  ])(
    'and that nobody has answered is looked for: %s',
    async (_, paymentInfo, rest, orders, text) => {
      const date = new Date(NOW - MINUTE).toISOString();
      start([{ date, response: { orderId: 0 }, paymentInfo, ...rest }]);
      await answer(...orders);
      expect(told()).toEqual(text ? [text] : []);
      expect(stored.has('orderReminder')).toBe(text === undefined);
    },
  );

  const sent = { response: { orderId: 0 }, paymentInfo: SEATS, otherOrders: [] };

  it('is asked for until its tickets are there, also after a failure, and then its checkout is empty', async () => {
    start([{ ...sent, date: new Date(NOW).toISOString() }]);
    store.dispatch(PaymentActions.isBookableSuccess({ paymentInfo: SEATS } as CartChecked));
    await answer();
    await wait(5000);
    requests()[0].error(new ProgressEvent('error'));
    await wait(5000);
    await answer(order(71));
    expect(told()).toEqual([BOUGHT]);
    expect(readNow(store, PaymentSelectors.selectPaymentInfo)).toBeUndefined();
    await wait(MINUTE);
    expect(requests()).toEqual([]);
  });

  it('is told of once, however often its cart was sent', async () => {
    const [one, other] = ['cart-1', 'cart-2'].map((reservationKey) => ({
      ...sent,
      paymentInfo: { ...SEATS, reservationKey },
      date: new Date(NOW).toISOString(),
    }));
    start([one, one, other]);
    await answer(order(71));
    await wait(5000);
    await answer(order(71));
    expect(told()).toEqual([BOUGHT]);
    await wait(5000);
    await answer(order(71), order(72));
    expect(told()).toEqual([BOUGHT, BOUGHT]);
    expect(stored.has('orderReminder')).toBe(false);
  });

  it('is not taken for the one before it, whose tickets came late', async () => {
    const date = new Date(NOW).toISOString();
    start([
      { ...sent, date, response: { orderId: 71 } },
      { ...sent, date },
    ]);
    await answer();
    await say(state('COMPLETED', 'COMPLETED'));
    await wait(5000);
    await answer(order(71));
    expect(told()).toEqual(['success.message']);
  });

  it('is no success when it has never arrived', async () => {
    start([{ ...sent, date: new Date(NOW).toISOString() }]);
    await answer();
    for (let looks = 0; looks < 36; looks++) {
      expect(told()).toEqual([]);
      await wait(5000);
      await answer();
    }
    await wait(MINUTE);
    expect(requests()).toHaveLength(1);
  });

  it.each([
    PaymentActions.openOrderProgressModal({} as OrderFollowed),
    // The bank has agreed, and the order may end before the server's answer is here.
    PaymentActions.confirmPayment({} as OrderConfirmed),
  ])('is left to the screen as long as that follows it: $type', async (action) => {
    start([{ ...sent, response: { orderId: 71 }, date: new Date(NOW).toISOString() }]);
    store.dispatch(action);
    await answer(order(71));
    await wait(MINUTE);
    expect([requests(), told()]).toEqual([[], []]);

    store.dispatch(PaymentActions.handleOrderProgressResponse({} as OrderLeft));
    await wait(5000);
    await answer(order(71));
    expect(told()).toEqual(['success.message']);
  });

  it('is told of once the word about another one has been read', async () => {
    let close: (answer: object) => void;
    ask.mockReturnValueOnce(new Promise((resolve) => (close = resolve)));
    const date = new Date(NOW).toISOString();
    start([71, 72].map((orderId) => ({ ...sent, response: { orderId }, date })));
    await answer(order(71), order(72));
    expect(told()).toEqual(['success.message']);
    close!({});
    await wait();
    expect(told()).toEqual(['success.message', 'success.message']);
  });

  it.each([
    ['CANCELLED', []],
    ['COMPLETED', ['success.message']],
  ])('and has cancelled is only news when it was paid all the same: %s', async (status, text) => {
    const date = new Date(NOW).toISOString();
    start([{ ...sent, response: { orderId: 71 }, date, isGivenUp: true }]);
    await answer();
    await say(state('COMPLETED', status));
    expect(told()).toEqual(text);
    expect(stored.has('orderReminder')).toBe(false);
  });

  it.each([
    ['after three days', { date: new Date(NOW - 3 * DAY).toISOString() }],
    ['when somebody else logs in', { customer: 8 }],
  ])('is forgotten %s', async (_, rest) => {
    start([{ ...sent, date: new Date(NOW).toISOString(), ...rest }]);
    await answer(order(71));
    expect([told(), stored.has('orderReminder')]).toEqual([[], false]);
  });
});
