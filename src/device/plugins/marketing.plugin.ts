import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

/** A push message that was tapped: the marketing service's fields beside our own. */
export type OpenedPush = Record<string, unknown>;

/** The marketing-automation service's part on the phone. */
export interface MarketingPlugin {
  start(listeners: { onPush(push: OpenedPush): void; onInAppDismissed(): void }): void;
  notifyDeviceReady(): void;
  createChannel(id: string, name: string, description: string, importance: number): void;
  registerPush(): void;
  /** Somebody else than before: the service begins, or finds again, a profile of their own. */
  login(profile: object): void;
  /** Adds to the profile of whoever has logged in last. */
  setProfile(profile: object): void;
  recordEvent(name: string, properties?: object): void;
  setOptOut(isOut: boolean): void;
  /** Until then, what it is told waits on the device. */
  goOnline(): void;
}

/** A browser keeps to itself what it is told. */
export class BrowserMarketing implements MarketingPlugin {
  readonly calls: unknown[][] = [];

  start(): void {
    this.calls.push(['start']);
  }

  notifyDeviceReady(): void {
    this.calls.push(['notifyDeviceReady']);
  }

  createChannel(...channel: unknown[]): void {
    this.calls.push(['createChannel', ...channel]);
  }

  registerPush(): void {
    this.calls.push(['registerPush']);
  }

  login(profile: object): void {
    this.calls.push(['login', profile]);
  }

  setProfile(profile: object): void {
    this.calls.push(['setProfile', profile]);
  }

  recordEvent(name: string, properties?: object): void {
    this.calls.push(['recordEvent', name, properties]);
  }

  setOptOut(isOut: boolean): void {
    this.calls.push(['setOptOut', isOut]);
  }

  goOnline(): void {
    this.calls.push(['goOnline']);
  }
}

/** The shell's own plugin. */
interface NativePlugin {
  notifyDeviceReady(): Promise<void>;
  createChannel(channel: {
    id: string;
    name: string;
    description: string;
    importance: number;
  }): Promise<void>;
  registerPush(): Promise<void>;
  login(options: { profile: object }): Promise<void>;
  setProfile(options: { profile: object }): Promise<void>;
  recordEvent(options: { name: string; properties?: object }): Promise<void>;
  setOptOut(options: { isOut: boolean }): Promise<void>;
  goOnline(): Promise<void>;
  addListener(event: 'push', listener: (push: OpenedPush) => void): Promise<unknown>;
  addListener(event: 'inAppDismissed', listener: () => void): Promise<unknown>;
}

class NativeMarketing implements MarketingPlugin {
  // In a record: awaited itself, the plugin would be asked for a method "then".
  private readonly plugins = import('@capacitor/core').then(({ registerPlugin }) => ({
    Marketing: registerPlugin<NativePlugin>('Marketing'),
  }));

  start({ onPush, onInAppDismissed }: Parameters<MarketingPlugin['start']>[0]): void {
    this.call((plugin) => plugin.addListener('push', onPush));
    this.call((plugin) => plugin.addListener('inAppDismissed', onInAppDismissed));
  }

  notifyDeviceReady(): void {
    this.call((plugin) => plugin.notifyDeviceReady());
  }

  createChannel(id: string, name: string, description: string, importance: number): void {
    this.call((plugin) => plugin.createChannel({ id, name, description, importance }));
  }

  registerPush(): void {
    this.call((plugin) => plugin.registerPush());
  }

  login(profile: object): void {
    this.call((plugin) => plugin.login({ profile }));
  }

  setProfile(profile: object): void {
    this.call((plugin) => plugin.setProfile({ profile }));
  }

  recordEvent(name: string, properties?: object): void {
    this.call((plugin) => plugin.recordEvent({ name, ...(properties && { properties }) }));
  }

  setOptOut(isOut: boolean): void {
    this.call((plugin) => plugin.setOptOut({ isOut }));
  }

  goOnline(): void {
    this.call((plugin) => plugin.goOnline());
  }

  /** Nobody waits for the service, and nobody is told of its failures. */
  private call(run: (plugin: NativePlugin) => Promise<unknown>): void {
    void this.plugins.then(({ Marketing }) => run(Marketing)).catch(() => undefined);
  }
}

export const MARKETING_PLUGIN = new InjectionToken<MarketingPlugin>('MARKETING_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeMarketing() : new BrowserMarketing()),
});
