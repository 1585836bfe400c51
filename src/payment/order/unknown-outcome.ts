import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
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
  private readonly translate = inject(TranslateService);

  /** An order that is sought will be told of. Of any other, only its confirmation by mail tells. */
  async tell(paymentInfo: PaymentInfo, isSought: boolean): Promise<void> {
    const toOrders = { text: 'payment.unknown.orders', role: 'orders' };
    const text = this.translate.instant(isSought ? 'payment.unknown.text' : 'payment.unknown.mail');
    const { role } = await this.overlays.ask({
      header: 'payment.unknown.title',
      // An order may have many lines, and nothing else in there can be scrolled.
      message: [text, this.orderName.of(paymentInfo)].filter(Boolean).join('\n\n'),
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
