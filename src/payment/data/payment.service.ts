import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { DateTime } from 'luxon';
import { Overlays } from '../../core/overlay/overlays';
import { StorageService } from '../../core/storage/storage.service';
import { IN_APP_BROWSER_PLUGIN } from '../../device/plugins/in-app-browser.plugin';
import { platformName } from '../../device/plugins/runtime';
import { PaymentActions } from '../../store/actions/payment.actions';
import { InAppBrowser } from '../../store/model/browser-window';
import { remainingAfterCredits } from '../../store/model/credit';
import { Id } from '../../store/model/key';
import {
  chosenCountry,
  CreditCardInfo,
  hasExpired,
  isSameCard,
  OrderProgressResult,
  OrderReminder,
  PaymentInfo,
  PaymentProcessingTypeOption,
  StartOrderRequest,
  StartOrderResponse,
} from '../../store/model/payment';
import { BookingType, EPaymentProcessingType } from '../../store/model/payment.enums';
import { StorageKeys } from '../../store/model/storage-keys';
import { CreditsSelectors } from '../../store/selectors/credits.selectors';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { NewCard } from '../methods/new-card';
import { OfferedMethods } from '../methods/offered-methods';
import { PaymentRequests } from './payment.requests';

const {
  CC,
  None,
  PaypalImmediateCapture,
  PP,
  Sofort,
  StripeApplePay,
  StripeCC,
  StripeGooglePay,
  StripeSofort,
} = EPaymentProcessingType;

const isCard = (type: EPaymentProcessingType) => type === StripeCC || type === CC;
const isBankTransfer = (type: EPaymentProcessingType) => type === StripeSofort || type === Sofort;

interface OrderProgressInputs {
  startOrderResponse: StartOrderResponse;
  inAppBrowser?: InAppBrowser;
  eventId?: Id;
  performanceId?: Id;
  paymentProcessingType: PaymentProcessingTypeOption;
  bookingType?: BookingType;
}

/** From "Purchase now" to the order that goes to the server. */
@Injectable({ providedIn: 'root' })
export class PaymentService extends PaymentRequests {
  /** Changes of the cart that the server still works on; false when one of them failed. */
  cartChange: Promise<boolean> = Promise.resolve(true);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly storage = inject(StorageService);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly offeredMethods = inject(OfferedMethods);
  private readonly newCard = inject(NewCard);
  private readonly inAppBrowser = inject(IN_APP_BROWSER_PLUGIN);
  private isStarting = false;
  /** Writes follow each other, or an old reminder could outlive its removal. */
  private lastWrite: Promise<unknown> = Promise.resolve();

