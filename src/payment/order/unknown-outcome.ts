import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { INITIAL_HREF } from '../../core/navigation/initial-href';
import { Overlays } from '../../core/overlay/overlays';
import { RouterActions } from '../../store/actions/router.actions';
import { bringsTickets, PaymentInfo } from '../../store/model/payment';
import { OrderReminders } from '../data/order-reminders';
import { OrderName } from './order-name';

/** For orders that may have gone through. */
@Injectable({ providedIn: 'root' })
export class UnknownOutcome {
  private readonly store = inject(Store);
  private readonly overlays = inject(Overlays);
  private readonly reminders = inject(OrderReminders);
  private readonly orderName = inject(OrderName);

  /** An order that is sought will be told of. Of any other, only its confirmation by mail tells. */
  async tell(paymentInfo: PaymentInfo, isSought: boolean): Promise<void> {
    const toOrders = { text: 'payment.unknown.orders', role: 'orders' };
    const { role } = await this.overlays.ask({
      header: 'payment.unknown.title',
      subHeader: this.orderName.of(paymentInfo),
      message: isSought ? 'payment.unknown.text' : 'payment.unknown.mail',
      outlastsPage: true,
      until$: isSought ? this.reminders.settled$(paymentInfo) : undefined,
      buttons: [
        { text: 'button.close', role: 'cancel' },
        ...(isSought && bringsTickets(paymentInfo) ? [toOrders] : []),
      ],
    });
    if (role === 'orders') this.leaveCheckout(paymentInfo);
  }

  /** Its cart may be paid. */
  leaveCheckout(paymentInfo: PaymentInfo): void {
    const target = bringsTickets(paymentInfo) ? ['app', 'user', 'order-overview'] : [INITIAL_HREF];
    this.store.dispatch(RouterActions.navigate(target, { replaceUrl: true }));
  }
}
