/*
 * Holds the screen in portrait and lets it turn again, through Capacitor's plugin on a phone. In a
 * browser locking and unlocking only add their names to a list, while turns of the screen are
 * still reported. The token's factory picks the class when it is first injected, and the root
 * injector then hands out that one object.
 */
import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

export interface ScreenOrientationPlugin {
  lockPortrait(): Promise<void>;
  /** The screen turns with the device again. */
  unlock(): Promise<void>;
  onChange(listener: () => void): void;
}

export class BrowserScreenOrientation implements ScreenOrientationPlugin {
  readonly calls: string[] = [];

  lockPortrait(): Promise<void> {
    this.calls.push('lockPortrait');
    return Promise.resolve();
  }

  unlock(): Promise<void> {
    this.calls.push('unlock');
    return Promise.resolve();
  }

  onChange(listener: () => void): void {
    // A browser without screen.orientation drops the listener without an error.
    screen.orientation?.addEventListener('change', listener);
  }
}

class NativeScreenOrientation implements ScreenOrientationPlugin {
  /**
   * The import starts when the object is built, and the methods wait for this one promise.
   */
  private readonly plugin = import('@capacitor/screen-orientation');

  async lockPortrait(): Promise<void> {
    const { ScreenOrientation } = await this.plugin;
    await ScreenOrientation.lock({ orientation: 'portrait' });
  }

  async unlock(): Promise<void> {
    const { ScreenOrientation } = await this.plugin;
    await ScreenOrientation.unlock();
  }

  async onChange(listener: () => void): Promise<void> {
    const { ScreenOrientation } = await this.plugin;
    await ScreenOrientation.addListener('screenOrientationChange', listener);
  }
}

export const SCREEN_ORIENTATION_PLUGIN = new InjectionToken<ScreenOrientationPlugin>(
  'SCREEN_ORIENTATION_PLUGIN',
  {
    providedIn: 'root',
    factory: () =>
      isNativePlatform() ? new NativeScreenOrientation() : new BrowserScreenOrientation(),
  },
);
