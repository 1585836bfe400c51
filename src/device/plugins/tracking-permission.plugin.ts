import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

/** What the visitor has told iOS about tracking, in the system's own numbers. */
export enum TrackingPermission {
  NotDetermined = 0,
  Restricted = 1,
  Denied = 2,
  Authorized = 3,
}

export interface TrackingPermissionPlugin {
  /** Undefined when the system has no opinion. */
  read(): Promise<TrackingPermission | undefined>;
  /** Shows the system's own question. */
  request(): Promise<TrackingPermission | undefined>;
}

export class BrowserTrackingPermission implements TrackingPermissionPlugin {
  read(): Promise<undefined> {
    return Promise.resolve(undefined);
  }

  request(): Promise<undefined> {
    return Promise.resolve(undefined);
  }
}

/** The shell's own small plugin. */
interface NativePlugin {
  getPermission(): Promise<{ trackingPermission?: TrackingPermission }>;
  requestPermission(): Promise<{ trackingPermission?: TrackingPermission }>;
}

class NativeTrackingPermission implements TrackingPermissionPlugin {
  // In a record: awaited itself, the plugin would be asked for a method "then".
  private readonly plugins = import('@capacitor/core').then(({ registerPlugin }) => ({
    Tracking: registerPlugin<NativePlugin>('TrackingPermission'),
  }));

  async read(): Promise<TrackingPermission | undefined> {
    const { Tracking } = await this.plugins;
    return (await Tracking.getPermission()).trackingPermission;
  }

  async request(): Promise<TrackingPermission | undefined> {
    const { Tracking } = await this.plugins;
    return (await Tracking.requestPermission()).trackingPermission;
  }
}

export const TRACKING_PERMISSION_PLUGIN = new InjectionToken<TrackingPermissionPlugin>(
  'TRACKING_PERMISSION_PLUGIN',
  {
    providedIn: 'root',
    factory: () =>
      isNativePlatform() ? new NativeTrackingPermission() : new BrowserTrackingPermission(),
  },
);
