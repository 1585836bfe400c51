import { inject, Injectable, Type } from '@angular/core';
import { Overlays } from '../../core/overlay/overlays';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { CreditCardInfo, PaymentInfo } from '../../store/model/payment';
import { EPaymentProcessingType } from '../../store/model/payment.enums';
import { isVendorConfigured } from '../vendors/is-configured';

interface FormInputs {
  paymentInfo?: PaymentInfo;
  /** Keeps the card on the account without asking. */
  remember: boolean;
  isModal?: boolean;
  saveWithoutPayment?: boolean;
}

const forms: Partial<Record<EPaymentProcessingType, () => Promise<Type<unknown>>>> = {
  [EPaymentProcessingType.StripeCC]: () =>
    import('../vendors/stripe-card/stripe-add-credit-card-modal.component').then(
      ({ StripeAddCreditCardModalComponent }) => StripeAddCreditCardModalComponent,
    ),
  [EPaymentProcessingType.CC]: () =>
    import('../cards/add-card/add-credit-card-modal.component').then(
      ({ AddCreditCardModalComponent }) => AddCreditCardModalComponent,
    ),
};

/** Takes a new card, in the form of the vendor that a method belongs to. */
@Injectable({ providedIn: 'root' })
export class NewCard {
  private readonly overlays = inject(Overlays);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  /** Without its vendor a form would stay empty. */
  isPossible(type: EPaymentProcessingType): boolean {
    return !!forms[type] && isVendorConfigured(type, this.saleschannelConfig().payment);
  }

  /** True when there is a card more than before. */
  async add(type: EPaymentProcessingType, componentProps: FormInputs): Promise<boolean> {
    const load = forms[type];
    if (!load) return false;
    const { data } = await this.overlays.openSheet<CreditCardInfo | { addedCard: boolean }>({
      component: load(),
      componentProps,
      backdropDismiss: false,
    });
    return !!data && (!('addedCard' in data) || data.addedCard);
  }
}
