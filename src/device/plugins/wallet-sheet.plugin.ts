import { InjectionToken } from '@angular/core';

export type Wallet = 'apple' | 'google';

/** What the phone's own sheet shows and pays. */
export interface WalletPayment {
  paymentIntentClientSecret: string;
  paymentSummaryItems: { label: string; amount: number }[];
  countryCode: string;
  currency: string;
  /** Apple Pay only. */
  merchantIdentifier?: string;
}

export type WalletResult = 'completed' | 'cancelled' | 'failed' | 'other';

/** The card vendor's code on the phone: it shows the sheets of Apple Pay and Google Pay. */
export interface WalletSheetPlugin {
  initialize(publishableKey: string): Promise<void>;
  /** Whether the visitor can pay with it now. */
  isAvailable(wallet: Wallet): Promise<boolean>;
  create(wallet: Wallet, payment: WalletPayment): Promise<void>;
  /** Waits for the visitor. */
  present(wallet: Wallet): Promise<WalletResult>;
}

export class BrowserWalletSheet implements WalletSheetPlugin {
  readonly calls: unknown[][] = [];

  initialize(publishableKey: string): Promise<void> {
    this.calls.push(['initialize', publishableKey]);
    return Promise.resolve();
  }

  isAvailable(): Promise<boolean> {
    return Promise.resolve(false);
  }

  create(wallet: Wallet, payment: WalletPayment): Promise<void> {
    this.calls.push(['create', wallet, payment]);
    return Promise.resolve();
  }

  present(wallet: Wallet): Promise<WalletResult> {
    this.calls.push(['present', wallet]);
    return Promise.resolve('cancelled');
  }
}

export const WALLET_SHEET_PLUGIN = new InjectionToken<WalletSheetPlugin>('WALLET_SHEET_PLUGIN', {
  providedIn: 'root',
  factory: () => new BrowserWalletSheet(),
});
