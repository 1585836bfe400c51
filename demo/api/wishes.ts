import { EventItem, PerformanceAlert } from '../../src/store/model/event';
import { User } from '../../src/store/model/user';
import { Address, ApiRequest } from '../contract';
import { season } from '../season/season';

/** What a person has a heart for and wants to be reminded of, by event. */
interface Wishes {
  favourites: Set<number>;
  alerts: Map<number, PerformanceAlert>;
}

const wishes = new WeakMap<User, Wishes>();

function wishesOf({ session }: Pick<ApiRequest, 'session'>): Wishes {
  const held = wishes.get(session.user) ?? { favourites: new Set(), alerts: new Map() };
  wishes.set(session.user, held);
  return held;
}

/** The event as this person sees it. */
export const withHeart = (event: EventItem, request: ApiRequest): EventItem => ({
  ...event,
  favorised: wishesOf(request).favourites.has(event.id),
});

const readId = ({ params }: ApiRequest): number => Number(params['eventId']);

export const wishAddresses: Address[] = [
  {
    at: 'GET /favourites/add/{eventId}',
    type: 'performance',
    query: 'salesChannelKey',
    answer: (request) => void wishesOf(request).favourites.add(readId(request)),
  },
  {
    at: 'GET /favourites/delete/{eventId}',
    type: 'performance',
    query: 'salesChannelKey',
    answer: (request) => void wishesOf(request).favourites.delete(readId(request)),
  },
  {
    at: 'GET /performancealert/client',
    type: 'performancealert',
    query: 'salesChannelKey',
    answer: (request) => {
      const { favourites, alerts } = wishesOf(request);
      return season[request.language].events
        .filter(({ id }) => favourites.has(id) || alerts.has(id))
        .map((event) => ({
          event: withHeart(event, request),
          favourite: favourites.has(event.id),
          performanceAlerts: [alerts.get(event.id) ?? []].flat(),
        }));
    },
  },
  {
    at: 'GET /performancealert/client/{eventId}',
    type: 'performancealert',
    answer: (request) => [wishesOf(request).alerts.get(readId(request)) ?? []].flat(),
  },
  {
    at: 'POST /performancealert/client/{eventId}',
    type: 'performancealert',
    body: 'alertType anyPerformance performanceIds? promotionTagLabel salesChannelKey',
    answer: setAlert,
  },
];

/** An alert without a date is none: it goes, and nothing is answered. */
function setAlert(request: ApiRequest<PerformanceAlert>): PerformanceAlert | undefined {
  const { alerts } = wishesOf(request);
  const eventId = readId(request);
  const alert = { ...request.body, eventId };
  if (alert.anyPerformance || alert.performanceIds?.length) alerts.set(eventId, alert);
  else alerts.delete(eventId);
  return alerts.get(eventId);
}
