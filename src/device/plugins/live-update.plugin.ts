import { InjectionToken } from '@angular/core';
import { AppUpdate, AppUpdateConfig } from '../../store/model/app-update';
import { isNativePlatform } from './runtime';

type Progress = (percent: number) => void;

/** Brings a newer version of the app's screens without a store. */
export interface LiveUpdatePlugin {
  /** Fetches an update on its own; it counts from the next start on. False when there is none. */
  sync(): Promise<boolean>;
  checkForUpdate(): Promise<AppUpdate>;
  configure(config: AppUpdateConfig): Promise<void>;
  downloadUpdate(onProgress: Progress): Promise<boolean>;
  extractUpdate(onProgress: Progress): Promise<boolean>;
  reloadApp(): Promise<boolean>;
}

/** A browser has the newest version after each reload. */
export class BrowserLiveUpdate implements LiveUpdatePlugin {
  readonly calls: string[] = [];

  sync(): Promise<boolean> {
    this.calls.push('sync');
    return Promise.resolve(false);
  }

  checkForUpdate(): Promise<AppUpdate> {
    this.calls.push('checkForUpdate');
    return Promise.resolve({ available: false });
  }

  configure(): Promise<void> {
    this.calls.push('configure');
    return Promise.resolve();
  }

  downloadUpdate(): Promise<boolean> {
    this.calls.push('downloadUpdate');
    return Promise.resolve(false);
  }

  extractUpdate(): Promise<boolean> {
    this.calls.push('extractUpdate');
    return Promise.resolve(false);
  }

  reloadApp(): Promise<boolean> {
    this.calls.push('reloadApp');
    return Promise.resolve(false);
  }
}

/** How often it is asked whether it has finished. */
const PAUSE = 500;

class NativeLiveUpdate implements LiveUpdatePlugin {
  private readonly plugin = import('@capawesome/capacitor-live-update');
  private syncing?: Promise<boolean>;

  /** The plugin refuses a second one: who asks meanwhile hears how the first one ends. */
  sync(): Promise<boolean> {
    return (this.syncing ??= this.syncAlone().finally(() => (this.syncing = undefined)));
  }

  async checkForUpdate(): Promise<AppUpdate> {
    const { LiveUpdate } = await this.plugin;
    const { bundleId: latest } = await LiveUpdate.fetchLatestBundle();
    const { bundleId } = await LiveUpdate.getCurrentBundle();
    return { available: !!latest && latest !== bundleId };
  }

  async configure(config: AppUpdateConfig): Promise<void> {
    const { LiveUpdate } = await this.plugin;
    await LiveUpdate.setConfig(config);
  }

  async downloadUpdate(onProgress: Progress): Promise<boolean> {
    const { LiveUpdate } = await this.plugin;
    const listener = await LiveUpdate.addListener('downloadBundleProgress', ({ progress }) =>
      onProgress(Math.round(progress * 100)),
    );
    try {
      return await this.sync();
    } finally {
      await listener.remove();
    }
  }

  /** The plugin has done so already. */
  extractUpdate(onProgress: Progress): Promise<boolean> {
    onProgress(100);
    return Promise.resolve(true);
  }

  async reloadApp(): Promise<boolean> {
    const { LiveUpdate } = await this.plugin;
    await LiveUpdate.reload();
    return true;
  }

  /** It compares the checksum, and makes the update the next one, also when it is there already. */
  private async syncAlone(): Promise<boolean> {
    const { LiveUpdate } = await this.plugin;
    // One may go on from before the app has started anew.
    while ((await LiveUpdate.isSyncing()).syncing)
      await new Promise((resolve) => setTimeout(resolve, PAUSE));
    return !!(await LiveUpdate.sync()).nextBundleId;
  }
}

export const LIVE_UPDATE_PLUGIN = new InjectionToken<LiveUpdatePlugin>('LIVE_UPDATE_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeLiveUpdate() : new BrowserLiveUpdate()),
});
