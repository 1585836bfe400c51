/*
 * Plays the default checkout against a real store, the bookability effects and a faked server, so
 * that a check of the cart goes out as a request and its answer shows on the page. `open` fills
 * the store before it creates the page. No router outlet is involved, so the tests call Ionic's
 * enter and leave hooks themselves. Overlays and navigation are mocks, which show what would be
 * asked and where the page would lead.
 */
import { HttpErrorResponse, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, provideRouter } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { LEGAL_TEXT } from '../../core/ports/legal-text';
import { CreditsActions } from '../../store/actions/credits.actions';
import { EventsActions } from '../../store/actions/events.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { ContributionOption } from '../../store/model/contribution';
import { PaymentInfo } from '../../store/model/payment';
import { BookingType, EPaymentProcessingType } from '../../store/model/payment.enums';
import { CreditsSelectors } from '../../store/selectors/credits.selectors';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { BookabilityEffects } from '../data/bookability.effects';
import { PaymentDefaultPage } from './payment-default.page';
import { PaymentStore } from './payment.store';

/**
 * Has no `eventInfo` and so names no seller, which one case relies on. The amount is what other
 * cases look for in the drawn cart.
 */
const cart = (amount: number): PaymentInfo => ({
  title: 'A Summer Night',
  reservation: {
    bookingType: BookingType.MULTI_ITEM,
    executedTicketPriceAmount: amount,
    executedShoppingCartAmount: amount,
  },
  paymentProcessingTypes: [{ type: EPaymentProcessingType.PayoneBluecode, platform: null }],
});

/**
 * Made up of the base address and the sales channel in `open` and performance 71 of the route; a
 * change there has to be made here, too. `expectOne` fails on no request and on two, so each use
 * also proves that one check was sent.
 */
const CHECK = '/api/v2/reservation/performance/71/isbookable?salesChannelKey=lmapp';

