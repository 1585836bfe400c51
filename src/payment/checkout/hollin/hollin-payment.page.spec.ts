/*
 * Drives the checkout with tiles through a real store and the rendered page: a case opens it with
 * a cart and an edition's settings, clicks what a visitor would and reads the tiles, the footer or
 * the dispatched actions. The start of a payment is replaced by a mock, so an order shows as a
 * call. `open` has to come first in each test, as it builds the testing module, fills the store
 * and begins to record actions.
 */
import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { LoadingProvider } from '../../../core/overlay/loading.provider';
import { Overlays } from '../../../core/overlay/overlays';
import { LEGAL_TEXT } from '../../../core/ports/legal-text';
import { EventsActions } from '../../../store/actions/events.actions';
import { PaymentActions } from '../../../store/actions/payment.actions';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { PaymentInfo } from '../../../store/model/payment';
import { BookingType, EPaymentProcessingType } from '../../../store/model/payment.enums';
import { PaymentSelectors } from '../../../store/selectors/payment.selectors';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { editions } from '../../../testing/editions';
import { startStore } from '../../../testing/start-store';
import { PaymentService } from '../../data/payment.service';
import { HollinPaymentPage } from './hollin-payment.page';

const { CC, PaypalImmediateCapture, PP, Sofort, StripeCC } = EPaymentProcessingType;
/**
 * A saved card is what brings the card tile; the case with an empty list loses it.
 */
const card = {
  id: 1,
  pseudocardpan: 'a',
  truncatedcardpan: '4242',
  paymentProcessingType: StripeCC,
};
/**
 * `fields` is spread last and replaces whole entries, such as the list of payment types. `CC` is
 * in that list without having a tile, so the offered tiles also show that it is left out.
 */
const cart = (fields: object = {}, amount = 40): PaymentInfo => ({
  reservation: {
    bookingType: BookingType.MULTI_ITEM,
    executedTicketPriceAmount: amount,
    executedShoppingCartAmount: amount,
  },
  eventInfo: {
    id: 7,
    basicEventInfo: { id: 7, name: 'Faust', partnerName: 'Hollin' },
    additionalEventInfo: {
      partnerInformation: { id: 1, name: 'Hollin', articleForConfirmation: 'der' },
    },
  },
  paymentProcessingTypes: [StripeCC, CC, PP, PaypalImmediateCapture].map((type) => ({
    type,
    platform: null,
  })),
  existingCreditCardInfos: [card],
  ...fields,
});

