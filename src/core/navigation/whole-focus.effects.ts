import { Injectable } from '@angular/core';
import { createEffect } from '@ngrx/effects';
import { distinctUntilKeyChanged, filter, fromEvent, map, tap } from 'rxjs';

/** Text fields stay with the browser, which knows about the keyboard that comes up for them. */
const BY_KEYBOARD = ':is(a, button, [tabindex="0"]):focus-visible';

/**
 * Whoever comes by keyboard sees all of what they have reached. The browser is content with a piece
 * of a card, and with the words alone of a button that reaches over its card.
 */
@Injectable()
export class WholeFocusEffects {
  readonly show$ = createEffect(
    () =>
      fromEvent<FocusEvent>(document, 'focusin').pipe(
        // A window that comes back to the front tells again, and the visitor may have read on.
        distinctUntilKeyChanged('target'),
        // The kit's controls keep the part that takes the focus to themselves.
        filter((event) => (event.composedPath()[0] as Element).matches(BY_KEYBOARD)),
        map((event) => findReach(event.target as HTMLElement)),
        tap((reached) => reached.scrollIntoView({ block: 'nearest', inline: 'nearest' })),
      ),
    { dispatch: false },
  );
}

/** The card, when the button on it takes the taps of all of it (`parts.target`). */
function findReach(control: HTMLElement): Element {
  const isOutside =
    getComputedStyle(control).position === 'static' &&
    getComputedStyle(control, '::after').position === 'absolute';
  return (isOutside && control.offsetParent) || control;
}
