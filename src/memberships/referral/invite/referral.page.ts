/*
 * Loads the referral campaign and, once tracking is allowed and a user is known, has a personal
 * link made for sharing. The campaign and the link come by separate ways, each with its own
 * failure signal, so one can fail while the other works. Consent closes a loop: granting it
 * changes the store, the store changes a signal, and the signal sets off the making of the link.
 * The link's state lives in an Invitation provided by this page, so it begins anew with each page.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  signal,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { take, timeout } from 'rxjs';
import { LoadingProvider } from '../../../core/overlay/loading.provider';
import { Overlays } from '../../../core/overlay/overlays';
import { ANSWER_TIMEOUT } from '../../../core/server/answer-timeout';
import { DeepLinkProvider } from '../../../device/links/deep-link.provider';
import { isNativePlatform } from '../../../device/plugins/runtime';
import { ProfileActions } from '../../../store/actions/profile.actions';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { LinkCampaign } from '../../../store/model/referral';
import { AuthSelectors } from '../../../store/selectors/auth.selectors';
import { UserSelectors } from '../../../store/selectors/user.selectors';
import { RootState } from '../../../store/state/root.state';
import { AsyncToggleComponent } from '../../../ui/async-toggle/async-toggle.component';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { FailedNoteComponent } from '../../../ui/failed-note/failed-note.component';
import { AmountPipe } from '../../contributions/amount/amount.pipe';
import { Invitation } from './invitation';

/** Invites friends, with a link and a code of one's own. */
@Component({
  selector: 'nv-page-referral',
  templateUrl: './referral.page.html',
  styleUrl: './referral.page.scss',
  imports: [
    AmountPipe,
    AsyncToggleComponent,
    BackButtonComponent,
    FailedNoteComponent,
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonTitle,
    IonToolbar,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  providers: [Invitation],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ReferralPage {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly actions$ = inject(Actions);
  private readonly deepLinkProvider = inject(DeepLinkProvider);
  private readonly overlays = inject(Overlays);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly destroyRef = inject(DestroyRef);
  private readonly privacy = this.store.selectSignal(UserSelectors.selectPrivacySettings);
  private readonly userId = this.store.selectSignal(AuthSelectors.selectUserId);
  protected readonly invitation = inject(Invitation);
  protected readonly appName = inject(SALESCHANNEL_CONFIG)().AppName;
  /** Only the phone's link service makes links that are counted. */
  protected readonly hasLinks = isNativePlatform();
  /**
   * Privacy settings that are not there yet count as no consent. As this is a plain boolean, a
   * change to other privacy settings does not set off the effect below.
   */
  protected readonly mayTrack = computed(() => !!this.privacy()?.allowTracking);
  /**
   * Undefined both before an answer and after an empty one; hasFailed tells the two apart.
   */
  protected readonly campaign = signal<LinkCampaign | undefined>(undefined);
  protected readonly hasFailed = signal(false);
  /**
   * Equal rewards are tested first: 5 and 5 give default, a receiver's 10 against a sender's 5
   * gives different, and 0 against 5 gives senderonly. Without a campaign the sender's reward is
   * undefined and the receiver's is 0, which are not equal, so the result is senderonly.
   */
  protected readonly description = computed(() => {
    const { rewardSender, rewardReceiver = 0 } = this.campaign() ?? {};
    const both = rewardReceiver > 0 ? 'different' : 'senderonly';
    return `referral.invite.description.${rewardSender === rewardReceiver ? 'default' : both}`;
  });

  constructor() {
    this.load();
    // Runs again when the consent or the user id changes, so another user gets another link. The
    // call is untracked, as signals read inside prepare() would otherwise become triggers too and
    // could start it again.
    effect(() => {
      if (this.hasLinks && this.mayTrack() && this.userId())
        untracked(() => void this.invitation.prepare());
    });
  }

  /**
   * Can be called again after a failure. The failure is cleared at once, while a campaign loaded
   * earlier stays until the next answer.
   */
  protected load(): void {
    this.hasFailed.set(false);
    this.deepLinkProvider
      .getDefaultCampaignInformation$()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (campaign: LinkCampaign | null) => {
          this.campaign.set(campaign ?? undefined);
          // An answer of null arrives as a success but brings nothing to show, so it is treated
          // like an error.
          this.hasFailed.set(!campaign);
        },
        error: () => this.hasFailed.set(true),
      });
  }

  protected moreInfo(): void {
    // The component's code is loaded when the sheet is first asked for. The name linkCampaign has
    // to match the required input of that component.
    void this.overlays.openSheet({
      component: import('./referral-info.component').then((file) => file.ReferralInfoComponent),
      componentProps: { linkCampaign: this.campaign() },
    });
  }

  protected updateTracking(): void {
    const { updateTrackingSettingsSuccess, updateTrackingSettingsError } = ProfileActions;
    void this.loadingProvider.present();
    // Listens before the dispatch at the end, so that even an immediate answer is not missed. The
    // first success or error ends the stream, and silence for ANSWER_TIMEOUT turns into an error.
    // The subscription is not tied to the page, so the indicator is dismissed even if the page has
    // gone meanwhile.
    this.actions$
      .pipe(
        ofType(updateTrackingSettingsSuccess, updateTrackingSettingsError),
        take(1),
        timeout(ANSWER_TIMEOUT),
      )
      .subscribe({
        next: () => void this.loadingProvider.dismiss(),
        error: () => void this.loadingProvider.dismiss(),
      });
    // Consent is only ever given here, not withdrawn. Once the store holds it, mayTrack turns true
    // and the effect in the constructor prepares the link.
    const privacySettings = { allowTracking: true };
    this.store.dispatch(ProfileActions.updateTrackingSettings({ privacySettings }));
  }
}
