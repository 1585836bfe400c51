/*
 * Tests the registration step with the real `LoginStore` and a fake HTTP backend, from the typed
 * fields to the request body. `open` first plays the lookup of the address, because the step reads
 * address and token state from the store when it is created. The cases cover the guessed name, the
 * registration without a password and the password checks.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { CookiesActions } from '../../../store/actions/cookies.actions';
import { TokenStates } from '../../../store/model/account.enums';
import { PagesConfig, SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { startStore } from '../../../testing/start-store';
import { SessionRequest } from '../../data/session-request';
import { LoginStore } from '../login.store';
import { RegistrationStepComponent } from './registration-step.component';

const { NEWUSER, NEWUSER_PASSWORD } = TokenStates;

describe('registration', () => {
  // The token state decides whether the password fields take part, and `loginPage` which options
  // the step sees. Without a third argument the name is guessed from the address and the default
  // password policy holds.
  async function open(
    email: string,
    tokenState: TokenStates,
    loginPage: PagesConfig['loginPage'] = { populateNameFromEmail: true },
  ) {
    const config = {
      BASE_API_URL: '/api',
      SALESCHANNEL: 'lmapp',
      APP_CONFIG: { pages: { loginPage } },
    };
    TestBed.configureTestingModule({
      providers: [
        LoginStore,
        provideIonicAngular({ animated: false }),
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
      ],
    });
    const server = TestBed.inject(HttpTestingController);
    // The answer has to be flushed before the component exists: only then does the store hold what
    // the form is built from.
    TestBed.inject(LoginStore).checkUserType(email);
    server.expectOne(({ url }) => url === '/api/user/checkusertype').flush({ tokenState });
    // The session is there, and no request for it on its way.
    TestBed.inject(SessionRequest).send$().subscribe().unsubscribe();
    TestBed.inject(Store).dispatch(CookiesActions.setCookies({ cookies: {} }));

    const fixture = TestBed.createComponent(RegistrationStepComponent);
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    // The values in the order of the page, the disabled address first.
    const fields = () =>
      Array.from(element.querySelectorAll('ion-input')).map(({ value }) => value);
    return {
      fields,
      // Fills the enabled inputs in order. The address is disabled and does not count, so the
      // first value goes to the first name.
      type: async (...values: string[]) => {
        element.querySelectorAll('ion-input:not([disabled])').forEach((input, index) => {
          const detail = { value: values[index] };
          input.dispatchEvent(new CustomEvent('ionInput', { detail }));
        });
        await fixture.whenStable();
      },
      // No translations are loaded, so these are the message keys.
      faults: () =>
        Array.from(element.querySelectorAll('.error')).map(({ textContent }) => textContent),
      /** What goes to the server; nothing when it is held back. */
      send: async () => {
        element.querySelector('form')!.dispatchEvent(new Event('submit'));
        // Lets pending promises and timers without delay run before the requests are looked at.
        await new Promise((resolve) => setTimeout(resolve));
        // `match` also takes the requests it finds out of the queue, so a later `send` sees only
        // new ones. The prefix fits both registration addresses, so the tests compare the full one
        // themselves.
        const [sent] = server.match(({ url }) => url.startsWith('/api/register'));
        return sent && [sent.request.url, sent.request.body];
      },
    };
  }

  // One part gives no last name, and of three parts the third is dropped: "anna.maria.berg"
  // becomes Anna Maria.
  it.each([
    ['max.mustermann@demo.test', 'Max', 'Mustermann'],
    ['info@demo.test', 'Info', ''],
    ['anna.maria.berg@demo.test', 'Anna', 'Maria'],
  ])('guesses the name from %s', async (email, firstname, lastname) => {
    const step = await open(email, NEWUSER);
    expect(step.fields()).toEqual([email, firstname, lastname]);
  });

  // The opt-in starts as true, so the settings appear as true wherever the option is shown. The
  // first row does not show it and must send no settings at all.
  it.each<[PagesConfig['loginPage'], object]>([
    [{}, {}],
    [{ showNewsletterOptIn: true }, { privacySettings: { sendNewsletter: true } }],
    [
      { showNewsletterOptIn: true, newsletterMappedToField: 'marketing' },
      { privacySettings: { marketingMail: true, marketingPush: true } },
    ],
  ])('with %o sends the name, and no password', async (loginPage, settings) => {
    const step = await open('anna@demo.test', NEWUSER, loginPage);
    await step.type('anna', 'B');
    // "B" is one letter short of the minimum of two, so nothing may go out.
    expect(await step.send()).toBeUndefined();
    await step.type('anna', 'berg');
    const user = { email: 'anna@demo.test', firstname: 'Anna', lastname: 'Berg', ...settings };
    const [url, body] = (await step.send())!;
    expect(url).toBe('/api/register/registersmooth');
    // The trip through JSON leaves what would really be sent: an undefined salutation drops out. A
    // password in the body would make the comparison fail.
    expect(JSON.parse(JSON.stringify(body))).toEqual({
      ...user,
      currentSalesChannelKey: 'lmapp',
      locale: expect.any(String),
    });
  });

  it('holds a password back that breaks the rules or is not the same twice', async () => {
    const step = await open('anna@demo.test', NEWUSER_PASSWORD);
    // The password is still empty here, yet no fault shows: a missing value does not count as a
    // weak one.
    expect(step.faults()).toEqual([]);
    // Both values are equal, so only the broken rules can be reported. The next pair keeps the
    // rules but differs, which singles out the other message.
    await step.type('Anna', 'Berg', 'v', 'v');
    expect(step.faults()).toEqual(['auth.not-fulfilling-password-criteria']);
    await step.type('Anna', 'Berg', 'Vorhang1', 'Vorhang2');
    expect(step.faults()).toEqual(['auth.not-same-password']);
    expect(await step.send()).toBeUndefined();
    await step.type('Anna', 'Berg', 'Vorhang1', 'Vorhang1');
    expect(step.faults()).toEqual([]);
    expect(await step.send()).toEqual([
      '/api/register',
      expect.objectContaining({ password: 'Vorhang1' }),
    ]);
  });
});
