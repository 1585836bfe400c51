/*
 * Turns an error into a sentence, and shows it in an alert if asked to. A label is looked up among
 * the texts of its context, then among the general ones; for an error from the server its own
 * sentence comes last. A sentence found through getErrorMessage() is also reported unless the
 * caller declines.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ROLLBAR } from '../../device/plugins/error-reporter.plugin';
import { ErrorContext, isApiError } from '../../store/model/api-error';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Overlays } from '../overlay/overlays';

/** Says in the visitor's words what went wrong. */
@Injectable({ providedIn: 'root' })
export class ErrorProvider {
  /**
   * Read once, when the service is created: a later change of the configuration does not reach it.
   */
  readonly appName = inject(SALESCHANNEL_CONFIG)().AppName;
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly rollbar = inject(ROLLBAR);

  /** A text without a context is the key of the sentence itself. */
  async presentErrorAlert(error: unknown, context?: ErrorContext): Promise<void> {
    // A bare key skips getErrorMessage(), and with it the report.
    const message =
      typeof error === 'string' && !context
        ? this.translate.instant(error)
        : this.getErrorMessage(error, context);
    await this.overlays.ask({ subHeader: message || 'generic.error.message', buttons: ['OK'] });
  }

  /** Empty when neither the app nor the server has a sentence for the error. */
  getErrorMessage(
    error: unknown,
    context: ErrorContext = ErrorContext.GENERIC,
    translateParams: object = {},
    skipRollbar = false,
  ): string {
    const message = this.describe(error, context, translateParams);
    if (message && !skipRollbar) this.captureException(withoutServersWords(message, error), error);
    return message;
  }

  captureException(message: string, error: unknown): void {
    this.rollbar.info(message, error);
  }

  /** Draws the eye to what is still to be done. */
  startRippleAnimation(selector: string): void {
    // Ripples of earlier calls go first, wherever they are, so they never pile up.
    document.querySelectorAll('.ripple').forEach((ripple) => ripple.remove());
    document.querySelectorAll<HTMLElement>(selector).forEach((element) => {
      const ripple = document.createElement('span');
      // A square with the longer side: an element of 300 by 40 gets a ripple of 300 by 300.
      const side = `${Math.max(element.offsetWidth, element.offsetHeight)}px`;
      ripple.className = 'ripple rippleEffect';
      Object.assign(ripple.style, { width: side, height: side });
      element.prepend(ripple);
    });
  }

  private describe(error: unknown, context: ErrorContext, translateParams: object): string {
    // Parameters of the caller come last and can replace `appName`.
    const params = { appName: this.appName, ...translateParams };
    // instant() returns the key itself when there is no text, which here becomes undefined so that
    // `??` can move on.
    const find = (key: string): string | undefined => {
      const text: string = this.translate.instant(key, params);
      return text === key ? undefined : text;
    };
    const findLabel = (label?: string): string | undefined =>
      label ? (find(context + label) ?? find(ErrorContext.GENERIC + label)) : undefined;

    if (isApiError(error)) {
      const { attachedObject, errorStatusLabel, errorClientDefaultMessage } = error.error;
      // The keys name the rules that failed. If there is even one, the status label is left aside.
      const labels = Object.keys(attachedObject ?? {});
      return labels.length
        ? labels.map((label) => `${find(context + label) ?? findLabel('UNKNOWN')} `).join('')
        : (findLabel(errorStatusLabel) ?? errorClientDefaultMessage ?? '');
    }
    // Anything that is neither an API error nor a string has no label and gets the general
    // sentence.
    const label = typeof error === 'string' ? error : undefined;
    return findLabel(label) ?? this.translate.instant('generic.error.message', params);
  }
}

/** A sentence that the server has written can name people: in a report its label stands for it. */
function withoutServersWords(message: string, error: unknown): string {
  // For other errors the default sentence is undefined, which no message equals, so they keep
  // theirs.
  const { errorClientDefaultMessage, errorStatusLabel = 'UNKNOWN' } = isApiError(error)
    ? error.error
    : {};
  return message === errorClientDefaultMessage ? errorStatusLabel : message;
}
