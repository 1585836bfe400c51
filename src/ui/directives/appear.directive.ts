import { Directive, ElementRef, inject } from '@angular/core';

/** Between a card and the next one, in milliseconds. */
const STEP = 100;
/** As many as a screen can show: those below it wait no longer. */
const MOST_STEPS = 10;

let drawnTogether = 0;

/**
 * Cards that come together fade in one after the other. Those that are there stay as they are: a
 * style would have all of them fade in again each time a page is come back to.
 */
@Directive({ selector: '[nvAppear]' })
export class AppearDirective {
  constructor() {
    const card = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const isStill = window.matchMedia('(prefers-reduced-motion: reduce)').matches;
    // The test DOM has no animations.
    if (isStill || !card.animate) return;
    if (!drawnTogether) queueMicrotask(() => (drawnTogether = 0));
    const delay = STEP * Math.min(drawnTogether++, MOST_STEPS);
    card.animate({ opacity: [0, 1] }, { delay, duration: 500, easing: 'ease', fill: 'backwards' });
  }
}
