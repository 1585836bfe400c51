import { DestroyRef, Directive, ElementRef, inject, signal } from '@angular/core';

/**
 * Knows whether its element is less than a screen away from what the visitor sees. What is far
 * away need not be drawn; the place keeps the height it had.
 */
@Directive({
  selector: '[nvNearby]',
  exportAs: 'nvNearby',
  host: { '[style.min-height.px]': 'isNear() ? null : height()' },
})
export class NearbyDirective {
  readonly isNear = signal(false);
  protected readonly height = signal<number | undefined>(undefined);

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const destroyRef = inject(DestroyRef);
    void findScroller(element).then((root) => {
      if (destroyRef.destroyed) return;
      const observer = new IntersectionObserver(
        (entries) => {
          const { isIntersecting, boundingClientRect } = entries.at(-1)!;
          if (!isIntersecting && this.isNear()) this.height.set(boundingClientRect.height);
          this.isNear.set(isIntersecting);
        },
        // A margin counts only around the element that scrolls.
        { root, rootMargin: '100%' },
      );
      observer.observe(element);
      destroyRef.onDestroy(() => observer.disconnect());
    });
  }
}

/** The page may still be on its way into the document. */
async function findScroller(element: HTMLElement): Promise<HTMLElement | null> {
  await Promise.resolve();
  return (await element.closest('ion-content')?.getScrollElement()) ?? null;
}
