import { readFileSync } from 'node:fs';
import { knowDevice } from './known-device';
import { Phone, PHONE_ORIGIN, PhoneKind } from './phone';
import { expect, logIn, screenOf, test as visit } from './visit';

const IPHONE =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 16_4 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Mobile/15E148';

/** The built app in the shell of a phone. */
const test = visit.extend<{ kind: PhoneKind; phone: Phone }>({
  kind: ['android', { option: true }],
  // Not in a browser.
  isNewcomer: true,
  phone: async ({ context, page, baseURL, kind }, use) => {
    const phone = new Phone(page, kind);
    await phone.start(context, baseURL ?? '');
    await knowDevice(context, PHONE_ORIGIN);
    await use(phone);
  },
});

const NO_LINK = { '+clicked_branch_link': false, '+is_first_session': false };
const linkTo = (path: string) => ({
  '+clicked_branch_link': true,
  '~referring_link': 'https://link.lumetra.example/x',
  deeplink_url: path,
});

/** What the link service tells when somebody comes by a link, or without one. */
async function come(phone: Phone, link: object = NO_LINK): Promise<void> {
  phone.answer('BranchDeepLinks.getLatestReferringParams', () => ({ referringParams: link }));
  if (phone.kind === 'android') {
    // Each new intent asks for a session that is there already.
    await phone.tell('BranchDeepLinks.initError', { error: 'Warning.' }, true);
    await phone.tell('BranchDeepLinks.init', { referringParams: link }, true);
  } else {
    // The session of the start, and then that of the link: neither says what the link holds.
    await phone.tell('BranchDeepLinks.init', { referringParams: {} }, true);
    await phone.tell('BranchDeepLinks.init', { referringParams: {} }, true);
  }
}

async function comeBack(phone: Phone, link?: object): Promise<void> {
  await phone.tell('App.appStateChange', { isActive: false });
  await phone.tell('App.appStateChange', { isActive: true });
  await come(phone, link);
}

const CONFIG = JSON.parse(readFileSync('src/assets/config/config.lmapp.json', 'utf8'));
/** The wallets come with the card vendor, which wants a key. */
const WITH_CARD_VENDOR = { ...CONFIG, payment: { ...CONFIG.payment, stripeKey: 'pk_test' } };
const WALLETS = {
  android: {
    name: 'Google Pay',
    method: 'Stripe.presentGooglePay',
    paymentResult: 'googlePayCompleted',
  },
  ios: { name: 'Apple Pay', method: 'Stripe.presentApplePay', paymentResult: 'applePayCompleted' },
};

for (const kind of ['android', 'ios'] as const)
  test.describe(kind, () => {
    test.use({ kind, ...(kind === 'ios' && { userAgent: IPHONE }) });

    test('a link opens its page once, at once, and again when it is tapped again', async ({
      page,
      phone,
    }) => {
      const heading = screenOf(page).getByRole('heading', { level: 1 });
      await come(phone, linkTo('performances/102'));
      await page.goto(`${PHONE_ORIGIN}/`);
      await expect(page).toHaveURL(/\/performances\/102/);
      await page.goBack();
      await expect(page).toHaveURL(/\/app\/home$/);

      // From another app, without a link.
      await comeBack(phone);
      await expect(heading).toHaveText(/Hey/);
      await expect(page).toHaveURL(/\/app\/home$/);

      await comeBack(phone, linkTo('performances/301'));
      await expect(page).toHaveURL(/\/performances\/301/);
      await page.goBack();
      await expect(page).toHaveURL(/\/app\/home$/);
      await comeBack(phone, linkTo('performances/301'));
      await expect(page).toHaveURL(/\/performances\/301/);

      // What lies on top belongs to the page before.
      await screenOf(page).getByRole('button', { name: 'Weiterlesen' }).tap();
      await expect(page.locator('ion-modal')).toBeVisible();
      await comeBack(phone, linkTo('performances/102'));
      await expect(page).toHaveURL(/\/performances\/102/);
      await expect(page.locator('ion-modal')).toHaveCount(0);
    });

    test('the wallet of the phone pays', async ({ page, phone }) => {
      const { name, method, paymentResult } = WALLETS[kind];
      phone.answer(method, () => ({ paymentResult }));
      await page.route('**/config.lmapp.json', (route) =>
        route.fulfill({ json: WITH_CARD_VENDOR }),
      );
      await page.goto(`${PHONE_ORIGIN}/bestseat/301/30104?ionic:animated=false`);
      await screenOf(page).getByRole('button', { name: 'Komfort' }).tap();
      await screenOf(page).getByRole('button', { name: 'Weiter' }).tap();
      await logIn(page, `exist+${kind}@demo.test`);
      await screenOf(page).getByRole('radio', { name }).tap();
      await screenOf(page).getByRole('button', { name: 'Jetzt kaufen' }).tap();
      await page.getByRole('alertdialog').getByRole('button', { name: 'Ja' }).tap();
      await expect(page).toHaveURL(/\/finishedorder/);
    });
  });
