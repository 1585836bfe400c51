/*
 * Drives the add-card sheet through its own template, with the processor and the overlays faked
 * and the server's answers given by hand. A stubbed Payone global records the request it is built
 * with and replies through the window callback, so a tap on the last button travels through form,
 * store and sheet as in the app. Time is faked: nothing moves until a test advances the clock.
 * Outcomes are read from the mocks: dismissed for what the sheet returns, ask for alerts, tell for
 * toasts.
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
import { PaymentActions } from '../../../store/actions/payment.actions';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { PaymentInfo } from '../../../store/model/payment';
import { EPaymentProcessingType } from '../../../store/model/payment.enums';
import { startStore } from '../../../testing/start-store';
import { ScriptService } from '../../vendors/script.service';
import texts from '../texts/en.json';
import { AddCreditCardModalComponent } from './add-credit-card-modal.component';

/**
 * The cast lets two fields stand for a whole PaymentInfo; the hash is what the tests look for in
 * the processor's request.
 */
const CHECKOUT = {
  hash: 'signed',
  paymentProcessingTypes: [{ type: EPaymentProcessingType.CC, storable: true }],
} as PaymentInfo;
const VALID = {
  status: 'VALID',
  cardtype: 'V',
  pseudocardpan: '9410',
  truncatedcardpan: '424242xxxxxx4242',
};
/**
 * What the sheet makes of VALID: cardtype becomes paymentType, and the last two fields are added.
 * saveCreditCard is left out because it differs from test to test.
 */
const CARD = {
  paymentType: 'V',
  pseudocardpan: '9410',
  truncatedcardpan: '424242xxxxxx4242',
  newCreditcard: true,
  paymentProcessingType: EPaymentProcessingType.CC,
};

