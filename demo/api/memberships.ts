import { SubscriptionMembershipState } from '../../src/store/model/membership.enums';
import { Subscription } from '../../src/store/model/subscription';
import { Session } from '../accounts/sessions';
import { Address, ApiRequest } from '../contract';
import { toDate } from '../season/calendar';
import { memberships } from '../season/memberships';

export const membershipAddresses: Address[] = [
  { at: 'GET /subscriptions/my', query: 'salesChannelKey', answer: listMine },
  {
    at: 'GET /subscriptions/client',
    query: 'salesChannelKey',
    answer: ({ language }) => memberships[language],
  },
];

export const isFriend = ({ user }: Session): boolean => !!user.email?.startsWith('member');

/** The account "member@demo.test" is a friend of the house, all others could become one. */
function listMine({ language, session }: ApiRequest): Subscription[] {
  const [friends, ...others] = memberships[language];
  if (!isFriend(session)) return [friends, ...others];
  const subscriptionMembership = {
    subscriptionState: SubscriptionMembershipState.ACTIVE,
    failReason: 'NONE',
    validUntil: toDate(200, '23:59'),
    renewable: false,
  };
  return [{ ...friends, subscriptionMembership }, ...others];
}
