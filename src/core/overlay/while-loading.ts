import { defer, finalize, Observable } from 'rxjs';
import { LoadingProvider } from './loading.provider';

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
  loading: Pick<LoadingProvider, 'isLoading' | 'present' | 'dismiss'>,
  file: Promise<File>,
): Promise<File> {
  let isOurs = false;
  const release = async () => {
    if (!isOurs) return;
    isOurs = false;
    await loading.dismiss();
  };
  const showing = setTimeout(() => {
    // Who else shows the overlay keeps it. Without a network it would only be in the way.
    isOurs = navigator.onLine && !loading.isLoading;
    if (isOurs) loading.present({ backdropDismiss: true }).catch(() => undefined);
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
