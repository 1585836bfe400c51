import { ElementRef, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { Subscription } from 'rxjs';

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
