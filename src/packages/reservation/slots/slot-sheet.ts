import { inject, Injectable, signal } from '@angular/core';
import { injectMovingOn } from '../../../core/navigation/moving-on';
import { Overlays } from '../../../core/overlay/overlays';
import { SeatReservation } from '../../../store/model/reservation';
import { openSlotFlow } from '../../slot/flow/open-slot-flow';
import { SlotFlowRequest } from '../../slot/slot';

/**
 * The sheet that fills a slot. Every answer with a reservation takes away the seats that are being
 * picked in it, so nothing else asks the server from its first question until its seats are sent.
 */
@Injectable()
export class SlotSheet {
  private readonly overlays = inject(Overlays);
  private readonly movingOn$ = injectMovingOn();
  private readonly isActive = signal(false);
  readonly isOpen = this.isActive.asReadonly();

  /** Hands over the seats that were picked. Where the server picks them, there are none. */
  async fill(
    ask: () => Promise<SlotFlowRequest | undefined>,
    send: (seats: readonly SeatReservation[]) => Promise<unknown>,
  ): Promise<void> {
    if (this.isActive()) return;
    this.isActive.set(true);
    try {
      const request = await ask();
      const seats = request && (await openSlotFlow(this.overlays, request, this.movingOn$));
      if (seats?.length) await send(seats);
    } finally {
      this.isActive.set(false);
    }
  }
}
