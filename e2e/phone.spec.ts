/*
 * Runs the built app in a browser that behaves like the shell of a phone. The `phone` fixture
 * starts a `Phone`, which serves the app at its own origin, takes the calls of the plugins and
 * records their names. A test sets answers with `answer`, sends events with `tell`, and then looks
 * at the page or at `phone.calls`. Answers and kept events have to be in place before `page.goto`,
 * because the app may ask for them while it starts. One group of tests runs for both kinds of
 * phone, the rest with the default, android.
 */
import { readFileSync } from 'node:fs';
import { Locator } from '@playwright/test';
import { knowDevice } from './known-device';
import { Phone, PHONE_ORIGIN, PhoneKind } from './phone';
import { expect, logIn, screenOf, test as visit } from './visit';

/**
 * Only the ios group sends this; the others keep the user agent of the browser.
 */
const IPHONE =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 16_4 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Mobile/15E148';

/** The built app in the shell of a phone. */
const test = visit.extend<{ kind: PhoneKind; phone: Phone }>({
  kind: ['android', { option: true }],
  // Not in a browser.
  isNewcomer: true,
  // The order counts: `start` sets up the routes that answer for PHONE_ORIGIN, and `knowDevice`
  // already loads a file from there. Storage belongs to an origin, so the device has to be made
  // known at this one.
  phone: async ({ context, page, baseURL, kind }, use) => {
    const phone = new Phone(page, kind);
    await phone.start(context, baseURL ?? '');
    await knowDevice(context, PHONE_ORIGIN);
    await use(phone);
    // What it still loads would be lost without them, and count as an error.
    await page.close();
    // A handler may still be fetching for the page that has just closed; its error says nothing
    // about the test.
    await context.unrouteAll({ behavior: 'ignoreErrors' });
  },
});

/**
 * Both flags are there in a session without a link, too. A test that needs a link of another sort
 * spreads this and adds to it.
 */
const NO_LINK = { '+clicked_branch_link': false, '+is_first_session': false };
const linkTo = (path: string) => ({
  '+clicked_branch_link': true,
  '~referring_link': 'https://link.lumetra.example/x',
  deeplink_url: path,
});

/** What the phone and the link service tell when somebody comes by a link, or without one. */
async function come(phone: Phone, link?: object): Promise<void> {
  // Kept until the app listens, so this works before the first page as well as later. Only a tap
  // on a link sends this event; `startSession` alone stands for a start without one.
  if (link) await phone.tell('App.appUrlOpen', { url: 'https://link.lumetra.example/x' }, true);
  await startSession(phone, link);
}

