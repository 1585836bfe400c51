/*
 * Runs the sheet for a new card together with the real StripeProvider and its card conversions,
 * while the vendor, the overlays and the server's answers are mocked. `beforeEach` sets up a
 * vendor that answers well and a logged-in user; a test that needs another vendor changes it
 * before `open`, because the sheet asks for it once it has rendered. `open` returns the page with
 * `save` and `close`, and outcomes are read from the modal's `dismiss` call, the error text and
 * the mocked overlays. Much of the work runs on in promises, hence the repeated `vi.waitFor`.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { LoadingProvider } from '../../../core/overlay/loading.provider';
import { Overlays } from '../../../core/overlay/overlays';
import { AuthActions } from '../../../store/actions/auth.actions';
import { PaymentActions } from '../../../store/actions/payment.actions';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { EPaymentProcessingType } from '../../../store/model/payment.enums';
import { startStore } from '../../../testing/start-store';
import { CARD_VENDOR } from '../stripe.provider';
import { StripeAddCreditCardModalComponent } from './stripe-add-credit-card-modal.component';

/**
 * The name is the first name alone: the provider falls back to the last name only when the first
 * is empty, so 'Berg' must not show up here.
 */
const BILLING = { name: 'Anna', email: 'anna@demo.test' };

describe("a new card in the card vendor's field", () => {
  const elements = { submit: vi.fn(), create: vi.fn() };
  const vendor = { elements: vi.fn(), createPaymentMethod: vi.fn(), confirmSetup: vi.fn() };
  const fetchVendor = vi.fn();
  const dismissed = vi.fn();
  const ask = vi.fn();
  const tell = vi.fn();
  // It has no `isLoading`, so the guard at the start of `saveCreditCard` reads undefined and lets
  // the click through.
  const loading = { present: vi.fn(), dismiss: vi.fn() };

  beforeEach(() => {
    // Takes the behaviour of the last test away from the shared mocks, so the answers below have
    // to be set after it.
    vi.resetAllMocks();
    fetchVendor.mockResolvedValue(vendor);
    vendor.elements.mockReturnValue(elements);
    elements.submit.mockResolvedValue({});
    elements.create.mockImplementation(() => ({
      mount: (place: HTMLElement) => place.append(document.createElement('i')),
    }));
    ask.mockResolvedValue({});
    const config = {
      BASE_API_URL: '/api',
      SALESCHANNEL: 'lmapp',
      payment: { stripeKey: 'pk' },
      APP_CONFIG: { pages: {} },
    };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(),
        provideTranslateService(),
        { provide: CARD_VENDOR, useValue: fetchVendor },
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: Overlays, useValue: { ask, tell } },
        { provide: LoadingProvider, useValue: loading },
      ],
    });
    const user = { id: 1, firstname: 'Anna', lastname: 'Berg', email: BILLING.email };
    TestBed.inject(Store).dispatch(AuthActions.persistLogin({ user }));
    const texts = { payment: { error: { card_declined: 'The card has been declined.' } } };
    TestBed.inject(TranslateService).setTranslation('en', texts);
    TestBed.inject(TranslateService).use('en');
  });

  async function open(inputs = {}) {
    const fixture = TestBed.createComponent(StripeAddCreditCardModalComponent);
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    // The sheet closes by calling `dismiss` on the nearest `ion-modal`, so it is moved into one
    // whose `dismiss` is a mock.
    const modal = Object.assign(document.createElement('ion-modal'), { dismiss: dismissed });
    modal.append(fixture.nativeElement);
    // `mountPaymentElement` searches the whole document, so the sheet has to be attached to it.
    document.body.append(modal);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    const save = async () => {
      page.querySelector<HTMLElement>('ion-button[expand]')!.click();
      await fixture.whenStable();
    };
    // A sheet left behind would keep its `#payment-element` in the document, where the next search
    // could find it first.
    const leave = () => {
      fixture.destroy();
      modal.remove();
    };
    return { page, save, close: leave };
  }

  it('pays, and is good to the end of its month', async () => {
    const dispatch = vi.spyOn(TestBed.inject(Store), 'dispatch');
    // February of a leap year: a fixed number of days for the month would miss the 29th.
    const card = { last4: '4242', exp_year: 2028, exp_month: 2 };
    vendor.createPaymentMethod.mockResolvedValue({ paymentMethod: { id: 'pm_1', card } });
    const { save, close } = await open();
    await save();
    const creditCardInfo = {
      pseudocardpan: 'pm_1',
      truncatedcardpan: '●●●● ●●●● ●●●● 4242',
      expirationDate: '2028-02-29',
      saveCreditCard: false,
      newCreditcard: true,
      paymentProcessingType: EPaymentProcessingType.StripeCC,
    };
    expect(vendor.createPaymentMethod).toHaveBeenCalledWith({
      elements,
      params: { billing_details: BILLING },
    });
    await vi.waitFor(() => expect(dismissed.mock.calls).toEqual([[creditCardInfo]]));
    expect(dispatch).toHaveBeenCalledWith(PaymentActions.addCreditCardInfo({ creditCardInfo }));
    close();
  });

  it('goes to the account once the vendor keeps it', async () => {
    vendor.confirmSetup.mockResolvedValue({ setupIntent: { payment_method: 'pm_2' } });
    const { page, save, close } = await open({ saveWithoutPayment: true, remember: true });
    expect(page.querySelector('ion-checkbox')).toBeNull();
    await save();
    const server = TestBed.inject(HttpTestingController);
    server.expectOne('/api/creditcard/setup?salesChannelKey=lmapp').flush({ clientSecret: 'seti' });
    // The second request goes out only after `confirmSetup` has answered; until then `expectOne`
    // throws and `waitFor` tries again.
    const request = await vi.waitFor(() =>
      server.expectOne('/api/creditcard?salesChannelKey=lmapp'),
    );
    expect(vendor.confirmSetup).toHaveBeenCalledWith({
      elements,
      clientSecret: 'seti',
      confirmParams: { payment_method_data: { billing_details: BILLING } },
      redirect: 'if_required',
    });
    request.flush({ id: 9, pseudocardpan: 'pm_2' });
    await vi.waitFor(() =>
      expect(dismissed.mock.calls).toEqual([[{ id: 9, pseudocardpan: 'pm_2' }]]),
    );
    close();
  });

  // The first two are errors the vendor returns, handled by `explain`; the third is thrown and
  // caught in `saveCreditCard`. No text is set for its key, so the key itself is expected.
  it.each([
    ['the field says what is missing', { error: { type: 'validation_error' } }, ''],
    [
      'the bank says no',
      { error: { type: 'card_error', code: 'card_declined' } },
      'The card has been declined.',
    ],
    ['the vendor breaks down', new Error('offline'), 'generic.error.message'],
  ])('may be tried again when %s', async (_, result, message) => {
    vendor.createPaymentMethod.mockImplementation(async () => {
      if (result instanceof Error) throw result;
      return result;
    });
    const { page, save, close } = await open();
    await save();
    await vi.waitFor(() => expect(loading.dismiss).toHaveBeenCalled());
    await vi.waitFor(() => expect(page.querySelector('.error')!.textContent).toBe(message));
    expect(dismissed).not.toHaveBeenCalled();
    close();
  });

  it('has a field of its own when another sheet was closed too early', async () => {
    let arrive!: (given: object) => void;
    // Both sheets wait for this one promise. When it resolves, the first finds itself destroyed
    // and stops before it creates a field, so `create` runs once.
    fetchVendor.mockReturnValue(new Promise((resolve) => (arrive = resolve)));
    const early = await open();
    early.close();
    const { page, close } = await open();
    arrive(vendor);
    await vi.waitFor(() => expect(page.querySelector('#payment-element i')).toBeTruthy());
    expect(elements.create).toHaveBeenCalledTimes(1);
    expect(ask).not.toHaveBeenCalled();
    close();
  });

  it('is not asked for without the vendor: the visitor hears of it once', async () => {
    // `loadStripe` turns the rejection into a missing vendor, and the sheet then shows its message
    // before it closes; once `dismiss` was called, `ask` can be counted.
    fetchVendor.mockRejectedValue(new Error('offline'));
    const { close } = await open();
    await vi.waitFor(() => expect(dismissed).toHaveBeenCalledTimes(1));
    expect(ask).toHaveBeenCalledTimes(1);
    close();
  });
});
