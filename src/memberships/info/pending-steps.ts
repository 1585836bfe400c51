import { Values, valuesOf } from '../../store/format/values';
import { SubscriptionMembershipState } from '../../store/model/membership.enums';
import { Subscription } from '../../store/model/subscription';

type Steps = readonly Subscription[] | undefined;
type Mine = Values<Subscription>;

/**
 * What can only be done outside the app holds nothing up. Whoever has no entry at all has everything
 * before them; beside other entries, a missing one doesn't count.
 */
const isPending = (step: Subscription, mine: Mine): boolean => {
  const held = valuesOf(mine);
  const own = held.find(({ id }) => id === step.id);
  const isOpen =
    own?.subscriptionMembership?.subscriptionState !== SubscriptionMembershipState.ACTIVE;
  return !!step.activationPossible && (!held.length || (!!own && isOpen));
};

const rank = ({ priority = 0 }: Subscription) => priority;

/** Whether something has to be done before this step. */
export const requiredSubscriptionsWithHigherPriority = (
  step: Subscription,
  steps: Steps,
  mine: Mine,
): boolean =>
  !!steps?.some(
    (other) => rank(other) > rank(step) && other.id !== step.id && isPending(other, mine),
  );

/** Whether something is left to do after this step. */
export const requiredSubscriptionsWithLowerPriority = (
  step: Subscription,
  steps: Steps,
  mine: Mine,
): boolean =>
  !!steps?.some(
    (other) => rank(other) < rank(step) && other.id !== step.id && isPending(other, mine),
  );