async function startSession(phone: Phone, link: object = NO_LINK): Promise<void> {
  // Replaced before the events go out, since whoever hears them may ask for the parameters at
  // once. On ios this answer is the only place where the link can be found.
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

/**
 * The changes of state aren't kept: nobody hears them unless the app is already running. Hence a
 * test loads the page first, and uses `come` for the very first arrival.
 */
async function comeBack(phone: Phone, link?: object): Promise<void> {
  await phone.tell('App.appStateChange', { isActive: false });
  await phone.tell('App.appStateChange', { isActive: true });
  await come(phone, link);
}

/**
 * Read relative to the folder that the tests are started from. The variants below copy it, so that
 * a test changes only the settings it is about; `payment` is spread once more to keep its other
 * entries.
 */
const CONFIG = JSON.parse(readFileSync('src/assets/config/config.lmapp.json', 'utf8'));
/** The wallets come with the card vendor, which wants a key. */
const WITH_CARD_VENDOR = { ...CONFIG, payment: { ...CONFIG.payment, stripeKey: 'pk_test' } };
const WITH_STORIES = {
  ...CONFIG,
  META: { facebookAppId: '1', advancedInstagramStoriesSharing: true },
};
/**
 * Matched against the base64 text that the app hands to the plugin. It has to begin with the
 * picture itself, without a prefix such as "data:".
 */
const JPEG = /^\/9j\//;
/**
 * What differs between the phones when a wallet pays: its label on the page, the method that shows
 * it, and the result with which that method reports success.
 */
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
    // For android the condition is false, and spreading false adds nothing.
    test.use({ kind, ...(kind === 'ios' && { userAgent: IPHONE }) });

    test('a link opens its page once, at once, and again when it is tapped again', async ({
      page,
      phone,
    }) => {
      const heading = screenOf(page).getByRole('heading', { level: 1 });
      // Told before there is a page: the events wait in `Phone` and are handed over as soon as the
      // app adds its listeners.
      await come(phone, linkTo('performances/102'));
      await page.goto(`${PHONE_ORIGIN}/`);
      await expect(page).toHaveURL(/\/performances\/102/);
      // A single step back has to be enough, with the start page below the one that the link has
      // opened.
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
      // The same link as before: an app that merely skipped the last link it knows would stay at
      // home here.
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
      // A route of the page goes before those of the context, so this one wins over the route by
      // which `Phone` serves the files of the app.
      await page.route('**/config.lmapp.json', (route) =>
        route.fulfill({ json: WITH_CARD_VENDOR }),
      );
      // The parameter is read by Ionic and turns its transitions off.
      await page.goto(`${PHONE_ORIGIN}/bestseat/301/30104?ionic:animated=false`);
      await screenOf(page).getByRole('button', { name: 'Komfort' }).tap();
      await screenOf(page).getByRole('button', { name: 'Weiter' }).tap();
      // An account per kind, so that the two runs don't meet in one.
      await logIn(page, `exist+${kind}@demo.test`);
      await screenOf(page).getByRole('radio', { name }).tap();
      await screenOf(page).getByRole('button', { name: 'Jetzt kaufen' }).tap();
      await page.getByRole('alertdialog').getByRole('button', { name: 'Ja' }).tap();
      await expect(page).toHaveURL(/\/finishedorder/);
    });

    test('a scanned code is read once, however often the camera sees it', async ({
      page,
      phone,
    }) => {
      const barcodes = [{ displayValue: 'STUDENT-7', rawValue: 'STUDENT-7', format: 'QR_CODE' }];
      phone.answer('BarcodeScanner.startScan', () => {
        // Three frames with the same code. They aren't awaited, so the call to start the scan is
        // answered without waiting for them, and they aren't kept: the app has to listen before it
        // starts the camera.
        for (let frame = 0; frame < 3; frame++)
          void phone.tell('BarcodeScanner.barcodesScanned', { barcodes });
      });
      await page.goto(`${PHONE_ORIGIN}/app/home/subscription-sign-up/83`);
      await logIn(page, `exist+scan-${kind}@demo.test`);
      const signUp = screenOf(page).getByRole('button', { name: 'Jetzt Mitglied werden' });
      await signUp.tap();
      await screenOf(page).getByRole('radio', { name: 'Studierendenausweis' }).tap();
      await signUp.tap();
      await page.getByRole('button', { name: 'Ok' }).tap();
      await expect(screenOf(page).getByRole('heading', { name: 'Geschafft!' })).toBeVisible();
      // Three sightings, yet the camera may be stopped only once.
      expect(phone.calls.filter((call) => call === 'BarcodeScanner.stopScan')).toHaveLength(1);
    });

    test('a page of somebody else closes by itself once it is paid there', async ({
      page,
      phone,
      request,
    }) => {
      let order = '';
      // Only the path is kept, because the page names a server that exists for `Phone` alone. A
      // path such as /x/7 is later completed with the base URL of the tests.
      phone.answer('InAppBrowser.openInWebView', ({ url }) => {
        order = new URL(String(url)).pathname;
      });
      await page.goto(`${PHONE_ORIGIN}/bestseat/301/30104`);
      await screenOf(page).getByRole('button', { name: 'Komfort' }).tap();
      await expect(screenOf(page).getByRole('status')).toContainText('im Warenkorb: 1.');
      await screenOf(page).getByRole('button', { name: 'Weiter' }).tap();
      await logIn(page, `cards+phone-${kind}@demo.test`);
      await screenOf(page).getByRole('radio', { name: 'PayPal' }).tap();
      await screenOf(page).getByRole('button', { name: 'Jetzt kaufen' }).tap();
      await page.getByRole('alertdialog').getByRole('button', { name: 'Ja' }).tap();
      await expect(page.locator('nv-order-progress')).toContainText('Zahlungsanbieter');
      // The app opens the foreign page in its own time; until then `order` is empty.
      await expect.poll(() => order).toBeTruthy();
      // Sent from outside the page, as the app is covered now: on android it draws no frames, and
      // on ios it may be stopped altogether.
      await request.get(`${order}/paid`);
      await expect(page).toHaveURL(/\/finishedorder\?eventId=301/);
      // Nobody has closed the foreign page by hand, so the call has to come from the app.
      expect(phone.calls).toContain('InAppBrowser.close');
    });

    test('Instagram gets the picture, also where the shell has no plugin for its stories', async ({
      page,
      phone,
    }) => {
      const link = 'https://link.test/a';
      phone.answer('BranchDeepLinks.generateShortUrl', () => ({ url: link }));
      phone.answer('Filesystem.writeFile', ({ path, data }) => {
        expect(data).toMatch(JPEG);
        return { uri: `file:///cache/${path}` };
      });
      // `resolve` itself is the answer: the promise takes the options of the call, and the app
      // gets an empty success.
      const shared = new Promise((resolve) => phone.answer('Share.share', resolve));
      await page.route('**/config.lmapp.json', (route) => route.fulfill({ json: WITH_STORIES }));
      await page.goto(`${PHONE_ORIGIN}/performances/102`);
      await screenOf(page).getByRole('button', { name: 'Instagram' }).tap();
      const text = expect.stringContaining(link);
      // The address that the answer of `Filesystem.writeFile` makes of the path event-102.jpg.
      const files = ['file:///cache/event-102.jpg'];
      expect(await shared).toEqual({
        title: 'Lumetra',
        files,
        ...(kind === 'android' && { text }),
      });
      // The app would be left out on an iPhone as soon as there are words, too.
      if (kind === 'ios') await expect(page.locator('ion-toast')).toContainText('Link ist kopiert');
    });

    test('a tap on the map shows the way there in an app of the phone', async ({ page, phone }) => {
      // The promise is made before the page loads and settles with the first address that the app
      // wants to open.
      const opened = new Promise((resolve) =>
        phone.answer('AppLauncher.openUrl', ({ url }) => {
          resolve(url);
          return { completed: true };
        }),
      );
      await page.goto(`${PHONE_ORIGIN}/performances/102`);
      await screenOf(page).getByRole('button', { name: 'Karte öffnen' }).tap();
      expect(await opened).toMatch(kind === 'ios' ? /^maps:.+Berlin/ : /^geo:.+Berlin/);
    });

    test('an update that comes in the background is waited for, then taken', async ({
      page,
      phone,
    }) => {
      // From before the app was started anew.
      let syncing = true;
      phone.answer('LiveUpdate.getCurrentBundle', () => ({ bundleId: null }));
      // The checksum comes with the download.
      phone.answer('LiveUpdate.fetchLatestBundle', () => ({ bundleId: 'new' }));
      phone.answer('LiveUpdate.isSyncing', () => ({ syncing }));
      // Refuses while another sync is running. Otherwise it takes half a second, during which
      // `isSyncing` says so, too.
      phone.answer('LiveUpdate.sync', async () => {
        if (syncing) throw new Error('Sync is already in progress.');
        syncing = true;
        await page.waitForTimeout(500);
        syncing = false;
        return { nextBundleId: 'new' };
      });
      await page.goto(`${PHONE_ORIGIN}/app/user`);
      await page.getByRole('button', { name: 'Nach Updates suchen' }).tap();
      await page.getByRole('button', { name: 'Später' }).tap();
      await page.getByRole('button', { name: 'Eine neue Version ist da' }).tap();
      // Progress isn't kept, so what is told before the app listens is lost. Telling and looking
      // are therefore repeated together until 0.42 shows as 42 %.
      await expect(async () => {
        await phone.tell('LiveUpdate.downloadBundleProgress', { progress: 0.42 });
        await expect(page.locator('ion-loading')).toContainText('42 %', { timeout: 500 });
      }).toPass();
      // From here on `sync` no longer refuses, and the app has to go on by itself to the reload.
      syncing = false;
      await expect.poll(() => phone.calls).toContain('LiveUpdate.reload');
    });
  });

