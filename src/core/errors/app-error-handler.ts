import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { ROLLBAR } from '../../device/plugins/error-reporter.plugin';

/** Takes every failure that nobody else handles. */
@Injectable({ providedIn: 'root' })
export class AppErrorHandler implements ErrorHandler {
  private readonly rollbar = inject(ROLLBAR);

  handleError(error: unknown): void {
    // A request that was lost on its way is no fault of the app.
    if (error instanceof HttpErrorResponse && error.status === 0) return;
    if (this.rollbar.enabled) {
      this.rollbar.error((error as { originalError?: unknown } | null)?.originalError ?? error);
    } else {
      // Uncaught, for the console. Thrown here, it would end the store's effects.
      reportError(error);
    }
  }
}
