import { inject } from '@angular/core';
import { NavigationError, Router } from '@angular/router';
import { bringLost } from '../../core/navigation/lost-file';

const SECOND_TRY = 'second try';

/** See there. */
export function openLostScreen({ error, url }: NavigationError): void {
  const router = inject(Router);
  const extras = router.currentNavigation()?.extras;
  if (extras?.info === SECOND_TRY) return;
  const askAgain = async () => {
    // Whoever is on the way elsewhere by now goes on.
    if (router.currentNavigation()) return;
    try {
      // With all that the screen before has handed over.
      await router.navigateByUrl(url, { ...extras, info: SECOND_TRY });
    } catch (reason) {
      // The first page has just been loaded: once more would be no better.
      if (router.navigated) throw reason;
    }
  };
  void bringLost(error, url, () => router.url, askAgain);
}
