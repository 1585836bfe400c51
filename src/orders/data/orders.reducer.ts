import { createReducer, on } from '@ngrx/store';
import { initAction } from '../../store/actions/init.actions';
import { OrderItem } from '../../store/model/order';
import { StorageKeys } from '../../store/model/storage-keys';
import { isRecordList, readStored } from '../../store/model/stored';
import { initialOrdersState, OrderListState } from '../../store/state/orders.state';

const restore = (state: OrderListState, text: unknown): OrderListState => {
  const orderList = readStored<OrderItem[]>(text, isRecordList) ?? [];
  return { ...state, fetching: false, hasOrders: orderList.length > 0, orderList };
};

export const ordersReducer = createReducer(
  initialOrdersState,
  on(initAction, (state, stored) => {
    const archive = restore(state.archive, stored[StorageKeys.KEY_ARCHIVE_ORDERITEMLIST]);
    return {
      archive: { ...archive, offset: archive.orderList.length },
      current: restore(state.current, stored[StorageKeys.KEY_CURRENT_ORDERITEMLIST]),
    };
  }),
);
