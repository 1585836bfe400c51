import { DestroyRef, inject } from '@angular/core';

const KINDS = ['ActionSheet', 'Alert', 'Loading', 'Modal', 'Popover'];
const OPEN = ['action-sheet', 'alert', 'loading', 'modal', 'popover']
  .map((name) => `ion-${name}:not(.overlay-hidden)`)
  .join();

/**
 * The kit hides the page from screen readers while something lies on top of it. Of two things that
 * close together, each leaves it to the other to show the page again, and it would stay hidden.
 */
export function keepPageAccessible(): void {
  const showPage = ({ target }: Event) => {
    if ([...document.querySelectorAll(OPEN)].some((overlay) => overlay !== target)) return;
    document
      .querySelector('ion-router-outlet, #ion-view-container-root')
      ?.removeAttribute('aria-hidden');
    document.body.classList.remove('backdrop-no-scroll');
  };
  const closings = KINDS.map((kind) => `ion${kind}DidDismiss`);
  closings.forEach((closing) => document.addEventListener(closing, showPage));
  inject(DestroyRef).onDestroy(() =>
    closings.forEach((closing) => document.removeEventListener(closing, showPage)),
  );
}
