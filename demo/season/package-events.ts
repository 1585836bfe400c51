/*
 * Finds the evenings for the slots of a package by writing a slot as a URL query and handing it to
 * findEvents. A slot can name its events, its genres in a region, or both, and what is missing
 * adds no genre or region to the query. The way back, from an item id to its slot, relies on the
 * numbers that slotsOf gives out.
 */
import { EventItem } from '../../src/store/model/event';
import { findEvents } from './find-events';
import { Offer, OFFERS, Slot, slotsOf } from './packages';
import { Language } from './programme';
import { TAGS } from './tags';

/** What a slot can be filled with, in one entry for each performance. */
export function listEvenings(
  { eventIds = [], sources }: Slot,
  language: Language,
  keywords = '',
): EventItem[] {
  const query = new URLSearchParams({
    keywords,
    allPerformances: 'true',
    additional: 'true',
    applyuserregion: 'false',
    eventIds: eventIds.join(),
  });
  sources?.genres.forEach((genre) => query.append('tagids', `${TAGS[genre].id}`));
  if (sources) query.append('region', `${sources.regionId}`);
  return findEvents(query, language);
}

/** Everything that a package lists by name. */
export const listOfferEvenings = (offer: Offer, language: Language): EventItem[] =>
  listEvenings({ eventIds: listedEvents(offer) }, language);

/**
 * Slots may repeat the same events: the three of package 502 give 903, 904 and 902 once. Slots
 * that only have sources add nothing.
 */
const listedEvents = ({ slots }: Offer): number[] => [
  ...new Set(slots.flatMap(({ eventIds = [] }) => eventIds)),
];

export const findSlot = (itemId: number): Slot | undefined =>
  OFFERS.flatMap(slotsOf).find(([id]) => id === itemId)?.[1];
