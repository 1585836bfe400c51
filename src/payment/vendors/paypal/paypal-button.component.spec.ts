/*
 * Tests the PayPal button against a fake wallet, without loading the real script. The fake keeps
 * the options of the latest drawing, so that a test can play the wallet and call createOrder,
 * onApprove, onCancel or onError itself. Its render notes each place it was given and puts an <i>
 * there: places tells how often the button was drawn, and the <i> elements tell which drawings are
 * still on the page.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import type { PayPalButtonsComponentOptions, PayPalNamespace } from '@paypal/paypal-js';
import { of, throwError } from 'rxjs';
import { Overlays } from '../../../core/overlay/overlays';
import { PaymentActions } from '../../../store/actions/payment.actions';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { startStore } from '../../../testing/start-store';
import { PaymentService } from '../../data/payment.service';
import { PaypalButtonComponent } from './paypal-button.component';
import { PaypalScriptService } from './paypal-script.service';

describe("the wallet's own button", () => {
  let options: PayPalButtonsComponentOptions;
  // The selectors handed to render, in order. A test that wants different places counts them
  // through a Set.
  const places: string[] = [];
  const ask = vi.fn();
  const paymentService = {
    startPaymentProcess: vi.fn(),
    approvePaypal$: vi.fn(),
    cancelPayment$: vi.fn(),
  };
  // Looks up options at the time of the call, since each drawing replaces them.
  const createOrder = () => (options.createOrder as () => Promise<string>)();
  const render = vi.fn();
  const wallet = {
    Buttons: (given: PayPalButtonsComponentOptions) => {
      options = given;
      return { render, close: () => Promise.resolve() };
    },
  };

  beforeEach(() => {
    // Also drops what the mocks were told to return, so render gets its implementation only after
    // this.
    vi.resetAllMocks();
    places.length = 0;
    // Searches the whole document, as the selector is all it gets. A place that isn't attached
    // makes the drawing fail.
    render.mockImplementation(async (place: string) => {
      places.push(place);
      document.querySelector(place)!.append(document.createElement('i'));
    });
    // Set before any component exists, so the first drawing needs no script.
    vi.stubGlobal('paypal', wallet);
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        startStore(),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal({}) },
        { provide: Overlays, useValue: { ask } },
        { provide: PaymentService, useValue: paymentService },
      ],
    });
  });

  afterEach(() => vi.unstubAllGlobals());

  async function open() {
    const fixture = TestBed.createComponent(PaypalButtonComponent);
    // render finds its place only in the document, and the test bed's element has to be there
    // before the button is drawn.
    document.body.append(fixture.nativeElement);
    fixture.componentRef.setInput('config', { clientId: 'x' });
    await fixture.whenStable();
    return fixture;
  }

  it('starts an order for the wallet, and passes on how the visitor decides', async () => {
    const dispatch = vi.spyOn(TestBed.inject(Store), 'dispatch');
    await open();
    paymentService.startPaymentProcess.mockResolvedValue('WALLET-1');
    expect(await createOrder()).toBe('WALLET-1');

    paymentService.approvePaypal$.mockReturnValue(of(null));
    await options.onApprove!({ orderID: 'WALLET-1' }, {} as never);
    expect(paymentService.approvePaypal$).toHaveBeenCalledWith('WALLET-1');
    // An approved payment needs no action, even when the answer is null.
    expect(dispatch).not.toHaveBeenCalled();

    // When the cancellation fails, nobody knows how the order stands. OrderProgressStore takes
    // stopPolling as the sign to give up asking.
    paymentService.cancelPayment$.mockReturnValue(throwError(() => new Error('offline')));
    options.onCancel!({ orderID: 'WALLET-1' }, {} as never);
    expect(dispatch).toHaveBeenCalledWith(PaymentActions.stopPolling());
  });

  it("closes the wallet's window when there is no order, without a second alert", async () => {
    await open();
    // No id means that no order was started. createOrder must then reject, and the wallet reports
    // that through onError.
    paymentService.startPaymentProcess.mockResolvedValue(undefined);
    await expect(createOrder()).rejects.toThrow();
    options.onError!({});
    expect(ask).not.toHaveBeenCalled();
    // Only the first error after the missing order is swallowed. The next one is news and asks the
    // visitor.
    options.onError!({});
    expect(ask).toHaveBeenCalledTimes(1);
  });

  it('is drawn anew for another currency, by a script that knows it', async () => {
    const fixture = await open();
    // Keeps the script out of the page, so nothing is requested, and the test can fire its load
    // event itself.
    const append = vi.spyOn(document.head, 'append').mockReturnValue();
    fixture.componentRef.setInput('config', { clientId: 'x', currency: 'CHF' });
    await fixture.whenStable();
    const [script] = append.mock.lastCall as [HTMLScriptElement];
    expect(script.src).toContain('currency=CHF');
    // Nothing is drawn again until the new script has loaded.
    expect(places).toHaveLength(1);
    // Does what the loaded script would do: the global comes first, then the event.
    vi.stubGlobal('paypal', wallet);
    script.dispatchEvent(new Event('load'));
    // The second drawing goes to a place of its own, and the single <i> shows that the first has
    // left the page.
    await vi.waitFor(() => expect(new Set(places).size).toBe(2));
    expect(fixture.nativeElement.querySelectorAll('i')).toHaveLength(1);
  });

  it('is drawn anew for another cart, also where the page handed over the wallet once', async () => {
    const fixture = TestBed.createComponent(PaypalButtonComponent);
    document.body.append(fixture.nativeElement);
    fixture.componentRef.setInput('registerScript', false);
    fixture.componentRef.setInput('config', { clientId: 'x' });
    // Handed over a single time. The second config below must be drawn with the same wallet,
    // without another call.
    fixture.componentInstance.customInit(wallet as unknown as PayPalNamespace);
    await fixture.whenStable();
    expect(places).toHaveLength(1);
    fixture.componentRef.setInput('config', { clientId: 'x', currency: 'EUR' });
    await fixture.whenStable();
    await vi.waitFor(() => expect(new Set(places).size).toBe(2));
  });

  it('can be asked for again when it was not drawn', async () => {
    // Only the first drawing fails. The next call falls back to the implementation from
    // beforeEach, so the click succeeds and the button to ask again goes away.
    render.mockRejectedValueOnce(new Error('blocked'));
    const { nativeElement: page } = await open();
    await vi.waitFor(() => expect(page.querySelector('ion-button')).toBeTruthy());
    page.querySelector('ion-button').click();
    await vi.waitFor(() => expect(page.querySelector('i')).toBeTruthy());
    await vi.waitFor(() => expect(page.querySelector('ion-button')).toBeNull());
  });

  it.each([
    [{ clientId: 'x' }, 'client-id=x'],
    [
      {
        clientId: 'x',
        currency: 'EUR',
        intent: 'capture',
        vault: 'true',
        advanced: { commit: 'true', extraQueryParams: [{ name: 'locale', value: 'de_AT' }] },
      },
      'client-id=x&currency=EUR&commit=true&vault=true&intent=capture&locale=de_AT',
    ],
  ])('loads its script with %j', (config, query) => {
    // Compared as a whole string: settings that are missing leave no parameter behind, and the
    // extra ones come last.
    const url = TestBed.inject(PaypalScriptService).getUrlForConfig(config);
    expect(url).toBe(`https://www.paypal.com/sdk/js?${query}`);
  });
});
