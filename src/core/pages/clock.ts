import { Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DateTime } from 'luxon';
import { interval, map, startWith } from 'rxjs';

/** Often enough for a sale that opens, or an evening that begins, while the visitor looks on. */
export const CLOCK_STEP = 10_000;

export const clock$ = interval(CLOCK_STEP).pipe(
  startWith(0),
  map(() => DateTime.now()),
);

export const injectClock = (): Signal<DateTime> => toSignal(clock$, { requireSync: true });
