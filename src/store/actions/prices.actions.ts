import { createAction, props } from '@ngrx/store';
import { EventItem } from '../model/event';
import { Id } from '../model/key';
import { AppTicketPrice } from '../model/price';

export const PricesActions = {
  fetch: createAction(
    '[Prices] Fetch',
    props<{ performanceId: Id; packageId?: Id; quotaId?: Id }>(),
  ),
  fetchSuccess: createAction(
    '[Prices] Fetch Success',
    props<{ performanceId: Id; ticketpriceGroups: AppTicketPrice[] }>(),
  ),
  fetchError: createAction('[Prices] Fetch Error', props<{ performanceId: Id }>()),
  show: createAction(
    '[Tracking] Show Prices',
    props<{ eventItem: EventItem; performanceId: Id }>(),
  ),
  clear: createAction('[Prices] Clear', props<{ performanceId: Id }>()),
};
