/*
 * Joins the subscriptions on offer with the memberships that users have in them. Offers are stored
 * by subscription, memberships by user and then by subscription, and `toSubscriptionViewModel`
 * converts the latter when they are read. The visitor's memberships are found with the user id of
 * the auth selectors, those of others with an id passed in. The narrower selectors build on these
 * two and share their converted records.
 */
import { createSelector } from '@ngrx/store';
import { Map } from 'immutable';
import { Id, toKey } from '../model/key';
import { toSubscriptionViewModel } from '../model/subscription';
import { RootState } from '../state/root.state';
import { AuthSelectors } from './auth.selectors';
import { memoizeByJson } from './memoize-by-json';

const selectSubscriptions = (state: RootState) => state.subscriptions;
const selectOffers = createSelector(selectSubscriptions, ({ subscriptions }) => subscriptions);
const selectMemberships = createSelector(
  selectSubscriptions,
  ({ subscriptionsWithMemberships }) => subscriptionsWithMemberships,
);

/**
 * A user without memberships gets an empty map, so the lookup built on this needs no check of its
 * own.
 */
const selectOtherUserSubscriptions = memoizeByJson((userId: Id) =>
  createSelector(selectMemberships, (memberships) =>
    (memberships.get(toKey(userId)) ?? Map()).map(toSubscriptionViewModel),
  ),
);
/**
 * Without a user id there is nothing to look up, and the result is an empty map as for a user
 * without memberships.
 */
const selectMySubscriptions = createSelector(
  selectMemberships,
  AuthSelectors.selectUserId,
  (memberships, userId) =>
    ((userId !== undefined && memberships.get(toKey(userId))) || Map()).map(
      toSubscriptionViewModel,
    ),
);
const selectMySubscription = memoizeByJson((subscriptionId: Id) =>
  createSelector(selectMySubscriptions, (mine) => mine.get(toKey(subscriptionId))),
);

/**
 * In `selectAvailableAndSubscribed` the offers set the keys: with offers 1 and 2 and a membership
 * in 2 and 3, it has offer 1 and membership 2, but no 3. The polling flags are nested the other
 * way round from the memberships, by subscription and then by user, and a gap at either level
 * means false.
 */
export const SubscriptionsSelectors = {
  selectSubscriptions,
  isFetching: createSelector(selectSubscriptions, ({ fetching }) => fetching),
  selectSubscription: memoizeByJson((subscriptionId: Id) =>
    createSelector(selectOffers, (offers) => offers.get(toKey(subscriptionId))),
  ),
  selectMySubscriptions,
  selectMySubscription,
  selectMyFilteredSubscriptions: memoizeByJson((ids: Id[]) =>
    createSelector(selectMySubscriptions, (mine) => {
      // Brought to the form of the map's keys, so that numbers match too. Ids without a membership
      // are left out, and an empty list selects nothing.
      const keys = ids.map(toKey);
      return mine.filter((_subscription, key) => keys.includes(key));
    }),
  ),
  selectMyActiveSubscription: memoizeByJson((subscriptionId: Id) =>
    createSelector(selectMySubscription(subscriptionId), (mine) =>
      mine?.isActive ? mine : undefined,
    ),
  ),
  selectOtherUserSubscriptions,
  selectOtherUserSubscription: memoizeByJson((userId: Id, subscriptionId: Id) =>
    createSelector(selectOtherUserSubscriptions(userId), (theirs) =>
      theirs.get(toKey(subscriptionId)),
    ),
  ),
  /** Every offer, with the visitor's own membership where there is one. */
  selectAvailableAndSubscribed: createSelector(
    selectOffers,
    selectMySubscriptions,
    (offers, mine) => offers.map((offer, key) => mine.get(key) ?? offer),
  ),
  subscriptionIsPolling: memoizeByJson((subscriptionId: Id, userId: Id) =>
    createSelector(
      selectSubscriptions,
      ({ isPolling }) => isPolling.get(toKey(subscriptionId))?.get(toKey(userId)) ?? false,
    ),
  ),
};
