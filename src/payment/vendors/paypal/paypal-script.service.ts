import { inject, Injectable } from '@angular/core';
import type { PayPalButtonOnInit, PayPalButtonStyle, PayPalNamespace } from '@paypal/paypal-js';
import { PAYPAL_HOST } from '../hosts';
import { ScriptService } from '../script.service';

/** What the wallet's button needs to know of the edition and the cart. */
export interface PaypalConfig {
  clientId?: string;
  currency?: string;
  style?: PayPalButtonStyle;
  advanced?: { commit?: string; extraQueryParams?: { name: string; value: string }[] };
  vault?: string;
  intent?: string;
  onInit?: PayPalButtonOnInit;
}

/** Loads the wallet's script, whose address says what the button is for. */
@Injectable({ providedIn: 'root' })
export class PaypalScriptService {
  private readonly scripts = inject(ScriptService);
  private readonly paypalWindowName = 'paypal';
  private lastUrl?: string;

  registerPayPalScript(
    config: PaypalConfig,
    onReady: (paypal: PayPalNamespace) => void,
    onFailure?: () => void,
  ): void {
    const url = this.getUrlForConfig(config);
    // What is there takes the currency that it was loaded for, and refuses any other.
    if (this.lastUrl && this.lastUrl !== url) this.scripts.forget(this.paypalWindowName);
    this.lastUrl = url;
    this.scripts.registerScript(url, this.paypalWindowName, onReady, onFailure);
  }

  destroyPayPalScript(): void {
    this.scripts.cleanup(this.paypalWindowName);
  }

  getUrlForConfig({ clientId, currency, vault, intent, advanced = {} }: PaypalConfig): string {
    const params = [
      { name: 'client-id', value: clientId },
      ...Object.entries({ currency, commit: advanced.commit, vault, intent })
        .filter(([, value]) => value)
        .map(([name, value]) => ({ name, value })),
      ...(advanced.extraQueryParams ?? []),
    ];
    return `${PAYPAL_HOST}/sdk/js?${params.map(({ name, value }) => `${name}=${value}`).join('&')}`;
  }
}
