/*
 * Checks in one table whether something holds a step up and whether something is left after it.
 * Each row gives the step, the list it belongs to and what the visitor holds.
 */
import { SubscriptionMembershipState } from '../../store/model/membership.enums';
import { Subscription } from '../../store/model/subscription';
import {
  requiredSubscriptionsWithHigherPriority,
  requiredSubscriptionsWithLowerPriority,
} from './pending-steps';

const { ACTIVE, FAILED } = SubscriptionMembershipState;
/**
 * A step without a priority has rank 0, so 4 and 5 below are equals and neither waits for the
 * other.
 */
const step = (id: number, priority?: number, activationPossible = true): Subscription => ({
  id,
  label: '',
  priority,
  activationPossible,
});
const held = (id: number, subscriptionState = ACTIVE): Subscription => ({
  ...step(id),
  subscriptionMembership: { subscriptionState },
});
const [FIRST, SECOND, THIRD] = [step(1, 3), step(2, 2), step(3, 1)];
const STEPS = [FIRST, SECOND, THIRD];

// Once the visitor holds any entry, missing ones no longer count: with only 1 held, THIRD isn't
// left to do after SECOND.
it.each<[string, Subscription, Subscription[], Subscription[], boolean, boolean]>([
  ['the first of three, without any membership', FIRST, STEPS, [], false, true],
  ['the last of three, without any membership', THIRD, STEPS, [], true, false],
  ['the second, once the first is done', SECOND, STEPS, [held(1)], false, false],
  ['the second, while the first has failed', SECOND, STEPS, [held(1, FAILED)], true, false],
  ['one beside others of the same rank', step(4), [step(4), step(5)], [], false, false],
  ['one after a step outside the app', SECOND, [step(1, 3, false), SECOND], [], false, false],
])('%s', (_, current, steps, mine, isBlocked, isMoreToDo) => {
  expect(requiredSubscriptionsWithHigherPriority(current, steps, mine)).toBe(isBlocked);
  expect(requiredSubscriptionsWithLowerPriority(current, steps, mine)).toBe(isMoreToDo);
});
