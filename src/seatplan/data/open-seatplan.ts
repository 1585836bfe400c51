import { Action } from '@ngrx/store';
import { CartActions } from '../../store/actions/cart.actions';
import { QuotaActions } from '../../store/actions/quota.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { maxTicketsInCart } from '../../store/model/constants';
import { EventItem } from '../../store/model/event';
import { toKey } from '../../store/model/key';
import { SeatplanStart } from '../../store/model/seatplan';

/** Where the visitor chose a quota, or its performance has none, the plan can load. */
export function openSeatplan(start: SeatplanStart, eventItem: EventItem): Action[] {
  const { eventId, performanceId, quotaId, packageId, packageItemId } = start;
  const performance = eventItem.relevantPerformances?.find(
    ({ id }) => toKey(id) === toKey(performanceId),
  );
  if (!performance) return [SeatplanActions.cancelSeatplan()];
  const { maxTicketsPerOrder } = eventItem.additionalEventInfo?.partnerInformation ?? {};
  return [
    SeatplanActions.show({ eventItem, performanceId }),
    CartActions.setMaxTicketInCart({
      performanceId,
      maxTicketsInCart: maxTicketsPerOrder ?? maxTicketsInCart,
    }),
    performance.quotas?.length
      ? quotaId
        ? SeatplanActions.fetch({ queryData: { eventId, performanceId, quotaId } })
        : QuotaActions.fetch({ eventId, performanceId })
      : SeatplanActions.fetch({
          queryData: {
            eventId,
            performanceId,
            ...(packageId && packageItemId && { packageId, packageItemId }),
          },
        }),
  ];
}
