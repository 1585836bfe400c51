/*
 * Works out how a user stands with a membership offer. A request is kept in memory with its time
 * and decision, and the outcome is computed on reading: pending until the decision's delay is
 * over, then its result. Without a request, a membership may follow from others or belong to the
 * account from the start.
 */
import { SubscriptionMembershipState } from '../../src/store/model/membership.enums';
import { SubscriptionMembership } from '../../src/store/model/subscription';
import { User } from '../../src/store/model/user';
import { toDate } from '../season/calendar';
import { Decision, DECISIONS, memberships, SEASON_CARD } from '../season/memberships';
import { personOf } from './people';

const { ACTIVE, PENDING } = SubscriptionMembershipState;
const MAX_REQUESTS = 3;

interface Request {
  decision: Decision;
  since: number;
  /** Also those before it. */
  count: number;
}

/** By person and offer. */
const requests = new Map<string, Request>();
const keyOf = (userId: number, offerId: number) => `${userId}/${offerId}`;

/**
 * A repeated request starts the wait again and replaces the earlier decision, but keeps counting.
 * The limit isn't enforced here; isExhausted only reports it.
 */
export function requestMembership(
  userId: number,
  offerId: number,
  decision = DECISIONS[offerId],
): void {
  const key = keyOf(userId, offerId);
  const count = (requests.get(key)?.count ?? 0) + 1;
  requests.set(key, { decision, since: Date.now(), count });
}

export const isExhausted = (userId: number, offerId: number): boolean =>
  (requests.get(keyOf(userId, offerId))?.count ?? 0) >= MAX_REQUESTS;

/** What came of the last request, else what the account has from the start. */
export function membershipOf(user: User, offerId: number): SubscriptionMembership | undefined {
  // A request takes precedence even if it was turned down: what was earned or there at first is
  // then no longer looked at.
  const request = requests.get(keyOf(user.id, offerId));
  if (!request) return findEarned(user, offerId) ?? findFirst(user, offerId);
  const { decision, since } = request;
  // The delay is in seconds, the clock in milliseconds: with a delay of 5, the request is open for
  // 5000 ms.
  const isOpen = Date.now() - since < decision.after * 1000;
  return isOpen
    ? { subscriptionState: PENDING, failReason: 'NONE' }
    : {
        subscriptionState: decision.state,
        failReason: decision.failReason ?? 'NONE',
        validUntil: toDate(365, '23:59'),
        renewable: false,
      };
}

/** Nobody has to ask for what comes with other memberships. */
function findEarned(user: User, offerId: number): SubscriptionMembership | undefined {
  // This calls membershipOf, which may come back here for each required offer, so offers must not
  // require each other in a circle.
  const steps = memberships.de.find(({ id }) => id === offerId)?.requiredSubscriptions ?? [];
  const last = steps.map(({ id }) => membershipOf(user, id)).at(-1);
  // For an offer that requires nothing this is true, but last is then undefined, so the caller
  // goes on to findFirst.
  const isEarned = steps.every(
    ({ id }) => membershipOf(user, id)?.subscriptionState === SubscriptionMembershipState.ACTIVE,
  );
  return isEarned ? last : undefined;
}

/** The account "member" is a friend of the house, and its season card runs out. */
function findFirst({ email = '' }: User, offerId: number): SubscriptionMembership | undefined {
  const friends = memberships.de[0].id;
  if (email.startsWith('member') && offerId === SEASON_CARD)
    return {
      subscriptionState: ACTIVE,
      failReason: 'NONE',
      validUntil: toDate(12, '23:59'),
      renewable: true,
      promoteRenewableFrom: toDate(-18, '00:00'),
      renewableTo: toDate(12, '23:59'),
    };
  if (offerId !== friends) return undefined;
  const { membership, failReason = 'NONE' } = personOf(email) ?? {};
  // Whoever is neither a "member" nor a person with a membership gets undefined here, and so no
  // membership at all.
  const subscriptionState = email.startsWith('member') ? ACTIVE : membership;
  return (
    subscriptionState && {
      subscriptionState,
      failReason,
      validUntil: toDate(200, '23:59'),
      renewable: false,
    }
  );
}
