import { createAction, props } from '@ngrx/store';
import { FriendStatus } from '../model/account.enums';
import { EventItem } from '../model/event';
import { Friend } from '../model/friend';
import { Id } from '../model/key';

export const FriendsActions = {
  fetch: createAction(
    '[Friends] Fetch',
    props<{
      stati: FriendStatus[];
      fetchWishlist: boolean;
      /** Something has changed since: waits for a fetch under way, which would drop any other. */
      afterChange?: boolean;
    }>(),
  ),
  fetchSuccess: createAction(
    '[Friends] Fetch Success',
    props<{ friends: Friend[]; status: FriendStatus }>(),
  ),
  /** With an id, when it was about one friend. `isStranger`: the server knows of no relation. */
  fetchError: createAction('[Friends] Fetch Error', (id?: Id, isStranger = false) => ({
    id,
    isStranger,
  })),
  fetchSingle: createAction('[Friends] Fetch Single', props<{ id: Id }>()),
  fetchSingleSuccess: createAction(
    '[Friends] Fetch Single Success',
    props<{ friend: Friend; status: FriendStatus }>(),
  ),
  rejectSuccess: createAction('[Friends] Reject Success', (permissionId?: Id) => ({
    permissionId,
  })),
  fetchWishlist: createAction('[Friends] Fetch Wishlist', props<{ id: Id }>()),
  fetchWishlistSuccess: createAction(
    '[Friends] Fetch Wishlist Success',
    props<{ id: Id; events: EventItem[] }>(),
  ),
  fetchWishlistError: createAction('[Friends] Fetch Wishlist Error', props<{ id: Id }>()),
};
