import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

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

/** What the package has for phones. Its own script would bring its version for websites along. */
interface NativePlugin {
  initialize(options: { publishableKey: string }): Promise<void>;
  /** These two fail where it can't be used. */
  isApplePayAvailable(): Promise<void>;
  isGooglePayAvailable(): Promise<void>;
  createApplePay(payment: WalletPayment): Promise<void>;
  createGooglePay(payment: WalletPayment): Promise<void>;
  presentApplePay(): Promise<{ paymentResult: string }>;
  presentGooglePay(): Promise<{ paymentResult: string }>;
}

const RESULTS: Partial<Record<string, WalletResult>> = {
  applePayCompleted: 'completed',
  applePayCanceled: 'cancelled',
  applePayFailed: 'failed',
  googlePayCompleted: 'completed',
  googlePayCanceled: 'cancelled',
  googlePayFailed: 'failed',
};

class NativeWalletSheet implements WalletSheetPlugin {
  // In a record: awaited itself, the plugin would be asked for a method "then".
  private readonly plugins = import('@capacitor/core').then(({ registerPlugin }) => ({
    Stripe: registerPlugin<NativePlugin>('Stripe'),
  }));

  async initialize(publishableKey: string): Promise<void> {
    const { Stripe } = await this.plugins;
    await Stripe.initialize({ publishableKey });
  }

  async isAvailable(wallet: Wallet): Promise<boolean> {
    const { Stripe } = await this.plugins;
    const answer =
      wallet === 'apple' ? Stripe.isApplePayAvailable() : Stripe.isGooglePayAvailable();
    return answer.then(
      () => true,
      () => false,
    );
  }

  async create(wallet: Wallet, payment: WalletPayment): Promise<void> {
    const { Stripe } = await this.plugins;
    await (wallet === 'apple' ? Stripe.createApplePay(payment) : Stripe.createGooglePay(payment));
  }

  async present(wallet: Wallet): Promise<WalletResult> {
    const { Stripe } = await this.plugins;
    const { paymentResult } = await (wallet === 'apple'
      ? Stripe.presentApplePay()
      : Stripe.presentGooglePay());
    return RESULTS[paymentResult] ?? 'other';
  }
}

export const WALLET_SHEET_PLUGIN = new InjectionToken<WalletSheetPlugin>('WALLET_SHEET_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeWalletSheet() : new BrowserWalletSheet()),
});
