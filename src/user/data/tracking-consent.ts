import { inject, Injectable } from '@angular/core';
import type { AlertOptions } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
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
  private readonly translate = inject(TranslateService);
  private readonly permission = inject(TRACKING_PERMISSION_PLUGIN);
  private readonly rollbar = inject(ROLLBAR);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  /** Answers whether the change may go to the server. */
  async confirm(allowTracking: boolean): Promise<boolean> {
    if (!allowTracking) return this.confirmLoss();
    const { showAppTrackingTransparencyPopup } = this.saleschannelConfig().APP_CONFIG;
    const isUpToSystem = platformName() === 'ios' && showAppTrackingTransparencyPopup;
    return isUpToSystem ? this.checkSystem() : true;
  }

  private async checkSystem(): Promise<boolean> {
    const permission = await this.permission.read().catch((error: unknown) => {
      this.rollbar.error('Reading the tracking permission failed.', error);
      return undefined;
    });
    if (permission === undefined) return false;
    if (permission === TrackingPermission.Authorized) return true;
    await this.present({
      message: this.translate.instant('ad-tracking.reactivate'),
      buttons: ['Ok'],
    });
    return false;
  }

  private async confirmLoss(): Promise<boolean> {
    const alert = await this.present({
      subHeader: this.translate.instant('user.notifications.alert.title'),
      message: this.translate.instant('user.notifications.text.tracking'),
      buttons: [
        { text: this.translate.instant('user.notifications.button.no'), role: 'cancel' },
        { text: this.translate.instant('user.notifications.button.yes') },
      ],
    });
    const { role } = await alert.onWillDismiss();
    return role !== 'cancel' && role !== 'backdrop';
  }

  private async present(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const alerts = await this.overlays.alert();
    const alert = await alerts.create(options);
    await alert.present();
    return alert;
  }
}
