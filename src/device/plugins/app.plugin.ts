/*
 * Tells listeners when the app comes to the foreground or leaves it, and can end the app. The
 * shell does both through Capacitor; a browser derives the state from the page's visibility and
 * only records the wish to exit.
 */
import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

export interface AppState {
  /** The app came to the foreground. */
  isActive: boolean;
}

export interface AppPlugin {
  /**
   * Gives back no handle for removal, so a second call adds a second listener beside the first.
   */
  onStateChange(listener: (state: AppState) => void): void;
  exit(): Promise<void>;
}

export class BrowserApp implements AppPlugin {
  readonly calls: string[] = [];

  onStateChange(listener: (state: AppState) => void): void {
    document.addEventListener('visibilitychange', () => listener({ isActive: !document.hidden }));
  }

  exit(): Promise<void> {
    this.calls.push('exit');
    return Promise.resolve();
  }
}

class NativeApp implements AppPlugin {
  private readonly plugin = import('@capacitor/app');

  async onStateChange(listener: (state: AppState) => void): Promise<void> {
    const { App } = await this.plugin;
    await App.addListener('appStateChange', listener);
  }

  async exit(): Promise<void> {
    const { App } = await this.plugin;
    await App.exitApp();
  }
}

export const APP_PLUGIN = new InjectionToken<AppPlugin>('APP_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeApp() : new BrowserApp()),
});
