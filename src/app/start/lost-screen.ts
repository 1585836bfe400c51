import { inject } from '@angular/core';
import { NavigationError, Router } from '@angular/router';

/**
 * A browser that could not load a screen's file once never asks for it again: the screen would stay
 * closed. The whole page opens it, as soon as there is a server to load that from.
 */
export function openLostScreen({ error, url }: NavigationError): void {
  const router = inject(Router);
  const isLost = error instanceof TypeError && /\bmodule\b/.test(error.message);
  // The first page has just been loaded: once more would be no better.
  if (!isLost || !router.navigated) return;
  const { url: from } = router;
  fetch(url, { cache: 'no-store' }).then(
    // Whoever has gone elsewhere meanwhile stays there.
    ({ ok }) => ok && router.url === from && location.assign(url),
    () => undefined,
  );
}
