/*
 * Takes the start picture away on a phone, through a native plugin registered by name. A browser
 * only notes the call.
 */
import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

/** The picture that stands while the app starts. */
export interface SplashScreenPlugin {
  hide(): Promise<void>;
}

export class BrowserSplashScreen implements SplashScreenPlugin {
  readonly calls: string[] = [];

  hide(): Promise<void> {
    this.calls.push('hide');
    return Promise.resolve();
  }
}

class NativeSplashScreen implements SplashScreenPlugin {
  async hide(): Promise<void> {
    const { registerPlugin } = await import('@capacitor/core');
    // The proxy is called at once and not awaited itself: that would ask it for a method "then".
    await registerPlugin<SplashScreenPlugin>('SplashScreen').hide();
  }
}

export const SPLASH_SCREEN_PLUGIN = new InjectionToken<SplashScreenPlugin>('SPLASH_SCREEN_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeSplashScreen() : new BrowserSplashScreen()),
});
