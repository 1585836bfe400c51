export enum SignUpType {
  PurchaseableThroughEvent = 'PURCHASEABLE_THROUGH_EVENT',
  SignUp = 'SIGN_UP',
}

export enum VerificationMode {
  PICTURE = 'PICTURE',
  FORM = 'FORM',
  QR = 'QR',
  SHEER_ID = 'SHEER_ID',
}

export enum SubscriptionMembershipState {
  PENDING = 'PENDING',
  PENDING_MANUAL = 'PENDING_MANUAL',
  ACTIVE = 'ACTIVE',
  INACTIVE = 'INACTIVE',
  FAILED = 'FAILED',
  REJECTED = 'REJECTED',
  CANCELED = 'CANCELED',
}

export enum RenewUpgrade {
  Renew = 'RENEW',
  Upgrade = 'UPGRADE',
}

export enum ContributionInputType {
  SliderSteps = 'SLIDER_STEPS',
  SliderStepless = 'SLIDER_STEPLESS',
  Button = 'BUTTON',
  NoMultiInput = 'NO_MULTI_INPUT',
}

export enum ContributionOptionType {
  Membership = 'MEMBERSHIP',
  Gift = 'GIFT',
}
