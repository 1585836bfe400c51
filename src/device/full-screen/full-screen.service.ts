import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Platform } from '@ionic/angular/platform';
import { fromEvent, Subscription } from 'rxjs';
import { SCREEN_ORIENTATION_PLUGIN } from '../plugins/screen-orientation.plugin';

/** Above that of a sheet (100): the first press ends the full screen, the next one the sheet. */
const ABOVE_SHEETS = 101;

/** What a phone does while a video fills its screen: it turns, and its back button leads out. */
@Injectable({ providedIn: 'root' })
export class FullScreenService {
  private readonly platform = inject(Platform);
  private readonly orientation = inject(SCREEN_ORIENTATION_PLUGIN);
  private backButton?: Subscription;

  constructor() {
    fromEvent(document, 'fullscreenchange')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.fullScreenChangeHandler());
  }

  private fullScreenChangeHandler(): void {
    this.backButton?.unsubscribe();
    this.backButton = undefined;
    if (document.fullscreenElement) {
      this.backButton = this.platform.backButton.subscribeWithPriority(
        ABOVE_SHEETS,
        () => void document.exitFullscreen(),
      );
      void this.orientation.unlock();
    } else if (!this.platform.is('tablet')) {
      void this.orientation.lockPortrait();
    }
  }
}
