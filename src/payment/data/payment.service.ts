import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '../../core/overlay/overlays';
import { IN_APP_BROWSER_PLUGIN } from '../../device/plugins/in-app-browser.plugin';
import { isNativePlatform, platformName } from '../../device/plugins/runtime';
import { PaymentActions } from '../../store/actions/payment.actions';
import { findText } from '../../store/format/text';
import { InAppBrowser } from '../../store/model/browser-window';
import { remainingAfterCredits } from '../../store/model/credit';
import {
  chosenCountry,
  hasExpired,
  PaymentInfo,
  PaymentProcessingTypeOption,
  StartOrderRequest,
} from '../../store/model/payment';
import { EPaymentProcessingType } from '../../store/model/payment.enums';
import { CreditsSelectors } from '../../store/selectors/credits.selectors';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { NewCard } from '../methods/new-card';
import { OfferedMethods } from '../methods/offered-methods';
import { findChosenCard, isCard, isSofort, toOrderRequest } from './order-request';
import { PaymentRequests } from './payment.requests';

const { CC, None, PaypalImmediateCapture, PP, StripeApplePay, StripeCC, StripeGooglePay } =
  EPaymentProcessingType;

/** From "Purchase now" to the order that goes to the server. */
@Injectable({ providedIn: 'root' })
export class PaymentService extends PaymentRequests {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly offeredMethods = inject(OfferedMethods);
  private readonly newCard = inject(NewCard);
  private readonly inAppBrowser = inject(IN_APP_BROWSER_PLUGIN);
  private isStarting = false;
  private cartChange?: Promise<boolean>;

  /**
   * A change of the cart that the server still works on; false when it failed. An order waits for
   * it, because the total shown is the total ordered.
   */
  waitFor(change: Promise<boolean>): void {
    this.cartChange = change;
    void change.finally(() => {
      if (this.cartChange === change) this.cartChange = undefined;
    });
  }

  /**
   * Checks, asks and starts the order. The wallet's own button gets the number under which its
   * vendor knows the order, or nothing when none was started.
   */
  async startPaymentProcess(): Promise<string | undefined> {
    if (this.isStarting) return undefined;
    this.isStarting = true;
    try {
      return (await this.isCartReady()) ? await this.checkAndStart() : undefined;
    } finally {
      this.isStarting = false;
    }
  }

  userConfirmBooking(
    paymentInfo: PaymentInfo,
    paymentProcessingType: PaymentProcessingTypeOption,
    resolve?: (externalTransactionId?: string) => void,
  ): void {
    const orderRequest = this.createOrderRequest(paymentInfo, paymentProcessingType.type);
    const action = { orderRequest, paymentProcessingType, resolve };
    this.store.dispatch(PaymentActions.startOrderRequest(action));
  }

  createOrderRequest(paymentInfo: PaymentInfo, type: EPaymentProcessingType): StartOrderRequest {
    return toOrderRequest(paymentInfo, type, {
      credits: this.selectedCredits(),
      card: readNow(this.store, PaymentSelectors.selectSelectedCreditCard),
    });
  }

  /** The method to suggest: the visitor's own, where this device and this cart have it. */
  checkPreferredPaymentMethod(
    wish: EPaymentProcessingType | undefined,
    options: readonly PaymentProcessingTypeOption[] | null = [],
  ): EPaymentProcessingType {
    const isOffered = (wanted: EPaymentProcessingType) =>
      !!options?.some(({ type }) => type === wanted);
    // A way to pay that the app has never heard of is none.
    const preferred = Object.values(EPaymentProcessingType).find((known) => known === wish);
    if (!isOffered(StripeCC)) return preferred && preferred !== None ? preferred : CC;
    // The wallet of the other platform.
    const foreign = { android: StripeApplePay, ios: StripeGooglePay, web: None }[platformName()];
    if (!preferred || [None, CC, foreign].includes(preferred) || !isOffered(preferred))
      return StripeCC;
    return preferred === PP && isOffered(PaypalImmediateCapture)
      ? PaypalImmediateCapture
      : preferred;
  }

