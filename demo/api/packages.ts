/*
 * Answers which packages are on offer, which evenings can fill their slots and which packages
 * contain an event. Nothing is stored here: replies are put together from the offers, the season
 * and the query, in the language of the request. Package and slot ids go through two lookups that
 * turn an unknown one into a 404, and the package reservations share the one for offers. The two
 * searches under GET /events, one by source and one by slot, hand their results to toList.
 */
import { EventItem } from '../../src/store/model/event';
import { Package } from '../../src/store/model/package';
import { PackageType } from '../../src/store/model/package.enums';
import { Address, ApiRequest } from '../contract';
import { findEvents } from '../season/find-events';
import { findSlot, listEvenings, listOfferEvenings } from '../season/package-events';
import { findOffer, Offer, OFFERS, offersWith, slotsOf, toPackage } from '../season/packages';
import { Language } from '../season/programme';
import { season } from '../season/season';
import { Failure } from './failure';
import { toList } from './list';
import { withHeart } from './wishes';

/**
 * Shared by the two addresses that answer with describe, which reads both names.
 */
const includes = 'includeEvents includePackageItemEvents';

export const packageAddresses: Address[] = [
  {
    at: 'GET /package',
    query: `${includes} validAppVersion salesChannelKey`,
    answer: (request) => OFFERS.map((offer) => describe(offer, request)),
  },
  {
    at: 'GET /package/{packageId}',
    query: `${includes} validAppVersion salesChannelKey`,
    answer: (request) => describe(findAskedOffer(request), request),
  },
  {
    at: 'GET /package/{packageId}/event/{eventId}',
    query: `basic additional details recommendationImpact performanceinfo performanceId
      salesChannelKey`,
    answer: showEvent,
  },
  ...['', '/{eventId}'].map((event): Address => ({
    at: `GET /package/item/{packageItemId}/event${event}`,
    query: 'salesChannelKey',
    // One handler serves both addresses. With the empty suffix !event lets every evening through;
    // otherwise those of the asked event remain. An event that the slot does not have gives an
    // empty list, not a 404.
    answer: ({ params, language }) => ({
      items: listEvenings(findAskedSlot(params['packageItemId']), language).filter(
        ({ id }) => !event || id === Number(params['eventId']),
      ),
    }),
  })),
  {
    at: 'GET /events/{eventId}/package',
    query: 'salesChannelKey',
    // Only packages of type FIX get an events key; for others false is spread, which adds nothing.
    answer: ({ params, language }) =>
      offersWith(Number(params['eventId'])).map((offer) => ({
        ...toPackage(offer, language),
        ...(offer.type === PackageType.FIX && { events: listFirstEvenings(offer, language) }),
      })),
  },
  // What a slot may be filled with: a source that was tapped, and the search in it.
  {
    at: 'GET /events',
    query: 'region tagids allPerformances additional dateFrom durationDays offset salesChannelKey',
    answer: ({ query, language }) => toList(findEvents(query, language), query),
  },
  {
    at: 'GET /events',
    query: `packageItemId keywords applyuserregion eventvisibility dateFrom durationDays offset
      salesChannelKey`,
    // The slot comes from the query here, but an unknown one still ends in a 404 and not in an
    // empty result.
    answer: ({ query, language }) =>
      toList(
        listEvenings(
          findAskedSlot(query.get('packageItemId') ?? ''),
          language,
          query.get('keywords') ?? '',
        ),
        query,
      ),
  },
];

/**
 * Needs nothing but the path, so it works for any address that carries packageId.
 */
export function findAskedOffer({ params }: Pick<ApiRequest, 'params'>): Offer {
  const offer = findOffer(Number(params['packageId']));
  if (!offer) throw new Failure(404, { errorStatusLabel: 'ENTITYNOTFOUND' });
  return offer;
}

function findAskedSlot(itemId: string) {
  const slot = findSlot(Number(itemId));
  if (!slot) throw new Failure(404, { errorStatusLabel: 'ENTITYNOTFOUND' });
  return slot;
}

/** With its events, and those of its slots, as far as the app asks for them. */
function describe(offer: Offer, { query, language }: ApiRequest): Package {
  const pkg = toPackage(offer, language);
  const slots = new Map(slotsOf(offer));
  // Only the exact text true adds the events. Otherwise the key is absent, not an empty list.
  return {
    ...pkg,
    ...(query.get('includeEvents') === 'true' && { events: listOfferEvenings(offer, language) }),
    ...(query.get('includePackageItemEvents') === 'true' && {
      packageItems: pkg.packageItems.map((item) => {
        // Each package item must have a slot under the same id, or reading eventIds throws. A slot
        // without eventIds goes out unchanged, even when events were asked for.
        const slot = slots.get(item.id)!;
        return slot.eventIds ? { ...item, events: listEvenings(slot, language) } : item;
      }),
    }),
  };
}

/** A package that leaves no choice shows what is in it. */
const listFirstEvenings = (offer: Offer, language: Language): EventItem[] => {
  const evenings = listOfferEvenings(offer, language);
  // An evening stays only if it is the first with its event id: ids 4, 4, 9 keep positions 0 and
  // 2.
  return evenings.filter(({ id }, index) => index === evenings.findIndex((one) => one.id === id));
};

/** An event with the evenings that the package has of it. */
function showEvent(request: ApiRequest): EventItem | undefined {
  const { params, query, language } = request;
  const evenings = slotsOf(findAskedOffer(request)).flatMap(([, slot]) =>
    listEvenings(slot, language).filter(({ id }) => id === Number(params['eventId'])),
  );
  const performances = evenings.map(({ selectedPerformance }) => selectedPerformance!);
  // Several slots may hold the same performance, which should be offered once; the first is kept.
  const relevantPerformances = performances.filter(
    ({ id }, index) => index === performances.findIndex((other) => other.id === id),
  );
  // If no slot has the event, evenings is empty, the id is undefined and the handler returns
  // undefined.
  const event = season[language].events.find(({ id }) => id === evenings[0]?.id);
  if (!event) return undefined;
  // A performanceId that is missing or not part of the package falls back to the first
  // performance.
  const selectedPerformance =
    relevantPerformances.find(({ id }) => id === query.get('performanceId')) ??
    relevantPerformances[0];
  // The spread comes first, so that the package's performances replace those the event brings from
  // the season.
  return { ...withHeart(event, request), selectedPerformance, relevantPerformances };
}
