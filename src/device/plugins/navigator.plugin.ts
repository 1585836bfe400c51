import { InjectionToken } from '@angular/core';
import { openApp } from './open-app';
import { platformName } from './runtime';

/** What the plugin says while the visitor chooses an app. */
export interface NavigatorOptions {
  appSelection: {
    dialogHeaderText: string;
    cancelButtonText: string;
    rememberChoice: {
      prompt: {
        headerText: string;
        bodyText: string;
        yesButtonText: string;
        noButtonText: string;
      };
    };
  };
}

/** Hands a place to a navigation app. It asks which one, and keeps the answer when told to. */
export interface NavigatorPlugin {
  navigate(destination: string, options: NavigatorOptions): Promise<void>;
}

declare global {
  interface Window {
    /** Put there by the native shell. */
    launchnavigator?: {
      navigate(
        destination: string,
        options: NavigatorOptions & {
          successCallback(): void;
          errorCallback(reason: string): void;
        },
      ): void;
    };
  }
}

class NativeNavigator implements NavigatorPlugin {
  navigate(destination: string, options: NavigatorOptions): Promise<void> {
    const launcher = window.launchnavigator;
    if (launcher)
      return new Promise((successCallback, errorCallback) =>
        launcher.navigate(destination, { ...options, successCallback, errorCallback }),
      );
    // A shell without it leaves the choice to the system.
    const place = encodeURIComponent(destination);
    return openApp(platformName() === 'ios' ? `maps://?daddr=${place}` : `geo:0,0?q=${place}`);
  }
}

/** Only ever called on a phone. */
export const NAVIGATOR_PLUGIN = new InjectionToken<NavigatorPlugin>('NAVIGATOR_PLUGIN', {
  providedIn: 'root',
  factory: () => new NativeNavigator(),
});
