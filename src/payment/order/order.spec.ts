import { provideHttpClient } from '@angular/common/http';
import {
  HttpTestingController,
  provideHttpClientTesting,
  TestRequest,
} from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { BROWSER_PLUGIN } from '../../device/plugins/browser.plugin';
import { IN_APP_BROWSER_PLUGIN } from '../../device/plugins/in-app-browser.plugin';
import { WALLET_SHEET_PLUGIN } from '../../device/plugins/wallet-sheet.plugin';
import { CreditsActions } from '../../store/actions/credits.actions';
import { OrdersActions } from '../../store/actions/orders.actions';
import { PackageReservationActions } from '../../store/actions/package-reservation.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { RouterActions } from '../../store/actions/router.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { OrderItem } from '../../store/model/order';
import { PackageReservation } from '../../store/model/package';
import { CreditCardInfo, OrderReminder, PaymentInfo } from '../../store/model/payment';
import {
  BookingType,
  EPaymentProcessingType,
  TargetPlatform,
} from '../../store/model/payment.enums';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { provideFakeStorage } from '../../testing/fake-storage';
import { startStore } from '../../testing/start-store';
import { CheckoutExit } from '../checkout/checkout-exit';
import { OrderReminders } from '../data/order-reminders';
import { PaymentService } from '../data/payment.service';
import { OfferedMethods } from '../methods/offered-methods';
import { StripeProvider } from '../vendors/stripe.provider';
import { OrderAnswerEffects } from './order-answer.effects';
import { OrderProgressEffects } from './order-progress.effects';
import { OrderStartEffects } from './order-start.effects';
import { VendorStepsEffects } from './vendor-steps.effects';

const { CC, PayoneBluecode, PP, Sofort, StripeApplePay, StripeCC } = EPaymentProcessingType;
const NO = { status: 400, statusText: 'No' };
const START = '/api/booking/startorder';

const card = (pseudocardpan: string, paymentProcessingType = StripeCC): CreditCardInfo => ({
  pseudocardpan,
  paymentProcessingType,
});
const cart = (rest: Partial<PaymentInfo> = {}): PaymentInfo => ({
  reservation: {
    bookingType: BookingType.MULTI_ITEM,
    executedTicketPriceAmount: 40,
    executedShoppingCartAmount: 50,
  },
  reservationKey: 'cart-1',
  currency: 'EUR',
  hash: 'processor',
  paymentProcessingTypes: Object.values(EPaymentProcessingType).map((type) => ({
    type,
    platform: TargetPlatform.All,
  })),
  existingCreditCardInfos: [card('pm_1')],
  eventInfo: { id: 7, selectedPerformance: { id: '71' }, basicEventInfo: { id: 7 } } as never,
  ...rest,
});

