import { startAnewAt } from '../storage/page-memory';

/** Where the app begins. */
export const INITIAL_HREF = 'app/home';

/**
 * Starts the app anew: whatever this run held in memory is gone. A link may name the screen to begin
 * with, if it is one of the app.
 */
export function reloadApp(target?: string): void {
  beginAnewOnReturn();
  startAnewAt(toOwnAddress(target) ?? INITIAL_HREF);
}

/**
 * A browser keeps whole pages for its way back. This one still shows the user who has left: it is
 * blank until it has loaded again.
 */
function beginAnewOnReturn(): void {
  addEventListener('pagehide', () => (document.body.hidden = true));
  addEventListener('pageshow', ({ persisted }) => {
    if (persisted) window.location.reload();
  });
}

function toOwnAddress(target?: string): string | undefined {
  if (!target) return undefined;
  try {
    const url = new URL(target, document.baseURI);
    // With nothing but another fragment the page would stay.
    url.hash = '';
    return url.href.startsWith(new URL('/', document.baseURI).href) ? url.href : undefined;
  } catch {
    return undefined;
  }
}
