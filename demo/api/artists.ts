/*
 * Answers searches for artists by name and keeps each visitor's favourite names. The searchable
 * names are gathered once, as the module loads, while favourites live in a map in memory and end
 * with the process. Both changes read the present list through favouritesOf, build a new array
 * from it and pass that to save, whose return value is the answer.
 */
import { User } from '../../src/store/model/user';
import { Address, ApiRequest } from '../contract';
import { season } from '../season/season';
import { visitor } from './visitor';

const AT_FAVOURITES = '/customer/artists';
const MOST_HITS = 20;

/** Everybody on the stages of the season. */
const artists = [
  ...new Set(
    season.de.events
      .flatMap(({ eventDetails }) => eventDetails?.persons ?? [])
      .map(({ name }) => name),
  ),
].sort((a, b) => a.localeCompare(b, 'de'));

const favourites = new Map<User, string[]>();

export const artistAddresses: Address[] = [
  {
    at: 'GET /artists',
    type: 'json',
    query: 'name',
    answer: ({ query }) => {
      const part = query.get('name')!.trim().toLowerCase();
      // The part may stand anywhere in the name; an empty part matches every name and so gives the
      // first 20 in German order.
      return artists.filter((name) => name.toLowerCase().includes(part)).slice(0, MOST_HITS);
    },
  },
  { at: `GET ${AT_FAVOURITES}`, type: 'json', answer: ({ session }) => favouritesOf(session) },
  {
    at: `PUT ${AT_FAVOURITES}`,
    type: 'json',
    body: 'names',
    // The set drops repeats and keeps the first place of a name: [A, B] plus [B, C] is stored as
    // [A, B, C].
    answer: ({ body, session }: ApiRequest<{ names: string[] }>) =>
      save(session, [...new Set([...favouritesOf(session), ...body.names])]),
  },
  {
    at: `DELETE ${AT_FAVOURITES}`,
    type: 'json',
    query: 'names',
    answer: ({ query, session }) =>
      save(
        session,
        favouritesOf(session).filter((name) => !query.getAll('names').includes(name)),
      ),
  },
];

const favouritesOf = (session: ApiRequest['session']): string[] =>
  favourites.get(visitor(session)) ?? [];

function save(session: ApiRequest['session'], names: string[]): string[] {
  favourites.set(visitor(session), names);
  return names;
}
