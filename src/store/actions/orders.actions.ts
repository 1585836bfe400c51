/*
 * Defines the actions for loading current and archived orders, which have separate requests,
 * results and errors. Each of the two can be requested throttled or directly.
 */
import { createAction, props } from '@ngrx/store';
import { OrderItem, OrderItemList } from '../model/order';

/**
 * Both archive requests take the same optional page, so a throttled one can be passed on
 * unchanged. fetchArchiveSuccess and fetchMoreArchiveSuccess have equal payloads too: only the
 * type tells them apart.
 */
export const OrdersActions = {
  fetchCurrentThrottled: createAction('[Orders] Fetch Current Throttled'),
  fetchCurrent: createAction('[Orders] Fetch Current'),
  fetchArchiveThrottled: createAction(
    '[Orders] Fetch Archive Throttled',
    (page: { limit?: number; offset?: number } = {}) => page,
  ),
  fetchArchive: createAction(
    '[Orders] Fetch Archive',
    (page: { limit?: number; offset?: number } = {}) => page,
  ),
  fetchCurrentSuccess: createAction(
    '[Orders] Fetch Current Success',
    props<{ result: OrderItemList }>(),
  ),
  fetchArchiveSuccess: createAction(
    '[Orders] Fetch Archive Success',
    props<{ result: OrderItemList }>(),
  ),
  fetchMoreArchiveSuccess: createAction(
    '[Orders] Fetch More Archive Success',
    props<{ result: OrderItemList }>(),
  ),
  fetchCurrentError: createAction('[Orders] Fetch Current Error'),
  fetchArchiveError: createAction('[Orders] Fetch Archive Error'),
  viewed: createAction('[Tracking] Viewed Order Item', props<{ order: OrderItem }>()),
  tabChanged: createAction('[Orders] Tab Changed', props<{ isArchived: boolean }>()),
};
