import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

/** The system's bars. How much of the screen they cover is up to the stylesheet, which hears of it first. */
export interface SafeAreaPlugin {
  hideNavigationBar(): Promise<void>;
}

export class BrowserSafeArea implements SafeAreaPlugin {
  readonly calls: string[] = [];

  hideNavigationBar(): Promise<void> {
    this.calls.push('hideNavigationBar');
    return Promise.resolve();
  }
}

class NativeSafeArea implements SafeAreaPlugin {
  async hideNavigationBar(): Promise<void> {
    const { SafeArea, SystemBarsType } = await import('@capacitor-community/safe-area');
    await SafeArea.hideSystemBars({ type: SystemBarsType.NavigationBar });
  }
}

export const SAFE_AREA_PLUGIN = new InjectionToken<SafeAreaPlugin>('SAFE_AREA_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeSafeArea() : new BrowserSafeArea()),
});
