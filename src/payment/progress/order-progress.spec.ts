/*
 * Plays whole orders through the progress component with its real store, while the server, the
 * overlays, links and the in-app browser are replaced. A test opens the component, feeds it one
 * server answer after another and reads the words on the screen or the result given to the modal.
 * Time is faked, so half a minute of polling passes at once. The helpers share `server`, `card`
 * and `actions`, which are set anew for each test, so `open` has to come before the others.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { LinkService } from '../../core/navigation/link.service';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { IN_APP_BROWSER_PLUGIN } from '../../device/plugins/in-app-browser.plugin';
import { AppStateActions } from '../../store/actions/app-state.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { PaymentInfo } from '../../store/model/payment';
import { EPaymentProcessingType } from '../../store/model/payment.enums';
import { startStore } from '../../testing/start-store';
import { OrderReminders } from '../data/order-reminders';
import texts from '../texts/en.json';
import { OrderProgressComponent } from './order-progress.component';

/**
 * Builds a state as the server sends it. Steps and statuses are plain strings, so that the tests
 * can also send some the app doesn't know.
 */
const state = (step: string, status: string, rest: object = {}) => ({
  currentProcessStep: step,
  currentProcessStepStatus: status,
  ...rest,
});

describe('the progress of an order', () => {
  let server: HttpTestingController;
  let card: HTMLElement;
  let actions: Action[];
  const dismiss = vi.fn();
  const tell = vi.fn();
  const openPage = vi.fn();
  // Stands for the visitor closing the in-app browser, and carries the address that was open at
  // that moment.
  const exit$ = new Subject<{ url: string }>();
  const browser = { close: vi.fn(), show: vi.fn(), exit$ };

  beforeEach(() => {
    vi.useFakeTimers();
    vi.clearAllMocks();
    // Set again each time, since clearing the mocks forgets their calls but may keep a rejection
    // that an earlier test has set up.
    browser.show.mockResolvedValue(undefined);
    // `pages` has to be there, even if empty, because the component reads paymentPage from it
    // without a check.
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', APP_CONFIG: { pages: {} } };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideIonicAngular({ animated: false }),
        provideTranslateService(),
        startStore(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ ...config, payment: {} }) },
        { provide: LoadingProvider, useValue: { present: vi.fn(), dismiss: vi.fn() } },
        { provide: Overlays, useValue: { tell } },
        { provide: LinkService, useValue: { open: openPage, isPage: () => true } },
        { provide: IN_APP_BROWSER_PLUGIN, useValue: { create: () => browser } },
      ],
    });
    // The real English texts are loaded, so the expectations are the words a visitor reads, and a
    // missing translation shows up as well.
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('en', texts);
    translate.use('en');
    server = TestBed.inject(HttpTestingController);
    actions = [];
    // Collects the actions that went through the store, for the tests that look for `aborted`.
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  });

  afterEach(() => {
    // One test pretends to run on a device, which must not leak into the next.
    delete window.Capacitor;
    vi.useRealTimers();
  });

  // Inputs given here replace the defaults, including the whole startOrderResponse. An orderId of
  // undefined as second argument would turn into 9 again, so a test without a number has to pass
  // the response itself.
  const open = async (inputs: object = {}, orderId: number | undefined = 9) => {
    const fixture = TestBed.createComponent(OrderProgressComponent);
    const all = { startOrderResponse: { orderId }, leadsToOrders: true, ...inputs };
    Object.entries(all).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    card = fixture.nativeElement;
    // A bare element with a mocked dismiss is enough, as the component looks for the closest
    // ion-modal and calls that method.
    Object.assign(document.createElement('ion-modal'), { dismiss }).append(card);
    await vi.advanceTimersByTimeAsync(20);
    // Called by hand, because no real modal is there to announce that it has entered.
    fixture.componentInstance.ionViewDidEnter();
    await vi.advanceTimersByTimeAsync(0);
  };
  // Takes all open status requests and answers the latest. If there is none, nothing is sent and
  // no error is raised, so a wrong assumption about polling shows up in later expectations. The
  // second that passes by default serves the loops below as their clock.
  const answer = async (body: object | null, wait = 1000) => {
    server
      .match(({ url }) => url === '/api/booking/reservation/9')
      .at(-1)
      ?.flush(body);
    await vi.advanceTimersByTimeAsync(wait);
  };
  const receive = (step: string, status: string, rest?: object) =>
    answer({ currentProcessState: state(step, status, rest) });
  // Headings, paragraphs and buttons in the order of the page. An empty paragraph counts as an
  // empty string.
  const words = () =>
    [...card.querySelectorAll('h2, p, ion-button')].map((part) => part.textContent?.trim());
  const progress = () => card.querySelector('[role=progressbar]')?.getAttribute('aria-valuenow');

  it('shows each step, and closes when the tickets are there', async () => {
    await open();
    await receive('PREAUTHORIZEPAYMENT', 'INPROGRESS');
    expect([progress(), ...words()]).toEqual(['30', 'Validating payment data']);
    await receive('UNHEARDOF', 'INPROGRESS');
    // The bar falls back to 0 for a step nobody knows, but the text of the last known one stays.
    expect([progress(), ...words()]).toEqual(['0', 'Validating payment data']);
    await receive('COMPLETED', 'INPROGRESS');
    // Comparing the whole list of calls also proves that it closed just once, and that COMPLETED
    // is enough while its status is still INPROGRESS.
    expect(dismiss.mock.calls).toEqual([[{ finished: true, retry: false }]]);
  });

  // Each row has a step, its status, further fields of the state, and then title, reason and
  // button as expected. The last row has an unknown step, which still has to end with the general
  // title.
  it.each<[string, string, object, string[]]>([
    [
      'FINALIZEPAYMENT',
      'FAILED',
      { failReason: 'PAYMENTNOTCAPTURED', retryOrderPossible: true },
      [
        'Error processing payment',
        'Payment could not be processed successfully.',
        'Close and try again',
      ],
    ],
    ['COMPLETED', 'FAILED', {}, ['Failed booking', '', 'Go back to ticket selection']],
    ['UNHEARDOF', 'CANCELLED', {}, ['Failed booking', '', 'Go back to ticket selection']],
  ])('stays open to explain %s %s', async (step, status, rest, expected) => {
    await open();
    await receive(step, status, rest);
    expect(words()).toEqual(expected);
    // No request is left open, so polling has stopped after the failure.
    expect(server.match(() => true)).toEqual([]);
    card.querySelector('ion-button')?.click();
    await vi.advanceTimersByTimeAsync(0);
    // Goes by whether the row has the field at all, which works as long as no row sets it to
    // false.
    const retry = 'retryOrderPossible' in rest;
    expect(dismiss.mock.calls[0][0]).toMatchObject({ finished: false, retry });
  });

  it('is a success when only the e-mail failed, and says so', async () => {
    await open();
    await receive('SENDTICKETS', 'FAILED');
    // The overlay gets the key and not the translated text.
    expect(tell.mock.calls[0][0].message).toBe('payment.progress.withoutmail');
    expect(dismiss).toHaveBeenCalledWith({ finished: true, retry: false });
  });

  it('outlives lost answers, and is unknown after half a minute without one', async () => {
    await open();
    // 29 seconds without news stay just below the limit. The known step that follows starts the
    // count anew, and the 31 seconds after it go beyond.
    for (let second = 0; second < 29; second++) await answer(null);
    await receive('ORDERPARTNER', 'INPROGRESS');
    expect(words()).toEqual(['Processing order']);
    for (let second = 0; second < 31; second++) await answer(null);
    expect(words()).toContain('My tickets');
    // The order may have gone through, so none of the words may speak of a failure.
    expect(words().join()).not.toMatch(/fail/i);
    // Polling goes on while the outcome is unknown, and a known step brings the normal view back.
    await receive('FINALIZEPAYMENT', 'INPROGRESS');
    expect(words()).toEqual(['Processing payment']);
    // Answers do arrive here, but a step that the app doesn't know is no news: after 31 seconds
    // the outcome is unknown again.
    for (let second = 0; second < 31; second++) await receive('UNHEARDOF', 'INPROGRESS');
    expect(words()).toContain('My tickets');

    // Back from another app, the visitor hears how it went on.
    TestBed.inject(Store).dispatch(
      AppStateActions.appStateChange({ appState: { isActive: true } }),
    );
    await vi.advanceTimersByTimeAsync(0);
    await receive('COMPLETED', 'COMPLETED');
    expect(dismiss).toHaveBeenCalledWith({ finished: true, retry: false });
  });

  it.each([
    ['no number to ask for', undefined],
    ['a vendor that could not tell the server', 9],
  ])('has a way out with %s', async (_, orderId) => {
    // Passed within the inputs, where undefined stays undefined.
    await open({ startOrderResponse: { orderId } });
    TestBed.inject(Store).dispatch(PaymentActions.stopPolling());
    await vi.advanceTimersByTimeAsync(0);
    card.querySelector('ion-button')?.click();
    await vi.advanceTimersByTimeAsync(0);
    // Closing an unknown order is told apart from a failed one by isUnknown, as `finished` is
    // false for both.
    expect(dismiss.mock.calls[0][0]).toMatchObject({ finished: false, isUnknown: true });
  });

  // The last column is the result for the modal. Undefined means that the dialog stays open,
  // because the payment has gone through and the order continues.
  it.each([
    ['has paid all the same', 'ORDERPARTNER', undefined],
    ['has not paid', 'PREAUTHORIZEPAYMENT', { finished: false, retry: true }],
  ])('asks once more when the payment page was closed by somebody who %s', async (_, step, end) => {
    await open({ inAppBrowser: browser });
    await receive('PREAUTHORIZEPAYMENT', 'INPROGRESS');
    await receive('PREAUTHORIZEPAYMENT', 'WAITINGEXTERNAL_REDIRECTED');
    expect(browser.close).not.toHaveBeenCalled();
    // The address has a query and a fragment, both of which have to be gone from the action
    // checked below.
    exit$.next({ url: 'https://bank.test/pay?token=7#8' });
    await vi.advanceTimersByTimeAsync(0);
    // A closed page doesn't tell whether somebody has paid, so the dialog waits for one more
    // answer of the server.
    expect(dismiss).not.toHaveBeenCalled();
    await receive(step, step === 'ORDERPARTNER' ? 'INPROGRESS' : 'WAITINGEXTERNAL_REDIRECTED');
    expect(dismiss.mock.calls).toEqual(end ? [[end]] : []);
    const aborted = actions.find(({ type }) => type === PaymentActions.aborted.type);
    // For the order that was paid `end` is undefined, and so is the action that was looked for:
    // the two match when nothing was aborted.
    expect(aborted).toEqual(end && expect.objectContaining({ url: 'https://bank.test/pay' }));
  });

  // The number says how often the page is opened outside of the app.
  it.each([
    ['inside the app, as the first time', {}, 0],
    ['outside of it, as the first time', { externalBrowser: true }, 1],
    ['outside of it when the app can show none', {}, 1],
  ])('opens a payment page again %s', async (_, option, outside) => {
    const redirectUrl = 'https://bank.test/pay?token=7';
    const paymentProcessingType = { type: EPaymentProcessingType.PP, ...option };
    await open({ startOrderResponse: { orderId: 9, redirectUrl }, paymentProcessingType });
    await receive('PREAUTHORIZEPAYMENT', 'WAITINGEXTERNAL_REDIRECTED');
    window.Capacitor = { isNativePlatform: () => true, getPlatform: () => 'ios' };
    // In both outside cases the in-app browser would fail, so a page that opens can't have come
    // from it.
    if (outside) browser.show.mockRejectedValue(new Error('There is no in-app browser'));
    card.querySelector('ion-button')?.click();
    await vi.advanceTimersByTimeAsync(0);
    expect(openPage.mock.calls).toEqual(outside ? [[redirectUrl]] : []);
    await receive('PREAUTHORIZEPAYMENT', 'WAITINGEXTERNAL_REDIRECTED');
    // Gives 0 or 2: inside the app there are no buttons, while outside the visitor can open the
    // page again or give up.
    expect(card.querySelectorAll('ion-button')).toHaveLength(outside && 2);
    await receive('COMPLETED', 'COMPLETED');
    // A browser is closed once even if it could not be shown. With externalBrowser none is closed.
    expect(browser.close).toHaveBeenCalledTimes('externalBrowser' in option ? 0 : 1);
  });

  it('opens a payment page outside the app again, or lets go of who has closed it', async () => {
    const response = { orderId: 9, redirectUrl: 'https://bank.test/pay?token=7' };
    const paymentInfo = { reservation: {} } as PaymentInfo;
    const reminders = TestBed.inject(OrderReminders);
    // The reminder has to exist beforehand, as the end of the test checks what became of it.
    reminders.remember({
      response,
      paymentInfo,
      paymentProcessingType: { type: EPaymentProcessingType.PP },
    });
    await open({ startOrderResponse: response });
    await receive('PREAUTHORIZEPAYMENT', 'WAITINGEXTERNAL_REDIRECTED');
    // The first button opens the page again, the second gives up.
    const [again, close] = card.querySelectorAll('ion-button');
    again.click();
    expect(openPage).toHaveBeenCalledWith(response.redirectUrl);
    close.click();
    await vi.advanceTimersByTimeAsync(0);
    // Giving up doesn't close the dialog either before the server has answered once more.
    expect(dismiss).not.toHaveBeenCalled();
    await receive('PREAUTHORIZEPAYMENT', 'WAITINGEXTERNAL_REDIRECTED');
    expect(dismiss).toHaveBeenCalledWith({ finished: false, retry: true });
    expect(actions).toContainEqual(expect.objectContaining({ url: 'https://bank.test/pay' }));
    // The reminder is kept and marked as given up, not removed.
    expect(reminders.open()).toMatchObject([{ isGivenUp: true }]);
  });

  it.each([
    ['is cancelled as by the wallet itself, whose window has gone', true, 'Close and try again'],
    ['is unknown when nobody hears of the cancellation', false, 'My tickets'],
  ])('%s', async (_, isHeard, button) => {
    const startOrderResponse = { orderId: 9, externalTransactionId: 'WALLET-9' };
    const paymentProcessingType = { type: EPaymentProcessingType.PaypalImmediateCapture };
    await open({ startOrderResponse, paymentProcessingType });
    await receive('PREAUTHORIZEPAYMENT', 'WAITINGEXTERNAL_REDIRECTED');
    card.querySelector('ion-button')?.click();
    await vi.advanceTimersByTimeAsync(0);
    // This wallet is cancelled by its external transaction id. The Apple Pay order further down
    // has none and is cancelled by its order number.
    const url = '/api/payment/cancel/WALLET-9?salesChannelKey=lmapp';
    // If heard, the server's CANCELLED state ends the order and allows another try. If not, three
    // requests fail, half a second apart, and the outcome becomes unknown. Each expectOne also
    // proves that no second request is open at the same time.
    if (isHeard) {
      server.expectOne(url).flush({});
      await receive('PREAUTHORIZEPAYMENT', 'CANCELLED', { retryOrderPossible: true });
    } else
      for (let attempt = 0; attempt < 3; attempt++) {
        server.expectOne(url).error(new ProgressEvent('offline'));
        await vi.advanceTimersByTimeAsync(500);
      }
    expect(words()).toContain(button);
  });

  it.each([
    ['offers nothing while the server hears of a payment', false],
    ['can be cancelled when the app was closed in the sheet of a wallet', true],
  ])('%s', async (_, wasLeft) => {
    const paymentProcessingType = { type: EPaymentProcessingType.StripeApplePay };
    await open({ paymentProcessingType, wasLeft, orderName: 'Faust' });
    await receive('PREAUTHORIZEPAYMENT', 'WAITINGEXTERNAL_REDIRECTED');
    const reason = ['Faust', 'generic.error.ConcurrentBookingException'];
    // Keeps just these two of all the words, so the test doesn't depend on the rest of the screen.
    // The second shows up as its key.
    expect(words().filter((text) => reason.includes(text!))).toEqual(wasLeft ? reason : []);
    card.querySelector('ion-button')?.click();
    await vi.advanceTimersByTimeAsync(0);
    // As a number wasLeft is 1 or 0: one cancellation is sent, or none, since there was no button
    // to click.
    expect(server.match('/api/payment/cancel/9?salesChannelKey=lmapp')).toHaveLength(+wasLeft);
    await receive('PREAUTHORIZEPAYMENT', 'CANCELLED');
    // How it failed says nothing about the next one, which may be tried now.
    expect(words()).toContain(wasLeft ? 'Close and try again' : 'Go back to ticket selection');
  });

  it('can be cancelled while a code waits to be scanned', async () => {
    await open({ paymentProcessingType: { type: EPaymentProcessingType.PayoneBluecode } });
    await receive('PREAUTHORIZEPAYMENT', 'WAITINGEXTERNAL_REDIRECTED');
    card.querySelector('ion-button')?.click();
    await vi.advanceTimersByTimeAsync(0);
    // Bluecode has an address of its own for this. Once the server confirms, the dialog closes
    // without waiting for another state.
    server.expectOne('/api/payone/bluecode/cancel?orderId=9').flush({ cancelled: true });
    await vi.advanceTimersByTimeAsync(0);
    expect(dismiss).toHaveBeenCalledWith({ finished: false, retry: true });
  });
});
