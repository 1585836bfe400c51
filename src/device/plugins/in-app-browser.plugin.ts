import { InjectionToken } from '@angular/core';
import { fromEvent, NEVER, Observable } from 'rxjs';
import { InAppBrowser } from '../../store/model/browser-window';
import { isNativePlatform } from './runtime';

/** Shows pages of others inside the app, so that it hears when they are done. */
export interface InAppBrowserPlugin {
  /** Fails on a phone whose shell comes without it. */
  create(url: string, target: string, options: string): InAppBrowser;
}

interface NativeWindow extends EventTarget {
  show(): void;
  close(): void;
}

declare global {
  interface Window {
    /** Put there by the native shell. */
    cordova?: {
      InAppBrowser?: { open(url: string, target: string, options: string): NativeWindow };
    };
  }
}

class NativeInAppBrowser implements InAppBrowserPlugin {
  create(url: string, target: string, options: string): InAppBrowser {
    const page = window.cordova?.InAppBrowser?.open(url, target, options);
    if (!page) throw new Error('There is no in-app browser');
    return {
      show: () => page.show(),
      close: () => Promise.resolve(page.close()),
      on$: (event) => fromEvent<Event & { url?: string }>(page, event),
    };
  }
}

export class BrowserInAppBrowser implements InAppBrowserPlugin {
  readonly calls: string[] = [];

  create(url: string): InAppBrowser {
    const note = (call: string) => this.calls.push(`${call} ${url}`);
    note('create');
    return {
      show: () => void note('show'),
      close: () => Promise.resolve(void note('close')),
      on$: (): Observable<never> => NEVER,
    };
  }
}

export const IN_APP_BROWSER_PLUGIN = new InjectionToken<InAppBrowserPlugin>(
  'IN_APP_BROWSER_PLUGIN',
  {
    providedIn: 'root',
    factory: () => (isNativePlatform() ? new NativeInAppBrowser() : new BrowserInAppBrowser()),
  },
);
