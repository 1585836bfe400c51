/*
 * Passes app events and the advertiser-tracking choice on to the shell's plugin, or merely records
 * them in a browser. The token's factory chooses between the two, and callers see the same
 * interface either way.
 */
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
    // The method name comes first, then the arguments as given: logEvent('open') adds ['logEvent',
    // 'open'].
    this.calls.push(['logEvent', ...event]);
    return Promise.resolve();
  }

  setAdvertiserTracking(isEnabled: boolean): Promise<void> {
    this.calls.push(['setAdvertiserTracking', isEnabled]);
    return Promise.resolve();
  }
}

/** The shell's own plugin. */
interface NativePlugin {
  /**
   * The bridge takes one options object per call, so the native class packs the positional
   * arguments of the app's interface into it.
   */
  logEvent(options: { event: string; parameters?: object; valueToSum?: number }): Promise<void>;
  setAdvertiserTracking(options: { isEnabled: boolean }): Promise<void>;
}

class NativeAppEvents implements AppEventsPlugin {
  // In a record: awaited itself, the plugin would be asked for a method "then".
  private readonly plugins = import('@capacitor/core').then(({ registerPlugin }) => ({
    AppEvents: registerPlugin<NativePlugin>('AppEvents'),
  }));

  async logEvent(event: string, parameters?: object, valueToSum?: number): Promise<void> {
    // The import starts with the instance and is shared by its calls. If it fails, each of them
    // rejects.
    const { AppEvents } = await this.plugins;
    await AppEvents.logEvent({ event, parameters, valueToSum });
  }

  async setAdvertiserTracking(isEnabled: boolean): Promise<void> {
    const { AppEvents } = await this.plugins;
    await AppEvents.setAdvertiserTracking({ isEnabled });
  }
}

export const APP_EVENTS_PLUGIN = new InjectionToken<AppEventsPlugin>('APP_EVENTS_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeAppEvents() : new BrowserAppEvents()),
});
