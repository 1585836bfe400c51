import { uniqueBy } from '../../store/model/collection';
import { EventItem } from '../../store/model/event';

const dateOf = ({ selectedPerformance }: EventItem) =>
  Date.parse(selectedPerformance?.date ?? '') || Number.MAX_SAFE_INTEGER;

/** A package lists every evening: here each event stands once, with its first one. */
export function previewEvents(evenings: readonly EventItem[]): EventItem[] {
  const sorted = [...evenings].sort((a, b) => dateOf(a) - dateOf(b));
  return uniqueBy(sorted, 'id').map((event) => ({
    ...event,
    morePerformancesAvailableRemapped: evenings.filter(({ id }) => id === event.id).length > 1,
  }));
}
