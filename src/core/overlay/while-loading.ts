import { defer, finalize, Observable } from 'rxjs';
import { LoadingProvider } from './loading.provider';

/** After this the visitor sees that something is on its way. */
const PATIENCE = 200;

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
  const timer = setTimeout(() => {
    // Who else shows the overlay keeps it.
    isOurs = !loading.isLoading;
    // Where it is gone for good, whoever waits for the file tells of it.
    if (isOurs) loading.present({ backdropDismiss: true }).catch(() => undefined);
  }, PATIENCE);
  try {
    return await file;
  } finally {
    clearTimeout(timer);
    if (isOurs) await loading.dismiss();
  }
}
