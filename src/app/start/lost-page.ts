import { inject } from '@angular/core';
import { GuardsCheckEnd, NavigationError, NavigationStart, Router } from '@angular/router';
import { openAnew, watchTaps } from '../../core/server/load-part';

/** A page that is lost for good comes with a new one, for whoever still waits for it. */
export function watchLostPages(): void {
  const router = inject(Router);
  let isAwaited = watchTaps();
  router.events.subscribe((event) => {
    // On the way there, a login may have asked for taps.
    if (event instanceof NavigationStart || event instanceof GuardsCheckEnd)
      isAwaited = watchTaps();
    // Before the first page there is nothing else to tap on.
    if (event instanceof NavigationError && (isAwaited() || !router.navigated))
      void openAnew(event.error, event.url);
  });
}
