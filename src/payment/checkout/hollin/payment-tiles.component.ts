/*
 * Draws the card and the wallets as tiles and tells the page, through `hasTile`, which methods
 * have one. The choice lives in the store: a click dispatches it, and the selectors bring it back
 * to the template. Which methods are offered comes from `OfferedMethods`, which is asked for
 * wallets as the tiles are created.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { alertCircle, cardOutline, checkmarkCircle } from 'ionicons/icons';
import { PaymentActions } from '../../../store/actions/payment.actions';
import { PaymentMethodAvailablePipe } from '../../../store/format/payment-method-available.pipe';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { EPaymentProcessingType } from '../../../store/model/payment.enums';
import { PaymentSelectors } from '../../../store/selectors/payment.selectors';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { CardChoiceComponent } from '../../methods/card-methods';
import { OfferedMethods } from '../../methods/offered-methods';
import { OfficialPaymentPartnerComponent } from '../../vendors/partner/official-payment-partner.component';

const { PaypalImmediateCapture, PP, StripeApplePay, StripeCC, StripeGooglePay } =
  EPaymentProcessingType;

/**
 * An entry here also makes `hasTile` true for its type, so the page lets that method be charged
 * without a question. PayPal has two entries because a cart may name either type.
 */
const WALLETS = [
  { type: StripeApplePay, name: 'Apple Pay', logo: 'apple-pay-logo.svg' },
  { type: StripeGooglePay, name: 'Google Pay', logo: 'google-pay-logo.png' },
  // Its sign alone says too little.
  { type: PP, label: 'PayPal', logo: 'paypal-logo.svg' },
  { type: PaypalImmediateCapture, label: 'PayPal', logo: 'paypal-logo.svg' },
];

/**
 * `StripeCC` is named apart, as the card tile isn't among the wallets. Without a method the answer
 * is false.
 */
export const hasTile = (method?: EPaymentProcessingType): boolean =>
  method === StripeCC || WALLETS.some(({ type }) => type === method);

/** The card vendor and the wallets as tiles. Whatever else a cart could be paid with has none. */
@Component({
  selector: 'nv-payment-tiles',
  templateUrl: './payment-tiles.component.html',
  styleUrl: './payment-tiles.component.scss',
  imports: [
    CardChoiceComponent,
    IonIcon,
    OfficialPaymentPartnerComponent,
    PaymentMethodAvailablePipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentTilesComponent {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly offeredMethods = inject(OfferedMethods);
  private readonly paymentInfo = this.store.selectSignal(PaymentSelectors.selectPaymentInfo);
  protected readonly page = inject(SALESCHANNEL_CONFIG)().APP_CONFIG.pages.paymentPage;
  protected readonly chosen = this.store.selectSignal(PaymentSelectors.selectPaymentMethod);
  /** A tile that leads to no payment on this device would be a dead end. */
  protected readonly methods = this.offeredMethods.list;
  /**
   * False without a cart, without a list and with an empty one.
   */
  protected readonly hasCards = computed(
    () => !!this.paymentInfo()?.existingCreditCardInfos?.length,
  );
  /**
   * Either type marks PayPal as chosen. The `!` is for the compiler alone: before a choice,
   * undefined isn't in the list and the result is false.
   */
  protected readonly isPayPal = computed(() =>
    [PP, PaypalImmediateCapture].includes(this.chosen()!),
  );
  /**
   * A template reaches only members of its class, so this constant, like the wallets below, is
   * repeated as a field.
   */
  protected readonly cardType = StripeCC;
  protected readonly brands = [
    { name: 'Mastercard', logo: 'mastercard-logo.svg' },
    { name: 'Visa', logo: 'visa-logo.svg' },
    { name: 'Discover', logo: 'discover-logo.svg' },
    { name: 'American Express', logo: 'amex-logo.svg' },
  ];
  protected readonly wallets = WALLETS;

  constructor() {
    addIcons({ alertCircle, cardOutline, checkmarkCircle });
    // Not awaited: the tiles are drawn without waiting for the answer.
    void this.offeredMethods.askForWallets();
  }

  /**
   * Compares with the store at the moment of the click, so a tap on the chosen tile dispatches
   * nothing.
   */
  protected updatePaymentMethod(paymentMethod: EPaymentProcessingType): void {
    if (paymentMethod !== readNow(this.store, PaymentSelectors.selectPaymentMethod))
      this.store.dispatch(PaymentActions.updatePaymentMethod({ paymentMethod }));
  }
}
