import { EventItem, PerformanceAlert } from '../../store/model/event';
import { PerformanceAlertType } from '../../store/model/event.enums';
import { Performance } from '../../store/model/performance';
import { isEventInPast, isPerformanceFull } from '../data/performance-rules';

const { SeatAvailable, PromoAvailable } = PerformanceAlertType;

/** What the visitor waits for. An alert that is there already is changed, not replaced by another. */
export function purposeOf(
  event: EventItem,
  performance: Performance,
  [stored]: readonly PerformanceAlert[],
): Pick<PerformanceAlert, 'alertType' | 'promotionTagLabel'> {
  const isSoldOut = isPerformanceFull(performance) && !isEventInPast(event);
  return {
    alertType: stored?.alertType ?? (isSoldOut ? SeatAvailable : PromoAvailable),
    promotionTagLabel:
      stored?.promotionTagLabel || performance.promotionAlerts?.[0]?.tagLabel || '',
  };
}

export const isCovered = (alerts: readonly PerformanceAlert[], { id }: Performance): boolean =>
  alerts.some(
    ({ anyPerformance, performanceIds }) => anyPerformance || performanceIds?.includes(Number(id)),
  );

/** The coming dates that the alert covers or can cover. */
export const datesFor = (
  { relevantPerformances = [] }: EventItem,
  alertType: PerformanceAlertType,
  alerts: readonly PerformanceAlert[],
): Performance[] =>
  relevantPerformances.filter((performance) => {
    const qualifies =
      alertType === SeatAvailable
        ? isPerformanceFull(performance)
        : !!performance.promotionAlerts?.length;
    return (
      Date.parse(performance.date) > Date.now() && (qualifies || isCovered(alerts, performance))
    );
  });
