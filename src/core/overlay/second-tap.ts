import { DestroyRef, inject } from '@angular/core';
import { KINDS } from './page-access';

export const DOUBLE_TAP = 500;

/** The second of two quick taps would land beside what the first has opened, and close it. */
export function ignoreSecondTap(): void {
  let opened = -DOUBLE_TAP;
  const listeners = new AbortController();
  const { signal } = listeners;
  for (const kind of KINDS)
    document.addEventListener(`ion${kind}WillPresent`, ({ timeStamp }) => (opened = timeStamp), {
      signal,
    });
  document.addEventListener(
    'ionBackdropTap',
    (tap) => {
      if (tap.timeStamp - opened < DOUBLE_TAP) tap.stopImmediatePropagation();
    },
    // Before the overlay itself hears of it.
    { signal, capture: true },
  );
  inject(DestroyRef).onDestroy(() => listeners.abort());
}
