/*
 * Answers questions about one day of an event from its performances, where a single match decides
 * for the whole day. The selection of the listed performances builds on the first of these
 * questions and depends on the order of the days.
 */
import { Map } from 'immutable';
import { DatedPerformance, PerformanceDay } from '../../store/model/performance';
import { isPerformanceBookable } from '../data/performance-rules';

type Day = Pick<PerformanceDay, 'performances'>;

/**
 * An undefined id matches no performance that has an id, which is what leads
 * selectPerformancesPerDate to its last day.
 */
export const dateIsSelected = ({ performances }: Day, performanceId?: string): boolean =>
  performances.some(({ id }) => id === performanceId);

export const dateIsBookable = ({ performances }: Day): boolean =>
  performances.some(isPerformanceBookable);

export const dateIsPromoted = ({ performances }: Day): boolean =>
  performances.some(({ promotedPerformance }) => promotedPerformance);

/** Of the selected day. Without one the last day stands in. */
export const selectPerformancesPerDate = (
  days: Map<number, PerformanceDay>,
  performanceId?: string,
): DatedPerformance[] =>
  (days.find((day) => dateIsSelected(day, performanceId)) ?? days.last())?.performances ?? [];
