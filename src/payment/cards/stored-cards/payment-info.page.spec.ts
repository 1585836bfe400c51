/*
 * Drives the page of stored cards through its DOM, with a store, a fake server, and mocks for the
 * dialogs, the alerts and the loading overlay. open() creates the page and answers its question
 * about what may be stored; the request for the list, where one goes out, is left to the test.
 * Nothing calls verify(), so tests about adding a card can leave that request unanswered.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ErrorHandler, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { ErrorProvider } from '../../../core/errors/error.provider';
import { RouterService } from '../../../core/navigation/router.service';
import { LoadingProvider } from '../../../core/overlay/loading.provider';
import { Overlays } from '../../../core/overlay/overlays';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { startStore } from '../../../testing/start-store';
import { NewCardEffects } from '../../methods/new-card.effects';
import PaymentInfoPage from './payment-info.page';

/**
 * The id comes back in the address of the deletion, and the last digits in the text of the row.
 */
const CARD = {
  id: 5,
  pseudocardpan: '5',
  truncatedcardpan: '●●●● 4242',
  expirationDate: '2029-08-31',
};
const LIST = '/api/creditcard?salesChannelKey=lmapp';
const STORABLE = '/api/payment/storables?salesChannelKey=lmapp';

describe("the customer's cards", () => {
  const presentErrorAlert = vi.fn();
  const ask = vi.fn();
  const loading = { present: vi.fn(), dismiss: vi.fn() };
  let server: HttpTestingController;

  beforeEach(() => {
    presentErrorAlert.mockClear();
    // Dialogs are answered with yes at once, so a tap on delete goes on to the request. The reset
    // takes this answer away along with the counted calls, so it has to be given again before the
    // next test.
    ask.mockReset().mockResolvedValue({ role: 'confirm' });
    loading.present.mockClear();
    loading.dismiss.mockClear();
    const payment = { payoneScript: '/fields.js' };
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', payment };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(NewCardEffects),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: RouterService, useValue: {} },
        { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
        { provide: ErrorProvider, useValue: { presentErrorAlert } },
        { provide: Overlays, useValue: { ask } },
        { provide: LoadingProvider, useValue: loading },
      ],
    });
    server = TestBed.inject(HttpTestingController);
  });

  async function open(storable: string[]) {
    const fixture = TestBed.createComponent(PaymentInfoPage);
    // expectOne() fails unless exactly one such request is waiting: the page has to ask while it
    // is being created, not at its first drawing.
    server.expectOne(STORABLE).flush({ storablePaymentProcessingTypes: storable });
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    return { page, draw: () => fixture.whenStable() };
  }

  it('are there at once on the next visit, and go when they are deleted', async () => {
    const first = await open(['CREDITCARD']);
    server.expectOne(LIST).flush([CARD]);
    await first.draw();
    const { page, draw } = await open(['CREDITCARD']);
    // Both pages share the store of one TestBed, so the second finds the cards that the first has
    // loaded.
    server.expectNone(LIST);
    expect(page.textContent).toContain('●●●● 4242');

    // Of what waits, only the limit of the request.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    // The mocked dialog says yes to both taps, so two confirmed deletions reach the page and still
    // one request may go out.
    const deleteButton = page.querySelector<HTMLElement>('nv-credit-card-item ion-button')!;
    deleteButton.click();
    deleteButton.click();
    await draw();
    // One request, whatever the finger does; and the list again, whatever comes of it.
    const deletion = server.expectOne(`/api/creditcard/5?salesChannelKey=lmapp`);
    vi.advanceTimersByTime(30_000);
    vi.useRealTimers();
    // Thirty seconds without an answer end the deletion, and the customer is told that it went
    // unanswered, not that it failed.
    expect(deletion.cancelled).toBe(true);
    expect(presentErrorAlert.mock.calls).toEqual([['user.payment.delete.unanswered']]);
    server.expectOne(LIST).flush([]);
    await draw();
    expect(page.textContent).toContain('user.payment.nocards');
  });

  it('can be asked for again after a failure', async () => {
    const { page, draw } = await open([]);
    server.expectOne(LIST).error(new ProgressEvent('error'));
    await draw();
    expect(page.textContent).toContain('user.payment.error.title');
    // A list that couldn't be loaded must not look like an account without cards.
    expect(page.textContent).not.toContain('user.payment.nocards');
    page.querySelector<HTMLElement>('ion-button[expand]')!.click();
    server.expectOne(LIST).flush([CARD]);
    await draw();
    expect(page.querySelectorAll('nv-credit-card-item')).toHaveLength(1);
  });

  it('say so when no card can be added now', async () => {
    const { page } = await open(['CREDITCARD']);
    page.querySelector<HTMLElement>('ion-buttons[slot=end] ion-button')!.click();
    expect(loading.present).toHaveBeenCalledTimes(1);
    // The page has asked this once already, in open(). The tap asks again, as the answer may have
    // changed since then.
    server.expectOne(STORABLE).error(new ProgressEvent('error'));
    // The dialog may come a little later than the failed answer, so the test waits for it.
    await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(1));
    expect(loading.dismiss).toHaveBeenCalledTimes(1);
  });

  it('open no form on the page that the visitor has gone to meanwhile', async () => {
    const { page } = await open(['CREDITCARD']);
    page.querySelector<HTMLElement>('ion-buttons[slot=end] ion-button')!.click();
    const request = server.expectOne(STORABLE);
    await TestBed.inject(Router).navigateByUrl('/');
    expect(request.cancelled).toBe(true);
    // The overlay has to go with the cancelled request, or it would lie over the page that the
    // visitor has gone to.
    expect(loading.dismiss).toHaveBeenCalledTimes(1);
    expect(ask).not.toHaveBeenCalled();
  });

  it.each([
    [['CREDITCARD'], true],
    // Its vendor has no key here.
    [['STRIPE_CREDITCARD'], false],
    [[], false],
  ])('can have another one where %j may be stored: %s', async (storable, canAdd) => {
    const { page } = await open(storable);
    // The slot at the end of the toolbar holds the button for a new card, so no slot means no
    // button.
    expect(!!page.querySelector('ion-buttons[slot=end]')).toBe(canAdd);
  });
});
