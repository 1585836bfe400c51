import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

/** The store's own sheet to rate the app. The store decides whether it shows. */
export interface ReviewPlugin {
  isSupported(): boolean;
  request(): Promise<void>;
}

export class BrowserReview implements ReviewPlugin {
  isSupported(): boolean {
    return false;
  }

  request(): Promise<void> {
    return Promise.resolve();
  }
}

class NativeReview implements ReviewPlugin {
  isSupported(): boolean {
    return true;
  }

  async request(): Promise<void> {
    const { InAppReview } = await import('@capacitor-community/in-app-review');
    await InAppReview.requestReview();
  }
}

export const REVIEW_PLUGIN = new InjectionToken<ReviewPlugin>('REVIEW_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeReview() : new BrowserReview()),
});
