import { ErrorHandler, inject } from '@angular/core';
import { MonoTypeOperatorFunction, tap } from 'rxjs';

/**
 * For effects that only do something: each action is carried out at once, whatever still runs.
 * A failure goes to the error handler; in the stream it would end the effect for good.
 */
export function carryOut<Action>(
  work: (action: Action) => Promise<unknown>,
): MonoTypeOperatorFunction<Action> {
  const errorHandler = inject(ErrorHandler);
  return tap(async (action) => {
    try {
      await work(action);
    } catch (error) {
      errorHandler.handleError(error);
    }
  });
}
