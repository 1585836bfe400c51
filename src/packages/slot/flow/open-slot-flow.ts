import { Observable } from 'rxjs';
import { Overlays } from '../../../core/overlay/overlays';
import { SeatReservation } from '../../../store/model/reservation';
import { SlotFlowRequest } from '../slot';

/** Opens the sheet that fills a slot. Answers the seats that are still to be sent, if there are any. */
export async function openSlotFlow(
  overlays: Overlays,
  request: SlotFlowRequest,
  until$?: Observable<unknown>,
): Promise<SeatReservation[] | undefined> {
  const { data } = await overlays.openSheet<SeatReservation[]>({
    component: import('./package-reservation-selection-flow.page').then(
      ({ PackageReservationSelectionFlowPage }) => PackageReservationSelectionFlowPage,
    ),
    componentProps: { ...request },
    cssClass: 'slot-flow-modal',
    // Otherwise the device's back button closes the sheet from its second step, too.
    backdropDismiss: false,
    until$,
  });
  return data;
}