describe('an order', () => {
  let server: HttpTestingController;
  let store: Store<RootState>;
  let service: PaymentService;
  let actions: Action[];
  const stored = new Map<string, unknown>();
  const ask = vi.fn();
  const openSheet = vi.fn();
  const handleCardAction = vi.fn();
  const createBrowser = vi.fn();
  const openPage = vi.fn();
  const wallet = {
    initialize: () => Promise.resolve(),
    isAvailable: () => Promise.resolve(true),
    create: vi.fn(),
    present: vi.fn(),
  };
  const loading = { present: vi.fn(), dismiss: vi.fn() };

  beforeEach(() => {
    vi.useFakeTimers();
    vi.clearAllMocks();
    stored.clear();
    ask.mockResolvedValue({ role: 'confirm' });
    openSheet.mockResolvedValue({});
    const payment = { merchantIdentifier: 'merchant', stripeKey: 'pk' };
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', AppName: 'Lumetra', payment };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        startStore(OrderStartEffects, OrderAnswerEffects, VendorStepsEffects, OrderProgressEffects),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: Overlays, useValue: { ask, openSheet } },
        { provide: LoadingProvider, useValue: loading },
        { provide: CheckoutExit, useValue: { goBack: vi.fn() } },
        { provide: StripeProvider, useValue: { handleCardAction } },
        { provide: WALLET_SHEET_PLUGIN, useValue: wallet },
        { provide: BROWSER_PLUGIN, useValue: { open: openPage } },
        { provide: IN_APP_BROWSER_PLUGIN, useValue: { create: createBrowser } },
        provideFakeStorage(stored),
      ],
    });
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject<Store<RootState>>(Store);
    service = TestBed.inject(PaymentService);
    actions = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  });

  afterEach(() => {
    vi.useRealTimers();
    delete window.Capacitor;
  });

  const settle = () => vi.advanceTimersByTimeAsync(0);
  const enter = (paymentMethod = PayoneBluecode, paymentInfo = cart()) => {
    store.dispatch(PaymentActions.isBookableSuccess({ paymentInfo, redirectUrl: null }));
    store.dispatch(PaymentActions.updatePaymentMethod({ paymentMethod }));
    const [creditCardInfo] = paymentInfo.existingCreditCardInfos ?? [];
    if (creditCardInfo) store.dispatch(PaymentActions.selectCreditCard({ creditCardInfo }));
  };
  const purchase = async () => {
    void service.startPaymentProcess();
    await settle();
    return server.match(START);
  };
  const lose = async (request: TestRequest, answer?: { status: number; statusText: string }) => {
    if (answer?.status === 0) request.error(new ProgressEvent('error'));
    else if (answer) request.flush(null, answer);
    else await vi.advanceTimersByTimeAsync(60_000);
    await settle();
  };
  const asked = () => ask.mock.calls.map(([{ header, subHeader }]) => header ?? subHeader);
  const types = () => actions.map(({ type }) => type);

  it('is sent once, however often the visitor taps', async () => {
    enter();
    void service.startPaymentProcess();
    const requests = await purchase();
    expect([ask.mock.calls.length, requests.length]).toEqual([1, 1]);

    const resolve = vi.fn();
    const [option] = cart().paymentProcessingTypes;
    service.userConfirmBooking(cart(), option, resolve);
    expect(server.match(START)).toEqual([]);
    expect(resolve).toHaveBeenCalledWith();
  });

  it.each<[string, EPaymentProcessingType, PaymentInfo, object]>([
    ['without details for a wallet', PayoneBluecode, cart(), { totalAmount: 50 }],
    ['with the chosen card', StripeCC, cart(), { creditCardInfo: card('pm_1') }],
    [
      'with the country that is shown',
      Sofort,
      cart({ sofortBankingCountries: ['AT'], selectedSofortBankingCountry: 'AT' }),
      { selectedSofortBankingCountry: 'AT' },
    ],
  ])('goes out %s', async (_, method, paymentInfo, expected) => {
    enter(method, paymentInfo);
    const [{ request }] = await purchase();
    expect(request.body).toMatchObject({ ...expected, reservationKey: 'cart-1' });
    expect(Object.keys(request.body)).toHaveLength(method === PayoneBluecode ? 7 : 8);
  });

  it('leaves to credits what tickets cost, and asks for no card when nothing is left', async () => {
    const credit = { id: 1, label: 'Bonus', credits: 100, spentCredits: 0, currency: 'EUR' };
    const reservation = { executedTicketPriceAmount: 40, executedShoppingCartAmount: 40 };
    enter(StripeCC, cart({ reservation, existingCreditCardInfos: [] }));
    store.dispatch(CreditsActions.fetchSuccess({ credits: [credit] }));
    store.dispatch(CreditsActions.select({ id: 1 }));
    const [{ request }] = await purchase();
    expect(request.body).toMatchObject({
      totalAmount: 0,
      selectedCredits: [credit],
      sendPartnerNewsletter: false,
    });
    expect(request.body).not.toHaveProperty('creditCardInfo');
  });

  it.each<[string, EPaymentProcessingType, PaymentInfo, string]>([
    ['the method is not offered', CC, cart(), 'payment.options.missing'],
    [
      'the card was refused before',
      StripeCC,
      cart({ existingCreditCardInfos: [card('pm_2', CC), card('pm_1')] }),
      'payment.options.creditcard.toast.title',
    ],
    [
      'the country is not one of the list',
      Sofort,
      cart({ sofortBankingCountries: ['AT'], selectedSofortBankingCountry: 'DE' }),
      'payment.options.sofort.confirm.title',
    ],
  ])('waits while %s', async (_, method, paymentInfo, question) => {
    enter(method, paymentInfo);
    expect(await purchase()).toEqual([]);
    expect(asked()).toEqual([question]);
  });

  it('waits for a donation under way, and is not sent when that fails', async () => {
    enter();
    let finish: (isDone: boolean) => void;
    for (const isDone of [false, true]) {
      service.waitFor(new Promise((resolve) => (finish = resolve)));
      expect(await purchase()).toEqual([]);
      finish!(isDone);
      await settle();
      expect(server.match(START)).toHaveLength(isDone ? 1 : 0);
    }
  });

  it('is asked about again when a donation changes the total behind the question', async () => {
    enter();
    let confirm: (answer: object) => void;
    ask.mockReturnValueOnce(new Promise((resolve) => (confirm = resolve)));
    await purchase();
    let finish: (isDone: boolean) => void;
    service.waitFor(new Promise((resolve) => (finish = resolve)));
    confirm!({ role: 'confirm' });
    await settle();
    expect(server.match(START)).toEqual([]);
    const reservation = { ...cart().reservation, executedShoppingCartAmount: 70 };
    store.dispatch(PaymentActions.updateReservation({ reservation }));
    finish!(true);
    await settle();
    expect(asked()).toEqual(['payment.confirm.title', 'payment.confirm.title']);
    expect(server.expectOne(START).request.body.totalAmount).toBe(70);
  });

  it('goes on unseen when its progress cannot be shown, and the visitor hears of it', async () => {
    enter();
    const [request] = await purchase();
    openSheet.mockRejectedValue(new Error('There is a newer version of the app'));
    request.flush({ orderId: 9 });
    await settle();
    expect(asked().at(-1)).toBe('payment.unknown.title');
    expect(stored.has('orderReminder')).toBe(true);
  });

  it.each([
    ['a broken connection', { status: 0, statusText: '' }],
    ['a gateway that gave up', { status: 504, statusText: 'Timeout' }],
    ['a server that failed on the way', { status: 500, statusText: 'Oops' }],
    ['an empty answer', { status: 204, statusText: 'No Content' }],
    ['silence', undefined],
  ])('that ends in %s may have gone through: nobody says it failed', async (_, answer) => {
    enter();
    const [request] = await purchase();
    ask.mockReset().mockResolvedValue({ role: 'orders' });
    await lose(request, answer);
    expect(asked()).toEqual(['payment.unknown.title']);
    expect(loading.dismiss).toHaveBeenCalled();
    const commands = ['app', 'user', 'order-overview'];
    expect(actions).toContainEqual(expect.objectContaining({ commands }));
  });

  it('is kept on the device from the moment it is sent until the visitor knows how it ended', async () => {
    const reminders = () => stored.get('orderReminder') as OrderReminder[] | undefined;
    const kept = () => reminders()?.length ?? 0;
    const items = [{ id: 1, orderId: 60 }] as OrderItem[];
    store.dispatch(OrdersActions.fetchCurrentSuccess({ result: { items, resultsCount: 1 } }));
    enter();
    const [first] = await purchase();
    expect(kept()).toBe(1);
    await lose(first);
    expect(ask.mock.lastCall![0].message).toContain('payment.unknown.text');

    // Another try that is refused says nothing about the first one.
    store.dispatch(OrdersActions.fetchCurrentError());
    const [second] = await purchase();
    expect(reminders()).toMatchObject([{ otherOrders: [60] }, { otherOrders: [60] }]);
    second.flush({ errorStatusLabel: 'ConcurrentBookingException' }, NO);
    await settle();
    expect(kept()).toBe(1);

    // A voucher can't be looked for: all there is to know is said at once, and has to be read.
    enter(PayoneBluecode, cart({ eventInfo: undefined }));
    const [voucher] = await purchase();
    let read: (answer: object) => void;
    ask.mockReturnValueOnce(new Promise((resolve) => (read = resolve)));
    await lose(voucher);
    expect(ask.mock.lastCall![0].message).toContain('payment.unknown.mail');
    expect(kept()).toBe(2);
    read!({});
    await settle();
    expect(kept()).toBe(1);

    // The first one is given up once its own purchase is ordered again, and not for any other.
    for (const [orderId, cartOfNext] of [[8], [9, cart()]] as const) {
      if (cartOfNext) enter(PayoneBluecode, cartOfNext);
      const [next] = await purchase();
      next.flush({ orderId });
      await settle();
      const [first] = reminders()!;
      expect([first.otherOrders?.at(-1), first.isGivenUp]).toEqual([orderId, orderId === 9]);
    }
  });

  it('keeps a lost voucher in mind as long as no dialog can tell of it', async () => {
    enter(PayoneBluecode, cart({ eventInfo: undefined }));
    const [voucher] = await purchase();
    ask.mockRejectedValueOnce(new Error('The dialog could not be loaded'));
    await lose(voucher);
    expect(stored.get('orderReminder')).toHaveLength(1);
    expect(actions.at(-1)?.type).toBe(PaymentActions.handleOrderProgressResponse.type);
  });

  it.each<[string, object, EPaymentProcessingType, string]>([
    [
      'a refusal before all else',
      { errorCode: 'no', clearPaymentMethod: true },
      StripeCC,
      'Order Error',
    ],
    ['a dropped card', { clearPaymentMethod: true }, StripeCC, 'Remove Credit Card Info'],
    [
      'a wallet before its page',
      { redirectUrl: 'https://a.test' },
      StripeApplePay,
      'Handle Apple Pay',
    ],
    [
      "the vendor's page before the bank's question",
      { redirectUrl: 'https://a.test', stripeStatus: 'requires_action' },
      PP,
      'Handle External Redirect',
    ],
    ["the bank's question", { stripeStatus: 'requires_action' }, StripeCC, 'Handle Stripe 3D'],
    ['nothing more', {}, StripeCC, 'Open Order Progress Modal'],
  ])('leads on from an answer with %s', async (_, answer, method, next) => {
    wallet.present.mockReturnValue(new Promise(() => undefined));
    handleCardAction.mockReturnValue(new Promise(() => undefined));
    enter(method);
    await TestBed.inject(OfferedMethods).askForWallets();
    const [request] = await purchase();
    request.flush({ orderId: 9, ...answer });
    const sent = types().indexOf('[Payment] Start Order Request Success');
    expect(types().slice(sent + 1)).toContain(`[Payment] ${next}`);
    await settle();
    const mayGoThrough = !('errorCode' in answer || 'clearPaymentMethod' in answer);
    expect(stored.has('orderReminder')).toBe(mayGoThrough);
  });

  it('is remembered without secrets, and forgotten before the thanks', async () => {
    enter();
    const [request] = await purchase();
    let finish: (ending: object) => void;
    openSheet.mockReturnValue(new Promise((resolve) => (finish = resolve)));
    request.flush({ orderId: 9, stripeClientSecret: 'secret' });
    await settle();
    const kept = JSON.stringify(stored.get('orderReminder'));
    expect(kept).toContain('"orderId":9');
    expect(kept).not.toMatch(/secret|pm_1|processor/);

    finish!({ data: { finished: true, retry: false } });
    await settle();
    expect(stored.has('orderReminder')).toBe(false);
    expect(actions.at(-1)).toMatchObject({
      commands: ['finishedorder'],
      extras: { queryParams: { eventId: 7, performanceId: '71' }, replaceUrl: true },
    });

    // The next one must not be taken for it, should it get lost before the list has the first.
    const result = { items: [], resultsCount: 0 };
    store.dispatch(OrdersActions.fetchCurrentSuccess({ result }));
    await purchase();
    expect(stored.get('orderReminder')).toMatchObject([{ otherOrders: [9] }]);
  });

  const refuse = async () => {
    const [request] = await purchase();
    request.flush({ errorStatusLabel: 'ConcurrentBookingException' }, NO);
    await settle();
  };

  it('is refused while another one runs that the device knows nothing of', async () => {
    enter(StripeCC);
    await refuse();
    expect(asked().at(-1)).toBe('generic.error.message');
    expect(loading.dismiss).toHaveBeenCalled();
  });

  it('for a cart that has run out takes it from the checkout, but no newer one', async () => {
    for (const newer of [undefined, cart({ reservationKey: 'cart-2' })]) {
      enter();
      const [request] = await purchase();
      if (newer) enter(PayoneBluecode, newer);
      request.flush({ errorStatusLabel: 'INVALIDRESERVATION' }, NO);
      await settle();
      expect(asked().at(-1)).toBe('generic.error.message');
      const left = readNow(store, PaymentSelectors.selectPaymentInfo);
      expect(left?.reservationKey).toBe(newer?.reservationKey);
    }
  });

  const eventOn = (performanceId: string, name = 'Faust') =>
    ({
      id: 7,
      basicEventInfo: { name, timeZoneId: 'UTC' },
      selectedPerformance: { id: performanceId, date: `2031-07-${performanceId}T18:00:00Z` },
    }) as never;
  const evening = (id: string, reservation = {}) => ({
    title: 'Faust',
    eventInfo: eventOn(id),
    reservation: { ...cart().reservation, ...reservation },
  });
  const packageOf = (...ids: string[]) => ({
    title: 'Three nights',
    eventInfo: eventOn('11'),
    reservation: { ...cart().reservation, bookingType: BookingType.PACKAGE, packageId: 5 },
    evenings: ids.map((id) => eventOn(id, `Night ${id}`)),
  });
  /** A donation, or vouchers. */
  const items = (...amounts: number[]) => ({
    title: 'Gift',
    eventInfo: undefined,
    reservationKey: `cart-${Math.random()}`,
    reservation: {
      executedTicketPriceAmount: 0,
      executedShoppingCartAmount: amounts.reduce((sum, amount) => sum + amount, 0),
      lineItems: amounts.map((executedSalesPriceBruttoTotal) => ({
        executedSalesPriceBruttoTotal,
      })),
    },
  });
  const asReserved = ({ evenings = [] }: Partial<PaymentInfo>) =>
    ({ selectedItems: evenings.map((performance) => ({ performance })) }) as PackageReservation;

  it.each<[string, Partial<PaymentInfo>, Partial<PaymentInfo>, boolean, string | RegExp]>([
    ['evening', evening('11'), evening('11'), true, /^Faust\nFri, Jul 11, 2031, 6:00.PM\n€28.00$/],
    [
      'evening on other seats',
      evening('11', { lineItems: [{ text0: '<b>2 seats</b>', text1: 'Row 3,<br>5 &amp; 6' }] }),
      evening('11'),
      true,
      /^Faust\n.*\n2 seats, Row 3, 5 & 6\n€28.00$/,
    ],
    ['other evening', evening('12'), evening('11'), false, 'Faust\nSat, Jul 12'],
    [
      'package',
      packageOf('11', '12'),
      packageOf('11', '12'),
      true,
      /^Three nights\nNight 11, Fri, Jul 11.*\nNight 12, Sat, Jul 12.*\n€28.00$/,
    ],
    ['package on other evenings', packageOf('11', '12'), packageOf('11', '13'), false, 'Three'],
    ['evening of the package', evening('11'), packageOf('11'), false, 'Faust'],
    ['donation', items(5), items(5), true, 'Gift\n€28.00'],
    ['donation of another amount', items(5), items(10), false, 'Gift'],
    ['part of the vouchers', items(25), items(25, 50), false, 'Gift'],
    ['donation before an evening', items(5), evening('11'), false, 'Gift'],
  ])(
    'in the way of the next one names itself, and takes along the checkout of the same purchase: %s',
    async (_, first, next, isSame, name) => {
      const packageReservation = asReserved(next);
      store.dispatch(PackageReservationActions.fetchSuccess({ packageId: 5, packageReservation }));
      enter(PayoneBluecode, { ...cart(next), evenings: undefined });
      store.dispatch(CreditsActions.select({ id: 1 }));
      const reminders = TestBed.inject(OrderReminders);
      reminders.remember({
        response: { orderId: 8 },
        paymentInfo: cart({ ...first, amountDue: 28 }),
        paymentProcessingType: { type: PP },
      });
      reminders.giveUp(8);
      openSheet.mockResolvedValue({ data: { finished: true, retry: false } });
      await refuse();
      expect(openSheet.mock.calls[0][0].componentProps).toMatchObject({
        startOrderResponse: { orderId: 8 },
        orderName: expect.stringMatching(name),
        wasLeft: true,
      });
      // The visitor hears of it again, should nobody know how it ends.
      expect(reminders.open().every(({ isGivenUp }) => !isGivenUp)).toBe(true);
      expect(types()).toContain(PaymentActions.finished.type);
      expect(types().at(-1)).toBe(
        (isSame ? RouterActions.navigate : OrdersActions.fetchCurrent).type,
      );
      expect(readNow(store, (state) => state.credits.selectedCredits.size)).toBe(isSame ? 0 : 1);
    },
  );

  it('is shown to whoever needs other seats of its evening, and leaves them there if it fails', async () => {
    const reminders = TestBed.inject(OrderReminders);
    const paymentInfo = cart(evening('11'));
    reminders.remember({
      response: { orderId: 8 },
      paymentInfo,
      paymentProcessingType: { type: PP },
    });
    for (const finished of [false, true]) {
      openSheet.mockResolvedValue({ data: { finished, retry: true } });
      store.dispatch(PaymentActions.showRunningOrder({ performanceId: 11 }));
      await settle();
      expect(types().at(-1)).toBe(
        (finished ? RouterActions.navigate : PaymentActions.handleOrderProgressResponse).type,
      );
    }
    expect(asked()).toEqual([]);
    store.dispatch(PaymentActions.showRunningOrder({ performanceId: 11 }));
    await settle();
    expect(asked()).toEqual(['generic.error.message']);
  });

  it.each<[string, EPaymentProcessingType, object, () => void]>([
    [
      'a card vendor out of reach',
      StripeCC,
      { stripeStatus: 'requires_action' },
      () => handleCardAction.mockResolvedValue(undefined),
    ],
    ['an address that is no page', PP, { redirectUrl: 'javascript:alert(1)' }, () => undefined],
    [
      'a wallet without a sheet',
      StripeApplePay,
      {},
      () => wallet.create.mockRejectedValue(new Error()),
    ],
  ])('with %s ends in words, not in a spinner', async (_, method, answer, prepare) => {
    prepare();
    enter(method);
    await TestBed.inject(OfferedMethods).askForWallets();
    const [request] = await purchase();
    ask.mockClear();
    request.flush({ orderId: 9, ...answer });
    await settle();
    expect(types()).toContain('[Payment] Order Error');
    expect([asked().length, loading.dismiss.mock.calls.length > 0]).toEqual([1, true]);
  });

  it('is paid on a page of the app, which waits for the sheet that follows the order', async () => {
    window.Capacitor = { isNativePlatform: () => true, getPlatform: () => 'ios' };
    const inAppBrowser = { show: vi.fn() };
    createBrowser.mockReturnValue(inAppBrowser);
    enter(PP);
    const [request] = await purchase();
    request.flush({ orderId: 9, redirectUrl: 'https://a.test/' });
    await vi.advanceTimersByTimeAsync(300);
    expect(openSheet.mock.calls[0][0].componentProps).toMatchObject({ inAppBrowser });
    expect([inAppBrowser.show, openPage].flatMap(({ mock }) => mock.calls)).toEqual([]);
  });

  it('goes on when the bank has agreed and only the word about it was lost', async () => {
    handleCardAction.mockResolvedValue({ paymentIntent: { id: 'pi_1' } });
    enter(StripeCC);
    const [request] = await purchase();
    request.flush({ orderId: 9, stripeStatus: 'requires_action', stripeClientSecret: 'secret' });
    await settle();
    const confirmation = server.expectOne('/api/payment/confirm');
    expect(confirmation.request.body).toEqual({ id: 9, paymentIntent: 'pi_1' });
    confirmation.error(new ProgressEvent('error'));
    expect(types().at(-1)).toBe('[Payment] Open Order Progress Modal');
  });
});
