/*
 * Checks which sentence an error leads to and what is reported of it, using the app's German texts
 * with a few keys added. The table calls getErrorMessage() directly, while the alert cases go
 * through presentErrorAlert() and look for the `ion-alert` in the document. One spy stands in for
 * ROLLBAR throughout.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { ROLLBAR } from '../../device/plugins/error-reporter.plugin';
import { ApiErrorBody, ErrorContext } from '../../store/model/api-error';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import texts from '../texts/de.json';
import { ErrorProvider } from './error.provider';

/**
 * A refusal as HttpClient delivers it: label, default sentence and failed rules sit in the body,
 * under `error`.
 */
const refused = (error: ApiErrorBody) => new HttpErrorResponse({ status: 400, error });

describe('error messages', () => {
  const rollbar = { info: vi.fn() };
  let errorProvider: ErrorProvider;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideTranslateService(),
        { provide: ROLLBAR, useValue: rollbar },
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ AppName: 'Lumetra' }) },
      ],
    });
    const translate = TestBed.inject(TranslateService);
    // Context and label joined make a key: PAYMENT and `expired_card` find
    // `payment.error.expired_card`. The placeholders in the seat plan text show that the app's
    // name and the caller's parameters are both filled in.
    translate.setTranslation('de', {
      ...texts,
      'payment.error.expired_card': 'Die Karte ist abgelaufen.',
      'seatplan.error.FULL': '{{appName}} hat keine {{what}} mehr.',
      'error-alert.try-again': 'Versuch es bitte noch einmal.',
    });
    translate.use('de');
    errorProvider = TestBed.inject(ErrorProvider);
    // The spy outlives a single test, so the calls of the one before are dropped.
    rollbar.info.mockClear();
  });

  // An alert left in the document would be the first one that the next test finds.
  afterEach(() => document.querySelectorAll('ion-alert').forEach((alert) => alert.remove()));

  const { PAYMENT, SEATPLAN, GENERIC } = ErrorContext;
  const general = texts['generic.error.message'];
  const unknown = texts['generic.error.UNKNOWN'];
  // Each row holds a title, the error, its context and the expected sentence. With failed rules,
  // the status label is ignored and each key of `attachedObject` gives one sentence with a blank
  // after it: FULL has a text for the seat plan, NEW has none and falls back to the one for
  // UNKNOWN, hence the blank at the very end. An empty `attachedObject` names no rule, so there
  // the status label counts again.
  const cases: [string, unknown, ErrorContext, string][] = [
    ['a label of the context', 'expired_card', PAYMENT, 'Die Karte ist abgelaufen.'],
    [
      'a label that only the general texts know',
      refused({ errorStatusLabel: 'NOTBOOKABLE' }),
      PAYMENT,
      'Die Veranstaltung ist aktuell nicht buchbar.',
    ],
    [
      "the server's own sentence for a label without a text",
      refused({ errorStatusLabel: 'NEW', errorClientDefaultMessage: 'Erst ab 18.' }),
      PAYMENT,
      'Erst ab 18.',
    ],
    ['nothing when the server has none either', refused({ errorStatusLabel: 'NEW' }), PAYMENT, ''],
    [
      'one sentence for each failed rule',
      refused({ errorStatusLabel: 'NOTBOOKABLE', attachedObject: { FULL: ['1'], NEW: ['2'] } }),
      SEATPLAN,
      `Lumetra hat keine Logen mehr. ${unknown} `,
    ],
    [
      'the label when no rule is named',
      refused({ errorStatusLabel: 'NOTFOUND', attachedObject: {} }),
      GENERIC,
      texts['generic.error.NOTFOUND'],
    ],
    ['the general sentence for an unknown code', 'NEW', PAYMENT, general],
    ['the general sentence without a connection', new HttpErrorResponse({}), GENERIC, general],
    ['the general sentence for nothing', undefined, GENERIC, general],
  ];

  it.each(cases)('give %s', (_, error, context, message) => {
    expect(errorProvider.getErrorMessage(error, context, { what: 'Logen' })).toBe(message);
    // The server's own words can name people.
    const reported = message === 'Erst ab 18.' ? 'NEW' : message;
    // An empty message is not reported at all.
    expect(rollbar.info.mock.calls).toEqual(message ? [[reported, error]] : []);
  });

  // The number at the end counts the reports. A key is translated without getErrorMessage(), so
  // nothing is reported; nor is anything for an error without a text, where the alert falls back
  // to the general sentence.
  it.each([
    ['a key', 'error-alert.try-again', 'Versuch es bitte noch einmal.', 0],
    [
      'an error',
      refused({ errorStatusLabel: 'NOTBOOKABLE' }),
      texts['generic.error.NOTBOOKABLE'],
      1,
    ],
    ['an error without any text', refused({ errorStatusLabel: 'NEW' }), general, 0],
  ])('are shown for %s', async (_, error, message, reports) => {
    // Not awaited yet, since the alert has to be found and dismissed first.
    const isClosed = errorProvider.presentErrorAlert(error);
    const alert = await vi.waitFor(() => {
      const shown = document.querySelector('ion-alert');
      if (!shown) throw new Error('no alert');
      return shown;
    });
    expect(alert.subHeader).toBe(message);
    expect(alert.buttons).toEqual(['OK']);
    await alert.dismiss();
    await isClosed;
    expect(rollbar.info).toHaveBeenCalledTimes(reports);
  });

  it('come with one ripple on what is still to be done', () => {
    document.body.innerHTML = '<p class="terms">I agree</p><p>Other</p>';
    // Called twice on purpose: the second call removes the ripple of the first, so one remains.
    errorProvider.startRippleAnimation('.terms');
    errorProvider.startRippleAnimation('.terms');
    expect(document.querySelectorAll('.ripple.rippleEffect').length).toBe(1);
    expect(document.querySelector('.terms')?.firstElementChild?.className).toContain('ripple');
    document.body.innerHTML = '';
  });
});
