import { inject, Injectable } from '@angular/core';
import { createSelector, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { filter, firstValueFrom, take } from 'rxjs';
import { DeepLinkActions } from '../../store/actions/deep-link.actions';
import { PushSetting } from '../../store/model/account.enums';
import { currentLocale } from '../../store/model/locale';
import { Device, User } from '../../store/model/user';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { DeepLinkSelectors } from '../../store/selectors/deep-link.selectors';
import { RegionsSelectors } from '../../store/selectors/regions.selectors';
import { UserSelectors } from '../../store/selectors/user.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { OpeningLink, readPlainLink } from '../links/opening-link';
import { pickDeepLinkPath } from '../links/pick-deep-link-path';
import { DEVICE_PLUGIN } from '../plugins/device.plugin';
import { MARKETING_PLUGIN, OpenedPush } from '../plugins/marketing.plugin';
import { isNativePlatform, platformName } from '../plugins/runtime';
import { Properties } from './records';

/** Android 8 sorts messages into channels; one without a channel is never shown. */
const FIRST_WITH_CHANNELS = 8;
const DEFAULT_IMPORTANCE = 3;
const MAX_USER_AGENT = 100;

/** Both go through the service. Without either its server hears nothing of this device. */
const selectIsWanted = createSelector(
  UserSelectors.selectPrivacySettings,
  UserSelectors.selectUserDevice,
  (privacy, device) => !!privacy?.allowTracking || device?.pushSetting === PushSetting.Allowed,
);

/** The marketing-automation service: who the visitor is to it, what it hears, what it sends. */
@Injectable({ providedIn: 'root' })
export class CleverTapProvider {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly plugin = inject(MARKETING_PLUGIN);
  private readonly device = inject(DEVICE_PLUGIN);
  private readonly translate = inject(TranslateService);
  private readonly openingLink = inject(OpeningLink);
  private profileOf?: number;

  async init(): Promise<void> {
    if (!isNativePlatform()) return;
    this.plugin.start({
      onPush: (push) => this.onPushNotification(push),
      onInAppDismissed: () => this.recordEvent('Dismissed In App Notification'),
    });
    // Until the next start: it has to hear of a consent that is withdrawn.
    this.store
      .select(selectIsWanted)
      .pipe(filter(Boolean), take(1))
      .subscribe(() => this.plugin.goOnline());
    const { osVersion } = await this.device.getInfo();
    if (platformName() !== 'android' || parseInt(osVersion, 10) < FIRST_WITH_CHANNELS) return;
    // The system keeps the name, so it waits for the texts.
    const name = await firstValueFrom(this.translate.get('push.channel.name'));
    const description = this.translate.instant('push.channel.description');
    this.plugin.createChannel('default', name, description, DEFAULT_IMPORTANCE);
  }

  notifyDeviceReady(): void {
    this.plugin.notifyDeviceReady();
  }

  registerPush(): void {
    if (isNativePlatform()) this.plugin.registerPush();
  }

  /** Each visitor has a profile of their own, also where several share a phone. */
  updateProfile(device?: Device): Promise<void> {
    const user = readNow(this.store, AuthSelectors.selectUser);
    if (user && user.id === this.profileOf) this.plugin.setProfile(this.gatherProfileData(device));
    else if (user && this.allowsTracking(user)) this.login(user.id, this.gatherProfileData(device));
    // Nobody else's name belongs on the profile of whoever was here before.
    return Promise.resolve();
  }

  recordEvent(name: string, properties?: Properties): void {
    this.plugin.recordEvent(name, properties);
  }

  /** The service keeps it with the profile: a yes counts for nobody who was here before. */
  setOptOut(isOut: boolean): void {
    const userId = readNow(this.store, AuthSelectors.selectUserId);
    if (isOut || (!!userId && userId === this.profileOf)) this.plugin.setOptOut(isOut);
  }

  /**
   * The link of a tapped message waits like any other, until there is a user. It may do no more than
   * a plain one: on Android any web page can pass itself off as a message.
   */
  onPushNotification(push: OpenedPush): void {
    const deepLinkData = {
      region: push['region'] as string | undefined,
      promotionCode: push['promotion_code'] as string | undefined,
      promotionCodeLabel: push['promotion_code_label'] as string | undefined,
      ...readPlainLink(pickDeepLinkPath(push) ?? (push['wzrk_dl'] as string | undefined)),
    };
    this.store.dispatch(DeepLinkActions.saveDeepLinkData({ deepLinkData }));
    this.openingLink.handOver();
    const own = Object.entries(push).filter(
      ([name]) => !name.startsWith('wzrk') && name !== '_fbSourceApplicationHasBeenSet',
    );
    this.recordEvent('OPENEDPUSH', Object.fromEntries(own));
  }

  private allowsTracking({ privacySettings }: User): boolean {
    const privacy = readNow(this.store, UserSelectors.selectPrivacySettings) ?? privacySettings;
    return !!privacy?.allowTracking;
  }

  private login(userId: number, profile: Properties): void {
    this.profileOf = userId;
    this.plugin.login(profile);
    // This one may have an old no.
    this.plugin.setOptOut(false);
  }

  private gatherProfileData(device?: Device): Properties {
    const user = readNow(this.store, AuthSelectors.selectUser);
    const privacy = readNow(this.store, UserSelectors.selectPrivacySettings);
    const link = readNow(this.store, DeepLinkSelectors.selectDeepLinkData);
    const { pushSetting = PushSetting.Unknown } =
      device ?? readNow(this.store, UserSelectors.selectUserDevice) ?? {};
    return {
      ...(user && { Identity: user.id, authenticated: user.authenticated }),
      ...(user &&
        privacy && {
          sendNewsletter: privacy.sendNewsletter,
          'Allow Tracking': privacy.allowTracking,
          'Marketing Push': privacy.marketingMessagesSettingPush,
          'Marketing Email': privacy.marketingMessagesSettingMail,
          'Operational Push': privacy.operationalMessagesSettingPush,
          'Service Push': privacy.serviceMessagesSettingPush,
          'Service Email': privacy.serviceMessagesSettingMail,
        }),
      ...(user?.authenticated && {
        Email: user.email,
        Name: [user.firstname, user.lastname].filter(Boolean).join(' '),
        Firstname: user.firstname,
        Lastname: user.lastname,
      }),
      ...(navigator.userAgent && { userAgent: navigator.userAgent.slice(0, MAX_USER_AGENT) }),
      region: readNow(this.store, RegionsSelectors.selectSelectedRegion)?.label,
      Localization: currentLocale(),
      ...(link?.firstSession && {
        'Branch Feature': link.feature,
        'Branch Channel': link.channel,
        'Branch Campaign': link.campaign,
        'Branch Partner': link.partner,
        'Branch Title': link.title,
      }),
      'MSG-push': pushSetting !== PushSetting.Denied,
    };
  }
}
