import { Rating, RatingBody, RatingResponse } from '../../src/store/model/event';
import { canHear } from '../accounts/permissions';
import { Address, ApiRequest } from '../contract';
import { ratingsOf } from '../season/ratings';
import { season } from '../season/season';
import { Failure } from './failure';

/** What visitors have written since the start. */
const written: Rating[] = [];
let lastId = 0;

export const ratingAddresses: Address[] = [
  {
    at: 'GET /rating',
    type: 'rating-list',
    query: 'event salesChannelKey',
    answer: listRatings,
  },
  {
    at: 'POST /rating',
    type: 'rating',
    body: 'comment rating eventId locale salesChannelKey',
    answer: addRating,
  },
  {
    at: 'PUT /rating/{id}',
    type: 'rating',
    body: 'id comment rating eventId locale salesChannelKey',
    answer: (request: ApiRequest<RatingBody>) => {
      const { comment, rating } = request.body;
      return Object.assign(findOwn(request), { comment, rating });
    },
  },
  {
    at: 'DELETE /rating/block/{id}',
    type: 'rating',
    query: 'salesChannelKey',
    answer: (request) => void written.splice(written.indexOf(findOwn(request)), 1),
  },
];

/** Everybody may say it once. Who isn't logged in is asked to before that. */
function listRatings({ query, language, session }: ApiRequest): RatingResponse {
  const eventId = Number(query.get('event'));
  const event = season[language].events.find(({ id }) => id === eventId);
  if (!event) throw new Failure(404, { errorStatusLabel: 'ENTITYNOTFOUND' });
  const own = written.filter((rating) => rating.eventId === eventId);
  return {
    ratings: [...own, ...ratingsOf(event, language)].filter(({ userId }) =>
      canHear(session.user, userId),
    ),
    addingAllowed: !own.some(({ userId }) => userId === session.user.id),
  };
}

function addRating({ body, session }: ApiRequest<RatingBody>): Rating {
  const { id: userId, authenticated, firstname: firstName = 'Gast' } = session.user;
  if (!authenticated) throw new Failure(401, { errorStatusLabel: 'UNAUTHORIZED' });
  const { comment, rating, eventId } = body;
  const ratingDate = new Date().toISOString();
  const stored = { id: ++lastId, userId, firstName, comment, rating, ratingDate, eventId };
  written.push(stored);
  return stored;
}

function findOwn({ params, session }: ApiRequest<unknown>): Rating {
  const own = written.find(
    ({ id, userId }) => id === Number(params['id']) && userId === session.user.id,
  );
  if (!own) throw new Failure(403, { errorStatusLabel: 'UNAUTHORIZED' });
  return own;
}
