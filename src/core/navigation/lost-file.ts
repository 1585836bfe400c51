/**
 * A browser that could not load a file of the app once never asks for it again: its screen or sheet
 * would stay closed. The whole page brings it, as soon as there is a server to load that from.
 */
export function loadPageAnew(error: unknown, url: string, whereabouts: () => string): void {
  if (!(error instanceof TypeError && /\bmodule\b/.test(error.message))) return;
  const from = whereabouts();
  fetch(url, { cache: 'no-store' }).then(
    // Whoever has gone elsewhere meanwhile stays there.
    ({ ok }) => ok && whereabouts() === from && location.assign(url),
    () => undefined,
  );
}

/** For whoever opens a sheet. */
export function passOnLost(error: unknown): never {
  // Only after a tap: one that opens by itself and is lost for good would load the page for ever.
  if (navigator.userActivation?.isActive) loadPageAnew(error, location.href, () => location.href);
  throw error;
}
