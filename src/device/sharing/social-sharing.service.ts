/*
 * Shares an event in two steps. First hold runs the preparation, which gathers the text with a
 * short link and the pictures; then the function it returns hands them to a story, an app, an
 * e-mail or the share sheet. The sheet is also the way out when an app can't take the message. A
 * failure in either step leads to the same alert.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, from, timeout } from 'rxjs';
import { DeviceWork } from '../../core/overlay/device-work';
import { Overlays } from '../../core/overlay/overlays';
import { SocialSharingTrackingActions } from '../../store/actions/social-sharing-tracking.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { BranchProvider, LinkObject } from '../links/branch.provider';
import { SHARE_PLUGIN, SharedLink } from '../plugins/share.plugin';
import { SOCIAL_APPS_PLUGIN, SocialApp } from '../plugins/social-apps.plugin';
import { STORIES_PLUGIN } from '../plugins/stories.plugin';
import { fetchPicture } from './event-picture';
import { Shareable, StoryPicturesService } from './story-pictures.service';

export type ShareTarget =
  'instagram-stories' | 'facebook-stories' | 'twitter' | 'whatsapp' | 'share-sheet';

interface SharedEvent {
  eventItem?: EventItem;
  /** The share sheet without one. */
  target?: ShareTarget;
  /** The pictures of a story are drawn after it. */
  templateType?: string;
  /**
   * May still be loading: createText waits for it within the time limit of the link.
   */
  branchUniversalObject?: LinkObject | Promise<LinkObject>;
}

const LINK_TIMEOUT = 15_000;

/** Hands an event on: to other apps, to the share sheet, or to a friend. */
@Injectable({ providedIn: 'root' })
export class SocialSharingService {
  private readonly store = inject(Store);
  private readonly work = inject(DeviceWork);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly branchProvider = inject(BranchProvider);
  private readonly storyPictures = inject(StoryPicturesService);
  private readonly sharePlugin = inject(SHARE_PLUGIN);
  private readonly socialApps = inject(SOCIAL_APPS_PLUGIN);
  private readonly stories = inject(STORIES_PLUGIN);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  share({ eventItem, target, templateType, branchUniversalObject }: SharedEvent): Promise<void> {
    if (!eventItem) {
      console.warn('There is no event to share.');
      return Promise.resolve();
    }
    return this.hold(async () => {
      // Stays true when the plugin turns out to be missing; the event then goes on as text, with
      // its picture.
      const isStory = !!target && this.hasStories(target);
      if (isStory && (await this.stories.isAvailable())) {
        const shareable = await this.storyPictures.createShareAsset(eventItem, templateType);
        // Tracking waits for the hand-over, so a failed preparation isn't counted, but a share
        // that the visitor then cancels is.
        return () => {
          this.track(target, eventItem, true);
          return this.shareWithMetaStories(target, shareable);
        };
      }
      // Both load side by side, and a picture that can't be fetched is simply left out. With
      // stories switched off, 'instagram-stories' still gets one because it ends in the share
      // sheet, while 'facebook-stories' gets none.
      const [text, picture] = await Promise.all([
        this.createText(eventItem, branchUniversalObject),
        isStory || target === 'instagram-stories' ? fetchPicture(eventItem) : undefined,
      ]);
      return () => {
        this.track(target, eventItem);
        return this.handOver({ ...text, picture }, target);
      };
    });
  }

  /** Writes the friend an e-mail, where the phone can. */
  shareWithFriend(eventItem: EventItem, link?: LinkObject, email?: string): Promise<void> {
    return this.hold(async () => {
      const text = await this.createText(eventItem, link);
      // The phone is asked only if there is an e-mail address; otherwise the text goes to the
      // share sheet.
      const canMail = !!email && (await this.socialApps.canMail());
      return () =>
        canMail ? this.socialApps.mail({ to: email, ...text }) : this.shareWithOptions(text);
    });
  }

  async presentShareErrorAlert(): Promise<void> {
    await this.overlays.ask({
      header: 'share.error.title',
      subHeader: 'share.error.subTitle',
      buttons: ['OK'],
    });
  }

