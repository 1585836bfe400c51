/*
 * Plays codes and credits through the real component, provider, store and credit effects, with
 * only the server, the loading overlay and the configuration replaced. The first half types codes
 * into the form and answers the requests one by one, in the order in which the code sends them.
 * The second half leaves the form alone and dispatches actions, to see when the chosen credits
 * survive a change of the cart or its price. Both halves mostly judge by the keys of the selected
 * credits in the store.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { CreditsActions } from '../../store/actions/credits.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Credit } from '../../store/model/credit';
import { EventItem } from '../../store/model/event';
import { PaymentInfo } from '../../store/model/payment';
import { CartReservation } from '../../store/model/payment-cart';
import { BookingType } from '../../store/model/payment.enums';
import { toPerformanceReservation } from '../../store/model/reservation';
import { SpecialCodeType } from '../../store/model/seat.enums';
import { CreditsSelectors } from '../../store/selectors/credits.selectors';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { CreditsEffects } from '../credits/credits.effects';
import { SpecialCodeComponent } from './special-code.component';

/**
 * Worth 20 with nothing spent and no minimum payment, unless a test overrides it.
 */
const credit = (id: number, more: Partial<Credit> = {}): Credit => ({
  id,
  label: `Voucher ${id}`,
  credits: 20,
  spentCredits: 0,
  currency: 'EUR',
  ...more,
});
/**
 * The cart total and the ticket price are the same here, so one number sets both; a test that
 * needs them apart passes them in more.
 */
const cart = (more: Partial<CartReservation>, tickets = 50): CartReservation => ({
  bookingType: BookingType.MULTI_ITEM,
  executedShoppingCartAmount: tickets,
  executedTicketPriceAmount: tickets,
  ...more,
});
/**
 * The action that brings a cart into the checkout. The cast allows a test to name only the fields
 * it is about.
 */
const isBookable = (paymentInfo: Partial<PaymentInfo>) =>
  PaymentActions.isBookableSuccess({ paymentInfo: paymentInfo as PaymentInfo, redirectUrl: null });
const evening = (id: string) => ({ selectedPerformance: { id } }) as EventItem;
const packageOf = (packageId: number) => cart({ bookingType: BookingType.PACKAGE, packageId });
const donationFor = (contributionOptionId: number) =>
  cart({ contributionItems: [{ contributionOptionId, executedSalesPriceBrutto: 5 }] });
/**
 * Each of these counts as a booking of its own. The names serve as test titles and as the expected
 * result further down, so every pair of carts is compared.
 */
const carts: Record<string, Partial<PaymentInfo>> = {
  'an evening': { eventInfo: evening('9'), reservation: cart({}) },
  'a membership': { eventInfo: evening('m'), reservation: cart({}) },
  // Their first evening is the same.
  'a package': { eventInfo: evening('9'), reservation: packageOf(502) },
  'another package': { eventInfo: evening('9'), reservation: packageOf(501) },
  'a donation': { reservation: donationFor(1) },
  'another donation': { reservation: donationFor(2) },
  'a voucher': { reservation: cart({ bookingType: BookingType.VOUCHER }) },
};
/**
 * A status of 400 makes HttpClient deliver the flushed body as an error instead of an answer.
 */
const refusal = { status: 400, statusText: 'Bad Request' };