describe('the checkout', () => {
  let fixture: ComponentFixture<PaymentDefaultPage>;
  let page: HTMLElement;
  const ask = vi.fn();
  const navigation = { pop: vi.fn(), navigateBack: vi.fn(), setDirection: vi.fn() };

  const open = async (paymentInfo: PaymentInfo, paymentPage = {}) => {
    // The mocks outlive a test, so their calls are cleared before the next one. `ask` then answers
    // with the role `cancel`.
    vi.clearAllMocks();
    ask.mockResolvedValue({ role: 'cancel' });
    // Only what these cases need: without a PayPal client id the page makes no config for that
    // button.
    const config = {
      BASE_API_URL: '/api',
      SALESCHANNEL: 'lmapp',
      payment: {},
      APP_CONFIG: { pages: { paymentPage } },
    };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideIonicAngular({ animated: false }),
        provideRouter([]),
        provideTranslateService(),
        startStore(BookabilityEffects),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: LEGAL_TEXT, useValue: vi.fn() },
        { provide: LoadingProvider, useValue: { present: vi.fn(), dismiss: vi.fn() } },
        { provide: Overlays, useValue: { ask } },
        { provide: NavController, useValue: navigation },
        {
          provide: ActivatedRoute,
          useValue: {
            snapshot: { paramMap: convertToParamMap({ eventId: '7', performanceId: '71' }) },
          },
        },
      ],
    });
    const store = TestBed.inject(Store);
    // Cart and method are in the store before the page is created, so it starts with something to
    // sell.
    store.dispatch(PaymentActions.isBookableSuccess({ paymentInfo, redirectUrl: null }));
    const paymentMethod = EPaymentProcessingType.PayoneBluecode;
    store.dispatch(PaymentActions.updatePaymentMethod({ paymentMethod }));
    fixture = TestBed.createComponent(PaymentDefaultPage);
    page = fixture.nativeElement;
    await fixture.whenStable();
  };
  // Looked up on each call, as the footer changes. Null means that it has no button, the sign of a
  // failed check further down.
  const button = () => page.querySelector<HTMLElement>('nv-footer ion-button');

  it('asks for the terms first where an edition wants them ticked', async () => {
    await open(cart(40), { explicitTermsAndConditionsApproval: true });
    expect(button()?.textContent).toContain('payment.legal.accept-tos');
    button()?.click();
    await fixture.whenStable();
    // While the terms are open, a click must not get as far as the question about the purchase.
    expect(ask).not.toHaveBeenCalled();

    // The tick is taken back in between, to show that the label follows both ways. The last value
    // leaves the box ticked for the purchase below.
    for (const checked of [true, false, true]) {
      const event = new CustomEvent('ionChange', { detail: { checked } });
      page.querySelector('#termsAndConditionCheckbox ion-checkbox')?.dispatchEvent(event);
      await fixture.whenStable();
      const label = checked ? 'button.purchase' : 'payment.legal.accept-tos';
      expect(button()?.textContent).toContain(label);
    }
    button()?.click();
    // Before the first call `calls[0]` is undefined and reading it throws, which `waitFor` takes
    // as a reason to try again.
    await vi.waitFor(() => expect(ask.mock.calls[0][0].header).toBe('payment.confirm.title'));
  });

  it.each([
    [40, true],
    [0, false],
  ])('for %d euros: offers methods is %s', async (amount, isOffered) => {
    await open(cart(amount));
    // The selection is hidden, not removed, so the test looks for a `hidden` on it or above it.
    // With 40 euros there is none: false equals `!true`. With 0 there is one: true equals
    // `!false`.
    expect(!!page.querySelector('nv-payment-selection')?.closest('[hidden]')).toBe(!isOffered);
  });

  it('names no seller where there is none', async () => {
    await open(cart(40));
    const text = page.querySelector('nv-payment-agb')?.textContent;
    // No translations are loaded, so the text holds the keys. The first check proves that the
    // legal text is drawn at all, without which the second would mean nothing.
    expect(text).toContain('payment.legal.refund');
    expect(text).not.toMatch(/agbp1|newsletter/);
  });

  it('keeps the bank transfer chosen while its country is picked', async () => {
    const type = EPaymentProcessingType.Sofort;
    await open({
      ...cart(40),
      paymentProcessingTypes: [{ type, platform: null }],
      sofortBankingCountries: ['AT', 'DE'],
    });
    // The event bubbles as Ionic's own does, so a listener further up also gets the `DE` of the
    // select. It must not be taken for a payment method.
    const change = (selector: string, value: string) =>
      page
        .querySelector(selector)
        ?.dispatchEvent(new CustomEvent('ionChange', { detail: { value }, bubbles: true }));
    change('ion-radio-group', type);
    change('ion-select', 'DE');
    const { paymentMethod, paymentInfo } = readNow(
      TestBed.inject<Store<RootState>>(Store),
      PaymentSelectors.selectPaymentState,
    );
    expect([paymentMethod, paymentInfo?.selectedSofortBankingCountry]).toEqual([type, 'DE']);
  });

  it('sells what is in the cart now to who comes back to it, in the way that was chosen', async () => {
    const { PayoneBluecode, Sofort } = EPaymentProcessingType;
    const methods = [PayoneBluecode, Sofort].map((type) => ({ type, platform: null }));
    const credit = { id: 3, label: 'Bonus', credits: 10, spentCredits: 0, currency: 'EUR' };
    // The visitor starts with 56 euros, one credit in use and no newsletter, and changes each of
    // these choices before leaving, along with card and method.
    const first = {
      ...cart(56),
      paymentProcessingTypes: methods,
      newsletterSend: false,
      existingCredits: [credit],
      selectedCredits: [credit],
    };
    await open(first);
    const store = TestBed.inject<Store<RootState>>(Store);
    const countCredits = () => readNow(store, CreditsSelectors.selectSelectedCredits).size;
    expect(countCredits()).toBe(1);
    // Takes the credit out of use, from 1 to 0. The server's later answer still lists it as
    // selected, and the count must stay at 0.
    store.dispatch(CreditsActions.toggle({ id: credit.id }));
    const creditCardInfo = { pseudocardpan: 'new' };
    store.dispatch(PaymentActions.addCreditCardInfo({ creditCardInfo }));
    store.dispatch(PaymentActions.updatePaymentMethod({ paymentMethod: Sofort }));
    store.dispatch(PaymentActions.toggleNewsletter({ sendNewsletter: true }));

    // Stands for a visit to another page and the return from it, after which the cart is checked
    // again.
    fixture.componentInstance.ionViewDidLeave();
    fixture.componentInstance.ionViewWillEnter();
    await fixture.whenStable();
    const server = TestBed.inject(HttpTestingController);
    const isOpen = () => button() && !(button() as HTMLIonButtonElement).disabled;
    // The check is still unanswered, so nothing can be bought yet.
    expect(isOpen()).toBe(false);
    // Neither answer says that the cart has gone.
    for (const status of [503, 401]) {
      // Each failure removes the button and shows a note, whose own button sends the next check.
      // The loop therefore answers two requests and leaves a third for the good answer.
      server.expectOne(CHECK).flush(null, { status, statusText: 'No' });
      await fixture.whenStable();
      expect(button()).toBeNull();
      page.querySelector<HTMLElement>('nv-failed-note ion-button')?.click();
      await fixture.whenStable();
    }
    // The order of the spreads counts: `cart(42)` replaces the 56 euros but also brings its single
    // method, so both methods are set again after it.
    server.expectOne(CHECK).flush({
      ...first,
      ...cart(42),
      paymentProcessingTypes: methods,
      existingCreditCardInfos: [],
    });
    await fixture.whenStable();
    expect(isOpen()).toBe(true);
    expect(page.querySelector('nv-cart')?.textContent).toContain('42');
    expect(countCredits()).toBe(0);
    // The visitor's choices win over the answer, which said no newsletter and no cards: the store
    // keeps `true`, the new card and `Sofort`.
    expect(readNow(store, PaymentSelectors.selectPaymentState)).toMatchObject({
      paymentMethod: Sofort,
      selectedCreditCard: creditCardInfo,
      paymentInfo: { newsletterSend: true, existingCreditCardInfos: [creditCardInfo] },
    });
  });

  it('shows the cart as the server has it when a change went through unheard', async () => {
    await open(cart(40));
    fixture.componentInstance.ionViewWillEnter();
    const server = TestBed.inject(HttpTestingController);
    // Answers the one open check with the given amount and expects it in the drawn cart. It fails
    // if the step before it sent no check.
    const expectCart = async (amount: number) => {
      await fixture.whenStable();
      server.expectOne(CHECK).flush(cart(amount));
      await fixture.whenStable();
      expect(page.querySelector('nv-cart')?.textContent).toContain(`${amount}`);
    };
    // Taken from the page's own injector, as the page provides this store itself.
    fixture.debugElement.injector.get(PaymentStore).updateContribution({
      selectedAmount: 13,
      contributionOption: { id: 3 } as ContributionOption,
    });
    // A 504 leaves open whether the change arrived. The next check says it did: 40 and 13 make 53.
    server.expectOne('/api/cart/contributions').flush(null, { status: 504, statusText: 'No' });
    await expectCart(53);

    const error = new HttpErrorResponse({
      error: { errorStatusLabel: 'invalid_amount' },
      status: 400,
    });
    // This error comes as an action, without a request, and must lead to a check as well. 47 is
    // neither 40 nor 53, so it can only stem from this answer.
    TestBed.inject(Store).dispatch(PaymentActions.handleError({ error }));
    await expectCart(47);
  });

  it('leads to the event when its cart is gone, also when that cannot be loaded', async () => {
    await open(cart(40));
    const store = TestBed.inject(Store);
    // The cart is gone, but the page has not been entered, so it isn't on screen and must stay
    // where it is.
    store.dispatch(PaymentActions.clearPaymentInfo());
    await fixture.whenStable();
    // Another page lies on top.
    expect(navigation.navigateBack).not.toHaveBeenCalled();

    fixture.componentInstance.ionViewWillEnter();
    await fixture.whenStable();
    // Unlike the 503 and 401 above, this refusal means that the cart is gone for good.
    const refusal = { errorStatusLabel: 'SEATNOTAVAILABLE' };
    TestBed.inject(HttpTestingController)
      .expectOne(CHECK)
      .flush(refusal, { status: 400, statusText: 'No' });
    await fixture.whenStable();
    // The event can't be loaded either, and the way out must not depend on it.
    store.dispatch(EventsActions.fetchError({ eventId: 7 }));
    // Leaving first waits for the loading overlay to go, so the navigation comes a little later. 7
    // and 71 are the ids of the route.
    await vi.waitFor(() =>
      expect(navigation.navigateBack).toHaveBeenCalledWith('app/home/performances/7/71', {
        replaceUrl: true,
      }),
    );
  });
});
