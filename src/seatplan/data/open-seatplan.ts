/*
 * Turns the wish to open a seat plan into a list of actions: show it, set the ticket limit, then
 * load the plan or the quotas. It only builds them and dispatches nothing itself.
 */
import { Action } from '@ngrx/store';
import { CartActions } from '../../store/actions/cart.actions';
import { QuotaActions } from '../../store/actions/quota.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { maxTicketsInCart } from '../../store/model/constants';
import { EventItem } from '../../store/model/event';
import { isSameId } from '../../store/model/key';
import { SeatplanStart } from '../../store/model/seatplan';

/**
 * Where the visitor chose a quota, or its performance has none, the plan can load. A package has seats
 * of its own, whatever is set aside for whom.
 */
export function openSeatplan(start: SeatplanStart, eventItem: EventItem): Action[] {
  const { eventId, performanceId, quotaId, packageId, packageItemId } = start;
  // An unknown performance, or an event without any, leads to cancelling alone.
  const performance = eventItem.relevantPerformances?.find(({ id }) => isSameId(id, performanceId));
  if (!performance) return [SeatplanActions.cancelSeatplan()];
  const plan = { eventId, performanceId };
  // Only a missing limit falls back to the constant; a limit of 4 stays 4.
  const { maxTicketsPerOrder } = eventItem.additionalEventInfo?.partnerInformation ?? {};
  // The package is checked first. Quotas without a choice are fetched instead of the plan, and a
  // quotaId is ignored where the performance has no quotas.
  return [
    SeatplanActions.show({ eventItem, performanceId }),
    CartActions.setMaxTicketInCart({
      performanceId,
      maxTicketsInCart: maxTicketsPerOrder ?? maxTicketsInCart,
    }),
    packageId
      ? SeatplanActions.fetch({ queryData: { ...plan, packageId, packageItemId } })
      : performance.quotas?.length
        ? quotaId
          ? SeatplanActions.fetch({ queryData: { ...plan, quotaId } })
          : QuotaActions.fetch(plan)
        : SeatplanActions.fetch({ queryData: plan }),
  ];
}
