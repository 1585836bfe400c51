import { inject, Injectable } from '@angular/core';
import { Overlays } from '../../core/overlay/overlays';
import { Id } from '../../store/model/key';

/** Opens the prices of a performance, and the promotions of its event. */
@Injectable({ providedIn: 'root' })
export class PriceList {
  private readonly overlays = inject(Overlays);
  private isOpening = false;

  /** Answers with the performance that the visitor chose for a promotion. */
  async open(eventId: Id, performanceId?: Id): Promise<string | undefined> {
    // A second tap may come before the list covers the page.
    if (this.isOpening) return undefined;
    this.isOpening = true;
    const modal = await this.present(eventId, performanceId).finally(
      () => (this.isOpening = false),
    );
    const { data } = await modal.onWillDismiss<{ performanceId: string }>();
    return data?.performanceId;
  }

  private async present(eventId: Id, performanceId?: Id): Promise<HTMLIonModalElement> {
    const [{ EventPricelistModalComponent }, modals] = await Promise.all([
      import('./modal/event-pricelist-modal.component'),
      this.overlays.modal(),
    ]);
    const modal = await modals.create({
      component: EventPricelistModalComponent,
      componentProps: { eventId, performanceId },
    });
    await modal.present();
    return modal;
  }
}
