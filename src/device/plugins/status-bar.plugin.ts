/*
 * Sets the style of the phone's status bar through a native plugin registered by name. A browser
 * has no such bar to set and keeps the wanted styles in a list.
 */
import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

/** Named after the background: on a light one the clock is dark. */
export type StatusBarStyle = 'LIGHT' | 'DARK';

export interface StatusBarPlugin {
  setStyle(options: { style: StatusBarStyle }): Promise<void>;
}

export class BrowserStatusBar implements StatusBarPlugin {
  readonly calls: string[] = [];

  setStyle({ style }: { style: StatusBarStyle }): Promise<void> {
    this.calls.push(style);
    return Promise.resolve();
  }
}

class NativeStatusBar implements StatusBarPlugin {
  async setStyle(options: { style: StatusBarStyle }): Promise<void> {
    const { registerPlugin } = await import('@capacitor/core');
    // The options go over unchanged, so the words of StatusBarStyle are what the native side
    // receives.
    await registerPlugin<StatusBarPlugin>('StatusBar').setStyle(options);
  }
}

export const STATUS_BAR_PLUGIN = new InjectionToken<StatusBarPlugin>('STATUS_BAR_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeStatusBar() : new BrowserStatusBar()),
});
