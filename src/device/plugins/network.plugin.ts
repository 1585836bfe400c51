/*
 * Says whether the device is connected, and reports when that changes, from the browser's events
 * or the Capacitor plugin. `onChange` hears changes, so the state at the start has to come from
 * `isConnected`.
 */
import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

export interface NetworkPlugin {
  isConnected(): Promise<boolean>;
  onChange(listener: (isConnected: boolean) => void): void;
}

export class BrowserNetwork implements NetworkPlugin {
  isConnected(): Promise<boolean> {
    return Promise.resolve(navigator.onLine);
  }

  onChange(listener: (isConnected: boolean) => void): void {
    // Listeners add up here: registering one twice makes it hear each change twice.
    window.addEventListener('online', () => listener(true));
    window.addEventListener('offline', () => listener(false));
  }
}

class NativeNetwork implements NetworkPlugin {
  private readonly plugin = import('@capacitor/network');

  async isConnected(): Promise<boolean> {
    const { Network } = await this.plugin;
    return (await Network.getStatus()).connected;
  }

  /**
   * Listening begins once the plugin has loaded, not yet when the call returns.
   */
  async onChange(listener: (isConnected: boolean) => void): Promise<void> {
    const { Network } = await this.plugin;
    await Network.addListener('networkStatusChange', ({ connected }) => listener(connected));
  }
}

export const NETWORK_PLUGIN = new InjectionToken<NetworkPlugin>('NETWORK_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeNetwork() : new BrowserNetwork()),
});
