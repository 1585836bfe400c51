/*
 * Tests the referral flow from both ends, leaving the landing page or registering as the invited,
 * and sharing a link as the inviter. The store and the effects are real, while HTTP, overlays,
 * navigation and the device plugins are replaced. A test therefore dispatches actions or clicks
 * buttons, answers the requests by hand and looks at what reached the replacements. The
 * replacements are shared by the tests and have their calls cleared before each one.
 */
import { PrivacySettings } from '../../store/model/user';
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { BRANCH_PLUGIN } from '../../device/plugins/branch.plugin';
import { BrowserNetwork, NETWORK_PLUGIN } from '../../device/plugins/network.plugin';
import { SHARE_PLUGIN } from '../../device/plugins/share.plugin';
import { AuthActions } from '../../store/actions/auth.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { ReferralActions } from '../../store/actions/referral.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { LinkCampaign } from '../../store/model/referral';
import { startStore } from '../../testing/start-store';
import ReferralPage from './invite/referral.page';
import ReferralLandingPage from './landing/referral-landing.page';
import { ReferralEffects } from './referral.effects';

/**
 * The id has to be truthy, as the page prepares no link without a user id. The first name turns up
 * in the shared message.
 */
const ME = { id: 4, authenticated: true, firstname: 'Mira' };
/**
 * The receiver's reward comes first and the sender's second, so campaign(0, 5) rewards only the
 * one who invites.
 */
const campaign = (rewardReceiver: number, rewardSender: number): LinkCampaign => ({
  rewardReceiver,
  rewardSender,
  currency: 'EUR',
  defaultMinimumPayment: 30,
  maxUsesPerLink: 10,
});

