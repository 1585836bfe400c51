import { InjectionToken } from '@angular/core';
import { filter, map, NEVER, Observable, ReplaySubject } from 'rxjs';
import { InAppBrowser, PageEvent } from '../../store/model/browser-window';
import { isNativePlatform } from './runtime';

/** Shows pages of others inside the app, so that it hears when they are done. */
export interface InAppBrowserPlugin {
  /** The page has a button to close it. */
  create(url: string, closeLabel: string): InAppBrowser;
}

/** The plugin shows one page at a time, from the moment on that it begins to load. */
class NativePage implements InAppBrowser {
  private readonly plugin = import('@capacitor/inappbrowser');
  /** Who closes the page at once does so before anybody listens. */
  private readonly events = new ReplaySubject<PageEvent>();
  private readonly opening: Promise<void>;

  /** The address is the last one that the visitor has reached. */
  constructor(
    private url: string,
    closeLabel: string,
  ) {
    this.opening = this.open(closeLabel).then(
      () => this.events.next('loadstop'),
      (error) => this.events.error(error),
    );
  }

  async close(): Promise<void> {
    await this.opening;
    const { InAppBrowser } = await this.plugin;
    // They are for what the visitor does.
    InAppBrowser.removeAllListeners();
    // It fails when the visitor was faster.
    await InAppBrowser.close().catch(() => undefined);
  }

  on$(event: PageEvent): Observable<{ url: string }> {
    return this.events.pipe(
      filter((one) => one === event),
      map(() => ({ url: this.url })),
    );
  }

  private async open(closeButtonText: string): Promise<void> {
    const { DefaultWebViewOptions, InAppBrowser } = await this.plugin;
    InAppBrowser.removeAllListeners();
    await InAppBrowser.addListener('browserClosed', () => this.events.next('exit'));
    await InAppBrowser.addListener('browserPageNavigationCompleted', ({ url }) => {
      if (url) this.url = url;
    });
    const { android } = DefaultWebViewOptions;
    await InAppBrowser.openInWebView({
      url: this.url,
      options: {
        ...DefaultWebViewOptions,
        closeButtonText,
        // A bank may know the visitor from the last time.
        clearCache: false,
        clearSessionCache: false,
        android: { ...android, allowZoom: false, hardwareBack: false },
      },
    });
  }
}

/** In a browser they open in a window of their own. */
export class BrowserInAppBrowser implements InAppBrowserPlugin {
  readonly calls: string[] = [];

  create(url: string): InAppBrowser {
    this.calls.push(url);
    return { close: () => Promise.resolve(), on$: () => NEVER };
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
