import { effect, ElementRef, inject, WritableSignal } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { Subscription } from 'rxjs';

/** For what lies on a page, also for sheets that go back step by step: of two, the last one is asked. */
export const ABOVE_PAGES = 10;

/**
 * The device's back button, for a page that also stands in a tab. There it hears nothing when a page
 * opens above all tabs, and would go back in place of that one.
 */
export function injectDeviceBack(priority: number, goBack: () => unknown): () => Subscription {
  const { backButton } = inject(Platform);
  const { nativeElement: page } = inject<ElementRef<HTMLElement>>(ElementRef);
  return () =>
    backButton.subscribeWithPriority(priority, (passOn) => {
      if (page.closest('.ion-page-hidden')) passOn();
      else goBack();
    });
}

/** The device's back button, for a list that unfolds over its page: it goes first. */
export function foldByBack(isOpen: WritableSignal<boolean>): void {
  const { backButton } = inject(Platform);
  effect((onCleanup) => {
    if (!isOpen()) return;
    const press = backButton.subscribeWithPriority(ABOVE_PAGES, () => isOpen.set(false));
    onCleanup(() => press.unsubscribe());
  });
}
