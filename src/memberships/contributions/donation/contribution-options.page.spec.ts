import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { RouterService } from '../../../core/navigation/router.service';
import { Overlays } from '../../../core/overlay/overlays';
import { AuthActions } from '../../../store/actions/auth.actions';
import { PaymentActions } from '../../../store/actions/payment.actions';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { startStore } from '../../../testing/start-store';
import { ContributionService } from '../contribution.service';
import ContributionOptionsPage from './contribution-options.page';

const OPTION = {
  id: 3,
  partnerId: 8,
  title: 'A new piano',
  currency: 'EUR',
  inputType: 'BUTTON',
  amounts: [{ amount: 10 }, { amount: 20 }],
};
const AT = '/api/contributions/options/3?salesChannelKey=lmapp';

describe('a donation', () => {
  const ask = vi.fn();
  let server: HttpTestingController;

  beforeEach(() => {
    ask.mockReset().mockResolvedValue({});
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', APP_CONFIG: {} };
    const snapshot = { paramMap: convertToParamMap({ contributionOptionId: '3' }) };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: ActivatedRoute, useValue: { snapshot } },
        { provide: RouterService, useValue: {} },
        { provide: Overlays, useValue: { ask } },
      ],
    });
    TestBed.inject(Store).dispatch(
      AuthActions.persistLogin({ user: { id: 1, authenticated: true } }),
    );
    server = TestBed.inject(HttpTestingController);
  });

  async function open(option: object) {
    const fixture = TestBed.createComponent(ContributionOptionsPage);
    server.expectOne(AT).flush(option);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    const donate = async () => {
      page.querySelector('form')!.requestSubmit();
      await fixture.whenStable();
    };
    const leave = () => fixture.componentInstance.ionViewWillLeave();
    return { page, donate, leave, draw: () => fixture.whenStable() };
  }

  it('goes into the cart once, and on to the checkout', async () => {
    const actions: Action[] = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
    const { page, donate, draw, leave } = await open(OPTION);
    await donate();
    server.expectNone('/api/cart/contributions');
    const missing = () => page.querySelector('[role=alert]')?.textContent;
    expect(missing()).toBe('contribution-option.missing');

    page.querySelector<HTMLElement>('.buttons button')!.click();
    await draw();
    expect(missing()).toBeUndefined();
    await donate();
    await donate();
    const refused = server.expectOne('/api/cart/contributions');
    const error = { errorStatusLabel: 'VALIDATIONERROR' };
    refused.flush(error, { status: 400, statusText: 'Bad Request' });
    await draw();
    expect(ask).toHaveBeenCalledTimes(1);

    await donate();
    const request = server.expectOne('/api/cart/contributions');
    expect(request.request.body).toEqual({
      contributionOptionId: 3,
      amount: 10,
      customData: '{}',
      salesChannelKey: 'lmapp',
    });
    request.flush({});
    const redirectUrl = ['payment', 'checkout'];
    expect(actions).toContainEqual(PaymentActions.isBookable({ partnerId: 8, redirectUrl }));
    await draw();
    // The cart is being checked, until the visitor goes elsewhere.
    expect(page.querySelector('nv-submit-button ion-spinner')).toBeTruthy();
    leave();
    expect(actions.at(-1)).toEqual(PaymentActions.clearPaymentInfo());
  });

  it('can still be made when its own form is damaged', async () => {
    const { page } = await open({ ...OPTION, form: '[{' });
    const subHeader = 'contribution-option.form.jsonerror';
    expect(ask).toHaveBeenCalledWith({ subHeader, buttons: ['Ok'] });
    expect(page.querySelector('nv-submit-button')).toBeTruthy();
  });

  it('is read anew for its page, and only then', async () => {
    const service = TestBed.inject(ContributionService);
    const titles: string[] = [];
    const read = () =>
      service.getContributionOption$({ contributionOptionId: 3 }).subscribe({
        next: ({ title }) => titles.push(title),
        error: () => titles.push('none'),
      });
    read();
    server.expectOne(AT).error(new ProgressEvent('error'));
    await open(OPTION);
    read();
    await open({ ...OPTION, title: 'A newer piano' });
    read();
    server.expectNone(AT);
    expect(titles).toEqual(['none', 'A new piano', 'A newer piano']);
  });
});
