import { DateTime } from 'luxon';
import { userHasOneOfTheRequiredSubscriptions } from '../../memberships/data/membership-rules';
import { formatDateIntl } from '../../store/format/date';
import { Values } from '../../store/format/values';
import { EventItem } from '../../store/model/event';
import { toKey } from '../../store/model/key';
import { Performance, requiredSubscriptions } from '../../store/model/performance';
import { Subscription } from '../../store/model/subscription';
import {
  didPresaleEndForPerformance,
  didSpecialPresaleStart,
  hasSpecialPresaleStart,
  isEventActive,
  isEventFull,
  isPerformanceFull,
  isPerformancePresaleStartInFuture,
  isPerformanceStateOk,
} from './performance-rules';

/** What the booking button says. Labels are the keys of texts, or ready texts of the server. */
export interface BookingButtonLabels {
  primaryLabel: string;
  primaryLabelTranslateParams?: Record<string, string>;
  secondaryLabel?: string;
  secondaryLabelTranslateParams?: Record<string, string>;
  disabled: boolean;
}

export interface Visitor {
  authenticated?: boolean;
  userSubscriptions?: Values<Subscription>;
}

export interface BookingButtonSituation extends Visitor {
  eventItem?: EventItem;
  /** In the order of their dates: the first one speaks for the day. */
  performancesOnSelectedDate?: readonly Performance[];
}

const enabled = (
  primaryLabel: string,
  primaryLabelTranslateParams?: Record<string, string>,
): BookingButtonLabels => ({ primaryLabel, primaryLabelTranslateParams, disabled: false });
const disabled = (primaryLabel: string): BookingButtonLabels => ({ primaryLabel, disabled: true });

/** The first rule that holds gives the label. */
export function getBookingButtonLabels({
  eventItem,
  performancesOnSelectedDate: performances = [],
  ...visitor
}: BookingButtonSituation): BookingButtonLabels {
  const info = eventItem?.additionalEventInfo;
  if (info && !info.purchasable) {
    return info.externalLink
      ? enabled(info.externalLinkLabel || 'performance.notbookable.external')
      : enabled('button.book');
  }
  const [first] = performances;
  if (!first) return disabled('performance.notbookable.eventpast');
  if (!eventItem || !isEventActive(eventItem)) return disabled('performance.notbookable.long');
  if (isEventFull(eventItem)) return enabled('performance.notbookable.eventsoldout');
  if (performances.every(isPerformanceFull)) {
    return disabled('performance.notbookable.performancesoldout');
  }
  if (performances.every(didPresaleEndForPerformance) || !performances.some(isPerformanceStateOk)) {
    return disabled('performance.notbookable.long');
  }
  if (isPerformancePresaleStartInFuture(first)) {
    return hasSpecialPresaleStart(first)
      ? getLabelsForSpecialPresale(first, visitor)
      : enabled('performance.notbookable.presaleInFuture', { date: toLabel(first.presalesStart) });
  }
  return labelForRequiredSubscriptions(first, visitor) ?? enabled('button.book');
}

/** Members see the start of their own early presale, everybody else the earliest one. */
export function getLabelsForSpecialPresale(
  performance: Performance,
  visitor: Visitor,
): BookingButtonLabels {
  const start = getUserSpecificSpecialPresaleDate(performance, visitor);
  return {
    primaryLabel: didSpecialPresaleStart(performance)
      ? 'performance.bookable.specialpresale-started'
      : 'performance.bookable.specialpresale',
    primaryLabelTranslateParams: { date: toLabel(start, '2-digit') },
    secondaryLabel: 'performance.bookable.generalpresale',
    secondaryLabelTranslateParams: { date: toLabel(performance.presalesStart) },
    disabled: false,
  };
}

export function getUserSpecificSpecialPresaleDate(
  { specialPresaleStarts = {}, specialPresaleStartSubscriptions }: Performance,
  { authenticated, userSubscriptions }: Visitor,
): string | undefined {
  const held =
    authenticated &&
    userHasOneOfTheRequiredSubscriptions(specialPresaleStartSubscriptions, userSubscriptions);
  return (
    (held && specialPresaleStarts[toKey(held.id)]) || getEarliestPresaleDate(specialPresaleStarts)
  );
}

export const getEarliestPresaleDate = (starts: Record<string, string> = {}): string | undefined =>
  Object.values(starts).sort((a, b) => Date.parse(a) - Date.parse(b))[0];

function labelForRequiredSubscriptions(
  performance: Performance,
  { authenticated, userSubscriptions }: Visitor,
): BookingButtonLabels | undefined {
  const required = requiredSubscriptions(performance);
  if (!required.length) return undefined;
  if (!authenticated) return enabled('button.login');
  if (userHasOneOfTheRequiredSubscriptions(required, userSubscriptions)) return undefined;
  const [{ ctaLabel, label }, ...others] = required;
  if (others.length) return enabled('button.get-access');
  return ctaLabel ? enabled(ctaLabel) : enabled('button.get-access', { subscription: label });
}

const toLabel = (date = '', month: 'short' | '2-digit' = 'short'): string =>
  formatDateIntl(DateTime.fromISO(date), {
    month,
    day: '2-digit',
    hour: '2-digit',
    minute: '2-digit',
  });
