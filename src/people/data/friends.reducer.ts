import { createReducer, on } from '@ngrx/store';
import { OrderedMap } from 'immutable';
import { FriendsActions } from '../../store/actions/friends.actions';
import { FriendStatus } from '../../store/model/account.enums';
import { Friend } from '../../store/model/friend';
import { toKey } from '../../store/model/key';
import { FriendsState, initialFriendsState } from '../../store/state/user.state';

type Friends = OrderedMap<string, Friend>;

/** A relation without a list of its own changes none. */
function change(
  state: FriendsState,
  status: FriendStatus | undefined,
  toNew: (friends: Friends) => Friends,
): FriendsState {
  switch (status) {
    case FriendStatus.Approved:
      return { ...state, approvedFriends: toNew(state.approvedFriends) };
    case FriendStatus.InvitedFriend:
      return { ...state, invitedFriends: toNew(state.invitedFriends) };
    case FriendStatus.InvitedByFriend:
      return { ...state, invitedByFriends: toNew(state.invitedByFriends) };
    default:
      return state;
  }
}

export const friendsReducer = createReducer(
  initialFriendsState,
  on(FriendsActions.fetch, (state) => ({ ...state, fetching: true })),
  on(FriendsActions.fetchSuccess, (state, { friends, status }) =>
    change({ ...state, fetching: false }, status, () =>
      OrderedMap((friends ?? []).map((friend) => [toKey(friend.id), friend])),
    ),
  ),
  on(FriendsActions.fetchSingleSuccess, (state, { friend, status }) =>
    change({ ...state, fetching: false }, status, (friends) =>
      friends.set(toKey(friend.id), friend),
    ),
  ),
  on(FriendsActions.fetchError, (state) => ({ ...state, fetching: false })),
  on(FriendsActions.fetchWishlistSuccess, (state, { id, events }) => ({
    ...state,
    wishlists: state.wishlists.set(toKey(id), events ?? []),
  })),
);
