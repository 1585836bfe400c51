import { EventItem, PerformanceAlert } from '../../src/store/model/event';
import { User } from '../../src/store/model/user';
import { personOf } from '../accounts/people';
import { Address, ApiRequest } from '../contract';
import { season } from '../season/season';

/** What a person has a heart for and wants to be reminded of, by event. */
interface Wishes {
  favourites: Set<number>;
  alerts: Map<number, PerformanceAlert>;
}

const wishes = new WeakMap<User, Wishes>();

function wishesOf(user: User): Wishes {
  const held = wishes.get(user) ?? { favourites: new Set(firstWishes(user)), alerts: new Map() };
  wishes.set(user, held);
  return held;
}

/** Whoever logs in keeps what they had a heart for before. */
export function takeWishesAlong(stranger: User, user: User): void {
  if (stranger.authenticated) return;
  const { favourites } = wishesOf(user);
  wishesOf(stranger).favourites.forEach((eventId) => favourites.add(eventId));
}

/** Some events from all over the season, other ones for each person. */
function firstWishes({ id, email }: User): number[] {
  const events = season.de.events.filter((_event, index) => index % 7 === id % 7);
  return events.slice(0, personOf(email)?.wishes ?? 0).map((event) => event.id);
}

/** What a friend would like to see, as the visitor sees it. */
export const wishlistOf = (friend: User, request: ApiRequest): EventItem[] =>
  season[request.language].events
    .filter(({ id }) => wishesOf(friend).favourites.has(id))
    .map((event) => withNextEvening(withHeart(event, request)));

/** A list shows one evening of each event. */
const withNextEvening = (event: EventItem): EventItem => ({
  ...event,
  selectedPerformance: event.relevantPerformances?.find(
    ({ date }) => Date.parse(date) > Date.now(),
  ),
});

/** The event as this person sees it. */
export const withHeart = (event: EventItem, request: ApiRequest): EventItem => ({
  ...event,
  favorised: wishesOf(request.session.user).favourites.has(event.id),
});

const readId = ({ params }: ApiRequest): number => Number(params['eventId']);

export const wishAddresses: Address[] = [
  {
    at: 'GET /favourites/add/{eventId}',
    type: 'performance',
    query: 'salesChannelKey',
    answer: (request) => void wishesOf(request.session.user).favourites.add(readId(request)),
  },
  {
    at: 'GET /favourites/delete/{eventId}',
    type: 'performance',
    query: 'salesChannelKey',
    answer: (request) => void wishesOf(request.session.user).favourites.delete(readId(request)),
  },
  {
    at: 'GET /performancealert/client',
    type: 'performancealert',
    query: 'salesChannelKey',
    answer: (request) => {
      const { favourites, alerts } = wishesOf(request.session.user);
      return season[request.language].events
        .filter(({ id }) => favourites.has(id) || alerts.has(id))
        .map((event) => ({
          event: withNextEvening(withHeart(event, request)),
          favourite: favourites.has(event.id),
          performanceAlerts: [alerts.get(event.id) ?? []].flat(),
        }));
    },
  },
  {
    at: 'GET /performancealert/client/{eventId}',
    type: 'performancealert',
    answer: (request) => [wishesOf(request.session.user).alerts.get(readId(request)) ?? []].flat(),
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
  const { alerts } = wishesOf(request.session.user);
  const eventId = readId(request);
  const alert = { ...request.body, eventId };
  if (alert.anyPerformance || alert.performanceIds?.length) alerts.set(eventId, alert);
  else alerts.delete(eventId);
  return alerts.get(eventId);
}
