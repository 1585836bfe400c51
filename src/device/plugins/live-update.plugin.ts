import { InjectionToken } from '@angular/core';
import type { FetchLatestBundleResult } from '@capawesome/capacitor-live-update';
import { AppUpdate, AppUpdateConfig } from '../../store/model/app-update';
import { isNativePlatform } from './runtime';

type Progress = (percent: number) => void;

/** Brings a newer version of the app's screens without a store. */
export interface LiveUpdatePlugin {
  /** Fetches an update on its own; it counts from the next start on. */
  sync(): Promise<void>;
  checkForUpdate(): Promise<AppUpdate>;
  configure(config: AppUpdateConfig): Promise<void>;
  downloadUpdate(onProgress: Progress): Promise<boolean>;
  extractUpdate(onProgress: Progress): Promise<boolean>;
  reloadApp(): Promise<boolean>;
}

/** A browser has the newest version after each reload. */
export class BrowserLiveUpdate implements LiveUpdatePlugin {
  readonly calls: string[] = [];

  sync(): Promise<void> {
    this.calls.push('sync');
    return Promise.resolve();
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

class NativeLiveUpdate implements LiveUpdatePlugin {
  private readonly plugin = import('@capawesome/capacitor-live-update');
  private latest?: FetchLatestBundleResult;

  async sync(): Promise<void> {
    const { LiveUpdate } = await this.plugin;
    await LiveUpdate.sync();
  }

  async checkForUpdate(): Promise<AppUpdate> {
    const { LiveUpdate } = await this.plugin;
    this.latest = await LiveUpdate.fetchLatestBundle();
    const { bundleId } = await LiveUpdate.getCurrentBundle();
    return { available: !!this.latest.bundleId && this.latest.bundleId !== bundleId };
  }

  async configure(config: AppUpdateConfig): Promise<void> {
    const { LiveUpdate } = await this.plugin;
    await LiveUpdate.setConfig(config);
  }

  async downloadUpdate(onProgress: Progress): Promise<boolean> {
    const { LiveUpdate } = await this.plugin;
    const { bundleId, downloadUrl, artifactType, checksum, signature } = this.latest ?? {};
    if (!bundleId || !downloadUrl) return false;
    // Only what it is told here makes the plugin compare. File by file it takes whatever comes.
    if (!checksum && !signature) throw new Error('An update without a checksum is not installed.');
    const listener = await LiveUpdate.addListener('downloadBundleProgress', ({ progress }) =>
      onProgress(Math.round(progress * 100)),
    );
    try {
      const proof = { ...(checksum && { checksum }), ...(signature && { signature }) };
      await LiveUpdate.downloadBundle({ bundleId, url: downloadUrl, artifactType, ...proof });
      return true;
    } finally {
      await listener.remove();
    }
  }

  /** The plugin has unpacked it already; what is left is to make it the next one. */
  async extractUpdate(onProgress: Progress): Promise<boolean> {
    const { LiveUpdate } = await this.plugin;
    await LiveUpdate.setNextBundle({ bundleId: this.latest?.bundleId ?? null });
    onProgress(100);
    return true;
  }

  async reloadApp(): Promise<boolean> {
    const { LiveUpdate } = await this.plugin;
    await LiveUpdate.reload();
    return true;
  }
}

export const LIVE_UPDATE_PLUGIN = new InjectionToken<LiveUpdatePlugin>('LIVE_UPDATE_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeLiveUpdate() : new BrowserLiveUpdate()),
});
