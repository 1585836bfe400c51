import { Values, valuesOf } from '../../store/format/values';
import { Id, isSameId, toKey } from '../../store/model/key';
import { SignUpType, SubscriptionMembershipState } from '../../store/model/membership.enums';
import { Performance } from '../../store/model/performance';
import { Subscription } from '../../store/model/subscription';

/** The programmes of one person, with their memberships: a list, or a map by id. */
type Mine = Values<Subscription> | null;

const find = (mine: Mine | undefined, id: Id): Subscription | undefined =>
  valuesOf(mine).find((held) => isSameId(held.id, id));

const isHeld = (mine: Mine | undefined, id: Id): boolean =>
  find(mine, id)?.subscriptionMembership?.subscriptionState === SubscriptionMembershipState.ACTIVE;

/** Where one signs up, from the root or from a tab. What must be held before is shown first. */
export function getSignUpRoute(subscription: Subscription): (string | Id)[] {
  const { id, requiredSubscriptions, signUpType, purchaseableThroughEventId } = subscription;
  if (requiredSubscriptions?.length) return ['subscription-info', id];
  return signUpType === SignUpType.PurchaseableThroughEvent && purchaseableThroughEventId
    ? ['subscription-info', 'event', purchaseableThroughEventId]
    : ['subscription-sign-up', id];
}

/** Whether all ("AND") or any ("OR") of the required programmes are held. */
export function checkSubscriptions(
  required: readonly Subscription[] | undefined,
  mine: Mine | undefined,
  relation: 'AND' | 'OR' = 'AND',
): { userHasRequiredSubscriptions: boolean } {
  const holds = ({ id }: Subscription) => isHeld(mine, id);
  const isEnough = relation === 'AND' ? required?.every(holds) : required?.some(holds);
  return { userHasRequiredSubscriptions: !required?.length || !!isEnough };
}

/** The visitor's own entry for an offer, and whether its renewal is open now. */
export function isRenewable(mine: Mine | undefined, { id }: Subscription) {
  const addedSubscriptionOnUser = find(mine, id);
  const { renewable, promoteRenewableFrom, renewableTo } =
    addedSubscriptionOnUser?.subscriptionMembership ?? {};
  const now = Date.now();
  return {
    addedSubscriptionOnUser,
    isRenewable:
      !!renewable &&
      Date.parse(promoteRenewableFrom ?? '') < now &&
      now < Date.parse(renewableTo ?? ''),
  };
}

/** The first of the required programmes that is held. */
export const userHasOneOfTheRequiredSubscriptions = (
  required: readonly Subscription[] = [],
  mine?: Mine,
): Subscription | undefined => required.find(({ id }) => isHeld(mine, id));

/** Whether the early presale of a programme that is held has begun. */
export const checkExclusivePresaleRights = (
  specialPresaleStarts: Performance['specialPresaleStarts'],
  required: readonly Subscription[] = [],
  mine?: Mine,
): boolean =>
  required.some(
    ({ id }) =>
      isHeld(mine, id) && Date.parse(specialPresaleStarts?.[toKey(id)] ?? '') < Date.now(),
  );

export const checkIfUserHasPromotionAlertSubscription = (
  { promotionAlerts }: Pick<Performance, 'promotionAlerts'>,
  mine?: Mine,
): boolean =>
  promotionAlerts?.[0]?.requiredSubscriptionIds?.some((id) => isHeld(mine, id)) ?? false;

/** Tells the updates of memberships that a booking depends on from all others. */
export function someSubscriptionStateHasChanged(before?: Mine, after?: Mine): boolean {
  const stateIn = (mine: Mine | undefined, id: Id) =>
    find(mine, id)?.subscriptionMembership?.subscriptionState;
  const known = valuesOf(before);
  return (
    known.length !== valuesOf(after).length ||
    known.some(({ id }) => stateIn(before, id) !== stateIn(after, id))
  );
}
