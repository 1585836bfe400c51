import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Insets, SAFE_AREA_PLUGIN } from '../../device/plugins/safe-area.plugin';

/** Keeps screens clear of the notch and the system's bars. */
@Injectable({ providedIn: 'root' })
export class SafeAreaService {
  private readonly plugin = inject(SAFE_AREA_PLUGIN);
  private readonly root = inject(DOCUMENT).documentElement;

  setSafeAreas(): void {
    void this.plugin.getInsets().then((insets) => this.write(insets));
    void this.plugin.hideNavigationBar();
    this.plugin.onChange((insets) => this.write(insets));
  }

  private write(insets: Insets): void {
    for (const [side, width] of Object.entries(insets))
      this.root.style.setProperty(`--ion-safe-area-${side}`, `${width}px`);
  }
}
