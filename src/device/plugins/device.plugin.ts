/*
 * Tells the app which device it runs on and by which identifier. The shell asks Capacitor's device
 * plugin; outside it the answers are fixed, so each browser gives the same identifier.
 */
import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

export interface DeviceInfo {
  model: string;
  platform: string;
  osVersion: string;
  [field: string]: unknown;
}

export interface DevicePlugin {
  getInfo(): Promise<DeviceInfo>;
  getId(): Promise<string>;
}

export class BrowserDevice implements DevicePlugin {
  getInfo(): Promise<DeviceInfo> {
    return Promise.resolve({
      model: 'testmodel',
      platform: 'testplatform',
      osVersion: 'testversion',
    });
  }

  getId(): Promise<string> {
    return Promise.resolve('testuuid');
  }
}

class NativeDevice implements DevicePlugin {
  /**
   * Loaded once per instance, and awaited by both methods.
   */
  private readonly plugin = import('@capacitor/device');

  async getInfo(): Promise<DeviceInfo> {
    const { Device } = await this.plugin;
    // The copy is a plain object, which fits the open index signature of DeviceInfo.
    return { ...(await Device.getInfo()) };
  }

  async getId(): Promise<string> {
    const { Device } = await this.plugin;
    return (await Device.getId()).identifier;
  }
}

export const DEVICE_PLUGIN = new InjectionToken<DevicePlugin>('DEVICE_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeDevice() : new BrowserDevice()),
});