describe('the checkout with tiles', () => {
  let page: ComponentFixture<HollinPaymentPage>;
  let actions: Action[];
  // One mock serves all cases. `open` clears its calls but keeps the resolved promise, which the
  // page needs for its `finally`.
  const startPaymentProcess = vi.fn().mockResolvedValue(undefined);

  const open = async (paymentInfo: PaymentInfo, payment: object = {}, paymentPage: object = {}) => {
    const { APP_CONFIG, ...edition } = editions.hollin;
    // `payment` is merged field by field into the edition's own, while `paymentPage` replaces the
    // edition's entry as a whole: `{}` means no terms to tick.
    const config = {
      ...edition,
      payment: { ...edition.payment, ...payment },
      APP_CONFIG: { ...APP_CONFIG, pages: { ...APP_CONFIG.pages, paymentPage } },
    };
    const paramMap = convertToParamMap({ eventId: '7', performanceId: '71' });
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideIonicAngular({ animated: false }),
        provideRouter([]),
        provideTranslateService({ lang: 'de' }),
        startStore(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: LEGAL_TEXT, useValue: vi.fn() },
        { provide: LoadingProvider, useValue: { present: vi.fn(), dismiss: vi.fn() } },
        { provide: ActivatedRoute, useValue: { snapshot: { paramMap } } },
      ],
    });
    vi.spyOn(TestBed.inject(PaymentService), 'startPaymentProcess').mockImplementation(
      startPaymentProcess.mockClear(),
    );
    // Cart and method are in the store before the page exists, so its first effect finds them.
    // Recording starts after these two, or the counts below would include them.
    dispatch(PaymentActions.isBookableSuccess({ paymentInfo, redirectUrl: null }));
    dispatch(PaymentActions.updatePaymentMethod({ paymentMethod: StripeCC }));
    actions = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
    page = TestBed.createComponent(HollinPaymentPage);
    await page.whenStable();
  };
  const dispatch = (action: Action) => TestBed.inject(Store).dispatch(action);
  // Queries afresh on each call and gives a plain array, empty where nothing matches.
  const find = (selector: string) => [
    ...(page.nativeElement as HTMLElement).querySelectorAll<HTMLElement>(selector),
  ];
  const tiles = () => find('.tiles > button').map((tile) => tile.textContent.trim());
  const count = ({ type }: { type: string }) =>
    actions.filter((action) => action.type === type).length;

  it.each([
    ['is ready where an edition has no terms to tick', {}, 1],
    ['waits for the terms where it has', { explicitTermsAndConditionsApproval: true }, 0],
  ])('%s', async (_, paymentPage, orders) => {
    await open(cart(), {}, paymentPage);
    find('ion-footer ion-button')[0].click();
    // Needs no wait after the click: the page calls the service before its first `await`. With no
    // terms to tick that is 1 call, with open terms 0.
    expect(startPaymentProcess).toHaveBeenCalledTimes(orders);
  });

  it.each([
    ['asks for a way to pay where the one that came with the cart has no tile', {}, 0],
    [
      'takes it where it is the only one',
      { paymentProcessingTypes: [{ type: Sofort, platform: null }] },
      1,
    ],
  ])('%s', async (_, fields, orders) => {
    await open(cart(fields));
    const ask = vi.spyOn(TestBed.inject(Overlays), 'ask').mockResolvedValue({});
    // `open` has chosen `StripeCC`, which has a tile, so the method without one has to come
    // afterwards.
    dispatch(PaymentActions.updatePaymentMethod({ paymentMethod: Sofort }));
    await page.whenStable();
    find('ion-footer ion-button')[0].click();
    await page.whenStable();
    // `Sofort` beside types with tiles gives 0 payments and 1 question. As the only type it gives
    // 1 payment and 0 questions, since no tile could be picked instead. Hence `1 - orders`.
    expect([startPaymentProcess.mock.calls.length, ask.mock.calls.length]).toEqual([
      orders,
      1 - orders,
    ]);
  });

  it.each([
    ['its vendors alone', {}, {}, ['payment.options.creditcard.label', 'PayPal']],
    [
      'a card only to who has one, without the vendor',
      { existingCreditCardInfos: [] },
      {},
      ['PayPal'],
    ],
    [
      'the wallet once',
      {},
      { paypalClientId: 'x' },
      ['payment.options.creditcard.label', 'PayPal'],
    ],
  ])('offers %s', async (_, fields, payment, offered) => {
    // The cart names both PayPal types in each case. One tile is expected for them, with a client
    // id as well as without.
    await open(cart(fields), payment);
    expect(tiles()).toEqual(offered);
    const wallet = find('.wallet')[0];
    wallet.click();
    // The second click picks what is chosen already. The tiles compare with the store and dispatch
    // nothing, so the count stays at 1.
    wallet.click();
    expect(count(PaymentActions.updatePaymentMethod)).toBe(1);
    await page.whenStable();
    // With the wallet chosen, the saved cards are no longer listed.
    expect(find('nv-credit-card-item')).toEqual([]);
  });

  it('sends the newsletter to whom the box says so', async () => {
    await open(cart({ newsletterSend: true }));
    const box = () => find('[name=newsletterSelect]')[0] as HTMLInputElement;
    // Article and name come from the partner in the cart; `\s+` allows for line breaks between
    // them in the template.
    expect(box().textContent).toMatch(/der\s+Hollin/);
    const sent = () =>
      readNow(TestBed.inject<Store<RootState>>(Store), PaymentSelectors.selectPaymentInfo)
        ?.newsletterSend;
    expect([box().checked, sent()]).toEqual([true, true]);
    // Sent by hand in the form of Ionic's checkbox, with the new value in `detail.checked`. Box
    // and store must both follow it.
    box().dispatchEvent(new CustomEvent('ionChange', { detail: { checked: false } }));
    await page.whenStable();
    expect([box().checked, sent()]).toEqual([false, false]);
  });

  it.each([
    [40, true],
    [0, false],
  ])('with %d euros to pay opens the chosen wallet: %s', async (amount, isWallet) => {
    await open(cart({}, amount), { paypalClientId: 'x' });
    dispatch(PaymentActions.updatePaymentMethod({ paymentMethod: PaypalImmediateCapture }));
    await page.whenStable();
    // The wallet's element is in the page in both cases, so its display tells them apart. With 40
    // euros it takes the place of the footer's button; with 0 there is nothing to pay and the
    // button stays.
    expect(getComputedStyle(find('nv-paypal')[0]).display).toBe(isWallet ? 'grid' : 'none');
    expect(find('ion-footer ion-button').length).toBe(isWallet ? 0 : 1);
  });

  it('asks once how an entry in the lottery stands after its seats were paid', async () => {
    // Due 90 seconds from now, so that the clock is still running when the timer is looked for.
    const preOrder = { id: 3, paymentDueDate: new Date(Date.now() + 90_000).toISOString() };
    const paymentInfo = cart({ preOrder });
    await open(paymentInfo);
    expect(find('[role=timer]')).toHaveLength(1);
    dispatch(PaymentActions.finished({ orderId: 1, paymentInfo }));
    // The second one tests `take(1)` in the page: two finished payments, one fetch.
    dispatch(PaymentActions.finished({ orderId: 1, paymentInfo }));
    expect(count(EventsActions.fetch)).toBe(1);
  });
});
