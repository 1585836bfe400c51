import { inject, Injectable, Type } from '@angular/core';
import { Overlays } from '../../core/overlay/overlays';
import { CreditCardInfo, PaymentInfo } from '../../store/model/payment';
import { EPaymentProcessingType } from '../../store/model/payment.enums';

interface FormInputs {
  paymentInfo?: PaymentInfo;
  /** Keeps the card on the account without asking. */
  remember: boolean;
  isModal?: boolean;
  saveWithoutPayment?: boolean;
}

const forms: Partial<Record<EPaymentProcessingType, () => Promise<Type<unknown>>>> = {};

/** Takes a new card, in the form of the vendor that a method belongs to. */
@Injectable({ providedIn: 'root' })
export class NewCard {
  private readonly overlays = inject(Overlays);

  isPossible(type: EPaymentProcessingType): boolean {
    return !!forms[type];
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
