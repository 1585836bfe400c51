import { InjectionToken } from '@angular/core';
import { NEVER, Subject } from 'rxjs';
import { InAppBrowser } from '../../store/model/browser-window';
import { isNativePlatform } from './runtime';

/** Shows pages of others inside the app, so that it hears when they are done. */
export interface InAppBrowserPlugin {
  /** The page has a button to close it. */
  create(url: string, closeLabel: string): InAppBrowser;
}

/** The plugin shows one page at a time, from the moment on that it begins to load. */
class NativePage implements InAppBrowser {
  readonly exit$ = new Subject<{ url: string }>();
  private readonly plugin = import('@capacitor/inappbrowser');
  private opening?: Promise<void>;

  /** The address is the last one that the visitor has reached. */
  constructor(
    private url: string,
    private readonly closeLabel: string,
  ) {}

  show(): Promise<void> {
    return (this.opening ??= this.open());
  }

  async close(): Promise<void> {
    if (!this.opening) return;
    await this.opening.catch(() => undefined);
    const { InAppBrowser } = await this.plugin;
    // They are for what the visitor does.
    InAppBrowser.removeAllListeners();
    // It fails when the visitor was faster.
    await InAppBrowser.close().catch(() => undefined);
  }

  private async open(): Promise<void> {
    const { DefaultWebViewOptions, InAppBrowser, iOSViewStyle } = await this.plugin;
    InAppBrowser.removeAllListeners();
    await InAppBrowser.addListener('browserClosed', () => this.exit$.next({ url: this.url }));
    await InAppBrowser.addListener('browserPageNavigationCompleted', ({ url }) => {
      if (url) this.url = url;
    });
    const { android, iOS } = DefaultWebViewOptions;
    await InAppBrowser.openInWebView({
      url: this.url,
      options: {
        ...DefaultWebViewOptions,
        closeButtonText: this.closeLabel,
        // A bank may know the visitor from the last time.
        clearCache: false,
        clearSessionCache: false,
        android: { ...android, allowZoom: false, hardwareBack: false },
        // Below a whole screen the app would sleep, and not hear that the page is done.
        iOS: { ...iOS, viewStyle: iOSViewStyle.PAGE_SHEET },
      },
    });
  }
}

/** In a browser they open in a window of their own. */
export class BrowserInAppBrowser implements InAppBrowserPlugin {
  readonly calls: string[] = [];

  create(url: string): InAppBrowser {
    this.calls.push(url);
    return { exit$: NEVER, show: () => Promise.resolve(), close: () => Promise.resolve() };
  }
}

export const IN_APP_BROWSER_PLUGIN = new InjectionToken<InAppBrowserPlugin>(
  'IN_APP_BROWSER_PLUGIN',
  {
    providedIn: 'root',
    factory: () =>
      isNativePlatform()
        ? { create: (url, closeLabel) => new NativePage(url, closeLabel) }
        : new BrowserInAppBrowser(),
  },
);
