import { Directive, ElementRef, inject } from '@angular/core';

/** Keeps touch moves from the swipe and drag handlers around the element. */
@Directive({ selector: '[nvSuppressScrollEvent]' })
export class SuppressScrollEventDirective {
  constructor() {
    // Not a host listener, which would have the page checked at every move.
    inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.ontouchmove = (event) =>
      event.stopPropagation();
  }
}
