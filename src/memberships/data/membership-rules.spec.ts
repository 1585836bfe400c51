import { SignUpType, SubscriptionMembershipState } from '../../store/model/membership.enums';
import { Subscription, SubscriptionMembership } from '../../store/model/subscription';
import {
  checkSubscriptions,
  getSignUpRoute,
  isRenewable,
  someSubscriptionStateHasChanged,
  userHasOneOfTheRequiredSubscriptions,
} from './membership-rules';

const { ACTIVE, PENDING } = SubscriptionMembershipState;
const offer = (id: number, rest: Partial<Subscription> = {}): Subscription => ({
  id,
  label: `Club ${id}`,
  ...rest,
});
const member = (id: number, membership: Partial<SubscriptionMembership> = {}) =>
  offer(id, { subscriptionMembership: { subscriptionState: ACTIVE, ...membership } });

describe('memberships', () => {
  afterEach(() => vi.useRealTimers());

  it.each<[required: number[], mine: Subscription[], all: boolean, any: boolean]>([
    [[], [], true, true],
    [[1, 2], [member(2)], false, true],
    [[1, 2], [member(1), member(2)], true, true],
    [[1], [member(1, { subscriptionState: PENDING }), offer(2)], false, false],
  ])('of %j are held by %j: all %s, any %s', (required, mine, all, any) => {
    const offers = required.map((id) => offer(id));
    expect(checkSubscriptions(offers, mine).userHasRequiredSubscriptions).toBe(all);
    expect(checkSubscriptions(offers, mine, 'OR').userHasRequiredSubscriptions).toBe(any);
  });

  it('answer for a booking in the order of the house', () => {
    const mine = new Map([1, 2].map((id) => [String(id), member(id)]));
    expect(userHasOneOfTheRequiredSubscriptions([offer(2), offer(1)], mine)?.id).toBe(2);
  });

  it('can be renewed inside the window only', () => {
    const renewable = (now: string, mine = member(1, window)) => {
      vi.useFakeTimers({ now: Date.parse(now) });
      return isRenewable([mine], offer(1)).isRenewable;
    };
    const [from, to] = ['2031-05-01T00:00:00Z', '2031-06-01T00:00:00Z'];
    const window = { renewable: true, promoteRenewableFrom: from, renewableTo: to };
    expect([from, '2031-05-01T00:00:01Z', to].map((now) => renewable(now))).toEqual([
      false,
      true,
      false,
    ]);
    expect(renewable('2031-05-02T00:00:00Z', member(1, { ...window, renewable: false }))).toBe(
      false,
    );
  });

  it.each<[string, Partial<Subscription>]>([
    ['subscription-sign-up/1', {}],
    ['subscription-info/1', { signUpType: SignUpType.SignUp, requiredSubscriptions: [offer(2)] }],
    [
      'subscription-info/event/9',
      { signUpType: SignUpType.PurchaseableThroughEvent, purchaseableThroughEventId: 9 },
    ],
  ])('begin at %s', (address, rest) => {
    expect(getSignUpRoute(offer(1, rest)).join('/')).toBe(address);
  });

  it('matter to a booking when a state changes', () => {
    const changed = (before: Subscription[], after: Subscription[]) =>
      someSubscriptionStateHasChanged(before, after);
    expect(changed([member(1)], [{ ...member(1), label: 'Neu' }])).toBe(false);
    expect(changed([offer(1)], [offer(2)])).toBe(false);
    expect(changed([offer(1)], [member(1)])).toBe(true);
    expect(changed([], [offer(1)])).toBe(true);
  });
});
