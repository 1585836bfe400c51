import {
  CreditCardCheckResponse,
  CreditCardInfo,
  PaymentInfo,
  PaymentProcessingTypeOption,
} from '../model/payment';

export interface PaymentState {
  fetching: boolean;
  paymentInfo?: PaymentInfo;
  paymentMethod?: PaymentProcessingTypeOption;
  selectedCreditCard?: CreditCardInfo;
}
export const initialPaymentState: PaymentState = { fetching: false };

export interface PayoneState {
  payoneResponse: { checking: boolean; response?: CreditCardCheckResponse };
  creditCards?: CreditCardInfo[];
}
export const initialPayoneState: PayoneState = { payoneResponse: { checking: false } };
