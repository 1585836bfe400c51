/*
 * Decides whether a switch of tracking may go on. Switching off asks the visitor in the app;
 * switching on is settled by the iOS permission or, where that doesn't apply, allowed at once.
 */
import { inject, Injectable } from '@angular/core';
import { Overlays } from '../../core/overlay/overlays';
import { ROLLBAR } from '../../device/plugins/error-reporter.plugin';
import { platformName } from '../../device/plugins/runtime';
import {
  TRACKING_PERMISSION_PLUGIN,
  TrackingPermission,
} from '../../device/plugins/tracking-permission.plugin';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';

/** Stands between the tracking switch and the server: whose consent is needed, and is it given? */
@Injectable({ providedIn: 'root' })
export class TrackingConsent {
  private readonly overlays = inject(Overlays);
  private readonly permission = inject(TRACKING_PERMISSION_PLUGIN);
  private readonly rollbar = inject(ROLLBAR);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  /** Answers whether the change may go to the server. */
  async confirm(allowTracking: boolean): Promise<boolean> {
    if (!allowTracking) return this.confirmLoss();
    const { showAppTrackingTransparencyPopup } = this.saleschannelConfig().APP_CONFIG;
    // Both must hold: on another platform, or with the popup configured off, the permission isn't
    // even read.
    const isUpToSystem = platformName() === 'ios' && showAppTrackingTransparencyPopup;
    return isUpToSystem ? this.checkSystem() : true;
  }

  private async checkSystem(): Promise<boolean> {
    // A failed read is reported and then treated like an unknown permission: the change is refused
    // without a message.
    const permission = await this.permission.read().catch((error: unknown) => {
      this.rollbar.error('Reading the tracking permission failed.', error);
      return undefined;
    });
    if (permission === undefined) return false;
    if (permission === TrackingPermission.Authorized) return true;
    await this.overlays.ask({ message: 'ad-tracking.reactivate', buttons: ['Ok'] });
    // Closing the alert grants nothing: after changing the iOS setting the visitor has to use the
    // switch again.
    return false;
  }

  private async confirmLoss(): Promise<boolean> {
    const { role } = await this.overlays.ask({
      subHeader: 'user.notifications.alert.title',
      message: 'user.notifications.text.tracking',
      buttons: [
        { text: 'user.notifications.button.no', role: 'cancel' },
        { text: 'user.notifications.button.yes', role: 'confirm' },
      ],
    });
    // Closing by the backdrop, or without a role, counts as no.
    return role === 'confirm';
  }
}