test('an event is handed on to the app that somebody has chosen', async ({ page, phone }) => {
  const opened: unknown[] = [];
  phone.answer('BranchDeepLinks.generateShortUrl', () => ({ url: 'https://link.test/a?b=1&c' }));
  phone.answer('AppLauncher.canOpenUrl', () => ({ value: true }));
  phone.answer('AppLauncher.openUrl', ({ url }) => {
    opened.push(url);
    return { completed: true };
  });
  await page.goto(`${PHONE_ORIGIN}/performances/102`);
  await screenOf(page).getByRole('button', { name: 'WhatsApp' }).tap();
  // Polled, as the app first asks for a short link and opens the other app only afterwards.
  await expect.poll(() => opened).toHaveLength(1);
  const { protocol, searchParams } = new URL(String(opened[0]));
  expect(protocol).toBe('whatsapp:');
  // The "&" in the link is the point: put into the address as it is, it would end the parameter,
  // and the text would stop at "a?b=1".
  expect(searchParams.get('text')).toContain('https://link.test/a?b=1&c');
});

test('"back" takes the question that lies on top, and leaves the page with both photos', async ({
  page,
  phone,
  setMood,
}) => {
  phone.answer('Camera.getPhoto', () => ({ base64String: 'aWQ=' }));
  await page.goto(`${PHONE_ORIGIN}/app/home/subscription-sign-up/83?ionic:animated=false`);
  await logIn(page, 'exist+back@demo.test');
  const signUp = screenOf(page).getByRole('button', { name: 'Jetzt Mitglied werden' });
  await screenOf(page).getByRole('radio', { name: 'Personalausweis' }).tap();
  // Set only now, just before the request that it is about.
  await setMood('POST /api/subscriptions:502::1');
  await signUp.tap();
  for (const side of ['Vorderseite', 'Rückseite']) {
    await expect(page.getByRole('alertdialog')).toContainText(side);
    await page.getByRole('button', { name: 'Ok' }).tap();
  }
  await expect(page.getByRole('alertdialog')).toContainText('Keine Antwort vom Haus');
  // Has to close the question alone: the next tap needs the page below, with what was entered
  // there.
  await phone.goBack();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await signUp.tap();
  await page.getByRole('button', { name: 'Noch einmal senden' }).tap();
  await expect(screenOf(page).getByRole('heading', { name: 'Geschafft!' })).toBeVisible();
  // Two sides, two photos: the second attempt has to use those of the first instead of asking for
  // the camera again.
  expect(phone.calls.filter((call) => call === 'Camera.getPhoto')).toHaveLength(2);
});

