import { inject, InjectionToken } from '@angular/core';
import type Rollbar from 'rollbar';
import { isApiError } from '../../store/model/api-error';
import { SALESCHANNEL_CONFIG, SalesChannelConfig } from '../../store/model/config';
import { isRecord } from '../../store/model/stored';
import { isNativePlatform } from './runtime';

type Level = 'critical' | 'error' | 'warning' | 'warn' | 'info' | 'debug';
type Report = (message: unknown, data?: unknown) => void;

/** Tells the makers of the app what goes wrong on the visitors' devices. */
export interface ErrorReporter extends Record<Level, Report> {
  readonly enabled: boolean;
  configure(options: Rollbar.Configuration): void;
}

const createReporter = (
  enabled: boolean,
  run: (operation: Level | 'configure', ...details: unknown[]) => void,
): ErrorReporter => ({
  enabled,
  configure: (options) => run('configure', options),
  critical: (...details) => run('critical', ...details),
  error: (...details) => run('error', ...details),
  warning: (...details) => run('warning', ...details),
  warn: (...details) => run('warn', ...details),
  info: (...details) => run('info', ...details),
  debug: (...details) => run('debug', ...details),
});

/** The vendor's code comes later; what there is to report waits for it. */
function rollbarReporter(options: Rollbar.Configuration): ErrorReporter {
  const client = import('rollbar').then(
    ({ default: Client }) => new Client(options),
    // Nobody is left to report this to.
    () => undefined,
  );
  return createReporter(true, async (operation, ...details) =>
    (await client)?.[operation](...(details as [object])),
  );
}

/** Queries hold e-mail addresses and voucher codes. */
const withoutQuery = (text: string): string => text.replace(/\?[^\s.]\S*/g, '');

/** The iOS web view has an address scheme of its own, which no source map knows. */
const withPublicScheme = (text: string): string => text.replaceAll('capacitor://', 'https://');

/** Who hands on a refused request may have made a copy of it, with another label. */
const isFailedRequest = (value: Record<string, unknown>): boolean =>
  value['name'] === 'HttpErrorResponse' || isApiError(value);

/** What the server says to a request can name people: of a failed one, its kind is enough. */
function withoutAnswer(value: unknown): unknown {
  if (!isRecord(value) || !isFailedRequest(value)) return value;
  const { status, url, error, cause } = value;
  const errorStatusLabel = isRecord(error) ? error['errorStatusLabel'] : undefined;
  return { status, url, errorStatusLabel, cause };
}

const rollbarOptions = (config: SalesChannelConfig): Rollbar.Configuration => ({
  accessToken: config.ROLLBAR_KEY,
  captureUncaught: true,
  captureUnhandledRejections: true,
  // Otherwise each report tells what the visitor tapped, typed and requested before.
  autoInstrument: false,
  payload: {
    environment: config.SALESCHANNEL,
    client: {
      javascript: {
        code_version: config.VERSION,
        source_map_enabled: true,
        guess_uncaught_frames: true,
      },
    },
  },
  // The last look at a report: the vendor adds the original error after its own "transform".
  onSendCallback: (_isUncaught, _details, report) => {
    const text = JSON.stringify(report, (_key, value: unknown) =>
      typeof value === 'string' ? withPublicScheme(withoutQuery(value)) : withoutAnswer(value),
    );
    Object.assign(report, JSON.parse(text));
  },
});

export const rollbarFactory = (): ErrorReporter => {
  const config = inject(SALESCHANNEL_CONFIG)();
  return isNativePlatform() && config.ROLLBAR_KEY
    ? rollbarReporter(rollbarOptions(config))
    : createReporter(false, () => undefined);
};

export const ROLLBAR = new InjectionToken<ErrorReporter>('rollbar', {
  providedIn: 'root',
  factory: rollbarFactory,
});
