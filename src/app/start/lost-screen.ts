import { inject } from '@angular/core';
import { NavigationError, Router } from '@angular/router';
import { bringLost, isLost } from '../../core/navigation/lost-file';
import { NEXT_TRY } from '../../core/server/next-try';

const AGAIN = 'again';
let lastLost = 0;

/** See there. */
export function openLostScreen({ error, id, url }: NavigationError): void {
  const router = inject(Router);
  const extras = router.currentNavigation()?.extras;
  // With all that the screen before has handed over.
  const open = () => router.navigateByUrl(url, { ...extras, info: AGAIN });
  if (router.navigated && extras?.info === AGAIN) return;
  lastLost = id;
  // Whoever has gone elsewhere meanwhile stays there.
  const isAwaited = () =>
    !router.currentNavigation() &&
    lastLost === id &&
    (router.lastSuccessfulNavigation()?.id ?? 0) < id;
  // What takes the place of a screen that is over, as the thanks do, comes when the network does.
  if (router.navigated) void bringLost(error, url, isAwaited, open, extras?.replaceUrl);
  // So does the first one: there is nothing to tap yet.
  else if (isLost(error)) setTimeout(() => isAwaited() && open().catch(() => undefined), NEXT_TRY);
}
