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
  setProfile(profile: object): void;
  recordEvent(name: string, properties?: object): void;
  setOptOut(isOut: boolean): void;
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

  setProfile(profile: object): void {
    this.calls.push(['setProfile', profile]);
  }

  recordEvent(name: string, properties?: object): void {
    this.calls.push(['recordEvent', name, properties]);
  }

  setOptOut(isOut: boolean): void {
    this.calls.push(['setOptOut', isOut]);
  }
}

/** The shell puts it on the window. */
interface Sdk {
  setDebugLevel(level: number): void;
  notifyDeviceReady(): void;
  createNotificationChannel(
    id: string,
    name: string,
    description: string,
    importance: number,
    showBadge: boolean,
  ): void;
  registerPush(): void;
  profileSet(profile: object): void;
  recordEventWithName(name: string): void;
  recordEventWithNameAndProps(name: string, properties: object): void;
  setOptOut(isOut: boolean): void;
}

class NativeMarketing implements MarketingPlugin {
  /** Missing in a shell that was built without it. */
  private get sdk(): Sdk | undefined {
    return (window as { CleverTap?: Sdk }).CleverTap;
  }

  start({ onPush, onInAppDismissed }: Parameters<MarketingPlugin['start']>[0]): void {
    document.addEventListener('onPushNotification', (event) =>
      onPush((event as Event & { notification?: OpenedPush }).notification ?? {}),
    );
    document.addEventListener('onCleverTapInAppNotificationDismissed', onInAppDismissed);
    this.sdk?.setDebugLevel(0);
  }

  notifyDeviceReady(): void {
    this.sdk?.notifyDeviceReady();
  }

  createChannel(id: string, name: string, description: string, importance: number): void {
    this.sdk?.createNotificationChannel(id, name, description, importance, false);
  }

  registerPush(): void {
    this.sdk?.registerPush();
  }

  setProfile(profile: object): void {
    this.sdk?.profileSet(profile);
  }

  recordEvent(name: string, properties?: object): void {
    if (properties) this.sdk?.recordEventWithNameAndProps(name, properties);
    else this.sdk?.recordEventWithName(name);
  }

  setOptOut(isOut: boolean): void {
    this.sdk?.setOptOut(isOut);
  }
}

export const MARKETING_PLUGIN = new InjectionToken<MarketingPlugin>('MARKETING_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeMarketing() : new BrowserMarketing()),
});
