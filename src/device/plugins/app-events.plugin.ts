import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

/** Tells the social network which of its advertisements worked. */
export interface AppEventsPlugin {
  logEvent(event: string, parameters?: object, valueToSum?: number): Promise<void>;
  setAdvertiserTracking(isEnabled: boolean): Promise<void>;
}

export class BrowserAppEvents implements AppEventsPlugin {
  readonly calls: unknown[][] = [];

  logEvent(...event: unknown[]): Promise<void> {
    this.calls.push(['logEvent', ...event]);
    return Promise.resolve();
  }

  setAdvertiserTracking(isEnabled: boolean): Promise<void> {
    this.calls.push(['setAdvertiserTracking', isEnabled]);
    return Promise.resolve();
  }
}

interface NativePlugin {
  logEvent(options: { event: string; params?: object }): Promise<void>;
  setAdvertiserTrackingEnabled(options: { enabled: boolean }): Promise<void>;
}

class NativeAppEvents implements AppEventsPlugin {
  // In a record: awaited itself, the plugin would be asked for a method "then".
  private readonly plugins = import('@capacitor/core').then(({ registerPlugin }) => ({
    AppEvents: registerPlugin<NativePlugin>('FacebookEvents'),
  }));

  async logEvent(event: string, parameters?: object, valueToSum?: number): Promise<void> {
    const { AppEvents } = await this.plugins;
    const params = { ...parameters, ...(valueToSum !== undefined && { _valueToSum: valueToSum }) };
    await AppEvents.logEvent({ event, params });
  }

  async setAdvertiserTracking(enabled: boolean): Promise<void> {
    const { AppEvents } = await this.plugins;
    await AppEvents.setAdvertiserTrackingEnabled({ enabled });
  }
}

export const APP_EVENTS_PLUGIN = new InjectionToken<AppEventsPlugin>('APP_EVENTS_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeAppEvents() : new BrowserAppEvents()),
});
