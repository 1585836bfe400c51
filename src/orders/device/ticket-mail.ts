/*
 * Asks the server to send the tickets of an order again and tells the visitor how that ended. The
 * request runs inside DeviceWork, and the outcome, a short message or an error alert, is returned
 * as a function instead of being shown on the spot.
 */
import { inject, Injectable } from '@angular/core';
import { lastValueFrom, timeout } from 'rxjs';
import { ErrorProvider } from '../../core/errors/error.provider';
import { DeviceWork } from '../../core/overlay/device-work';
import { Overlays } from '../../core/overlay/overlays';
import { ErrorContext } from '../../store/model/api-error';
import { OrderItem } from '../../store/model/order';
import { OrderProvider } from '../data/order.provider';

const MAIL_TIMEOUT = 15_000;

/** Has the confirmation mailed again, and says so once it was. */
@Injectable({ providedIn: 'root' })
export class TicketMail {
  private readonly orderProvider = inject(OrderProvider);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly overlays = inject(Overlays);
  private readonly work = inject(DeviceWork);

  resendConfirmation(order: OrderItem): Promise<void> {
    return this.work.run(async () => {
      // Fifteen seconds of silence become an error and so end in the alert below.
      const answer$ = this.orderProvider.resendTickets$(order).pipe(timeout(MAIL_TIMEOUT));
      try {
        // An answer that completes without a value is a success too; without the default,
        // lastValueFrom would reject it.
        await lastValueFrom(answer$, { defaultValue: undefined });
        return () =>
          this.overlays.tell({ message: 'ticket-details.resend.success', duration: 3000 });
      } catch (error) {
        return () => this.errorProvider.presentErrorAlert(error, ErrorContext.GENERIC);
      }
    });
  }
}
