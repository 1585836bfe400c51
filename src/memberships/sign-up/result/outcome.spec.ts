/*
 * Runs describeOutcome through one table of results, each with a membership state, a fail reason
 * and the progress at that time. A row names the progress flags that differ from the resting
 * values, and the part of the outcome that matters to it.
 */
import { SubscriptionMembershipState } from '../../../store/model/membership.enums';
import { describeOutcome } from './outcome';

const { ACTIVE, CANCELED, FAILED, PENDING, PENDING_MANUAL } = SubscriptionMembershipState;
const answered = { isAnswered: true };
/**
 * Nothing is running and nothing is awaited: the rows switch on single flags by spreading theirs
 * over these.
 */
const progress = { isPolling: false, isPatient: false, isAnswered: false, goesOn: false };

it.each<[string, SubscriptionMembershipState | undefined, string, object, object]>([
  ['is on its way', PENDING, '', { isPolling: true }, { kind: 'waiting' }],
  ['is not there yet', undefined, '', { isPatient: true }, { kind: 'waiting' }],
  ['nobody asked for', undefined, '', { isPatient: true, isAnswered: true }, { kind: 'none' }],
  ['never came', undefined, '', {}, { kind: 'unknown' }],
  ['got lost while it was checked', PENDING, '', {}, { kind: 'unknown' }],
  ['has no state', '' as SubscriptionMembershipState, '', answered, { kind: 'unknown' }],
  ['only a newer app knows', 'PAUSED' as SubscriptionMembershipState, '', {}, { kind: 'unknown' }],
  ['is good', ACTIVE, 'NONE', {}, { kind: 'granted' }],
  ['is good for a purchase', ACTIVE, 'NONE', { goesOn: true }, { kind: 'going-on' }],
  ['belongs to the try before', FAILED, 'DOCNOTVALID', { isPolling: true }, { kind: 'waiting' }],
  [
    'can be better next time',
    FAILED,
    'DOCNOTVALID',
    {},
    { kind: 'refused', reason: 'DOCNOTVALID', canTryAgain: true, staffDecides: false },
  ],
  [
    'is up to the staff',
    PENDING_MANUAL,
    'NONAMEMATCH',
    {},
    { kind: 'refused', canTryAgain: false, staffDecides: true },
  ],
  ['has no reason', CANCELED, 'NONE', {}, { kind: 'refused', reason: undefined }],
])('a result that %s is never a blank page', (_, subscriptionState, failReason, now, outcome) => {
  // An undefined state leaves out the membership as a whole, because describeOutcome tells a
  // missing membership from one with a state it doesn't know.
  const subscriptionMembership =
    subscriptionState === undefined ? undefined : { subscriptionState, failReason };
  const subscription = { id: 1, label: 'Junge Bühne', subscriptionMembership };
  // Compares the named properties alone, so the row for 'granted' need not repeat the state.
  expect(describeOutcome(subscription, { ...progress, ...now })).toMatchObject(outcome);
});
