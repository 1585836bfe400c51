export const isPage = (part: EventTarget | null): part is Element =>
  part instanceof Element && part.parentElement?.localName === 'ion-router-outlet';

/** The page stays where it is: a scrolled row, the kit's slider or its open menu has the finger. */
export const keepsPage = (touchStart: Event): boolean =>
  touchStart
    .composedPath()
    .some(
      (part) =>
        part instanceof Element && (part.scrollLeft > 0 || part.matches('ion-range, ion-menu')),
    );

/**
 * Near the left edge an iPhone pulls the whole page to the right. Not with this finger, of which the
 * page doesn't hear: it may still scroll, or drag a part of it.
 */
export function holdPage(touchStart: Event): void {
  const stop = (event: Event) => event.stopPropagation();
  touchStart.composedPath().find(isPage)?.addEventListener('touchstart', stop, { once: true });
}
