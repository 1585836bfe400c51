import { defer, finalize, Observable } from 'rxjs';
import { LoadingProvider } from './loading.provider';

/** The overlay holds the visitor back for as long as the work takes, however that ends. */
export const whileLoading$ = <Result>(
  loading: Pick<LoadingProvider, 'present' | 'dismiss'>,
  work$: Observable<Result>,
): Observable<Result> =>
  defer(() => {
    void loading.present();
    return work$;
  }).pipe(finalize(() => void loading.dismiss()));
