import { isPerformanceBookable } from '../../event/data/performance-rules';
import { uniqueBy } from '../../store/model/collection';
import { EventItem } from '../../store/model/event';
import { isSameId, toKey } from '../../store/model/key';
import { PackageItemReservation } from '../../store/model/package';

/**
 * A slot lists an event once for each evening. Here it stands once, with the first evening that can
 * be booked; events that are part of the package already come last.
 */
export function toSlotEvents(
  offered: readonly EventItem[],
  chosen: readonly PackageItemReservation[],
): EventItem[] {
  const chosenIds = new Set(chosen.map(({ performance }) => performance && toKey(performance.id)));
  const bookable = offered
    .filter(({ selectedPerformance: evening }) => evening && isPerformanceBookable(evening))
    .sort((a, b) => dateOf(a) - dateOf(b));
  const events = uniqueBy(bookable, 'id').map((event) => ({
    ...event,
    alreadyChosen: chosenIds.has(toKey(event.id)),
    // Who is told by the server doesn't need to count.
    morePerformancesAvailableRemapped:
      (event.morePerformancesAvailable ?? null) === null &&
      offered.filter(({ id }) => isSameId(id, event.id)).length > 1,
  }));
  return [
    ...events.filter(({ alreadyChosen }) => !alreadyChosen),
    ...events.filter(({ alreadyChosen }) => alreadyChosen),
  ];
}

const dateOf = ({ selectedPerformance }: EventItem): number =>
  Date.parse(selectedPerformance?.date ?? '') || 0;