describe('a new card in the fields of the processor', () => {
  // While this is undefined the faked processor stays silent, which is how a missing answer is
  // played.
  let answer: object | undefined;
  let isComplete: boolean;
  const requests: object[] = [];
  const dismissed = vi.fn();
  const ask = vi.fn().mockResolvedValue({});
  const tell = vi.fn().mockResolvedValue({});
  const loading = { present: vi.fn(), dismiss: vi.fn().mockResolvedValue(undefined) };

  beforeEach(() => {
    vi.useFakeTimers();
    // mockClear forgets the calls but keeps the resolved values, so ask and tell still return
    // promises in the next test.
    [dismissed, ask, tell, loading.present, loading.dismiss].forEach((mock) => mock.mockClear());
    requests.length = 0;
    [answer, isComplete] = [VALID, true];
    class HostedIFrames {
      constructor(_config: object, request: object) {
        requests.push(request);
      }
      /**
       * The right-hand isComplete is the variable of the suite, not this property, so a test can
       * change it after the fields are built.
       */
      isComplete = () => isComplete;
      /**
       * Replies within the same call, before creditCardCheck returns. The real processor answers
       * later; code that passes here must cope with both.
       */
      creditCardCheck = (callback: 'processPayoneResponse') =>
        answer && window[callback]?.(answer as never);
    }
    // Language is empty, so the configuration is built with undefined for its texts.
    vi.stubGlobal('Payone', { ClientApi: { HostedIFrames, Language: {} } });
    const config = {
      BASE_API_URL: '/api',
      SALESCHANNEL: 'lmapp',
      payment: { payoneScript: '/fields.js' },
    };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: Overlays, useValue: { ask, tell } },
        { provide: LoadingProvider, useValue: loading },
      ],
    });
    // The real English texts are loaded because the refusals compare translated sentences, not
    // just keys.
    TestBed.inject(TranslateService).setTranslation('en', texts);
    TestBed.inject(TranslateService).use('en');
  });

  afterEach(() => {
    vi.unstubAllGlobals();
    vi.useRealTimers();
  });

  // Half a second of faked time, with promises run in between; far less than the 30 seconds in
  // which a card must be stored.
  const settle = () => vi.advanceTimersByTimeAsync(500);

  async function open(inputs: { paymentInfo?: PaymentInfo; remember?: boolean }) {
    const fixture = TestBed.createComponent(AddCreditCardModalComponent);
    // Inputs have to be set before the first change detection, since ngOnInit looks at paymentInfo
    // to decide whether the server is asked.
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    // The sheet closes itself through the nearest ion-modal above it, so it is put inside one
    // whose dismiss is a mock.
    const modal = Object.assign(document.createElement('ion-modal'), { dismiss: dismissed });
    modal.append(fixture.nativeElement);
    document.body.append(modal);
    await settle();
    return fixture;
  }

  /** Through all three steps, with a tap on the last button. */
  async function finish(page: HTMLElement) {
    for (let step = 1; step <= 3; step++) {
      // The button is looked up anew for each step, and each tap is given time to take effect
      // before the next.
      page.querySelector<HTMLElement>('ion-button[expand]')!.click();
      await settle();
    }
  }

  it.each([false, true])('pays, and stays on the account if wanted: %s', async (isKept) => {
    const dispatch = vi.spyOn(TestBed.inject(Store), 'dispatch');
    const { nativeElement: page } = await open({ paymentInfo: CHECKOUT });
    // Exactly one request, carrying the hash of the input: the fields were built from paymentInfo
    // without asking the server.
    expect(requests).toEqual([expect.objectContaining({ hash: 'signed' })]);
    page
      .querySelector('ion-checkbox')
      .dispatchEvent(new CustomEvent('ionChange', { detail: { checked: isKept } }));
    await finish(page);
    // The checkbox comes back as rememberCard on the verdict and ends up here as saveCreditCard.
    const creditCardInfo = { ...CARD, saveCreditCard: isKept };
    expect(dispatch).toHaveBeenCalledWith(PaymentActions.addCreditCardInfo({ creditCardInfo }));
    // Comparing the whole list of calls also proves that the sheet closes once, not twice.
    expect(dismissed.mock.calls).toEqual([[{ addedCard: true }]]);
    expect(loading.dismiss).toHaveBeenCalled();
  });

  it.each([true, false])('is stored on the account at once: %s', async (isStored) => {
    const server = TestBed.inject(HttpTestingController);
    // Not awaited yet: the request has to be caught and answered while the sheet is still opening.
    const opening = open({ remember: true });
    await vi.advanceTimersByTimeAsync(0);
    server.expectOne('/api/creditcardinfos/paymentInfo?salesChannelKey=lmapp').flush({ mid: '7' });
    const { nativeElement: page } = await opening;
    await settle();
    // A card for the account is kept in any case, so there is no choice to offer, and the body
    // below still says true.
    expect(page.querySelector('ion-checkbox')).toBeNull();
    await finish(page);
    const request = server.expectOne('/api/creditcard?salesChannelKey=lmapp');
    expect(request.request.body).toEqual({ ...CARD, saveCreditCard: true });
    // An empty answer counts as success, because CardSaving then falls back to the card it sent.
    if (isStored) request.flush(null);
    else request.error(new ProgressEvent('error'));
    await settle();
    const message = `user.payment.toast.${isStored ? 'success' : 'error'}`;
    expect(tell).toHaveBeenCalledWith({ message, duration: 2000 });
    expect(dismissed.mock.calls).toEqual([[{ addedCard: isStored }]]);
  });

  // Each row gives a name, the processor's answer, whether the fields are filled, and the expected
  // message. Code 1079 has a text of its own; code 5 has none, so the key of the general message
  // is passed on. With an empty field the processor is never asked, although VALID lies ready.
  it.each<[string, object | undefined, boolean, string]>([
    [
      'a wrong code',
      { status: 'INVALID', errorcode: '1079' },
      true,
      'Please check the security code.',
    ],
    [
      'an error without words',
      { status: 'INVALID', errorcode: '5' },
      true,
      'payment.options.creditcard.toast.message',
    ],
    ['an empty field', VALID, false, 'Please check your credit card data.'],
    ['no answer', undefined, true, 'The payment provider was momentarily unreachable'],
  ])('is asked for again after %s', async (_, response, isFilled, message) => {
    [answer, isComplete] = [response, isFilled];
    const { nativeElement: page } = await open({ paymentInfo: CHECKOUT });
    await finish(page);
    // Long enough for the missing answer to be noticed. In the other rows it shows that the timer
    // was stopped: a second refusal would dismiss the loading again.
    await vi.advanceTimersByTimeAsync(30_000);
    expect(loading.dismiss).toHaveBeenCalledTimes(1);
    expect(ask).toHaveBeenCalledWith(expect.objectContaining({ message }));
    expect(dismissed).not.toHaveBeenCalled();
    // What comes late is not taken for the answer to the next try.
    window.processPayoneResponse?.(VALID);
    await settle();
    expect(dismissed).not.toHaveBeenCalled();
  });

  it('says so when the processor is out of reach, and closes', async () => {
    // Without the global the script has to be waited for.
    vi.stubGlobal('Payone', undefined);
    // Still on its way, from an earlier try.
    const script = document.createElement('script');
    // With the id that the service gives to this script, the element passes for one that is
    // already loading.
    script.id = TestBed.inject(ScriptService).getElemId('Payone');
    document.head.append(script);
    await open({ paymentInfo: CHECKOUT });
    expect(ask).not.toHaveBeenCalled();
    // The failure is handled within the event itself, so the checks below need no settling.
    script.dispatchEvent(new Event('error'));
    expect(ask).toHaveBeenCalledTimes(1);
    expect(dismissed.mock.calls).toEqual([[undefined]]);
    // The failed element is gone, so it can't be mistaken for a script on its way.
    expect(script.isConnected).toBe(false);
  });
  it('is not asked for when the server knows no shop for it', async () => {
    const opening = open({ remember: true });
    await vi.advanceTimersByTimeAsync(0);
    // The form is never reached here: the sheet's own request fails, and the sheet alerts and
    // closes without data.
    TestBed.inject(HttpTestingController)
      .expectOne('/api/creditcardinfos/paymentInfo?salesChannelKey=lmapp')
      .error(new ProgressEvent('error'));
    await opening;
    expect(ask).toHaveBeenCalledTimes(1);
    expect(dismissed.mock.calls).toEqual([[undefined]]);
  });
});
