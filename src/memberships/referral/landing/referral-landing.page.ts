/*
 * Receives a visitor who came by a friend's link and leads on to the current tab, with or without
 * claiming the bonus. On creation it asks for the inviter's link and the campaign, independently
 * of each other. Claiming goes through the login and ends with a register action, while skipping
 * first warns if a reward would be lost. Whoever is already signed in on entering is told so and
 * sent to the start page. The click id in the store is what ties the visit to an invitation.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription, timeout } from 'rxjs';
import { INITIAL_HREF } from '../../../core/navigation/initial-href';
import { RouterService } from '../../../core/navigation/router.service';
import { Overlays } from '../../../core/overlay/overlays';
import { DeepLinkProvider } from '../../../device/links/deep-link.provider';
import { LoginService } from '../../../session/login/login.service';
import { ReferralActions } from '../../../store/actions/referral.actions';
import { LinkCampaign, ReferralLink } from '../../../store/model/referral';
import { AuthSelectors } from '../../../store/selectors/auth.selectors';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { FooterComponent } from '../../../ui/footer/footer.component';
import { AmountPipe } from '../../contributions/amount/amount.pipe';
import { ReferralProvider } from '../referral.provider';

/** Nobody is kept at the door for longer. */
const PATIENCE = 10_000;

/** Welcomes whom a friend has invited. */
@Component({
  selector: 'nv-page-referral-landing',
  templateUrl: './referral-landing.page.html',
  styleUrl: './referral-landing.page.scss',
  imports: [
    AmountPipe,
    FooterComponent,
    IonButton,
    IonButtons,
    IonContent,
    IonFooter,
    IonHeader,
    IonToolbar,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ReferralLandingPage {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly deepLinkProvider = inject(DeepLinkProvider);
  private readonly referralProvider = inject(ReferralProvider);
  private readonly loginService = inject(LoginService);
  private readonly overlays = inject(Overlays);
  private readonly navController = inject(NavController);
  private readonly routerService = inject(RouterService);
  private readonly platform = inject(Platform);
  /**
   * Null when no router outlet surrounds the page; goBack() then goes to the tab instead.
   */
  private readonly routerOutlet = inject(IonRouterOutlet, { optional: true });
  /**
   * Lives from entering the page to leaving it, and is also ended on destruction in case the page
   * goes without the leave event.
   */
  private backButton?: Subscription;
  protected readonly campaign = signal<LinkCampaign | undefined>(undefined);
  protected readonly link = signal<ReferralLink | null>(null);
  private readonly hasFailed = signal(false);
  /** Without a campaign there is no bonus to lose, but still a way on. */
  protected readonly isReady = computed(() => !!this.campaign() || this.hasFailed());

  constructor() {
    const destroyRef = inject(DestroyRef);
    destroyRef.onDestroy(() => this.backButton?.unsubscribe());
    const clickId = this.referralProvider.getReferralLinkClickId();
    // Without a stored click id there is no inviter to look up, and link stays null.
    if (clickId)
      this.deepLinkProvider
        .getLinkByLinkClickId$(clickId)
        .pipe(takeUntilDestroyed(destroyRef))
        // Without it the page just doesn't say who has invited.
        .subscribe({ next: (link) => this.link.set(link), error: () => undefined });
    // An error, an answer of null and a silence of 10,000 ms all end with hasFailed set. isReady
    // then turns true without a campaign, so waiting has an end.
    this.deepLinkProvider
      .getDefaultCampaignInformation$()
      .pipe(timeout(PATIENCE), takeUntilDestroyed(destroyRef))
      .subscribe({
        next: (campaign: LinkCampaign | null) => {
          this.campaign.set(campaign ?? undefined);
          this.hasFailed.set(!campaign);
        },
        error: () => this.hasFailed.set(true),
      });
  }

  ionViewWillEnter(): void {
    // Subscribed anew on each entry, since leaving ends it. Ionic calls the handler with the
    // highest priority and passes on to lower ones only when that handler asks for it, which this
    // one does not.
    this.backButton = this.platform.backButton.subscribeWithPriority(8, () => void this.goBack());
    // Visitors who are not signed in stay. For the others the alert is not awaited, so the move to
    // the start page begins while it is being shown.
    if (!readNow(this.store, AuthSelectors.authenticated)) return;
    void this.referralProvider.showAlreadyRegisteredAlert();
    void this.navController.navigateRoot(`/${INITIAL_HREF}`);
  }

  ionViewDidLeave(): void {
    this.backButton?.unsubscribe();
  }

  protected async getCredit(): Promise<void> {
    // Checked before the login, so nobody is asked to sign in for a credit that no invitation
    // backs.
    if (!this.referralProvider.getReferralLinkClickId()) {
      await this.overlays.ask({
        header: 'generic.error.title',
        subHeader: 'referral.error.unknown',
        buttons: ['OK'],
      });
      return;
    }
    // A login that was not completed leaves the visitor on this page, with nothing dispatched.
    if (!(await this.loginService.loginWithModal())) return;
    // The register action follows only when the navigation has resolved; if it rejects, the action
    // is not sent.
    await this.navigate('forward');
    this.store.dispatch(ReferralActions.register());
  }

  protected async skip(): Promise<void> {
    // A campaign that failed to load counts as two rewards of 0, so the page can be left without a
    // warning.
    const { rewardReceiver = 0, rewardSender = 0 } = this.campaign() ?? {};
    if (rewardReceiver > 0 || rewardSender > 0) {
      // The visitor's own loss comes first: a receiver's 10 and a sender's 5 give
      // no-credit-receiver, and 0 and 5 give no-credit-sender.
      const loss = rewardReceiver > 0 ? 'no-credit-receiver' : 'no-credit-sender';
      const { role } = await this.overlays.ask({
        header: 'referral.skipwarn.title',
        subHeader: `referral.skipwarn.message.${loss}`,
        buttons: [
          { text: 'button.no', role: 'skip' },
          { text: 'button.yes', role: 'register' },
        ],
      });
      // Changing one's mind takes the same way as claiming directly, including the check of the
      // click id.
      if (role === 'register') return this.getCredit();
      // Any other role, or none, is no decision, so the visitor stays on the page.
      if (role !== 'skip') return;
    }
    this.store.dispatch(ReferralActions.skip());
    await this.navigate('forward');
  }

  private async navigate(direction: 'forward' | 'back'): Promise<void> {
    const tab = `/app/${this.routerService.currentTab}`;
    // With replaceUrl the tab takes the place of this page in the browser history, so going back
    // does not lead here again.
    if (direction === 'forward')
      await this.navController.navigateForward(tab, { replaceUrl: true });
    else await this.navController.navigateBack(tab, { replaceUrl: true });
  }

  private async goBack(): Promise<void> {
    // The outlet is tried first. If there is no outlet, nothing to pop or a pop that reports
    // false, the current tab is opened with a backward transition.
    const isGone = this.routerOutlet?.canGoBack() && (await this.routerOutlet.pop());
    if (!isGone) await this.navigate('back');
  }
}
