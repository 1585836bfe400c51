import { DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Platform } from '@ionic/angular/platform';
import { fromEvent } from 'rxjs';
import { KEYBOARD_PLUGIN } from '../../../device/plugins/keyboard.plugin';
import { FIELD_IDS } from '../card-fields';

/** Closes the keyboard that a field in a frame has opened: no tap outside the frame does. */
@Injectable()
export class FieldKeyboard {
  private readonly document = inject(DOCUMENT);
  private readonly keyboard = inject(KEYBOARD_PLUGIN);

  constructor() {
    if (!inject(Platform).is('ios')) return;
    fromEvent(this.document, 'touchstart', { passive: true })
      .pipe(takeUntilDestroyed())
      .subscribe(({ target }) => this.leaveFrame(target as Element));
  }

  /** The focus goes through a field of the page, and out again. */
  close(nowhere: HTMLElement): void {
    nowhere.focus({ preventScroll: true });
    nowhere.blur();
  }

  private leaveFrame(touched: Element): void {
    const { activeElement } = this.document;
    const fields = Object.values(FIELD_IDS).map((id) => `#${id}`);
    if (activeElement?.localName !== 'iframe' || touched.closest(fields.join())) return;
    (activeElement as HTMLElement).blur();
    void this.keyboard.hide();
  }
}
