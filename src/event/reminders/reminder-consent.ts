import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { Overlays } from '../../core/overlay/overlays';
import { PrivacySettings } from '../../store/model/user';
import { UserSelectors } from '../../store/selectors/user.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

/** An alert needs a way to reach the visitor, and their leave to use it. */
export const canNotify = (settings?: Partial<PrivacySettings>): boolean =>
  !!settings?.allowTracking &&
  !!(settings.marketingMessagesSettingMail || settings.marketingMessagesSettingPush);

@Injectable({ providedIn: 'root' })
export class AlertConsent {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly overlays = inject(Overlays);

  /** Asks only who has not agreed before. */
  async obtain(): Promise<boolean> {
    if (canNotify(readNow(this.store, UserSelectors.selectPrivacySettings))) return true;
    const { data } = await this.overlays.openSheet<{ canContinue?: boolean }>({
      component: import('./privacy-modal/performance-alert-privacy-modal.component').then(
        ({ PerformanceAlertPrivacyModalComponent }) => PerformanceAlertPrivacyModalComponent,
      ),
    });
    return !!data?.canContinue;
  }
}
