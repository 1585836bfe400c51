import { EventItem } from '../../src/store/model/event';
import { withLottery } from '../accounts/pre-orders';
import { Address, ApiRequest } from '../contract';
import { findEvents } from '../season/find-events';
import { membershipEvents } from '../season/membership-events';
import { promotionTags } from '../season/promotions';
import { season } from '../season/season';
import { Failure } from './failure';
import { withHeart } from './wishes';

export const eventAddresses: Address[] = [
  { at: 'GET /events/eventsbyname', answer: listNames },
  ...[
    `eventId performanceId? basic additional details performanceinfo recommendationImpact
      includeHiddenPromotions salesChannelKey`,
    // What lies in a message.
    'eventId basic additional details performanceinfo includeHiddenPromotions salesChannelKey',
    // After a login in the middle of a booking.
    'eventId performanceId performanceinfo salesChannelKey',
    // The platform spells it so.
    'includeBasicInfo includeAdditonalInfo salesChannelKey',
  ].map((query): Address => ({ at: 'GET /events/{eventId}', query, answer: showEvent })),
  {
    at: 'POST /promotion',
    type: 'json',
    body: 'performanceIds promotionIds',
    answer: ({ body, language }: ApiRequest<{ performanceIds: string[] }>) =>
      season[language].events.find(({ relevantPerformances = [] }) =>
        relevantPerformances.some(({ id }) => body.performanceIds.includes(id)),
      )?.performancePromotion,
  },
  {
    at: 'GET /promotion/taglabels',
    type: 'json',
    query: 'showInFilter',
    answer: ({ language }) => promotionTags(language),
  },
  {
    at: 'GET /partners/{partnerId}/status',
    // One of them always has trouble: see demo/season/booking-states.ts.
    answer: ({ params }) => ({ status: params['partnerId'] === '99' ? 'WARNING' : 'OK' }),
  },
];

/** The event with its coming performances; the selected one is the one asked for, or the next. */
function showEvent(request: ApiRequest): EventItem {
  const { params, query } = request;
  const event = findEvent(Number(params['eventId']), request);
  const coming = event.relevantPerformances!.filter(({ date }) => Date.parse(date) > Date.now());
  const selectedPerformance =
    coming.find(({ id }) => id === query.get('performanceId')) ?? coming[0];
  const shown = { ...withHeart(event, request), selectedPerformance, relevantPerformances: coming };
  return withLottery(shown, request);
}

/** What is on in the visitor's region. The same work may be played by several houses. */
function listNames({ language, session }: ApiRequest) {
  const events = findEvents(new URLSearchParams(), language, session.user.regionId);
  const names = new Set(events.map(({ basicEventInfo }) => basicEventInfo.name));
  return [...names].map((localizedEventName) => ({
    localizedEventName,
    eventIds: events
      .filter(({ basicEventInfo }) => basicEventInfo.name === localizedEventName)
      .map(({ id }) => id),
  }));
}

function findEvent(eventId: number, { language }: ApiRequest): EventItem {
  const events = [...season[language].events, ...membershipEvents[language]];
  const event = events.find(({ id }) => id === eventId);
  if (!event) throw new Failure(404, { errorStatusLabel: 'ENTITYNOTFOUND' });
  return event;
}
