import { inject, Injectable } from '@angular/core';
import type { Stripe } from '@stripe/stripe-js';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';

/** The browser client of the card-payment vendor. Without a key the edition takes no cards. */
@Injectable({ providedIn: 'root' })
export class StripeProvider {
  stripe: Stripe | null = null;
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  async loadStripe(): Promise<void> {
    const { stripeKey } = this.saleschannelConfig().payment;
    if (!stripeKey) return;
    const { loadStripe } = await import('@stripe/stripe-js/pure');
    this.stripe = await loadStripe(stripeKey);
  }
}
