import { parseInZone } from '../../../store/format/date';
import { EventItem } from '../../../store/model/event';
import { isSameId, toKey } from '../../../store/model/key';
import { Package, PackageItemReservation } from '../../../store/model/package';
import { SelectionRestrictionType } from '../../../store/model/package.enums';

type Chosen = readonly PackageItemReservation[];

export const needsSameDay = (pkg?: Package): boolean =>
  !!pkg?.packageItemSelectionRestrictions?.some(
    ({ type }) => type === SelectionRestrictionType.SAME_DAY,
  );

/** What the slot offers on the day of the first chosen evening. */
export function findMatchingEvents(offered: readonly EventItem[], chosen: Chosen): EventItem[] {
  const date = dateOf(chosen[0]?.performance);
  const matching = offered.filter((event) => date && isOnDay(event, date, event));
  const ids = new Set(matching.map(({ id }) => toKey(id)));
  const isPartOfIt = chosen.some(
    ({ performance }) => performance && ids.has(toKey(performance.id)),
  );
  return isPartOfIt ? [] : matching;
}

/** What can't stay beside the new evening. Another date of the same event can. */
export function findOnOtherDays(chosen: Chosen, event: EventItem): PackageItemReservation[] {
  const date = dateOf(event);
  return chosen.filter(
    ({ performance }) =>
      performance &&
      date &&
      !isSameId(performance.id, event.id) &&
      !isOnDay(performance, date, event),
  );
}

const dateOf = (event?: EventItem): string | undefined => event?.selectedPerformance?.date;

/** By the clock of the place: the visitor's own may have another day. */
function isOnDay(event: EventItem, day: string, { basicEventInfo }: EventItem): boolean {
  const [a, b] = [dateOf(event) ?? '', day].map((date) =>
    parseInZone(date, basicEventInfo.timeZoneId),
  );
  return a.hasSame(b, 'day');
}
