import { Performance } from '../../store/model/performance';
import { isPerformanceBookable } from '../data/performance-rules';

/** What to show in place of an evening that can no longer be booked; undefined when it can. */
export const findNextBookable = (
  performances: readonly Performance[],
  selected?: Performance,
): Performance | undefined =>
  selected && isPerformanceBookable(selected)
    ? undefined
    : performances.find(
        (performance) =>
          isPerformanceBookable(performance) &&
          (!selected || Date.parse(performance.date) >= Date.parse(selected.date)),
      );
