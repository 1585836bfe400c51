export const isPage = (part: EventTarget | null): part is Element =>
  part instanceof Element && part.parentElement?.localName === 'ion-router-outlet';

/** A row that was scrolled away from its beginning, and the kit's slider. */
const canBeDragged = (part: EventTarget): boolean =>
  part instanceof Element && (part.scrollLeft > 0 || part.localName === 'ion-range');

/**
 * Near the left edge an iPhone pulls the whole page to the right. What can be dragged there itself
 * goes first: only the page doesn't hear of this finger, which may still scroll.
 */
export function dragFirst(touchStart: Event): void {
  const stop = (event: Event) => event.stopPropagation();
  touchStart.composedPath().find(isPage)?.addEventListener('touchstart', stop, { once: true });
}

export function dragPartsFirst(touchStart: Event): void {
  if (touchStart.composedPath().some(canBeDragged)) dragFirst(touchStart);
}
