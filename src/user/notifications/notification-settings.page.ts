/*
 * Derives the switches for the visitor's messages from the table of message kinds, the config and
 * the privacy settings in the store. Nothing is kept in the page itself: a changed switch becomes
 * an action, and the view follows once the store has new settings. Some switches are fixed,
 * because the message is sent anyway or cannot be received. Push permission for the device goes
 * through NotificationsProvider instead, and giving up the newsletter needs a confirmation.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { alertCircle } from 'ionicons/icons';
import { Overlays } from '../../core/overlay/overlays';
import { NotificationsProvider } from '../../device/notifications/notifications.provider';
import { isNativePlatform } from '../../device/plugins/runtime';
import { ProfileActions } from '../../store/actions/profile.actions';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { PrivacySettings } from '../../store/model/user';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { UserSelectors } from '../../store/selectors/user.selectors';
import { RootState } from '../../store/state/root.state';
import { AsyncToggleComponent } from '../../ui/async-toggle/async-toggle.component';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { MESSAGE_KINDS } from './message-kinds';

/** Which messages reach the visitor, and on which way. */
@Component({
  selector: 'nv-user-notification-settings',
  templateUrl: './notification-settings.page.html',
  styleUrls: ['../settings.scss', './notification-settings.page.scss'],
  imports: [
    AsyncToggleComponent,
    BackButtonComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonIcon,
    IonTitle,
    IonToolbar,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class UserNotificationSettingsPage {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly overlays = inject(Overlays);
  private readonly notificationsProvider = inject(NotificationsProvider);
  /**
   * Read once at creation. The settings section may be missing, hence the optional access further
   * down.
   */
  private readonly settings = inject(SALESCHANNEL_CONFIG)().APP_CONFIG.pages.settings;

  /**
   * Without a notifications section nothing is hidden, since every switch reads as undefined.
   */
  protected readonly hidden = this.settings?.notifications ?? {};
  /** A browser receives no push messages. */
  protected readonly hasPush = isNativePlatform();
  protected readonly authenticated = this.store.selectSignal(AuthSelectors.authenticated);
  protected readonly isPushAllowed = this.store.selectSignal(UserSelectors.selectPushSetting);
  protected readonly privacy = this.store.selectSignal(UserSelectors.selectPrivacySettings);
  /**
   * Privacy settings that have not arrived count as no approval, so marketing is blocked until
   * allowTracking is known to be true.
   */
  private readonly needsTracking = computed(
    () => this.hidden.marketingNeedsTrackingApproval && !this.privacy()?.allowTracking,
  );

  /**
   * Recomputed whenever the privacy settings change. Hidden channels are filtered out first, and a
   * kind left without channels is dropped, so no heading stands without a switch.
   */
  protected readonly kinds = computed(() =>
    MESSAGE_KINDS.map(({ name, channels }) => {
      // The name is compared as plain text with the table of kinds; renaming it there would lift
      // the block without a compiler error. The note about tracking is left out where the config
      // hides the tracking setting.
      const isBlocked = name === 'marketingMessages' && this.needsTracking();
      return {
        name,
        texts: `user.notifications.${name}.`,
        hasTrackingNote: isBlocked && !this.settings?.privacy?.hideTracking,
        channels: channels
          .filter(({ hiddenBy }) => !this.hidden[hiddenBy])
          .map(({ way, field }) => {
            // A missing setting, or settings not loaded yet, show as off.
            const isOn = !!this.privacy()?.[field];
            // Whoever buys a ticket gets it by e-mail, whatever else they want.
            if (field === 'operationalMessagesSettingMail')
              return { way, field, isOn: true, isFixed: true };
            const isOutOfReach = isBlocked || (way === 'push' && !this.hasPush);
            // Only a switch that is off gets fixed. In a browser, a push channel that is off
            // cannot be turned on, but one that is on gives isFixed false and can still be turned
            // off. The same holds for marketing without tracking approval.
            return { way, field, isOn, isFixed: isOutOfReach && !isOn };
          }),
      };
    }).filter(({ channels }) => channels.length),
  );

  constructor() {
    addIcons({ alertCircle });
  }

  /**
   * Concerns push messages as a whole, unlike update, which changes a single kind of message.
   */
  protected updatePushNotifications(isWanted: boolean): void {
    void this.notificationsProvider.updatePushSettings(isWanted);
  }

  /**
   * Sends just the changed field: push with serviceMessagesSettingPush and true dispatches
   * updatePushSettings with that one entry. The user reducer takes over privacySettings from the
   * success action, not from this request.
   */
  protected update(way: 'email' | 'push', field: keyof PrivacySettings, isWanted: boolean): void {
    const { updatePushSettings, updateEmailSettings } = ProfileActions;
    const change = way === 'push' ? updatePushSettings : updateEmailSettings;
    this.store.dispatch(change({ privacySettings: { [field]: isWanted } }));
  }

  /**
   * Turning the newsletter on goes straight through. Turning it off asks first, and without a yes
   * no action is sent, so the stored setting stays on.
   */
  protected async updateNewsletter(isWanted: boolean): Promise<void> {
    if (isWanted || (await this.confirmLoss())) this.update('email', 'sendNewsletter', isWanted);
  }

  /**
   * Relative to the current route: one level up, then to the sibling page.
   */
  protected openPrivacySettings(): void {
    void this.router.navigate(['..', 'privacy-settings'], { relativeTo: this.route });
  }

  private async confirmLoss(): Promise<boolean> {
    const { role } = await this.overlays.ask({
      subHeader: 'user.notifications.alert.title',
      message: 'user.notifications.newsletter.description',
      buttons: [
        { text: 'user.notifications.button.no', role: 'cancel' },
        { text: 'user.notifications.button.yes', role: 'confirm' },
      ],
    });
    // Anything but the yes button counts as a no, including a dialog closed in another way.
    return role === 'confirm';
  }
}
