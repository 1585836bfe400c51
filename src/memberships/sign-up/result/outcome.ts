import { SubscriptionMembershipState } from '../../../store/model/membership.enums';
import { isKnownState, Subscription } from '../../../store/model/subscription';

const { ACTIVE, PENDING, PENDING_MANUAL } = SubscriptionMembershipState;

const STAFF_CAN_HELP = [
  'DOCNOTIDENTIFIED',
  'NOTSUPPORTEDDOCTYPE',
  'DOCUSEDTWICE',
  'NONAMEMATCH',
  'DATAUSEDTWICE',
];
const ANOTHER_TRY_CAN_HELP = ['DOCNOTIDENTIFIED', 'DOCNOTVALID', 'NOTSUPPORTEDDOCTYPE', 'UNKNOWN'];

interface Progress {
  isPolling: boolean;
  /** The first answer may still come. */
  isPatient: boolean;
  /** The server has just told all there is. */
  isAnswered: boolean;
  /** A purchase follows. */
  goesOn: boolean;
}

export interface Outcome {
  kind: 'granted' | 'going-on' | 'waiting' | 'unknown' | 'none' | 'refused';
  state?: SubscriptionMembershipState;
  /** Missing when the server gives none. */
  reason?: string;
  staffDecides?: boolean;
  canTryAgain?: boolean;
}

/** What there is to say of a membership. There is always something: nobody waits before a blank page. */
export function describeOutcome(
  subscription: Subscription | undefined,
  { isPolling, isPatient, isAnswered, goesOn }: Progress,
): Outcome {
  const membership = subscription?.subscriptionMembership;
  const { subscriptionState: state, failReason } = membership ?? {};
  if (state === ACTIVE) return { kind: goesOn ? 'going-on' : 'granted', state };
  if (isPolling) return { kind: 'waiting' };
  if (!membership && isAnswered) return { kind: 'none' };
  if (!membership || state === PENDING) return { kind: isPatient ? 'waiting' : 'unknown' };
  // One that only a newer app knows need not be a refusal.
  if (!isKnownState(state)) return { kind: 'unknown' };
  const reason = failReason === 'NONE' ? undefined : failReason || undefined;
  return {
    kind: 'refused',
    state,
    reason,
    staffDecides: state === PENDING_MANUAL && STAFF_CAN_HELP.includes(reason ?? ''),
    canTryAgain: ANOTHER_TRY_CAN_HELP.includes(reason ?? ''),
  };
}
