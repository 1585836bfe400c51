/*
 * Answers a query for events from the season. matches judges the event itself, isInTime each of
 * its performances, and an event with no performance left disappears. Both rely on isAmong, where
 * a parameter that is absent lets everything through.
 */
import { EventItem } from '../../src/store/model/event';
import { SeatState } from '../../src/store/model/event.enums';
import { Performance } from '../../src/store/model/performance';
import { houses } from './houses';
import { Language } from './programme';
import { season } from './season';

const DAY = 86_400_000;

/**
 * The events that a list asks for, each with its first performance that fits, or once for every one
 * of them. Without a region it is the visitor's own.
 */
export function findEvents(
  query: URLSearchParams,
  language: Language,
  ownRegionId?: number,
): EventItem[] {
  const isAsked = (name: string) => query.get(name) === 'true';
  const isOneByOne = isAsked('allPerformances');
  const entries = season[language].events
    .filter((event) => matches(event, query, ownRegionId))
    .flatMap(({ id, basicEventInfo, additionalEventInfo, relevantPerformances = [] }) => {
      const performances = relevantPerformances.filter((performance) =>
        isInTime(performance, query),
      );
      // An undefined end makes slice keep all, so an event with three fitting performances gives
      // three entries one by one, and otherwise one entry with the first.
      return performances
        .slice(0, isOneByOne ? undefined : 1)
        .map((selectedPerformance): EventItem => ({
          id,
          basicEventInfo,
          selectedPerformance,
          ...(isAsked('additional') && { additionalEventInfo }),
          // The app puts together what comes one by one.
          ...(!isOneByOne && { relevantPerformances: performances }),
        }));
    });
  const isSorted = isOneByOne || isAsked('sortByDate') || query.get('sortOrder') === 'BEGIN';
  // flatMap has made a new array, so sorting in place leaves the season as it was.
  return isSorted ? entries.sort((a, b) => dateOf(a) - dateOf(b)) : entries;
}

const dateOf = ({ selectedPerformance }: EventItem) => Date.parse(selectedPerformance!.date);

function matches(
  { id, basicEventInfo, additionalEventInfo }: EventItem,
  query: URLSearchParams,
  ownRegionId?: number,
): boolean {
  const { name, subtitle, hostId, hostName, promotionTags = [] } = basicEventInfo;
  const tags = additionalEventInfo!.tags!;
  const regionId = houses.find((house) => house.id === hostId)!.region.id;
  // Naming a region or switching the user's own off lifts the check against ownRegionId. Otherwise
  // a visitor without a region gets nothing.
  const isAnywhere =
    query.has('region') || query.has('regionIds') || query.get('applyuserregion') === 'false';
  // Values of one field are alternatives, but every field asked for has to fit.
  const held = {
    region: [regionId],
    regionIds: [regionId],
    hostId: [hostId],
    hostIds: [hostId],
    tagids: tags.map((tag) => tag.id),
    promotionTagLabels: promotionTags.map(({ tagLabel }) => tagLabel),
  };
  // Each keyword may be part of a word, so "oper wall" finds Oper am Wall. A missing subtitle
  // joins as an empty string.
  const words = [name, subtitle, hostName, ...tags.map(({ label }) => label)].join(' ');
  return (
    (isAnywhere || regionId === ownRegionId) &&
    Object.entries(held).every(([field, values]) => isAmong(values, query.getAll(field))) &&
    // Events of one name come in one parameter.
    isAmong([id], query.getAll('eventIds').join().match(/\d+/g) ?? []) &&
    (query.get('keywords') ?? '')
      .split(' ')
      .every((word) => words.toLowerCase().includes(word.toLowerCase()))
  );
}

/** Whoever wants nothing in particular takes all. */
const isAmong = (values: unknown[], wanted: string[]): boolean =>
  !wanted.length || values.some((value) => wanted.includes(String(value)));

function isInTime({ date, seatState }: Performance, query: URLSearchParams): boolean {
  const time = Date.parse(date);
  // A missing or unreadable date parses to NaN, which becomes 0 here and Infinity for the end.
  const from = Date.parse(query.get('dateFrom') ?? '') || 0;
  const days = Number(query.get('durationDays') ?? Infinity);
  const until = Date.parse(query.get('dateTo') ?? '') || Infinity;
  // The earlier end wins. With durationDays 7 and no dates, that is seven days from now. Any seat
  // state but FULL counts as ACTIVE.
  return (
    time > Date.now() &&
    time >= from &&
    time <= Math.min(until, (from || Date.now()) + days * DAY) &&
    isAmong([seatState === SeatState.FULL ? 'FULL' : 'ACTIVE'], query.getAll('eventstate'))
  );
}
