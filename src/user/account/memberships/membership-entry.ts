import { parseInZone } from '../../../store/format/date';
import { isKnownState, SubscriptionViewModel } from '../../../store/model/subscription';

/** What the user page says about one programme: keys of texts, with what they speak of. */
export interface MembershipEntry {
  subscription: SubscriptionViewModel;
  /** Printed as the house's own card, which says the name itself. */
  isCard: boolean;
  lines: { text: string; params?: object; look?: 'active' | 'inactive' }[];
  button?: string;
}

/** Those that the house wants to be seen here: what one is a member of, and what one could be. */
export const filterSubscriptions = (
  subscriptions: readonly SubscriptionViewModel[],
): SubscriptionViewModel[] =>
  subscriptions.filter(
    ({ showInProfile, activationPossible, isActive }) =>
      showInProfile && (activationPossible || isActive),
  );

/** Who is a member already, or can't try again, signs up somebody else. */
export const isForOthers = ({
  subscriptionMembership,
  isActive,
  canTryAgain,
}: SubscriptionViewModel): boolean => !!subscriptionMembership && (isActive || !canTryAgain);

export const toEntry = (
  subscription: SubscriptionViewModel,
  now: number,
  hasCard: boolean,
): MembershipEntry => ({
  subscription,
  isCard: hasCard && !!subscription.visualizeSubscription && subscription.isActive,
  lines: describe(subscription, now),
  button: chooseButton(subscription),
});

function describe(subscription: SubscriptionViewModel, now: number): MembershipEntry['lines'] {
  const { subscriptionMembership: membership, isActive, isInactive } = subscription;
  if (!membership) return [];
  const { renewable, validUntil, renewableTo, subscriptionState } = membership;
  const isValid = renewable ? Date.parse(validUntil ?? '') > now : isActive && !!validUntil;
  if (isValid)
    return [{ text: 'finished-order.subscription.validity', params: { days: toDay(validUntil) } }];
  const look = isActive ? 'active' : isInactive ? 'inactive' : undefined;
  const states = isKnownState(subscriptionState)
    ? [{ text: `user.discounts.state.${subscriptionState}`, look } as const]
    : [];
  if (!renewable) return states;
  return [
    ...states,
    renewableTo
      ? {
          text: 'subscription.signup.renewable-to.not-valid',
          params: { renewableTo: toDay(renewableTo) },
        }
      : { text: 'subscription.signup.renewable-to.generic' },
  ];
}

function chooseButton(subscription: SubscriptionViewModel): string | undefined {
  const { subscriptionMembership: membership, activationPossible, signUpOthers } = subscription;
  const isOpen = signUpOthers || subscription.canTryAgain || !membership || membership.renewable;
  if (!activationPossible || !isOpen) return undefined;
  if (membership?.renewable) return 'subscription.signup.renew.cta';
  return isForOthers(subscription)
    ? 'subscription.signup.register.other'
    : 'subscription.signup.register.self';
}

const toDay = (date = ''): string => parseInZone(date).toFormat('DDD');