describe('codes and credits of a cart', () => {
  let server: HttpTestingController;
  let store: Store<RootState>;
  let fixture: ComponentFixture<SpecialCodeComponent>;

  // A busy machine takes its time to load the first alert.
  beforeAll(() => import('@ionic/angular/alert-controller'));

  beforeEach(async () => {
    // CreditsEffects runs for real, so a dispatched fetch of the credits ends up as a request that
    // a test can answer.
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([]),
        provideTranslateService(),
        startStore(CreditsEffects),
        { provide: LoadingProvider, useValue: { present: () => null, dismiss: () => null } },
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({
            BASE_API_URL: '',
            SALESCHANNEL: 'lmapp',
            DEEPLINK_URL: 'https://link.test',
            APP_CONFIG: { pages: {} },
          }),
        },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject<Store<RootState>>(Store);
    fixture = TestBed.createComponent(SpecialCodeComponent);
    fixture.componentRef.setInput('performanceId', '9');
    // The price of 40 is what the minimum payment of a voucher is measured against below.
    fixture.componentRef.setInput('reservation', { seatReservations: [], executedPriceBrutto: 40 });
    await fixture.whenStable();
  });
  // Ionic attaches overlays to the document and not to the fixture. An alert left over from one
  // test would satisfy the wait for an alert in the next.
  afterEach(() =>
    document.querySelectorAll('ion-alert, ion-toast').forEach((overlay) => overlay.remove()),
  );

  const field = (): HTMLInputElement => fixture.nativeElement.querySelector('input');
  // The reactive form learns of a new value only through the input event, and requestSubmit()
  // fires the submit event as a click on the button would.
  const enter = async (code: string) => {
    field().value = code;
    field().dispatchEvent(new Event('input'));
    fixture.nativeElement.querySelector('form').requestSubmit();
    await fixture.whenStable();
  };
  // expectOne throws unless exactly one open request has this path, so every answer also proves
  // that the request was sent, and sent once.
  const answer = async (path: string, body: object | null, options = {}) => {
    server.expectOne(({ url }) => url === path).flush(body, options);
    await fixture.whenStable();
  };
  // The alert is opened asynchronously after the answer, so the query is repeated until it finds
  // one.
  const alert = () =>
    vi.waitFor(() => {
      const shown = document.querySelector('ion-alert');
      expect(shown).not.toBeNull();
      return shown!;
    });
  // The keys are strings, which is why the tests expect "1" for the credit with id 1.
  const selected = () => [...readNow(store, CreditsSelectors.selectSelectedCredits).keys()];

  // Three ways to fail: an HTTP error, a body without a credit and an empty body. The last two are
  // turned into errors by the provider, and all three have to look the same to the visitor.
  it.each([
    ['is refused', { errorStatusLabel: 'ALREADYUSED' }, refusal],
    ['brings no credit', { voucherCode: 'GIFT' }, {}],
    ['gets no answer', null, {}],
  ])('gives a voucher code back with a word when it %s', async (_, body, options) => {
    // The spaces are there to be trimmed: the field gets back "GIFT" without them.
    await enter(' GIFT ');
    await answer('/specialcode/validate', { type: SpecialCodeType.CREDIT, specialCode: 'GIFT' });
    // Between the two answers the field is already empty while the button still spins, because
    // redeeming started before the validation had ended.
    expect(field().value).toBe('');
    expect(fixture.nativeElement.querySelector('ion-spinner')).not.toBeNull();
    await answer('/specialcode/redeem/credit', body, options);
    await alert();
    expect(field().value).toBe('GIFT');
    expect(selected()).toEqual([]);
  });

  it('redeems the code that was typed, if this app knows its kind', async () => {
    await enter('RAFFLE');
    // RAFFLE is not among the known kinds, so validation fails although the server answered, and
    // the field was never emptied.
    await answer('/specialcode/validate', { type: 'RAFFLE' });
    await alert();
    expect(field().value).toBe('RAFFLE');
    await enter('GIFT');
    // This answer names no code, so the typed one has to be sent on for redeeming.
    await answer('/specialcode/validate', { type: SpecialCodeType.CREDIT });
    const redeemed = server.expectOne(({ url }) => url === '/specialcode/redeem/credit');
    expect(redeemed.request.params.get('specialCode')).toBe('GIFT');
  });

  it('pays with a redeemed voucher at once, unless the order is too small for it', async () => {
    // At a price of 40, the first voucher just reaches its minimum and the second misses it by 1.
    for (const redeemed of [credit(1, { minimumPayment: 40 }), credit(2, { minimumPayment: 41 })]) {
      await enter(`GIFT${redeemed.id}`);
      await answer('/specialcode/validate', { type: SpecialCodeType.CREDIT, specialCode: 'X' });
      await answer('/specialcode/redeem/credit', { credit: redeemed });
      // The choice is made before this list arrives and has to outlast it.
      await answer('/credit/open', { items: [credit(1), credit(2)] });
    }
    expect(selected()).toEqual(['1']);
  });

  it('takes the cart with its new prices after a promotion code', async () => {
    await enter('ENCORE');
    await answer('/specialcode/validate', { type: SpecialCodeType.PROMOTION, specialCode: 'X' });
    const seat = { externalId: 'A', promotionLabel: 'Encore' };
    // No paymentInfo is set, so this is the cart: the seats must arrive through the reservation in
    // the store. The id comes as the number 9 and is found under "9".
    await answer('/specialcode/redeem/promotion', {
      performanceReservationWrapper: { selected: { performanceId: 9, seatReservations: [seat] } },
    });
    const select = PerformanceReservationSelectors.selectSeatReservations('9');
    expect(readNow(store, select)?.toArray()).toEqual([seat]);
  });

  // In the second case the answer has a ticket price but no cart total. It is then ignored as a
  // whole, and the total stays at 50.
  it.each([
    ['its new total', { executedShoppingCartAmount: 40, executedTicketPriceAmount: 40 }, 40],
    ['the old one where the answer has none', { executedTicketPriceAmount: 40 }, 50],
  ])('leaves the checkout with %s after a promotion code', async (_, reservation, total) => {
    const paymentInfo = { reservation: cart({}, 50), paymentProcessingTypes: [] };
    // Store and input both need the cart: the component looks at its input to decide whether to
    // update, and the result is read from the store.
    store.dispatch(isBookable(paymentInfo));
    fixture.componentRef.setInput('paymentInfo', paymentInfo);
    await enter('ENCORE');
    await answer('/specialcode/validate', { type: SpecialCodeType.PROMOTION });
    await answer('/specialcode/redeem/promotion', { reservation });
    const cartNow = readNow(store, PaymentSelectors.selectPaymentInfo)?.reservation;
    expect(cartNow?.executedShoppingCartAmount).toBe(total);
  });

  // A click without an id stops before the credit is requested; with id 7 the request is sent and
  // refused.
  it.each([
    ['the invitation is not known', {}, undefined],
    ['the bonus is refused', { id: 7 }, refusal],
  ])('says so when %s', async (_, click, options) => {
    // The mixed case shows that the prefix is recognised however it is written.
    await enter('Ref-a1');
    // Retried, since the request need not be open yet when the form has settled; expectOne throws
    // until it is.
    await vi.waitFor(() => answer('/deeplinking/click', click));
    if (options) await answer('/deeplinking/referral/create/7', {}, options);
    await alert();
    // The form is reset only on success, so the code was never taken out of the field.
    expect(field().value).toBe('Ref-a1');
  });

  // Closing the checkout and resetting the reservation are not the start of another booking; only
  // fetching a different performance is.
  it('keeps the choice through a closed checkout, until another booking begins', () => {
    const { fetch, reset } = PerformanceReservationActions;
    store.dispatch(fetch({ performanceId: '9' }));
    store.dispatch(CreditsActions.fetchSuccess({ credits: [credit(1), credit(2)] }));
    store.dispatch(CreditsActions.select({ id: 2 }));
    store.dispatch(isBookable(carts['an evening']));
    store.dispatch(PaymentActions.clearPaymentInfo());
    store.dispatch(reset({ performanceId: '9' }));
    // The number 9 has to count as the same performance as the string "9" above, or the choice
    // would be lost here.
    store.dispatch(fetch({ performanceId: 9 }));
    expect(selected()).toEqual(['2']);
    store.dispatch(fetch({ performanceId: '10' }));
    expect(selected()).toEqual([]);
  });

  it.each(Object.keys(carts))('keeps what is chosen for %s out of every other cart', (name) => {
    store.dispatch(CreditsActions.fetchSuccess({ credits: [credit(1)] }));
    // Every round opens the named cart afresh, chooses credit 1 and moves on to the next cart. The
    // filter reads the number of credits left as yes or no, so 1 keeps the name and 0 drops it.
    const kept = Object.keys(carts).filter((next) => {
      store.dispatch(isBookable(carts[name]));
      store.dispatch(CreditsActions.select({ id: 1 }));
      store.dispatch(isBookable(carts[next]));
      return selected().length;
    });
    // Only the step from a cart to itself may keep the choice. Package 502 must lose it to package
    // 501, although both begin with evening 9.
    expect(kept).toEqual([name]);
  });

  // The first credit has no spentCredits and counts with its full 20, which exactly covers the
  // cart of 20. The second has no known value: it must add nothing, and must not spoil the sum
  // either.
  it('pays with a credit that nobody has used, and with none of an unknown value', () => {
    const credits = [credit(1, { spentCredits: undefined }), credit(2, { credits: undefined })];
    store.dispatch(isBookable({ reservation: cart({}, 20) }));
    store.dispatch(CreditsActions.fetchSuccess({ credits }));
    for (const { id } of credits) store.dispatch(CreditsActions.toggle({ id }));
    expect(store.selectSignal(PaymentSelectors.payableWithCredits)()).toBe(true);
  });

  // A price of 49 is 1 below the minimum payment of 50 that the first credit gets below.
  const smaller = toPerformanceReservation({ selected: { executedPriceBrutto: 49 } });
  const answer49 = { performanceId: '9', performanceReservation: smaller };
  // Four actions by which a smaller price reaches the store, two through the reservation of the
  // performance and two through the cart of the checkout. Each has to trigger the same check.
  it.each<[string, Action]>([
    [
      'with its seats',
      PerformanceReservationActions.reserveSuccess({
        ...answer49,
        checkForAlternatives: false,
        isBookable: false,
        redirectUrl: null,
      }),
    ],
    [
      'after a code',
      PerformanceReservationActions.fetchSuccess({ ...answer49, checkForAlternatives: false }),
    ],
    ['on the way to the checkout', isBookable({ reservation: cart({}, 49) })],
    ['in the checkout', PaymentActions.updateReservation({ reservation: cart({}, 49) })],
  ])('drops a credit that the order has become too small for, %s', (_, action) => {
    // The second credit has no minimum and serves as the counterpart: it must stay, so the choice
    // is not simply emptied.
    const credits = [credit(1, { minimumPayment: 50 }), credit(2)];
    // At 50 the first credit is still allowed, so its disappearance can only come from the action
    // under test.
    store.dispatch(isBookable({ reservation: cart({}, 50) }));
    store.dispatch(CreditsActions.fetchSuccess({ credits }));
    for (const { id } of credits) store.dispatch(CreditsActions.toggle({ id }));
    store.dispatch(action);
    expect(selected()).toEqual(['2']);
  });
});