  /** True: there is no card to pay with yet. */
  async creditCardMissing(
    paymentInfo: PaymentInfo,
    type: EPaymentProcessingType,
  ): Promise<boolean> {
    const chosen = readNow(this.store, PaymentSelectors.selectSelectedCreditCard);
    if (findChosenCard(paymentInfo, type, chosen)) return false;
    const cards = paymentInfo.existingCreditCardInfos ?? [];
    const hasNone = cards.every((card) => card.paymentProcessingType !== type || hasExpired(card));
    if (!hasNone || !this.newCard.isPossible(type))
      await this.overlays.ask({
        header: 'payment.options.creditcard.toast.title',
        subHeader: 'payment.options.creditcard.toast.message',
        buttons: ['OK'],
      });
    else if (await this.newCard.add(type, { remember: false, paymentInfo }))
      await this.checkAndStart();
    return true;
  }

  /** True: the bank's country is still to be chosen. */
  async sofortBankingCountryMissing(country?: string): Promise<boolean> {
    if (country) return false;
    await this.overlays.ask({
      header: 'payment.options.sofort.confirm.title',
      subHeader: 'payment.options.sofort.confirm.message',
      buttons: ['OK'],
    });
    return true;
  }

  clearPaymentInfo(): void {
    this.store.dispatch(PaymentActions.clearPaymentInfo());
  }

  /** Nothing for a method whose page opens outside of the app. */
  createInAppBrowser(url: string, option?: PaymentProcessingTypeOption): InAppBrowser | undefined {
    if (option?.externalBrowser || !isNativePlatform()) return undefined;
    return this.inAppBrowser.create(url, this.translate.instant('button.close'));
  }

  private async checkAndStart(): Promise<string | undefined> {
    const { paymentInfo, paymentMethod } = readNow(this.store, PaymentSelectors.selectPaymentState);
    if (!paymentInfo) return undefined;
    const amount = this.findAmountDue(paymentInfo);
    const option = amount
      ? this.offeredMethods.find(paymentMethod)
      : findForFree(paymentInfo, paymentMethod);
    if (!option) {
      await this.overlays.ask({ subHeader: 'payment.options.missing', buttons: ['OK'] });
      return undefined;
    }
    if (amount && (await this.isIncomplete(paymentInfo, option.type))) return undefined;
    // The vendor's own window asks. It never opens when there is nothing to pay.
    if (amount && option.type === PaypalImmediateCapture)
      return new Promise((resolve) => this.userConfirmBooking(paymentInfo, option, resolve));

    if (!(await this.confirm(paymentInfo)) || !(await this.isCartReady())) return undefined;
    const shown = readNow(this.store, PaymentSelectors.selectPaymentInfo);
    if (!shown) return undefined;
    // A donation typed last comes in behind the question, and may want another way to pay.
    if (this.findAmountDue(shown) !== amount) return this.checkAndStart();
    this.userConfirmBooking(shown, option);
    return undefined;
  }

  private async isCartReady(): Promise<boolean> {
    return (await this.cartChange) ?? true;
  }

  private findAmountDue({ reservation }: PaymentInfo): number {
    return remainingAfterCredits(reservation, this.selectedCredits());
  }

  private async isIncomplete(
    paymentInfo: PaymentInfo,
    type: EPaymentProcessingType,
  ): Promise<boolean> {
    if (isCard(type)) return this.creditCardMissing(paymentInfo, type);
    return isSofort(type) && this.sofortBankingCountryMissing(chosenCountry(paymentInfo));
  }

  private async confirm({ reservation }: PaymentInfo): Promise<boolean> {
    const { role } = await this.overlays.ask({
      header: 'payment.confirm.title',
      message: findText(`payment.confirm.message.${reservation.bookingType}`, this.translate),
      buttons: [
        { text: 'payment.confirm.no', role: 'cancel' },
        { text: 'payment.confirm.yes', role: 'confirm' },
      ],
    });
    return role === 'confirm';
  }

  private selectedCredits() {
    return [...readNow(this.store, CreditsSelectors.selectSelectedCredits).values()];
  }
}

/** Any method will do; the chosen one is what the server expects. */
const findForFree = (
  { paymentProcessingTypes }: PaymentInfo,
  chosen?: EPaymentProcessingType,
): PaymentProcessingTypeOption =>
  paymentProcessingTypes?.find(({ type }) => type === chosen) ??
  paymentProcessingTypes?.at(0) ?? { type: None };
