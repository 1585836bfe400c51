import { Id } from './key';
import { SignUpType, SubscriptionMembershipState, VerificationMode } from './membership.enums';

/** A membership programme, with the membership of one user when the answer was asked for one. */
export interface Subscription {
  id: number;
  label: string;
  priority?: number;
  /** "ACTIVE" while the programme takes sign-ups. */
  subscriptionState?: string;
  signUpType?: SignUpType;
  purchaseableThroughEventId?: Id;
  requiredSubscriptions?: Subscription[];
  validIDDocuments?: IDDocumentType[];
  infoText?: string;
  ctaTitle?: string;
  ctaLabel?: string;
  faq?: string;
  signUpOthers?: boolean;
  requestAmountExhausted?: boolean;
  activationPossible?: boolean;
  externalSignUpLink?: string;
  showInProfile?: boolean;
  /** An active membership is shown as a card, where the edition has one. */
  visualizeSubscription?: boolean;
  contributionOptionId?: Id;
  subscriptionMembership?: SubscriptionMembership;
}

export interface SubscriptionMembership {
  subscriptionState: SubscriptionMembershipState;
  failReason?: string;
  validUntil?: string;
  renewable?: boolean;
  promoteRenewableFrom?: string;
  renewableTo?: string;
}

export interface IDDocumentType {
  id: number;
  name: string;
  icon?: string;
  verificationMode: VerificationMode;
  externalProgramId?: string;
  documentParts: IDDocumentPart[];
}

export interface IDDocumentPart {
  key: string;
  /** JSON text of one form field. */
  formFieldConfig?: string;
}

export interface IDDocument {
  documentTypeId: number;
  key: string;
  value?: string;
  base64Image?: string;
}

export interface SubscriptionViewModel extends Subscription {
  isActive: boolean;
  isInactive: boolean;
  /** Neither active nor inactive: the state is shown as plain text. */
  isText: boolean;
  canTryAgain: boolean;
}

const { ACTIVE, INACTIVE, PENDING_MANUAL, FAILED, CANCELED } = SubscriptionMembershipState;

/** One that only a newer app knows has no words here. */
export const isKnownState = (state?: SubscriptionMembershipState): boolean =>
  !!state && Object.values(SubscriptionMembershipState).includes(state);

export function toSubscriptionViewModel(subscription: Subscription): SubscriptionViewModel {
  const state = subscription.subscriptionMembership?.subscriptionState;
  return {
    ...subscription,
    isActive: state === ACTIVE,
    isInactive: state === INACTIVE,
    isText: state !== ACTIVE && state !== INACTIVE,
    canTryAgain:
      !subscription.requestAmountExhausted &&
      !!state &&
      [PENDING_MANUAL, FAILED, CANCELED, INACTIVE].includes(state),
  };
}
