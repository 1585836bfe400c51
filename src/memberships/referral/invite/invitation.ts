/*
 * Turns one's own referral link into a code and an invitation text, and hands these out by
 * clipboard or share sheet. The link and code are kept in signals that start empty, and a
 * successful prepare() fills them. Copying and sharing read what is there then, so prepare() comes
 * first. The reward figures are not kept here but arrive with the campaign passed to share(),
 * which builds the message anew for that call.
 */
import { inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, from, timeout } from 'rxjs';
import { LoadingProvider } from '../../../core/overlay/loading.provider';
import { Overlays } from '../../../core/overlay/overlays';
import { ANSWER_TIMEOUT } from '../../../core/server/answer-timeout';
import { BranchProvider } from '../../../device/links/branch.provider';
import { toLinkPaths } from '../../../device/links/link-paths';
import { CLIPBOARD_PLUGIN } from '../../../device/plugins/clipboard.plugin';
import { ROLLBAR } from '../../../device/plugins/error-reporter.plugin';
import { SHARE_PLUGIN } from '../../../device/plugins/share.plugin';
import { ReferralActions } from '../../../store/actions/referral.actions';
import { ShareChannel } from '../../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { LinkCampaign } from '../../../store/model/referral';
import { AuthSelectors } from '../../../store/selectors/auth.selectors';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { AmountPipe } from '../../contributions/amount/amount.pipe';

/** One's own link and code, and the words that go with them. */
@Injectable()
export class Invitation {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly translate = inject(TranslateService);
  private readonly branchProvider = inject(BranchProvider);
  private readonly clipboard = inject(CLIPBOARD_PLUGIN);
  private readonly sheet = inject(SHARE_PLUGIN);
  private readonly overlays = inject(Overlays);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly rollbar = inject(ROLLBAR);
  private readonly config = inject(SALESCHANNEL_CONFIG)();
  private readonly amounts = new AmountPipe();
  readonly linkUrl = signal('');
  readonly inviteCode = signal('');
  readonly hasFailed = signal(false);

  /** Also after each change of the consent: the link belongs to who may be followed. */
  async prepare(): Promise<void> {
    this.hasFailed.set(false);
    const { AppName: appName, SALESCHANNEL, websiteUrl } = this.config;
    // With no user in the store the empty object stands in, so the destructuring does not throw
    // and the id and name are undefined.
    const { id: userId, firstname: name } = readNow(this.store, AuthSelectors.selectUser) ?? {};
    try {
      const link = await this.branchProvider.createBranchUniversalObject(
        {
          canonicalIdentifier: `${SALESCHANNEL}/referral`,
          title: this.translate.instant('share.referral.title'),
          contentDescription: this.translate.instant('share.referral.contentDescription', {
            name,
            appName,
          }),
          contentMetadata: { userId, ...toLinkPaths('referrallandingpage') },
        },
        true,
      );
      const desktopUrl = `https://${websiteUrl}`;
      const shortLink = this.branchProvider.generateShortUrl(link, 'referral', desktopUrl);
      // A promise has no time limit of its own. Wrapped as an observable, it rejects after
      // ANSWER_TIMEOUT and ends in the catch below like a refused request.
      const { url } = await firstValueFrom(from(shortLink).pipe(timeout(ANSWER_TIMEOUT)));
      this.linkUrl.set(url);
      this.inviteCode.set(`REF-${url.slice(url.lastIndexOf('/') + 1)}`);
    } catch (error) {
      this.rollbar.warning('Referral short could not be generated', error);
      // Counts as failed only while there is no link at all. If a later attempt fails, the earlier
      // link and code stay usable and no failure is shown.
      this.hasFailed.set(!this.linkUrl());
    }
  }

  async copyInviteCode(): Promise<void> {
    await this.clipboard.write(this.inviteCode());
    await this.overlays.tell({ message: 'referral.copy.message', duration: 1800 });
  }

  /** Closing the sheet without a choice is no failure. */
  async share(campaign: LinkCampaign): Promise<void> {
    const url = this.linkUrl();
    // The link is empty until prepare() has succeeded, and then neither the sheet nor the loading
    // indicator is opened.
    if (!url) return;
    const appName = this.config.AppName;
    const subject = this.translate.instant('share.referral.subject', { appName });
    const message = this.write(campaign);
    await this.loadingProvider.present();
    try {
      // The sheet is started but not yet awaited, so sendInvite is dispatched as soon as it has
      // been asked for. The action therefore tells that sharing began, not that something was
      // sent.
      const sharing = this.sheet.shareLink({ subject, message, url });
      this.store.dispatch(ReferralActions.sendInvite({ shareChannel: ShareChannel.SHARESHEET }));
      // Awaited inside the try, so a rejected share reaches the catch and the indicator stays
      // until the sheet has answered.
      await sharing;
    } catch {
      await this.overlays.ask({
        header: 'share.error.title',
        subHeader: 'share.error.subTitle',
        buttons: ['OK'],
      });
    } finally {
      // Runs after success and after the error dialog alike, so the indicator from present() does
      // not outlive the call.
      await this.loadingProvider.dismiss();
    }
  }

  private write({ rewardReceiver, currency }: LinkCampaign): string {
    const params = {
      name: readNow(this.store, AuthSelectors.selectUser)?.firstname,
      appName: this.config.AppName,
      rewardReceiver: this.amounts.transform(rewardReceiver, currency),
      link: this.linkUrl(),
      inviteCode: this.inviteCode(),
    };
    // Parts 2 and 4 are left out when the receiver gets nothing: a reward of 10 gives 1, 2, 3, 4
    // and a reward of 0 gives 1, 3. The parts are joined without a separator, so each translation
    // has to bring its own spaces or line breaks.
    const parts = rewardReceiver ? [1, 2, 3, 4] : [1, 3];
    return parts
      .map((part): string => this.translate.instant(`share.referral.message.${part}`, params))
      .join('');
  }
}
