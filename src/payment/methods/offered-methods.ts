import { computed, inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { isNativePlatform, platformName } from '../../device/plugins/runtime';
import { Wallet, WALLET_SHEET_PLUGIN } from '../../device/plugins/wallet-sheet.plugin';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { hasExpired, PaymentProcessingTypeOption } from '../../store/model/payment';
import { EPaymentProcessingType, TargetPlatform } from '../../store/model/payment.enums';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { RootState } from '../../store/state/root.state';
import { isVendorConfigured } from '../vendors/is-configured';
import { NewCard } from './new-card';

const {
  CC,
  PaypalImmediateCapture,
  PayoneBluecode,
  PP,
  Sofort,
  StripeApplePay,
  StripeCC,
  StripeGooglePay,
  StripeSofort,
} = EPaymentProcessingType;

/** Undefined in a browser: there every method of the cart is looked at. */
function thisPlatform(): TargetPlatform | undefined {
  if (!isNativePlatform()) return undefined;
  return platformName() === 'ios' ? TargetPlatform.Ios : TargetPlatform.Android;
}

/** The methods of the current cart with which this visitor can pay on this device. */
@Injectable({ providedIn: 'root' })
export class OfferedMethods {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly wallets = inject(WALLET_SHEET_PLUGIN);
  private readonly newCard = inject(NewCard);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly paymentInfo = this.store.selectSignal(PaymentSelectors.selectPaymentInfo);
  private readonly readyWallets = signal<readonly Wallet[]>([]);

  /** What the server has for this kind of device. */
  readonly forPlatform = computed(
    () =>
      this.store.selectSignal(PaymentSelectors.selectPaymentProcessingTypes(thisPlatform()))() ??
      [],
  );
  readonly list = computed(() => this.forPlatform().filter(({ type }) => this.isPayable(type)));

  /** Asks the device anew: the visitor may have set up a wallet meanwhile. */
  async askForWallets(): Promise<void> {
    const { stripeKey } = this.saleschannelConfig().payment;
    if (!stripeKey) return;
    await this.wallets.initialize(stripeKey).catch(() => undefined);
    const all: Wallet[] = ['apple', 'google'];
    const answers = await Promise.all(
      all.map((wallet) => this.wallets.isAvailable(wallet).catch(() => false)),
    );
    this.readyWallets.set(all.filter((_wallet, index) => answers[index]));
  }

  find(type?: EPaymentProcessingType): PaymentProcessingTypeOption | undefined {
    return this.list().find((option) => option.type === type);
  }

  private isPayable(type: EPaymentProcessingType): boolean {
    const { payment } = this.saleschannelConfig();
    const isConfigured = isVendorConfigured(type, payment);
    switch (type) {
      case StripeApplePay:
        return (
          isConfigured && !!payment.merchantIdentifier && this.readyWallets().includes('apple')
        );
      case StripeGooglePay:
        return isConfigured && this.readyWallets().includes('google');
      case StripeCC:
      case CC:
        return this.newCard.isPossible(type) || this.hasCard(type);
      // One way to the same wallet is enough.
      case PP:
        return !this.forPlatform().some(
          (other) => other.type === PaypalImmediateCapture && this.isPayable(other.type),
        );
      case PaypalImmediateCapture:
      case PayoneBluecode:
      case Sofort:
      case StripeSofort:
        return isConfigured;
      // Without a row in the checkout it would be charged unseen.
      default:
        return false;
    }
  }

  private hasCard(type: EPaymentProcessingType): boolean {
    const cards = this.paymentInfo()?.existingCreditCardInfos ?? [];
    return cards.some((card) => card.paymentProcessingType === type && !hasExpired(card));
  }
}
