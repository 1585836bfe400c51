import { createReducer, on } from '@ngrx/store';
import { Map, OrderedMap } from 'immutable';
import { SubscriptionActions } from '../../store/actions/subscription.actions';
import { hasId, Id, toKey } from '../../store/model/key';
import { Subscription } from '../../store/model/subscription';
import { initialSubscriptionsState, SubscriptionsState } from '../../store/state/membership.state';

export const subscriptionsReducer = createReducer(
  initialSubscriptionsState,
  on(SubscriptionActions.fetchList, SubscriptionActions.fetchMy, (state) => ({
    ...state,
    fetching: true,
  })),
  on(SubscriptionActions.fetchListSuccess, (state, { subscriptions }) => ({
    ...state,
    subscriptions: byPriority(subscriptions),
    fetching: false,
  })),
  on(SubscriptionActions.fetchMySuccess, (state, { userId, subscriptions }) => ({
    ...state,
    subscriptionsWithMemberships: state.subscriptionsWithMemberships.set(
      toKey(userId),
      byPriority(subscriptions),
    ),
    fetching: false,
  })),
  on(SubscriptionActions.fetchListError, SubscriptionActions.fetchMyError, (state) => ({
    ...state,
    fetching: false,
  })),
  on(SubscriptionActions.checkMembershipStateSuccess, (state, { userId, subscription }) => ({
    ...state,
    subscriptionsWithMemberships: state.subscriptionsWithMemberships.update(
      toKey(userId),
      OrderedMap<string, Subscription>(),
      (theirs) => theirs.set(toKey(subscription.id), subscription),
    ),
    fetching: false,
  })),
  on(SubscriptionActions.startPolling, (state, { subscriptionId, userId }) =>
    setPolling(state, subscriptionId, userId, true),
  ),
  on(SubscriptionActions.stopPolling, (state, { subscriptionId, userId }) =>
    setPolling(state, subscriptionId, userId, false),
  ),
);

/** The order of every list of memberships: the house decides what comes first. */
const byPriority = (subscriptions: readonly Subscription[]): OrderedMap<string, Subscription> =>
  OrderedMap(
    subscriptions
      .filter(hasId)
      .sort((a, b) => (b.priority ?? 0) - (a.priority ?? 0))
      .map((subscription) => [toKey(subscription.id), subscription]),
  );

const setPolling = (
  state: SubscriptionsState,
  subscriptionId: Id,
  userId: Id,
  isPolling: boolean,
): SubscriptionsState => ({
  ...state,
  isPolling: state.isPolling.update(toKey(subscriptionId), Map<string, boolean>(), (people) =>
    people.set(toKey(userId), isPolling),
  ),
});
