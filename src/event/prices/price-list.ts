import { inject, Injectable } from '@angular/core';
import { Overlays } from '../../core/overlay/overlays';
import { Id } from '../../store/model/key';

/** Opens the prices of a performance, and the promotions of its event. */
@Injectable({ providedIn: 'root' })
export class PriceList {
  private readonly overlays = inject(Overlays);

  /** Answers with the performance that the visitor chose for a promotion. */
  async open(eventId: Id, performanceId?: Id): Promise<string | undefined> {
    const { data } = await this.overlays.openSheet<{ performanceId: string }>({
      component: import('./modal/event-pricelist-modal.component').then(
        ({ EventPricelistModalComponent }) => EventPricelistModalComponent,
      ),
      componentProps: { eventId, performanceId },
    });
    return data?.performanceId;
  }
}
