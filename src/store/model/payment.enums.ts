/**
 * Fixes the texts that stand for payment methods, card states, booking kinds and platforms. The
 * cart and card helpers in payment.ts compare against BookingType and PAYMENTINFOSTATE.
 */
export enum EPaymentProcessingType {
  StripeCC = 'STRIPE_CREDITCARD',
  CC = 'CREDITCARD',
  PP = 'PAYPALEXPRESS',
  Sofort = 'SOFORT',
  StripeSofort = 'STRIPE_SOFORT',
  PayoneBluecode = 'PAYONE_BLUECODE',
  None = 'NONE',
  PaypalImmediateCapture = 'PAYPAL_IMMEDIATE_CAPTURE',
  StripeApplePay = 'STRIPE_APPLE_PAY',
  StripeGooglePay = 'STRIPE_GOOGLE_PAY',
}

export enum PAYMENTINFOSTATE {
  /**
   * Neither expired nor suggested: hasExpired looks for INACTIVE, pickPreferredCreditCard for
   * ACTIVE.
   */
  NEW = 'NEW',
  ACTIVE = 'ACTIVE',
  INACTIVE = 'INACTIVE',
}

export enum CreditCardCheckStatus {
  VALID = 'VALID',
  ERROR = 'ERROR',
}

export enum BookingType {
  MULTI_ITEM = 'MULTI_ITEM',
  VOUCHER = 'VOUCHER',
  PACKAGE = 'PACKAGE',
}

export enum ETicketWalletType {
  TrueTicket = 'TRUE_TICKET',
}

export enum TargetPlatform {
  All = 'ALL',
  Ios = 'IOS',
  Android = 'ANDROID',
  Other = 'OTHER',
}
