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
  /** Wants to be a friend, and waits for an answer. */
  asks?: boolean;
  /** How many events stand on the wish list at first. */
  wishes?: number;
  /** As a friend of the house. */
  membership?: SubscriptionMembershipState;
  failReason?: string;
}

/**
 * One for each state of the person's card and of a friendship, by the address at demo.test. "leyla.frey@demo.test", like
 * any other address, has no account yet.
 */
export const PEOPLE: Record<string, Person | undefined> = {
  'jonas.winter': {
    firstname: 'Jonas',
    lastname: 'Winter',
    permission: APPROVED,
    answer: APPROVED,
    wishes: 4,
    membership: ACTIVE,
  },
  'lene.brandt': { firstname: 'Lene', lastname: 'Brandt', permission: APPROVED, answer: APPROVED },
  'greta.thoms': {
    firstname: 'Greta',
    lastname: 'Thoms',
    permission: APPROVED,
    answer: APPROVED,
    wishes: 1,
    membership: PENDING_MANUAL,
    failReason: 'DOCNOTIDENTIFIED',
  },
  'theo.kessler': {
    firstname: 'Theo',
    lastname: 'Kessler',
    answer: APPROVED,
    asks: true,
    wishes: 2,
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
  'leon.wieck': {
    firstname: 'Leon',
    lastname: 'Wieck',
    permission: APPROVED,
    answer: APPROVED,
    wishes: 3,
  },
  'ida.lindqvist': { firstname: 'Ida', lastname: 'Lindqvist', answer: APPROVED, asks: true },
  /** The second demo login: it answers for itself. */
  paula: { firstname: 'Paula', lastname: 'Sandmann', permission: REQUESTED, answer: REQUESTED },
};

export const personOf = (email = ''): Person | undefined =>
  PEOPLE[email.toLowerCase().replace(/(\+.*)?@demo\.test$/, '')];
