import { EffectsErrorHandler } from '@ngrx/effects';
import { defer, EMPTY, merge, of, retry, timer } from 'rxjs';

/** What fails while it starts would do so over and over. */
const PAUSE = 5000;

/**
 * An effect that fails starts anew, however often that happens. The library gives up after ten
 * times, and ends the stream that all effects share: nothing is loaded any more.
 */
export const restartEffect: EffectsErrorHandler = (effect$, errorHandler) => {
  let isRunning = false;
  const started$ = defer(() => {
    isRunning = true;
    return EMPTY;
  });
  return merge(effect$, started$).pipe(
    retry({
      delay: (error) => {
        errorHandler.handleError(error);
        const next$ = isRunning ? of(true) : timer(PAUSE);
        isRunning = false;
        return next$;
      },
    }),
  );
};
