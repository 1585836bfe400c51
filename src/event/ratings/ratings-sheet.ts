import { inject, Injectable } from '@angular/core';
import { Overlays } from '../../core/overlay/overlays';
import { Id } from '../../store/model/key';

/** Opens all that visitors have said about an event. */
@Injectable({ providedIn: 'root' })
export class RatingsSheet {
  private readonly overlays = inject(Overlays);

  async open(eventId: Id): Promise<void> {
    await this.overlays.openSheet({
      component: import('./list/rating.page').then(({ default: page }) => page),
      componentProps: { eventId, isModal: true },
    });
  }
}