  /**
   * Checks, asks and starts the order. The wallet's own button gets the number under which its
   * vendor knows the order, or nothing when none was started.
   */
  async startPaymentProcess(): Promise<string | undefined> {
    if (this.isStarting) return undefined;
    this.isStarting = true;
    try {
      return (await this.cartChange) ? await this.checkAndStart() : undefined;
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
    const totalAmount = this.amountDue(paymentInfo);
    const request: StartOrderRequest = {
      totalAmount,
      currency: paymentInfo.currency,
      sendPartnerNewsletter: paymentInfo.newsletterSend,
      paymentProcessingType: type,
      selectedCredits: [...readNow(this.store, CreditsSelectors.selectSelectedCredits).values()],
      reservationKey: paymentInfo.reservationKey,
    };
    if (totalAmount && isCard(type))
      request.creditCardInfo = this.findChosenCard(paymentInfo, type);
    if (totalAmount && isBankTransfer(type))
      request.selectedSofortBankingCountry = chosenCountry(paymentInfo);
    return request;
  }

  /** The method to suggest: the visitor's own, where this device and this cart have it. */
  checkPreferredPaymentMethod(
    preferred: EPaymentProcessingType | undefined,
    options: readonly PaymentProcessingTypeOption[] | null = [],
  ): EPaymentProcessingType {
    const isOffered = (wanted: EPaymentProcessingType) =>
      !!options?.some(({ type }) => type === wanted);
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
    if (this.findChosenCard(paymentInfo, type)) return false;
    const cards = paymentInfo.existingCreditCardInfos ?? [];
    const hasNone = cards.every((card) => card.paymentProcessingType !== type || hasExpired(card));
    if (hasNone && this.newCard.isPossible(type)) {
      if (await this.newCard.add(type, { remember: false, paymentInfo }))
        await this.checkAndStart();
      return true;
    }
    await this.overlays.ask({
      header: 'payment.options.creditcard.toast.title',
      subHeader: 'payment.options.creditcard.toast.message',
      buttons: ['OK'],
    });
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

  /** It loads unseen: who shows it knows when. */
  createInAppBrowser(url: string): InAppBrowser {
    return this.inAppBrowser.create(
      url,
      '_blank',
      'clearcache=no,clearsessioncache=no,location=yes,hidden=yes,zoom=no,hardwareback=no,usewkwebview=yes',
    );
  }

  /** Follows an order until it has ended, or the visitor leaves. Nothing when one is followed already. */
  async createOrderProgressModal(
    inputs: OrderProgressInputs,
  ): Promise<OrderProgressResult | undefined> {
    const { data } = await this.overlays.openSheet<OrderProgressResult>({
      component: import('../progress/order-progress.component').then(
        ({ OrderProgressComponent }) => OrderProgressComponent,
      ),
      componentProps: inputs,
      backdropDismiss: false,
      cssClass: 'modal-wrapper-order-progress',
    });
    return data;
  }

  clearPaymentInfo(): void {
    this.store.dispatch(PaymentActions.clearPaymentInfo());
  }

  /** It lies on the device in the clear: no secrets, no cards. */
  rememberOrderAttempt({
    response,
    paymentInfo,
    paymentProcessingType,
  }: Omit<OrderReminder, 'date'>): Promise<void> {
    const reminder: OrderReminder = {
      response: { ...response, stripeClientSecret: undefined },
      paymentInfo: { ...paymentInfo, existingCreditCardInfos: undefined, hash: undefined },
      paymentProcessingType,
      date: DateTime.now().toISO(),
    };
    return this.inTurn(() => this.storage.set(StorageKeys.KEY_ORDER_REMINDER, reminder));
  }

  getOrderReminder(): Promise<OrderReminder | undefined> {
    return this.inTurn(() => this.storage.get<OrderReminder>(StorageKeys.KEY_ORDER_REMINDER));
  }

  removeOrderReminder(): Promise<void> {
    return this.inTurn(() => this.storage.remove(StorageKeys.KEY_ORDER_REMINDER));
  }

  private async checkAndStart(): Promise<string | undefined> {
    const { paymentInfo, paymentMethod } = readNow(this.store, PaymentSelectors.selectPaymentState);
    if (!paymentInfo) return undefined;
    const amount = this.amountDue(paymentInfo);
    const option = amount
      ? this.offeredMethods.find(paymentMethod)
      : findForFree(paymentInfo, paymentMethod);
    if (!option) {
      await this.overlays.ask({ subHeader: 'payment.options.missing', buttons: ['OK'] });
      return undefined;
    }
    const { type } = option;
    if (amount && isCard(type) && (await this.creditCardMissing(paymentInfo, type)))
      return undefined;
    const country = chosenCountry(paymentInfo);
    if (amount && isBankTransfer(type) && (await this.sofortBankingCountryMissing(country)))
      return undefined;
    // The vendor's own window asks. It never opens when there is nothing to pay.
    if (amount && type === PaypalImmediateCapture)
      return new Promise((resolve) => this.userConfirmBooking(paymentInfo, option, resolve));

    if (await this.confirm(paymentInfo)) {
      // What the visitor has seen while answering.
      const shown = readNow(this.store, PaymentSelectors.selectPaymentInfo);
      if (shown) this.userConfirmBooking(shown, option);
    }
    return undefined;
  }

  private async confirm({ reservation }: PaymentInfo): Promise<boolean> {
    const key = `payment.confirm.message.${reservation.bookingType}`;
    const message: string = this.translate.instant(key);
    const { role } = await this.overlays.ask({
      header: 'payment.confirm.title',
      message: message === key ? undefined : message,
      buttons: [
        { text: 'payment.confirm.no', role: 'cancel' },
        { text: 'payment.confirm.yes', role: 'confirm' },
      ],
    });
    return role === 'confirm';
  }

  private amountDue({ reservation }: PaymentInfo): number {
    const credits = readNow(this.store, CreditsSelectors.selectSelectedCredits);
    return remainingAfterCredits(reservation, credits.values());
  }

  /** As the list has it now. One that was refused or belongs to another method pays nothing. */
  private findChosenCard(
    { existingCreditCardInfos }: PaymentInfo,
    type: EPaymentProcessingType,
  ): CreditCardInfo | undefined {
    const chosen = readNow(this.store, PaymentSelectors.selectSelectedCreditCard);
    return existingCreditCardInfos?.find(
      (card) => card.paymentProcessingType === type && isSameCard(card, chosen),
    );
  }

  private inTurn<Value>(write: () => Promise<Value>): Promise<Value> {
    const done = this.lastWrite.then(write);
    this.lastWrite = done.catch(() => undefined);
    return done;
  }
}

/** Any method will do; the chosen one is what the server expects. */
const findForFree = (
  { paymentProcessingTypes }: PaymentInfo,
  chosen?: EPaymentProcessingType,
): PaymentProcessingTypeOption =>
  paymentProcessingTypes?.find(({ type }) => type === chosen) ??
  paymentProcessingTypes?.at(0) ?? { type: None };
