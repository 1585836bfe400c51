import { EventItem } from '../../src/store/model/event';
import { Address, ApiRequest } from '../contract';
import { season } from '../season/season';
import { Failure } from './failure';

export const eventAddresses: Address[] = [
  {
    at: 'GET /events/{eventId}',
    query: `
      eventId performanceId? basic additional details performanceinfo recommendationImpact
      includeHiddenPromotions salesChannelKey`,
    answer: findEvent,
  },
  {
    at: 'GET /events/{eventId}',
    // The platform spells it so.
    query: 'includeBasicInfo includeAdditonalInfo salesChannelKey',
    answer: findEvent,
  },
  {
    at: 'GET /performancealert/client',
    type: 'performancealert',
    query: 'salesChannelKey',
    answer: () => [],
  },
];

/** The event with its coming performances; the selected one is the one asked for, or the next. */
function findEvent({ params, query, language }: ApiRequest): EventItem {
  const event = season[language].events.find(({ id }) => id === Number(params['eventId']));
  if (!event) throw new Failure(404, { errorStatusLabel: 'ENTITYNOTFOUND' });
  const coming = event.relevantPerformances!.filter(({ date }) => Date.parse(date) > Date.now());
  const selectedPerformance =
    coming.find(({ id }) => id === query.get('performanceId')) ?? coming[0];
  return { ...event, selectedPerformance, relevantPerformances: coming };
}
