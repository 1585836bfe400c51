import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import type { PayPalButtonsComponentOptions } from '@paypal/paypal-js';
import { Observable } from 'rxjs';
import { Overlays } from '../../../core/overlay/overlays';
import { ROLLBAR } from '../../../device/plugins/error-reporter.plugin';
import { PaymentActions } from '../../../store/actions/payment.actions';
import { PaymentService } from '../../data/payment.service';
import { PaypalConfig } from './paypal-script.service';

/** What the wallet asks and tells the app while the visitor pays in its window. */
@Injectable()
export class WalletOrder {
  private readonly store = inject(Store);
  private readonly paymentService = inject(PaymentService);
  private readonly overlays = inject(Overlays);
  private readonly rollbar = inject(ROLLBAR);
  private wasRefused = false;

  describe({ style, onInit }: PaypalConfig): PayPalButtonsComponentOptions {
    return {
      style,
      fundingSource: 'paypal',
      createOrder: () => this.createOrder(),
      onApprove: async ({ orderID }) => this.report(this.paymentService.approvePaypal$(orderID)),
      onCancel: ({ orderID }) => this.report(this.paymentService.cancelPayment$(String(orderID))),
      onError: (error) => this.explain(error),
      onClick: (_data, actions) => actions.resolve(),
      onInit: (data, actions) => onInit?.(data, actions),
    };
  }

  /** Without an order the wallet's window has to close again, which it does on a rejection. */
  private async createOrder(): Promise<string> {
    const orderId = await this.paymentService.startPaymentProcess();
    this.wasRefused = !orderId;
    if (!orderId) throw new Error('No order was started');
    return orderId;
  }

  /** The progress of the order tells the visitor how it goes on. */
  private report(request$: Observable<unknown>): void {
    request$.subscribe({ error: () => this.store.dispatch(PaymentActions.stopPolling()) });
  }

  private explain(error: unknown): void {
    // Whoever refused the order has said why.
    if (this.wasRefused) {
      this.wasRefused = false;
      return;
    }
    void this.overlays.ask({ subHeader: 'generic.error.message', buttons: ['OK'] });
    this.rollbar.warning('PayPal', error);
  }
}