describe('an invitation', () => {
  const ask = vi.fn();
  const navigateForward = vi.fn().mockResolvedValue(true);
  const createShortUrl = vi.fn();
  const shareLink = vi.fn().mockResolvedValue('shared');
  let server: HttpTestingController;
  let store: Store;

  beforeEach(() => {
    // mockClear forgets the calls but keeps the resolved values set above, so navigation and
    // sharing still succeed in each test.
    for (const mock of [ask, navigateForward, createShortUrl, shareLink]) mock.mockClear();
    // By default a warning is answered with leaving, which lets the landing page go on to the tab.
    ask.mockResolvedValue({ role: 'skip' });
    // Holds just the values that these tests need; lmapp comes back in the campaign's address
    // below.
    const config = {
      BASE_API_URL: '/api',
      SALESCHANNEL: 'lmapp',
      AppName: 'Lumetra',
      websiteUrl: 'www.lumetra.example',
      APP_CONFIG: { pages: {} },
    };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([]),
        startStore(ReferralEffects),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: Overlays, useValue: { ask } },
        { provide: LoadingProvider, useValue: { present: vi.fn(), dismiss: vi.fn() } },
        { provide: NavController, useValue: { navigateForward } },
        { provide: BRANCH_PLUGIN, useValue: { createShortUrl } },
        { provide: NETWORK_PLUGIN, useClass: BrowserNetwork },
        { provide: SHARE_PLUGIN, useValue: { shareLink } },
      ],
    });
    // Injected after the module is configured, since the first injection fixes the providers.
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject(Store);
  });

  // expectOne fails unless exactly one such request is open, so it also checks that the page has
  // asked once.
  const answerCampaign = (body: LinkCampaign | null) =>
    server.expectOne('/api/deeplinking/app/campaign/info/lmapp').flush(body);
  // A timer runs after the promise callbacks already queued, so the steps following a flushed
  // answer are through when it resolves.
  const settle = () => new Promise((resolve) => setTimeout(resolve));

  // Each row gives the campaign's answer and the loss to be warned of. In the first row both
  // rewards are above 0 and the visitor's own takes precedence; in the last two there is nothing
  // to lose, so no dialog may appear.
  it.each<[string, LinkCampaign | null, string | undefined]>([
    ['the visitor’s bonus', campaign(10, 5), 'no-credit-receiver'],
    ['the friend’s bonus', campaign(0, 5), 'no-credit-sender'],
    ['nothing, as there is none', campaign(0, 0), undefined],
    ['nothing, as nobody knows of any', null, undefined],
  ])('can be left, with a warning of losing %s', async (_, answer, warning) => {
    const fixture = TestBed.createComponent(ReferralLandingPage);
    await fixture.whenStable();
    answerCampaign(answer);
    await fixture.whenStable();
    // Takes the first ion-button on the page, so the test relies on that being the one to skip
    // with.
    (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('ion-button')!.click();
    await vi.waitFor(() => expect(navigateForward).toHaveBeenCalledOnce());
    const subHeaders = ask.mock.calls.map(([{ subHeader }]) => subHeader as string);
    // Compares the whole list, so a second dialog would fail the test as well as a wrong one.
    expect(subHeaders).toEqual(warning ? [`referral.skipwarn.message.${warning}`] : []);
  });

  it('brings its bonus to who registers, once', async () => {
    // Plays the part of the opened invitation link, without which the registration below would
    // send nothing.
    store.dispatch(ReferralActions.setReferralLinkClick({ referralLinkClickId: 8 }));
    store.dispatch(AuthActions.registerSuccess());
    server.expectOne('/api/deeplinking/referral/create/8').flush(null);
    // The click id is cleared only after the answer has been worked through. Without this pause
    // the second registration could still find it.
    await settle();
    store.dispatch(AuthActions.registerSuccess());
    server.expectNone('/api/deeplinking/referral/create/8');
    // Counts over both registrations: one dialog for the credit and none for the second time.
    expect(ask).toHaveBeenCalledOnce();
  });

  it('goes out with a link and a code, also after a link that could not be made', async () => {
    // Some plugin loads it, and it takes the name for itself.
    await import('@capacitor/core');
    // Set before the page is created, because hasLinks is read once on construction and no link
    // would be prepared on the web.
    window.Capacitor = { isNativePlatform: () => true, getPlatform: () => 'ios' };
    try {
      const translate = TestBed.inject(TranslateService);
      translate.use('en');
      // Part 2 has no text, so it would show up as its bare key if it were used, and part 4 would
      // add the code. Either would spoil the message expected at the end.
      translate.setTranslation('en', {
        'share.referral.message.1': '{{name}}',
        'share.referral.message.3': ' {{link}}',
        'share.referral.message.4': ' {{inviteCode}}',
      });
      store.dispatch(AuthActions.persistLogin({ user: ME }));
      // The first attempt fails and the later ones succeed, so the same page goes through failure
      // and recovery.
      createShortUrl
        .mockRejectedValueOnce(new Error('offline'))
        .mockResolvedValue({ url: 'https://link.test/a/Xy9' });
      const fixture = TestBed.createComponent(ReferralPage);
      const page: HTMLElement = fixture.nativeElement;
      answerCampaign(campaign(0, 5));
      const privacySettings = { allowTracking: true } as PrivacySettings;
      // Stands for the server's consent. With the user already in the store, this completes the
      // conditions of the page's effect and starts the first attempt.
      store.dispatch(ProfileActions.updateTrackingSettingsSuccess({ privacySettings }));
      await vi.waitFor(() => expect(page.querySelector('nv-failed-note')).not.toBeNull());
      // The button in the note asks for another attempt, which gets the second answer of
      // createShortUrl.
      page.querySelector<HTMLElement>('nv-failed-note ion-button')!.click();
      // The link ends in /Xy9, so this text appears only once the new link has been turned into a
      // code.
      await vi.waitFor(() => expect(page.textContent).toContain('REF-Xy9'));
      await fixture.whenStable();
      page.querySelector<HTMLElement>('ion-button[expand=block]')!.click();
      await vi.waitFor(() => expect(shareLink).toHaveBeenCalledOnce());
      // There is nothing to get with the code.
      expect(shareLink.mock.calls[0][0]).toMatchObject({ message: 'Mira https://link.test/a/Xy9' });
    } finally {
      // The global outlives the test, and other tests would otherwise run as if on a phone.
      delete window.Capacitor;
    }
  });
});
