import { createSelector } from '@ngrx/store';
import { OrderedMap } from 'immutable';
import { FriendStatus } from '../model/account.enums';
import { Friend } from '../model/friend';
import { Id, toKey } from '../model/key';
import { RootState } from '../state/root.state';
import { memoizeByJson } from './memoize-by-json';

const selectSlice = (state: RootState) => state.friends;
const selectWishlists = createSelector(selectSlice, ({ wishlists }) => wishlists);
const NO_FRIENDS = OrderedMap<string, Friend>();
const NO_EVENTS: [] = [];

const selectFriends = memoizeByJson((status: FriendStatus) =>
  createSelector(selectSlice, (state) => {
    switch (status) {
      case FriendStatus.Approved:
        return state.approvedFriends;
      case FriendStatus.InvitedFriend:
        return state.invitedFriends;
      case FriendStatus.InvitedByFriend:
        return state.invitedByFriends;
      default:
        return NO_FRIENDS;
    }
  }),
);

export const FriendsSelectors = {
  isFetching: createSelector(selectSlice, ({ fetching }) => fetching),
  selectFriends,
  selectFriend: memoizeByJson((id: Id, status: FriendStatus) =>
    createSelector(selectFriends(status), (friends) => friends.get(toKey(id))),
  ),
  selectFriendsWithWishlist: memoizeByJson((status: FriendStatus) =>
    createSelector(selectFriends(status), selectWishlists, (friends, wishlists) =>
      friends.filter((_friend, key) => wishlists.has(key)),
    ),
  ),
  /** One without events counts, too. */
  hasWishlist: memoizeByJson((friendId: Id) =>
    createSelector(selectWishlists, (wishlists) => wishlists.has(toKey(friendId))),
  ),
  selectWishlist: memoizeByJson((friendId: Id) =>
    createSelector(selectWishlists, (wishlists) => wishlists.get(toKey(friendId)) ?? NO_EVENTS),
  ),
};
