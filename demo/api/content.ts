/*
 * Serves the editorial content, the lists of events and the venues, each in the language of the
 * request. Lists pass through toList, which cuts out the page the query asks for, while single
 * entries are returned whole or end in a 404. Events are searched with the region of the session's
 * user and then marked for that visitor, first with the heart and then with the lottery.
 */
import { withLottery } from '../accounts/pre-orders';
import { Address } from '../contract';
import { findGroup, findItem } from '../season/content/content';
import { findEvents } from '../season/find-events';
import { houses } from '../season/houses';
import { House } from '../season/programme';
import { season } from '../season/season';
import { Failure } from './failure';
import { toList } from './list';
import { withHeart } from './wishes';

export const contentAddresses: Address[] = [
  {
    at: 'GET /queryitem/client',
    query: 'groupId regionId salesChannelKey',
    answer: ({ query, language }) =>
      toList(
        findGroup(Number(query.get('groupId')), Number(query.get('regionId')), language),
        query,
      ),
  },
  {
    at: 'GET /queryitem/client/singleitem',
    query: 'queryItemId salesChannelKey',
    answer: ({ query, language }) => {
      const item = findItem(Number(query.get('queryItemId')), language);
      if (!item) throw new Failure(404, { errorStatusLabel: 'ENTITYNOTFOUND' });
      return item;
    },
  },
  ...[
    // What a query item lists: its own parameters, and on its page those of the next part.
    `queryItemId basic additional limit allPerformances? sortByDate? dateFrom? dateTo? regionIds?
      hostId? tagids? eventIds? eventstate? durationDays? offset? salesChannelKey`,
    // The events of a venue.
    `hostId dateFrom durationDays stretchDates basic applyuserregion limit eventstate
      eventvisibility sortOrder queryItemId offset salesChannelKey`,
    // The events of a tag.
    'tagids applyuserregion dateFrom durationDays offset salesChannelKey',
    // What a filter asks for.
    `hostId? hostIds? eventIds? promotionTagLabels? applyuserregion? dateFrom durationDays basic sortByDate keywords?
      stretchDates? allPerformances? additional? recommendationImpact limit region? regionIds? offset
      context? salesChannelKey`,
  ].map((query): Address => ({
    at: 'GET /events',
    query,
    // The query shapes above all share this answer; they are separate addresses because each names
    // a different set of parameters. Marking happens before paging, so it runs for every event
    // found and not just for those on the page.
    answer: (request) =>
      toList(
        findEvents(request.query, request.language, request.session.user.regionId).map((event) =>
          withLottery(withHeart(event, request), request),
        ),
        request.query,
      ),
  })),
  {
    at: 'GET /hostscache',
    query: 'basic additional region? regionIds? hostIds? limit? offset? salesChannelKey',
    answer: ({ query, language }) => {
      // getAll gives an empty array when the parameter is absent, and isWanted takes an empty
      // array as no restriction. When both filters are given, a house must meet both.
      const regionIds = query.getAll('regionIds').map(Number);
      const hostIds = query.getAll('hostIds').map(Number);
      const isWanted = ({ id, region }: House) =>
        (!regionIds.length || regionIds.includes(region.id)) &&
        (!hostIds.length || hostIds.includes(id));
      const found = houses.filter(isWanted).map(({ id }) => id);
      // Hosts asked for by id come back in the order of the request: hostIds 7 and 3 give 7 first.
      // Otherwise the order of houses counts.
      const order = hostIds.length ? hostIds : found;
      // The filter makes a new array, so sorting it leaves the shared list of the season in its
      // own order.
      return toList(
        season[language].hosts
          .filter(({ id }) => found.includes(id))
          .sort((a, b) => order.indexOf(a.id) - order.indexOf(b.id)),
        query,
      );
    },
  },
  {
    at: 'GET /hostscache/{hostId}',
    query: 'offset limit basic additional hostId salesChannelKey',
    answer: ({ params, language }) => {
      // The path holds text and hosts have numeric ids, hence the conversion; text that is no
      // number finds nothing and gives the 404.
      const host = season[language].hosts.find(({ id }) => id === Number(params['hostId']));
      if (!host) throw new Failure(404, { errorStatusLabel: 'ENTITYNOTFOUND' });
      return host;
    },
  },
];
