/*
 * Runs the credit page against the real store and CreditsEffects, with only the server, the
 * overlays and the configuration replaced. Creating the page already sends the first request for
 * the open credits, so a test begins with that request waiting. From there the tests answer
 * requests one by one, in the order in which the page sends them, and read the outcome from the
 * rendered text.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { Overlays } from '../../../core/overlay/overlays';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { SpecialCodeType } from '../../../store/model/seat.enums';
import { startStore } from '../../../testing/start-store';
import { CreditsEffects } from '../credits.effects';
import CreditRedeemPage from './credit-redeem.page';

const voucher = { id: 1, label: 'Thank you', credits: 25, spentCredits: 5, currency: 'EUR' };
const failure = { status: 500, statusText: 'Server Error' };

describe('the credits of a customer', () => {
  let server: HttpTestingController;
  let fixture: ComponentFixture<CreditRedeemPage>;
  let page: HTMLElement;
  const overlays = { ask: vi.fn(), tell: vi.fn() };

  beforeEach(async () => {
    // The two mocks are shared by all tests, so their calls are cleared before each. The reset
    // also removes their result, which is why a promise is set anew.
    for (const mock of Object.values(overlays)) mock.mockReset().mockResolvedValue({});
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([]),
        provideTranslateService(),
        startStore(CreditsEffects),
        { provide: Overlays, useValue: overlays },
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ BASE_API_URL: '', SALESCHANNEL: 'lmapp', APP_CONFIG: { pages: {} } }),
        },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    fixture = TestBed.createComponent(CreditRedeemPage);
    page = fixture.nativeElement;
    await fixture.whenStable();
  });

  // Fails unless exactly one open request has this path; query parameters are not part of the
  // comparison. An answered request is no longer open, so the same path can be answered again once
  // the page has asked anew.
  const answer = async (path: string, body: object | null, options = {}) => {
    server.expectOne(({ url }) => url === path).flush(body, options);
    await fixture.whenStable();
  };
  // Types the code, submits the form and lets the server say what type of code it is. The field is
  // returned so that a test can see what is left in it.
  const enter = async (type: SpecialCodeType) => {
    const field = page.querySelector('input')!;
    field.value = 'MERCI';
    field.dispatchEvent(new Event('input'));
    page.querySelector('form')!.requestSubmit();
    await fixture.whenStable();
    await answer('/specialcode/validate', { type, specialCode: 'MERCI' });
    return field;
  };

  // The 500 must lead to the note with its button, not to the text for an empty list. The click
  // sends a second request, and only its empty answer brings that text.
  it('offers another try before it says that there are none', async () => {
    await answer('/credit/open', null, failure);
    expect(page.textContent).not.toContain('nocredits');
    page.querySelector<HTMLElement>('nv-failed-note ion-button, nv-failed-note button')!.click();
    await fixture.whenStable();
    await answer('/credit/open', null);
    expect(page.textContent).toContain('nocredits');
  });

  // Redeeming is followed by a new request for the list, which brings the voucher in. 25 credits
  // less 5 spent are shown as 20.00.
  it('lists a voucher as soon as it is redeemed', async () => {
    await answer('/credit/open', { items: [] });
    await enter(SpecialCodeType.CREDIT);
    await answer('/specialcode/redeem/credit', { credit: voucher });
    await answer('/credit/open', { items: [voucher] });
    expect(page.querySelector('nv-credit-item')!.textContent).toMatch(/Thank you.*20\.00/);
  });

  // Without spentCredits the whole 25 remain. The second entry has no credits at all and isn't
  // listed.
  it('takes a voucher of which nothing is said to be spent for a full one', async () => {
    const worthless = { id: 2, label: 'Sorry' };
    await answer('/credit/open', { items: [{ ...voucher, spentCredits: undefined }, worthless] });
    expect(page.querySelectorAll('nv-credit-item')).toHaveLength(1);
    expect(page.querySelector('nv-credit-item')!.textContent).toMatch(/Thank you.*25\.00/);
  });

  it('leaves a promotion code for the cart', async () => {
    const field = await enter(SpecialCodeType.PROMOTION);
    expect(overlays.ask.mock.lastCall![0].subHeader).toBe('specialcode.popup.ispromocode');
    expect(field.value).toBe('MERCI');
    server.expectNone(({ url }) => url.startsWith('/specialcode/redeem'));
  });
});
