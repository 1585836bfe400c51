/*
 * Opens the system's settings page of this app on a phone. Elsewhere the call is only noted in a
 * list and resolves at once.
 */
import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

/** The phone's settings of this app, where visitors grant what they refused before. */
export interface SettingsPlugin {
  openApp(): Promise<void>;
}

export class BrowserSettings implements SettingsPlugin {
  readonly calls: string[] = [];

  openApp(): Promise<void> {
    this.calls.push('openApp');
    return Promise.resolve();
  }
}

class NativeAppSettings implements SettingsPlugin {
  async openApp(): Promise<void> {
    // Loaded on the call, so a browser never fetches the package.
    const { AndroidSettings, IOSSettings, NativeSettings } =
      await import('capacitor-native-settings');
    // Both systems get their page in one call; the package uses the one for its platform.
    await NativeSettings.open({
      optionAndroid: AndroidSettings.ApplicationDetails,
      optionIOS: IOSSettings.App,
    });
  }
}

export const SETTINGS_PLUGIN = new InjectionToken<SettingsPlugin>('SETTINGS_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeAppSettings() : new BrowserSettings()),
});
