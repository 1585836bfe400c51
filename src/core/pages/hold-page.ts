export const isPage = (part: EventTarget | null): part is Element =>
  part instanceof Element && part.parentElement?.localName === 'ion-router-outlet';

/** On a row that was scrolled away from its beginning, and on the kit's slider. */
export const canDragPart = (touchStart: Event): boolean =>
  touchStart
    .composedPath()
    .some(
      (part) => part instanceof Element && (part.scrollLeft > 0 || part.localName === 'ion-range'),
    );

/**
 * Near the left edge an iPhone pulls the whole page to the right. Not with this finger, of which the
 * page doesn't hear: it may still scroll, or drag a part of it.
 */
export function holdPage(touchStart: Event): void {
  const stop = (event: Event) => event.stopPropagation();
  touchStart.composedPath().find(isPage)?.addEventListener('touchstart', stop, { once: true });
}
