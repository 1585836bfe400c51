import { defer, finalize, Observable } from 'rxjs';
import { LoadingProvider } from './loading.provider';
import { findOpen } from './page-access';

/** After this the visitor sees that something is on its way. */
const PATIENCE = 200;
/** A file that is lost is asked for until it is there. Nobody is held back for that long. */
const LONGEST = 10_000;

/** The overlay holds the visitor back for as long as the work takes, however that ends. */
export const whileLoading$ = <Result>(
  loading: Pick<LoadingProvider, 'present' | 'dismiss'>,
  work$: Observable<Result>,
): Observable<Result> =>
  defer(() => {
    void loading.present();
    return work$;
  }).pipe(finalize(() => void loading.dismiss()));

/** For what a tap opens, which is mostly there at once: the overlay comes only where it takes its time. */
export async function untilThere<File>(
  loading: Pick<LoadingProvider, 'create'>,
  file: Promise<File>,
): Promise<File> {
  // An overlay of its own: whoever begins to work meanwhile shows another, which stays.
  let overlay: Promise<HTMLIonLoadingElement | undefined> | undefined;
  const release = async () => (await overlay)?.dismiss();
  const showing = setTimeout(() => {
    // Without a network, or above somebody else's, it would only be in the way.
    if (!navigator.onLine || findOpen('ion-loading').length) return;
    overlay = loading.create({ backdropDismiss: true }).catch(() => undefined);
  }, PATIENCE);
  const ending = setTimeout(() => void release(), LONGEST);
  try {
    return await file;
  } finally {
    clearTimeout(showing);
    clearTimeout(ending);
    await release();
  }
}

/**
 * Tells whether who has tapped is on another page by now: what comes late must not open there. What
 * opens by itself, as at the start, belongs to no page.
 */
export function watchPage(): () => boolean {
  const { pathname } = location;
  const isTapped = !!navigator.userActivation?.isActive;
  return () => isTapped && location.pathname !== pathname;
}
