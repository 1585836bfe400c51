import { SubscriptionMembershipState } from '../../store/model/membership.enums';
import { isKnownState, Subscription } from '../../store/model/subscription';

const { PENDING, PENDING_MANUAL, ACTIVE, INACTIVE, FAILED } = SubscriptionMembershipState;

/** What a person's card says about one membership, and offers to do. */
export interface MembershipRow {
  subscription: Subscription;
  state?: SubscriptionMembershipState;
  /** Active and inactive are one word; all others are a sentence. */
  isWord: boolean;
  failReason?: string;
  isMissing: boolean;
  canRefresh: boolean;
  /** What the button to sign up says: a key, or the server's own words. Without it there is none. */
  signUpText?: string;
}

export function toMembershipRow(
  subscription: Subscription,
  isViewer: boolean,
  isKnown: boolean,
): MembershipRow {
  const { subscriptionMembership: membership, signUpOthers } = subscription;
  const state = membership?.subscriptionState;
  const failReason = membership?.failReason;
  const canSignUp = isViewer || !!signUpOthers;
  const isMissing = !membership && !canSignUp;
  return {
    subscription,
    state: isKnown && isKnownState(state) && state !== FAILED ? state : undefined,
    isWord: state === ACTIVE || state === INACTIVE,
    failReason: failReason === 'NONE' ? undefined : failReason,
    isMissing,
    canRefresh: isMissing || state === PENDING || state === PENDING_MANUAL,
    signUpText: canSignUp ? toSignUpText(subscription) : undefined,
  };
}

function toSignUpText({ ctaLabel, subscriptionMembership }: Subscription): string | undefined {
  if (!subscriptionMembership) return ctaLabel || 'package.select-people.button.sign-up';
  switch (subscriptionMembership.subscriptionState) {
    case PENDING_MANUAL:
      return 'package.select-people.button.or-sign-up-again';
    case INACTIVE:
    case FAILED:
      return 'package.select-people.button.sign-up-again';
    default:
      return undefined;
  }
}
