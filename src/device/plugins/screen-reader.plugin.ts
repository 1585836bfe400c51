/*
 * Tells whether a screen reader runs: a phone's native plugin is asked, and a browser gets a fixed
 * no.
 */
import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

export interface ScreenReaderPlugin {
  isEnabled(): Promise<boolean>;
}

/** No browser tells. */
export class BrowserScreenReader implements ScreenReaderPlugin {
  isEnabled(): Promise<boolean> {
    return Promise.resolve(false);
  }
}

class NativeScreenReader implements ScreenReaderPlugin {
  async isEnabled(): Promise<boolean> {
    const { registerPlugin } = await import('@capacitor/core');
    // The shell's plugin is found by this name alone, so the string must match the native side. It
    // wraps its answer in an object, which is taken off below.
    const plugin = registerPlugin<{ isEnabled(): Promise<{ value: boolean }> }>('ScreenReader');
    return (await plugin.isEnabled()).value;
  }
}

export const SCREEN_READER_PLUGIN = new InjectionToken<ScreenReaderPlugin>('SCREEN_READER_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeScreenReader() : new BrowserScreenReader()),
});
