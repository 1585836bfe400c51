import { inject, Injectable } from '@angular/core';
import { StorageService } from '../../core/storage/storage.service';
import { isNativePlatform } from '../../device/plugins/runtime';
import { SPLASH_SCREEN_PLUGIN } from '../../device/plugins/splash-screen.plugin';
import { STATUS_BAR_PLUGIN } from '../../device/plugins/status-bar.plugin';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { INTRO_SHOWN } from '../../store/model/storage-keys';

const MOMENT = 500;
const pause = () => new Promise((resolve) => setTimeout(resolve, MOMENT));

/** Takes away the picture that a device shows while the app starts. */
@Injectable({ providedIn: 'root' })
export class StartPictureService {
  private readonly storage = inject(StorageService);
  private readonly splashScreen = inject(SPLASH_SCREEN_PLUGIN);
  private readonly statusBar = inject(STATUS_BAR_PLUGIN);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  /** When the onboarding is still to come, the first screen leaves it to that. */
  async hide({ isOnboarding = false } = {}): Promise<void> {
    if (!isNativePlatform()) return;
    await pause();
    if (!isOnboarding && (await this.isOnboardingDue())) return;
    await this.splashScreen.hide();
    await pause();
    await this.statusBar.setStyle({ style: 'LIGHT' });
  }
  private async isOnboardingDue(): Promise<boolean> {
    const hasOnboarding = !!this.saleschannelConfig().APP_CONFIG.onboarding;
    return hasOnboarding && !(await this.storage.get(INTRO_SHOWN).catch(() => false));
  }
}
