import { inject, Injectable } from '@angular/core';
import type { LoadingOptions } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { OverlayControllers } from './overlay-controllers';

/** Its message is the key of a text. */
type Options = Omit<LoadingOptions, 'message'> & { message?: string };

/** The second tap of a quick finger gives nothing up. */
const DOUBLE_TAP = 1500;

/** The one overlay that holds the visitor back while the app is at work. */
@Injectable({ providedIn: 'root' })
export class LoadingProvider {
  loading?: HTMLIonLoadingElement;
  isLoading = false;
  private presented?: Promise<HTMLIonLoadingElement>;
  private readonly controllers = inject(OverlayControllers);
  private readonly translate = inject(TranslateService);

  async present(options: Options = {}): Promise<void> {
    if (this.isLoading) return;
    this.isLoading = true;
    const presented = (this.presented = this.create(options));
    const isOver = () => {
      if (this.presented === presented) this.isLoading = false;
    };
    try {
      const loading = (this.loading = await presented);
      // The visitor may close it, too.
      void loading.onDidDismiss().then(isOver);
    } catch (error) {
      isOver();
      throw error;
    }
  }

  /** For files, which may be long in coming without a network: soon a tap takes it down and gives up. */
  async letGo(giveUp: () => void): Promise<void> {
    const loading = await this.presented?.catch(() => undefined);
    if (!loading) return;
    setTimeout(() => (loading.backdropDismiss = true), DOUBLE_TAP);
    const { role } = await loading.onDidDismiss();
    if (role === 'backdrop') giveUp();
  }

  /** Waits for an overlay that is still on its way, or it would stay for good. */
  async dismiss(): Promise<void> {
    this.isLoading = false;
    const loading = await this.presented?.catch(() => undefined);
    await loading?.dismiss();
  }

  /** Replaces the text of the shown overlay. */
  updateMesssage(key: string, params?: object): void {
    if (this.loading) this.loading.message = this.translate.instant(key, params);
  }

  /** One more, which nobody takes down but whoever asked for it. */
  async create(options: Options): Promise<HTMLIonLoadingElement> {
    const overlays = await this.controllers.loading();
    const loading = await overlays.create({
      backdropDismiss: false,
      ...options,
      message: this.translate.instant(options.message ?? 'loading.labels.wait'),
    });
    await loading.present();
    return loading;
  }
}
