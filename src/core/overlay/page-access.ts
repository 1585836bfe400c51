import { DestroyRef, inject } from '@angular/core';

export const KINDS = ['ActionSheet', 'Alert', 'Loading', 'Modal', 'Popover'];

/** Those of the named kinds that lie on top of the page at present. */
export const findOpen = <Name extends keyof HTMLElementTagNameMap>(...names: Name[]) => [
  ...document.querySelectorAll<HTMLElementTagNameMap[Name]>(
    names.map((name) => `${name}:not(.overlay-hidden)`).join(),
  ),
];

/**
 * The kit hides the page from screen readers while something lies on top of it. Of two things that
 * close together, each leaves it to the other to show the page again, and it would stay hidden.
 */
export function keepPageAccessible(): void {
  const showPage = ({ target }: Event) => {
    const open = findOpen(
      'ion-action-sheet',
      'ion-alert',
      'ion-loading',
      'ion-modal',
      'ion-popover',
    );
    if (open.some((overlay) => overlay !== target)) return;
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
