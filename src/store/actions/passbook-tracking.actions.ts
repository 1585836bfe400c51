/*
 * Defines the tracking action for an order item's opened passbook.
 */
import { createAction, props } from '@ngrx/store';
import { OrderItem } from '../model/order';

export const PassbookTrackingActions = {
  openPassbook: createAction('[TRACKING] Open Passbook', props<{ orderItem: OrderItem }>()),
};
