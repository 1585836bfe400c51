import { SubscriptionMembershipState } from '../../src/store/model/membership.enums';
import { PermissionStatus } from '../../src/store/model/seat.enums';

const { APPROVED, REQUESTED, REJECTED } = PermissionStatus;
const { ACTIVE, PENDING, PENDING_MANUAL, INACTIVE } = SubscriptionMembershipState;

/** Somebody to go out with. */
export interface Person {
  firstname: string;
  lastname: string;
  /** Whether others may book in this name; without it nobody has asked yet. */
  permission?: PermissionStatus;
  /** What an invitation leads to after a few seconds. */
  answer: PermissionStatus;
  /** As a friend of the house. */
  membership?: SubscriptionMembershipState;
  failReason?: string;
}

/**
 * One for each state of the person's card, by the address at demo.test. "leyla.frey@demo.test", like
 * any other address, has no account yet.
 */
export const PEOPLE: Record<string, Person | undefined> = {
  'jonas.winter': {
    firstname: 'Jonas',
    lastname: 'Winter',
    permission: APPROVED,
    answer: APPROVED,
    membership: ACTIVE,
  },
  'lene.brandt': { firstname: 'Lene', lastname: 'Brandt', permission: APPROVED, answer: APPROVED },
  'greta.thoms': {
    firstname: 'Greta',
    lastname: 'Thoms',
    permission: APPROVED,
    answer: APPROVED,
    membership: PENDING_MANUAL,
    failReason: 'DOCNOTIDENTIFIED',
  },
  'theo.kessler': {
    firstname: 'Theo',
    lastname: 'Kessler',
    answer: APPROVED,
    membership: INACTIVE,
  },
  'amina.yildiz': {
    firstname: 'Amina',
    lastname: 'Yildiz',
    permission: REQUESTED,
    answer: REQUESTED,
    membership: PENDING,
  },
  'ruben.okafor': {
    firstname: 'Ruben',
    lastname: 'Okafor',
    permission: REJECTED,
    answer: REJECTED,
    membership: ACTIVE,
  },
};

export const personOf = (email = ''): Person | undefined =>
  PEOPLE[email.toLowerCase().replace(/(\+.*)?@demo\.test$/, '')];