test('"back" folds the list of areas first, and leaves the plan with its seats', async ({
  page,
  phone,
}) => {
  await page.goto(`${PHONE_ORIGIN}/seatplan/102/10204`);
  const areas = screenOf(page).getByRole('button', { expanded: true });
  await screenOf(page).getByRole('button', { name: 'Bereich wechseln' }).tap();
  await expect(areas).toBeVisible();
  await phone.goBack();
  // Waited for before the second "back", which would otherwise meet a list that is still folding.
  await expect(areas).toHaveCount(0);
  await expect(page).toHaveURL(/\/seatplan\/102/);
  await phone.goBack();
  await expect(page).toHaveURL(/\/performances\/102/);
});

test('an old link opens nothing when the app comes back without a tap', async ({ page, phone }) => {
  // Not marked as clicked: the address stands in a field of its own. Taps and mere returns carry
  // the same parameters here, and only `App.appUrlOpen` tells them apart.
  const link = { ...NO_LINK, '+non_branch_link': 'lumetra://performances/102' };
  await come(phone, { ...link, '+is_first_session': true });
  await page.goto(`${PHONE_ORIGIN}/`);
  await expect(page).toHaveURL(/\/performances\/102/);
  await page.goBack();
  await expect(page).toHaveURL(/\/app\/home$/);
  await phone.tell('App.appStateChange', { isActive: false });
  await phone.tell('App.appStateChange', { isActive: true });
  // It still stands in the intent that has started the app.
  await startSession(phone, link);
  // That nothing happens can't be polled for: the address is right from the start, and the check
  // would pass before the app has had time to react.
  await page.waitForTimeout(500);
  await expect(page).toHaveURL(/\/app\/home$/);
  // The same link with a tap has to open, so the app may not simply discard it as known.
  await comeBack(phone, link);
  await expect(page).toHaveURL(/\/performances\/102/);
});

test('the tab bar takes the place of the bar that the app hides', async ({
  context,
  page,
  phone,
}) => {
  // The insets of a screen can be set only through the protocol of Chromium.
  const device = await context.newCDPSession(page);
  const cover = (bottom: number) =>
    device.send('Emulation.setSafeAreaInsetsOverride', { insets: { bottom } });
  await cover(48);
  // Hiding the bars takes the inset from 48 to 0, as it would on a device, so the page is laid out
  // anew only after the app has asked for it.
  phone.answer('SafeArea.hideSystemBars', () => cover(0));
  await page.goto(`${PHONE_ORIGIN}/`);
  const heightOf = (part: Locator) => part.evaluate((element) => element.clientHeight);
  await expect.poll(() => phone.calls).toContain('SafeArea.hideSystemBars');
  await expect.poll(() => heightOf(page.locator('ion-tab-bar'))).toBeLessThan(70);
});

test('the platform answers the question that a web view asks before each request', async ({
  request,
}) => {
  // The second origin can't be opened as a page here, so the question is put by hand, with the
  // headers that a browser would add. The variable is written like the header to serve as its
  // name.
  for (const Origin of [PHONE_ORIGIN, 'capacitor://localhost']) {
    const headers = { Origin, 'Access-Control-Request-Headers': 'lmauthsi' };
    const answer = await request.fetch('/api/cookie', { method: 'OPTIONS', headers });
    expect(answer.headers()).toMatchObject({
      'access-control-allow-origin': Origin,
      'access-control-allow-headers': 'lmauthsi',
    });
  }
});
