/*
 * Asks the device for its place, once or as a running watch, through the browser's own service or
 * the Capacitor plugin. The token's factory picks one of the two when it is first injected. Both
 * report failures as a `PositionError` with the browser's numbers, so callers need not know which
 * one answers. A watch is ended with the id that starting it gave.
 */
import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

export interface Position {
  coords: { latitude: number; longitude: number; accuracy?: number };
}

/** As browsers number it. */
export enum PositionErrorCode {
  PERMISSION_DENIED = 1,
  POSITION_UNAVAILABLE = 2,
  TIMEOUT = 3,
}

export interface PositionError {
  code: PositionErrorCode;
  message?: string;
}

/**
 * Position and error come through the same call: a position has `coords`, an error has `code`.
 */
export type PositionListener = (result: Position | PositionError) => void;

/** Where the device is. Whoever asks first makes the device ask the visitor. */
export interface GeolocationPlugin {
  /** Fails with a `PositionError`. */
  getCurrentPosition(options: PositionOptions): Promise<Position>;
  watchPosition(options: PositionOptions, listener: PositionListener): Promise<string>;
  clearWatch(id: string): Promise<void>;
}

const UNAVAILABLE: PositionError = { code: PositionErrorCode.POSITION_UNAVAILABLE };

/** A browser knows the place, too. Pages without encryption have no such service. */
export class BrowserGeolocation implements GeolocationPlugin {
  private readonly service: Geolocation | undefined = navigator.geolocation;

  getCurrentPosition(options: PositionOptions): Promise<Position> {
    const { service } = this;
    return new Promise((resolve, reject) => {
      if (service) service.getCurrentPosition(resolve, reject, options);
      else reject(UNAVAILABLE);
    });
  }

  watchPosition(options: PositionOptions, listener: PositionListener): Promise<string> {
    if (!this.service) listener(UNAVAILABLE);
    // The browser numbers its watches, the interface wants text: watch 7 goes out as "7", and
    // `clearWatch` turns it back into 7.
    return Promise.resolve(String(this.service?.watchPosition(listener, listener, options)));
  }

  clearWatch(id: string): Promise<void> {
    this.service?.clearWatch(Number(id));
    return Promise.resolve();
  }
}

/** The plugin has many more reasons, in words of its own. */
const CODES: Record<string, PositionErrorCode> = {
  'OS-PLUG-GLOC-0003': PositionErrorCode.PERMISSION_DENIED,
  'OS-PLUG-GLOC-0008': PositionErrorCode.PERMISSION_DENIED,
  'OS-PLUG-GLOC-0010': PositionErrorCode.TIMEOUT,
};

/**
 * "OS-PLUG-GLOC-0010" becomes 3, a timeout; a code that is not in the table becomes 2, with the
 * message kept.
 */
const toPositionError = ({ code = '', message }: { code?: string; message?: string }) => ({
  code: CODES[code] ?? PositionErrorCode.POSITION_UNAVAILABLE,
  message,
});

class NativeGeolocation implements GeolocationPlugin {
  /**
   * Loading begins with the instance, and all methods await this one promise.
   */
  private readonly plugin = import('@capacitor/geolocation');

  async getCurrentPosition(options: PositionOptions): Promise<Position> {
    const { Geolocation } = await this.plugin;
    return Geolocation.getCurrentPosition(options).catch((error: { code?: string }) => {
      throw toPositionError(error);
    });
  }

  async watchPosition(options: PositionOptions, listener: PositionListener): Promise<string> {
    const { Geolocation } = await this.plugin;
    // Without a position the error is translated; if both are missing, the listener still gets
    // code 2.
    return Geolocation.watchPosition(options, (position, error) =>
      listener(position ?? toPositionError(error ?? {})),
    );
  }

  async clearWatch(id: string): Promise<void> {
    const { Geolocation } = await this.plugin;
    await Geolocation.clearWatch({ id });
  }
}

export const GEOLOCATION_PLUGIN = new InjectionToken<GeolocationPlugin>('GEOLOCATION_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeGeolocation() : new BrowserGeolocation()),
});
