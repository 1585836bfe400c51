/*
 * Opens a web address outside the app's own page and hands back a handle for closing it. The shell
 * uses Capacitor's browser plugin, anything else a new tab, and the web version also records each
 * address.
 */
import { InjectionToken } from '@angular/core';
import { BrowserWindow } from '../../store/model/browser-window';
import { isNativePlatform } from './runtime';

/** Shows pages of others above the app. */
export interface BrowserPlugin {
  open(url: string): Promise<BrowserWindow>;
}

export class WebBrowser implements BrowserPlugin {
  readonly calls: string[] = [];

  open(url: string): Promise<BrowserWindow> {
    this.calls.push(url);
    const page = window.open(url, '_blank', 'noopener');
    return Promise.resolve({ close: () => Promise.resolve(page?.close()) });
  }
}

class NativeBrowser implements BrowserPlugin {
  async open(url: string): Promise<BrowserWindow> {
    const { Browser } = await import('@capacitor/browser');
    await Browser.open({ url, presentationStyle: 'popover' });
    // This handle is not tied to the address: close() takes no argument.
    return { close: () => Browser.close() };
  }
}

export const BROWSER_PLUGIN = new InjectionToken<BrowserPlugin>('BROWSER_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeBrowser() : new WebBrowser()),
});
