/*
 * Yes-or-no rules on the state, seats and sale dates of events and performances. The date rules
 * compare with the clock at the moment of the call, so the same performance can get another answer
 * later without any change to its data.
 */
import { EventItem } from '../../store/model/event';
import { SeatState } from '../../store/model/event.enums';
import { Performance } from '../../store/model/performance';

// A date that is missing lies neither ahead nor behind.
const isPast = (date?: string): boolean => Date.parse(date ?? '') < Date.now();
/**
 * Date.parse('') gives NaN, and each comparison with NaN is false. A date that cannot be read
 * therefore gets a no from both helpers.
 */
const isFuture = (date?: string): boolean => Date.parse(date ?? '') > Date.now();

export const isEventActive = ({ basicEventInfo }: EventItem): boolean =>
  basicEventInfo.eventState === 'ACTIVE';
export const isEventInPast = ({ basicEventInfo }: EventItem): boolean =>
  basicEventInfo.eventState === 'PAST';
export const isEventFull = ({ basicEventInfo }: EventItem): boolean =>
  basicEventInfo.seatState === SeatState.FULL;

/**
 * A missing performance counts as full and so can't pass as available, whereas the next rule says
 * no for it.
 */
export const isPerformanceFull = (performance?: Performance): boolean =>
  !performance || performance.seatState === SeatState.FULL;
export const isPerformanceAlmostFull = (performance?: Performance): boolean =>
  performance?.seatState === SeatState.LOW;
export const isPerformanceStateOk = ({ performanceState }: Performance): boolean =>
  performanceState === 'OK';
/**
 * Without a presalesEnd the presale has not ended, so such a performance can still be bookable.
 */
export const didPresaleEndForPerformance = ({ presalesEnd }: Performance): boolean =>
  isPast(presalesEnd);
export const isPerformanceBookable = (performance: Performance): boolean =>
  !isPerformanceFull(performance) &&
  isPerformanceStateOk(performance) &&
  !didPresaleEndForPerformance(performance);

export const isPerformancePresaleStartInFuture = (performance?: Performance): boolean =>
  isFuture(performance?.presalesStart);
export const hasSpecialPresaleStart = (performance?: Performance): boolean =>
  Object.keys(performance?.specialPresaleStarts ?? {}).length > 0;
/**
 * One start in the past is enough, whichever key it is stored under.
 */
export const didSpecialPresaleStart = ({ specialPresaleStarts = {} }: Performance): boolean =>
  Object.values(specialPresaleStarts).some(isPast);

/** Whether the visitor can enter the lottery for its tickets now. */
export const preOrderAvailable = (performance?: Performance): boolean =>
  !isFuture(performance?.preOrderPresalesStart) && isFuture(performance?.preOrderProcessingDate);
