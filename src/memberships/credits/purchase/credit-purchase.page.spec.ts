/*
 * Drives the voucher purchase page through its DOM, with a running store, the real cart and the
 * effect that remembers it, while server, login, overlays, error display and storage are mocked.
 * open() builds the page and returns helpers that tap, wait and answer requests. Such a helper
 * fails when its request isn't open, so taps and answers have to follow the order in which the
 * page works. The cases cover repeated taps, lost answers, what is stored for the next start and
 * what is shown on entering.
 */
import { HttpErrorResponse, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { ErrorProvider } from '../../../core/errors/error.provider';
import { Overlays } from '../../../core/overlay/overlays';
import { StorageService } from '../../../core/storage/storage.service';
import { LoginService } from '../../../session/login/login.service';
import { AuthActions } from '../../../store/actions/auth.actions';
import { initAction } from '../../../store/actions/init.actions';
import { PaymentActions } from '../../../store/actions/payment.actions';
import { VoucherActions } from '../../../store/actions/voucher.actions';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { PaymentInfo } from '../../../store/model/payment';
import { BookingType } from '../../../store/model/payment.enums';
import { RootState } from '../../../store/state/root.state';
import { startStore } from '../../../testing/start-store';
import CreditPurchasePage from './credit-purchase.page';
import { VoucherEffects } from './voucher.effects';

const FIFTY = { voucherTypeId: 1, voucherAmount: 50, currency: 'EUR' };
/**
 * The server's answer to the question for the cart, cut down to type and total. The total may
 * contain a fee, so it can be more than the vouchers add up to.
 */
const voucherCart = (executedShoppingCartAmount: number) => ({
  reservation: { bookingType: BookingType.VOUCHER, executedShoppingCartAmount },
});

describe('buying a voucher', () => {
  // Without a queued answer the login counts as refused, because the bare mock returns undefined.
  const login = { loginWithModal: vi.fn() };
  const errors = { presentErrorAlert: vi.fn() };
  // A test that gets as far as the question has to queue an answer, since the cart reads the role
  // from the result.
  const ask = vi.fn();
  const storage = { set: vi.fn() };

  // The mocks are shared by the tests. Without this, the counted calls would include those of
  // earlier tests.
  beforeEach(() => vi.clearAllMocks());

  async function open() {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([]),
        startStore(VoucherEffects),
        provideTranslateService(),
        { provide: LoginService, useValue: login },
        { provide: ErrorProvider, useValue: errors },
        { provide: Overlays, useValue: { ask } },
        { provide: StorageService, useValue: storage },
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ BASE_API_URL: '/api', APP_CONFIG: {} }),
        },
      ],
    });
    const actions: Action[] = [];
    // Subscribed before the page is created, so that the actions from its constructor are in the
    // list, too.
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
    const server = TestBed.inject(HttpTestingController);
    const fixture = TestBed.createComponent(CreditPurchasePage);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    // The timer lets pending promise callbacks run first, such as those between a tap and its
    // request; only then is the page awaited.
    const settle = async () => {
      await new Promise((resolve) => setTimeout(resolve));
      await fixture.whenStable();
    };
    // Matches by the bare url, so query parameters don't matter. Null sends an empty body, as a
    // failed request would.
    const types = async (items: object[] | null, status = 200) => {
      const request = server.expectOne(({ url }) => url === '/api/voucher/vouchertypes');
      request.flush(items && { items }, { status, statusText: '' });
      await settle();
    };
    const goOn = async () => {
      page.querySelector<HTMLElement>('nv-footer ion-button')!.click();
      await settle();
    };
    // Matching takes the requests off the list of open ones, so each call returns only those made
    // since the last.
    const reservations = () => server.match('/api/voucherreservation');
    const answerCart = async (cart: object | null, status = 200) => {
      const request = server.expectOne(({ url }) => url === '/api/payment');
      request.flush(cart, { status, statusText: '' });
      await settle();
    };
    // A navigation makes the page run its entering code, which refreshes the cart.
    const enter = () => TestBed.inject(Router).navigateByUrl('/');
    return { actions, page, types, goOn, reservations, settle, answerCart, enter };
  }

  it('reserves once, however often the login is refused', async () => {
    const { actions, page, types, goOn, reservations, settle } = await open();
    await types([{ id: 1, label: 'All houses', currency: 'EUR' }]);
    page.querySelectorAll<HTMLElement>('.presets button')[1].click();
    await settle();
    // The first tap ends at the refused login, the second one gets past it.
    login.loginWithModal.mockResolvedValueOnce(false).mockResolvedValueOnce(true);
    await goOn();
    const [reservation] = reservations();
    expect(reservation.request.body).toMatchObject({ voucherAmount: 50, voucherTypeId: 1 });
    reservation.flush(null);
    await settle();
    await goOn();
    // The first reservation has cleared the amount, so the second tap has nothing to reserve and
    // goes straight on to the login.
    expect(reservations()).toHaveLength(0);
    const payment = actions.filter(({ type }) => type === PaymentActions.isBookable.type);
    expect(payment).toHaveLength(1);
  });

  // Each row has the total the server reports for the cart and the number of reservations the
  // second tap may send. With 50 or 52 the voucher has arrived and none is sent; with 0 it has to
  // go out again.
  it.each([
    ['is in the cart', 50, 0],
    ['is in the cart, with a fee', 52, 0],
    ['never arrived', 0, 1],
  ])('is not reserved twice when nobody answered: it %s', async (_, total, count) => {
    const { page, types, goOn, reservations, settle, answerCart } = await open();
    await types([{ id: 1, label: 'All houses', currency: 'EUR' }]);
    page.querySelectorAll<HTMLElement>('.presets button')[1].click();
    await settle();
    await goOn();
    // A network error is no refusal: the voucher stays in the store as unanswered and the amount
    // stays chosen. The next tap therefore looks for this very voucher in the cart first.
    reservations()[0].error(new ProgressEvent('error'));
    await settle();
    await goOn();
    await answerCart(voucherCart(total));
    expect(reservations()).toHaveLength(count);
  });

  it('adds another one to those in the cart only after a question', async () => {
    const { actions, page, types, goOn, reservations, settle, answerCart } = await open();
    const store = TestBed.inject(Store);
    // With a user in the store, the purchase skips the login window.
    store.dispatch(AuthActions.persistLogin({ user: { id: 1, authenticated: true } }));
    store.dispatch(VoucherActions.updateReserved({ reserved: [FIFTY] }));
    await types([{ id: 1, label: 'All houses', currency: 'EUR' }]);
    expect(page.querySelector('ion-card')?.textContent).toMatch(/All houses.*€50/);
    // Chooses the first preset, 25. As a voucher is already reserved, the cart asks the server for
    // its total before anything else, and that request is answered with 50.
    const choose = async () => {
      page.querySelector<HTMLElement>('.presets button')!.click();
      await settle();
      await goOn();
      await answerCart(voucherCart(50));
    };
    // The visitor declines at the first question and agrees at the second.
    ask.mockResolvedValueOnce({ role: 'cancel' }).mockResolvedValueOnce({ role: 'confirm' });
    await choose();
    expect(page.querySelector('nv-footer strong')?.textContent).toBe('€50');
    // Declining has cleared the choice, so this tap reserves nothing and leads to the payment of
    // what is in the cart.
    await goOn();
    expect([reservations().length, actions.at(-1)?.type]).toEqual([
      0,
      PaymentActions.isBookable.type,
    ]);

    // A page that is checking the cart ignores taps, so the payment is cleared before the next
    // choice.
    store.dispatch(PaymentActions.clearPaymentInfo());
    await settle();
    await choose();
    reservations()[0].flush(null);
    await settle();
    // The confirmed 25 joins the 50 that were there.
    expect([ask.mock.calls.length, page.querySelector('nv-footer strong')?.textContent]).toEqual([
      2,
      '€75',
    ]);
  });

  const redirectUrl = null;
  const cartOf = (bookingType: BookingType) =>
    ({ reservation: { bookingType, executedShoppingCartAmount: 50 } }) as PaymentInfo;
  const gone = new HttpErrorResponse({ error: { errorStatusLabel: 'INVALIDRESERVATION' } });
  // Each row has an action and the number of vouchers left in storage after it. The same
  // INVALIDRESERVATION error empties the list when the payment was asked for with a partnerId, but
  // not when it was for an event. An error without that label proves nothing about the cart and
  // keeps the voucher.
  it.each<[string, Action, number]>([
    [
      'are in the cart while tickets are asked for',
      PaymentActions.isBookable({ eventId: 1, performanceId: 2, redirectUrl }),
      1,
    ],
    [
      'are in the cart while its tickets can not be had',
      PaymentActions.isBookableError({ eventId: 1, performanceId: 2, error: gone }),
      1,
    ],
    [
      'are in the cart until they are paid',
      PaymentActions.isBookableSuccess({ paymentInfo: cartOf(BookingType.VOUCHER), redirectUrl }),
      1,
    ],
    ['are paid', PaymentActions.finished({ orderId: 1, paymentInfo: {} as PaymentInfo }), 0],
    [
      'made room for something else',
      PaymentActions.isBookableSuccess({
        paymentInfo: cartOf(BookingType.MULTI_ITEM),
        redirectUrl,
      }),
      0,
    ],
    ['have run out', PaymentActions.isBookableError({ partnerId: '', error: gone }), 0],
    [
      'could not be asked for',
      PaymentActions.isBookableError({ partnerId: '', error: new HttpErrorResponse({}) }),
      1,
    ],
  ])('knows at the next start which vouchers %s', async (_, action, count) => {
    await open();
    const store = TestBed.inject<Store<RootState>>(Store);
    store.dispatch(initAction({ reservedVouchers: JSON.stringify([FIFTY]) }));
    store.dispatch(action);
    // The list may be written more than once, so the last call counts. Its second argument is the
    // JSON text.
    await vi.waitFor(() => expect(storage.set).toHaveBeenCalled());
    expect(JSON.parse(storage.set.mock.lastCall![1])).toHaveLength(count);
  });

  const unanswered = { ...FIFTY, isUnanswered: true };
  // Each row has the stored vouchers, the server's cart, the total shown and, if it isn't 200, the
  // status. A cart of 102 holds both fifties and a rest of 2, which gives €100; one of 50 holds a
  // single fifty. Undefined means that the footer shows no total.
  it.each<[string, object[], object | null, string | undefined, number?]>([
    ['that have arrived without an answer', [FIFTY, unanswered], voucherCart(102), '€100'],
    ['but none that never arrived', [FIFTY, unanswered], voucherCart(50), '€50'],
    [
      'but none that were paid before the last',
      [{ ...FIFTY, voucherAmount: 20 }, FIFTY],
      voucherCart(50),
      '€50',
    ],
    ['but none that were paid or have run out', [FIFTY], null, undefined],
    ['also when the server tells nobody without a login', [FIFTY], null, '€50', 401],
    ['but none that made room for something else', [FIFTY], cartOf(BookingType.PACKAGE), undefined],
  ])('shows the vouchers in the cart, %s', async (_, stored, cart, total, status) => {
    const { page, types, settle, answerCart, enter } = await open();
    const store = TestBed.inject<Store<RootState>>(Store);
    // The vouchers must be in the store before the page is entered: for an empty list the cart
    // sends no request, and there would be none to answer.
    store.dispatch(initAction({ reservedVouchers: JSON.stringify(stored) }));
    await types([{ id: 1, label: 'All houses', currency: 'EUR' }]);
    await enter();
    await answerCart(cart, status);
    await settle();
    expect(page.querySelector('nv-footer strong')?.textContent).toBe(total);
  });

  it('takes the amount that the field shows at the tap', async () => {
    const { page, types, goOn, reservations, settle } = await open();
    await types([{ id: 1, label: 'All houses', currency: 'EUR' }]);
    const field = page.querySelector('nv-currency-number-input input')!;
    field.dispatchEvent(new InputEvent('input', { data: '2' }));
    await settle();
    // The digits 2 and 5 make 25. The tap follows without a pause, so the amount has to be up to
    // date by then.
    field.dispatchEvent(new InputEvent('input', { data: '5' }));
    await goOn();
    expect(reservations()[0].request.body).toMatchObject({ voucherAmount: 25 });
    // The reservation is still open, and an unanswered voucher doesn't count towards the total.
    // With both digits gone, nothing is left that needs a footer.
    for (const key of ['Backspace', 'Backspace'])
      field.dispatchEvent(new KeyboardEvent('keydown', { key }));
    await settle();
    expect(page.querySelector('nv-footer')).toBeNull();
  });

  it('says so when nothing can be chosen or reserved', async () => {
    const { page, types, goOn, reservations, settle } = await open();
    await types(null, 503);
    // The button of the note loads the types again, hence the second answer.
    page.querySelector<HTMLElement>('nv-failed-note ion-button')!.click();
    await types([{ id: 1, label: 'All houses', currency: 'EUR' }]);
    page.querySelector<HTMLElement>('.presets button')!.click();
    await settle();
    await goOn();
    reservations()[0].flush(null, { status: 500, statusText: '' });
    await settle();
    expect(errors.presentErrorAlert).toHaveBeenCalledOnce();
    // After the error the page is no longer busy and the amount is still chosen, so another try is
    // possible.
    expect(page.querySelector<HTMLIonButtonElement>('nv-footer ion-button')!.disabled).toBe(false);
  });
});
