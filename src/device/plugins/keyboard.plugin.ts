/*
 * Controls the phone's on-screen keyboard through the Capacitor plugin; outside the native shell
 * the calls are just written down. Which of the two is used is settled when the token is first
 * injected.
 */
import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

export interface KeyboardPlugin {
  /** The bar above the iOS keyboard, with the buttons for the next field and "done". */
  showAccessoryBar(): Promise<void>;
  hide(): Promise<void>;
}

export class BrowserKeyboard implements KeyboardPlugin {
  /**
   * Method names in the order they were called, repeats included.
   */
  readonly calls: string[] = [];

  showAccessoryBar(): Promise<void> {
    this.calls.push('showAccessoryBar');
    return Promise.resolve();
  }

  hide(): Promise<void> {
    this.calls.push('hide');
    return Promise.resolve();
  }
}

class NativeKeyboard implements KeyboardPlugin {
  async showAccessoryBar(): Promise<void> {
    // Loaded on the call itself, so a browser never fetches the plugin from here.
    const { Keyboard } = await import('@capacitor/keyboard');
    await Keyboard.setAccessoryBarVisible({ isVisible: true });
  }

  async hide(): Promise<void> {
    const { Keyboard } = await import('@capacitor/keyboard');
    await Keyboard.hide();
  }
}

export const KEYBOARD_PLUGIN = new InjectionToken<KeyboardPlugin>('KEYBOARD_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeKeyboard() : new BrowserKeyboard()),
});
