import { ApprovalStatus } from '../../src/store/model/package.enums';
import { AssignedUser } from '../../src/store/model/reservation';
import { memberships } from '../season/memberships';
import { Language } from '../season/programme';
import { accountOf, isNew } from './accounts';
import { membershipOf } from './memberships';
import { mayBookFor } from './permissions';
import { Session } from './sessions';

/** What the platform tells the visitor about the person that a ticket is for. */
export function describePerson(
  userEmail: string,
  { user }: Session,
  language: Language,
): AssignedUser {
  const account = accountOf(userEmail);
  const hasPermission = account.user === user || mayBookFor(user, account.user);
  const [friends] = memberships[language];
  return {
    userEmail,
    user: isNew(account) ? undefined : account.user,
    hasPermission,
    status: hasPermission ? ApprovalStatus.APPROVED : ApprovalStatus.PENDING,
    // What a ticket for a named person asks for in this season.
    subscriptions: [{ ...friends, subscriptionMembership: membershipOf(account.user, friends.id) }],
  };
}
