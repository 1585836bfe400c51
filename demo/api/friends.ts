/*
 * Shows the friends of a visitor and the wishlists they share. Both addresses with an id go
 * through findFriend, which looks only among the visitor's own friends, so an id from elsewhere
 * gives the same 404 as one that does not exist.
 */
import { FriendStatus } from '../../src/store/model/account.enums';
import { Friend } from '../../src/store/model/friend';
import { accountOf } from '../accounts/accounts';
import { friendsOf } from '../accounts/friends';
import { Address, ApiRequest } from '../contract';
import { Failure } from './failure';
import { toList } from './list';
import { visitor } from './visitor';
import { wishlistOf } from './wishes';

/** Friends, and what they share. They come and go by permissions. */
export const friendAddresses: Address[] = [
  {
    at: 'GET /friends',
    query: 'salesChannelKey status',
    answer: ({ query, session }) =>
      friendsOf(visitor(session)).filter(({ status }) => status === query.get('status')),
  },
  { at: 'GET /friends/{id}', query: 'salesChannelKey', answer: findFriend },
  {
    at: 'GET /friends/{id}/wishlist',
    query: 'salesChannelKey',
    answer: (request) => {
      const { status, email = '' } = findFriend(request);
      const isShared = status === FriendStatus.Approved;
      // A friend who is not approved yields an empty list and no error. The wishlist belongs to
      // the friend's account, found by email, but is built with the visitor's request.
      return toList(isShared ? wishlistOf(accountOf(email).user, request) : [], request.query);
    },
  },
];

function findFriend({ params, session }: ApiRequest): Friend {
  const friend = friendsOf(visitor(session)).find(({ id }) => id === Number(params['id']));
  if (!friend) throw new Failure(404, { errorStatusLabel: 'ENTITYNOTFOUND' });
  return friend;
}
