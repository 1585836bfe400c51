import { EditionConfig } from '../../store/model/config';
import { EPaymentProcessingType } from '../../store/model/payment.enums';

const { StripeCC, StripeApplePay, StripeGooglePay, CC, PaypalImmediateCapture } =
  EPaymentProcessingType;

const KEYS: Partial<Record<EPaymentProcessingType, keyof EditionConfig['payment']>> = {
  [StripeCC]: 'stripeKey',
  [StripeApplePay]: 'stripeKey',
  [StripeGooglePay]: 'stripeKey',
  [CC]: 'payoneScript',
  [PaypalImmediateCapture]: 'paypalClientId',
};

/**
 * Whether the app can reach the vendor that takes new cards of this kind, or draws the wallet's
 * button or sheet. Stored cards are charged by the server and need nobody.
 */
export function isVendorConfigured(
  type: EPaymentProcessingType,
  payment: EditionConfig['payment'],
): boolean {
  const key = KEYS[type];
  return !key || !!payment[key];
}