  /**
   * The overlay goes before another app comes: nobody can tell how long that stays. A failure is
   * told, backing out is none.
   */
  private hold(prepare: () => Promise<() => Promise<void>>): Promise<void> {
    // Backing out is known by the error's text: "Share canceled" stays silent, "Timeout has
    // occurred" brings the alert.
    const tellFailure = async (error: unknown) => {
      if (!/cancel/i.test(String(error))) await this.presentShareErrorAlert();
    };
    return this.work.run(async () => {
      try {
        const handOver = await prepare();
        // The hand-over is started but not waited for: void turns its promise into undefined, so
        // this one resolves at once. Its failure is caught here, as nobody else would see it.
        return () => Promise.resolve(void handOver().catch(tellFailure));
      } catch (error) {
        // Returned, not called, so the alert belongs to the second step as well.
        return () => tellFailure(error);
      }
    });
  }

  private handOver(text: SharedLink, target?: ShareTarget): Promise<void> {
    switch (target) {
      case 'facebook-stories':
        return this.shareVia('Facebook', text);
      case 'twitter':
        return this.shareVia('Twitter', text);
      case 'whatsapp':
        return this.shareVia('WhatsApp', text);
      // Takes 'share-sheet', a missing target, and 'instagram-stories' when its plugin can't be
      // used.
      default:
        return this.shareWithOptions(text);
    }
  }

  private async shareVia(app: SocialApp, text: SharedLink): Promise<void> {
    // An app gets the message alone, which has the link in it. The picture goes along only with
    // the sheet.
    if (await this.socialApps.canShareVia(app)) await this.socialApps.shareVia(app, text.message);
    else await this.shareWithOptions(text);
  }

  private async shareWithOptions(text: SharedLink): Promise<void> {
    // An iPhone answers 'copied' too when a picture went to the sheet without words; the notice
    // then tells of the link in the clipboard.
    if ((await this.sharePlugin.shareLink(text)) === 'copied')
      await this.overlays.tell({ message: 'share.copied', duration: 3000 });
  }

  private hasStories(target: ShareTarget): boolean {
    const { advancedFacebookStoriesSharing, advancedInstagramStoriesSharing, facebookAppId } =
      this.saleschannelConfig().META ?? {};
    // Each switch counts for its own target only, and both need the app id. Without META all three
    // are undefined and the answer is no.
    const isOn =
      (target === 'facebook-stories' && advancedFacebookStoriesSharing) ||
      (target === 'instagram-stories' && advancedInstagramStoriesSharing);
    return !!isOn && !!facebookAppId;
  }

  private async shareWithMetaStories(target: ShareTarget, shareable?: Shareable): Promise<void> {
    // Thrown during the hand-over, so hold turns it into the alert.
    if (!shareable) throw new Error('There are no pictures for the story.');
    const facebookAppId = this.saleschannelConfig().META?.facebookAppId ?? '';
    await this.stories.share({ ...shareable, target, facebookAppId });
  }

  private async createText(
    event: EventItem,
    link?: LinkObject | Promise<LinkObject>,
  ): Promise<SharedLink> {
    const { AppName: appName, SALESCHANNEL } = this.saleschannelConfig();
    const { name: eventName, hostName } = event.basicEventInfo;
    const desktopUrl = this.branchProvider.createDesktopUrl(event, SALESCHANNEL);
    const shorten = async () =>
      this.branchProvider.generateShortUrl(await link, 'share-performance', desktopUrl);
    // The limit covers waiting for the link object and shortening it together: 4 s and 12 s make
    // 16 s, and the share fails after 15. The request itself isn't stopped by that.
    const { url } = await firstValueFrom(from(shorten()).pipe(timeout(LINK_TIMEOUT)));
    const values = { appName, hostName, eventName, link: url };
    return {
      subject: appName,
      message: this.translate.instant('share.performance.message', values),
      url,
    };
  }

  /**
   * Advanced means that the story plugin takes the event; the other ways leave it false, even for
   * a story target.
   */
  private track(target: string | undefined, eventItem: EventItem, advanced = false): void {
    this.store.dispatch(
      SocialSharingTrackingActions.track({ target, eventItem, advancedSocialSharing: advanced }),
    );
  }
}
