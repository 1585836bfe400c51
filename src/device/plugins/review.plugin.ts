import { InjectionToken } from '@angular/core';
import { defer, NEVER, Observable } from 'rxjs';
import { isNativePlatform } from './runtime';

export type RatingStatus = 'requested' | 'shown' | 'dismissed';

/** The store's own sheet to rate the app. The store decides whether it shows. */
export interface ReviewPlugin {
  isRatingSupported(): boolean;
  rating$(): Observable<RatingStatus>;
}

export class BrowserReview implements ReviewPlugin {
  isRatingSupported(): boolean {
    return false;
  }

  rating$(): Observable<RatingStatus> {
    return NEVER;
  }
}

class NativeReview implements ReviewPlugin {
  isRatingSupported(): boolean {
    return true;
  }

  /** It hears nothing of what follows on the request. */
  rating$(): Observable<RatingStatus> {
    return defer(async () => {
      const { InAppReview } = await import('@capacitor-community/in-app-review');
      await InAppReview.requestReview();
      return 'requested' as const;
    });
  }
}

export const REVIEW_PLUGIN = new InjectionToken<ReviewPlugin>('REVIEW_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeReview() : new BrowserReview()),
});
