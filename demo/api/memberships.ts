/*
 * Shows the memberships on offer and takes requests for them. Offers are shared data for each
 * language, and withMembership lays the state of one user over a copy of an offer. A request is
 * checked in full before requestMembership is called, and the answer is built afterwards so that
 * it shows the new state.
 */
import { SubscriptionMembershipState } from '../../src/store/model/membership.enums';
import { IDDocument, Subscription } from '../../src/store/model/subscription';
import { User } from '../../src/store/model/user';
import { findUser } from '../accounts/accounts';
import { isExhausted, membershipOf, requestMembership } from '../accounts/memberships';
import { Session } from '../accounts/sessions';
import { Address, ApiRequest } from '../contract';
import { memberships } from '../season/memberships';
import { Language } from '../season/programme';
import { Failure } from './failure';

const AT = '/subscriptions';

export const membershipAddresses: Address[] = [
  {
    at: `GET ${AT}/my`,
    query: 'salesChannelKey',
    answer: ({ language, session }) =>
      memberships[language].map((offer) => withMembership(offer, session.user)),
  },
  {
    at: `GET ${AT}/client`,
    query: 'salesChannelKey',
    answer: ({ language }) => memberships[language],
  },
  {
    at: `GET ${AT}/{subscriptionId}`,
    query: 'userId channel',
    answer: ({ language, params, query }) =>
      withMembership(
        findOffer(language, params['subscriptionId']),
        findMember(query.get('userId')),
      ),
  },
  {
    at: `POST ${AT}`,
    type: 'subscription',
    body: 'subscriptionId idDocs channelKey userId',
    answer: request,
  },
];

/**
 * Looks at the first membership of the list alone, so changing the order there changes who counts
 * as a friend. The German list is used just for the id, which must be the same in the other
 * languages.
 */
export const isFriend = ({ user }: Session): boolean =>
  membershipOf(user, memberships.de[0].id)?.subscriptionState ===
  SubscriptionMembershipState.ACTIVE;

interface MembershipRequest {
  subscriptionId: number;
  idDocs: IDDocument[];
  userId: number;
}

function request({ body, language }: ApiRequest<MembershipRequest>): Subscription {
  const offer = findOffer(language, body.subscriptionId);
  const user = findMember(body.userId);
  // The empty object stands in for a user without this membership, whose state is then undefined
  // and passes the check.
  const { subscriptionState } = membershipOf(user, offer.id) ?? {};
  if (subscriptionState === SubscriptionMembershipState.ACTIVE)
    throw new Failure(400, { errorStatusLabel: 'ALREADACTIVE' });
  // Checked before the documents, so somebody with no requests left gets this answer even when the
  // proof is complete.
  if (isExhausted(user.id, offer.id))
    throw new Failure(400, { errorStatusLabel: 'TOOMANYREQUEST' });
  // Every part of one of the documents, and something in each.
  const isProven = offer.validIDDocuments?.some(({ id, documentParts }) =>
    documentParts.every(({ key }) =>
      body.idDocs.some(
        (document) =>
          document.documentTypeId === id &&
          document.key === key &&
          !!(document.value ?? document.base64Image),
      ),
    ),
  );
  // A document with two parts of which one was sent does not count, nor do parts spread over two
  // kinds of document. An offer that names no valid documents gives undefined and is refused too.
  if (!isProven) throw new Failure(400, { errorStatusLabel: 'DOCNOTIDENTIFIED' });
  requestMembership(user.id, offer.id);
  return withMembership(offer, user);
}

function withMembership(offer: Subscription, user: User): Subscription {
  const subscriptionMembership = membershipOf(user, offer.id);
  const requestAmountExhausted = isExhausted(user.id, offer.id);
  // Spreading into a new object keeps the shared offer free of any user's data. Without a
  // membership the key is left out altogether.
  return {
    ...offer,
    requestAmountExhausted,
    ...(subscriptionMembership && { subscriptionMembership }),
  };
}

/**
 * Takes the id as a number from a body or as text from a path; Number makes both comparable.
 */
function findOffer(language: Language, id: unknown): Subscription {
  const offer = memberships[language].find((other) => other.id === Number(id));
  if (!offer) throw new Failure(404, { errorStatusLabel: 'ENTITYNOTFOUND' });
  return offer;
}

function findMember(id: unknown): User {
  const user = findUser(Number(id));
  if (!user) throw new Failure(404, { errorStatusLabel: 'ENTITYNOTFOUND' });
  return user;
}
