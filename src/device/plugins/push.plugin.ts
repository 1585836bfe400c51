import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

export type PushPermission = 'granted' | 'denied' | 'prompt' | 'prompt-with-rationale';

/** What the phone's system lets the app send. */
export interface PushPlugin {
  check(): Promise<PushPermission>;
  /** Shows the system's own question, where it has not been answered for good. */
  request(): Promise<PushPermission>;
}

/** A browser receives no push messages. */
export class BrowserPush implements PushPlugin {
  readonly calls: string[] = [];

  check(): Promise<PushPermission> {
    this.calls.push('check');
    return Promise.resolve('denied');
  }

  request(): Promise<PushPermission> {
    this.calls.push('request');
    return Promise.resolve('denied');
  }
}

class NativePush implements PushPlugin {
  private readonly plugin = import('@capacitor/push-notifications');

  async check(): Promise<PushPermission> {
    const { PushNotifications } = await this.plugin;
    return (await PushNotifications.checkPermissions()).receive;
  }

  async request(): Promise<PushPermission> {
    const { PushNotifications } = await this.plugin;
    return (await PushNotifications.requestPermissions()).receive;
  }
}

export const PUSH_PLUGIN = new InjectionToken<PushPlugin>('PUSH_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativePush() : new BrowserPush()),
});
