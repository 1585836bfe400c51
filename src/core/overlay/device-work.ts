import { inject, Injectable } from '@angular/core';
import type { LoadingOptions } from '@ionic/angular';
import { LoadingProvider } from './loading.provider';

/** What the device does outside the app, one thing at a time. */
@Injectable({ providedIn: 'root' })
export class DeviceWork {
  private readonly loadingProvider = inject(LoadingProvider);
  private isBusy = false;

  /** The overlay goes on every end. What `work` answers follows then: an alert, or another app. */
  async run(
    work: () => Promise<(() => Promise<unknown>) | undefined>,
    { backdropDismiss }: Pick<LoadingOptions, 'backdropDismiss'> = {},
  ): Promise<void> {
    if (this.isBusy) return;
    this.isBusy = true;
    try {
      await this.loadingProvider.present({ backdropDismiss });
      const followUp = await work().finally(() => this.loadingProvider.dismiss());
      await followUp?.();
    } finally {
      this.isBusy = false;
    }
  }
}
