/*
 * Describes two slices, one for the payment and one for the credit card check. Both start with
 * their optional fields absent, so a reader must reckon with undefined.
 */
import { Id } from '../model/key';
import { CreditCardCheckResponse, CreditCardInfo, PaymentInfo } from '../model/payment';
import { EPaymentProcessingType } from '../model/payment.enums';

export interface PaymentState {
  fetching: boolean;
  /** Whose cart was asked for last, where it has no performance. */
  partnerId?: Id;
  paymentInfo?: PaymentInfo;
  paymentMethod?: EPaymentProcessingType;
  selectedCreditCard?: CreditCardInfo;
}
export const initialPaymentState: PaymentState = { fetching: false };

export interface PayoneState {
  /**
   * The wrapper is there from the start, so checking can be read before any response exists.
   */
  payoneResponse: { checking: boolean; response?: CreditCardCheckResponse };
  creditCards?: CreditCardInfo[];
}
export const initialPayoneState: PayoneState = { payoneResponse: { checking: false } };
