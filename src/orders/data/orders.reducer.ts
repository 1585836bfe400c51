import { createReducer, on } from '@ngrx/store';
import { AuthActions } from '../../store/actions/auth.actions';
import { initAction } from '../../store/actions/init.actions';
import { OrdersActions } from '../../store/actions/orders.actions';
import { PreOrdersActions } from '../../store/actions/pre-orders.actions';
import { hasBegun, mergeOrderLists, OrderItem } from '../../store/model/order';
import { StorageKeys } from '../../store/model/storage-keys';
import { isRecordList, readStored } from '../../store/model/stored';
import { initialOrdersState, OrderListState } from '../../store/state/orders.state';

export const ordersReducer = createReducer(
  initialOrdersState,
  on(initAction, (state, stored) => {
    const archive = restore(state.archive, stored[StorageKeys.KEY_ARCHIVE_ORDERITEMLIST]);
    return {
      archive: { ...archive, offset: archive.orderList.length },
      current: restore(state.current, stored[StorageKeys.KEY_CURRENT_ORDERITEMLIST]),
    };
  }),
  on(AuthActions.resetAfterAuth, () => initialOrdersState),

  on(OrdersActions.fetchCurrent, ({ archive, current }) => ({
    archive,
    current: { ...current, fetching: !current.hasOrders },
  })),
  // The server drops an order as its evening begins, when a latecomer stands at the door with it.
  on(OrdersActions.fetchCurrentSuccess, ({ archive, current }, { result: { items } }) => {
    const begun = current.orderList.filter(
      (held) => hasBegun(held) && !items.some(({ id }) => id === held.id),
    );
    return {
      archive: begun.length ? withMore(archive, begun) : archive,
      current: { ...withOrders(current, items), fetching: false, fetchedAll: true },
    };
  }),
  on(OrdersActions.fetchCurrentError, ({ archive, current }) => ({
    archive,
    current: { ...current, fetching: false },
  })),

  on(OrdersActions.fetchArchive, ({ archive, current }) => ({
    archive: { ...archive, fetching: true },
    current,
  })),
  on(
    OrdersActions.fetchArchiveSuccess,
    OrdersActions.fetchMoreArchiveSuccess,
    ({ archive, current }, { type, result }) => {
      const merged = {
        ...withMore(archive, result.items),
        fetching: false,
        fetchedAll: archive.limit > result.resultsCount,
      };
      const isNextPage = type === OrdersActions.fetchMoreArchiveSuccess.type;
      return {
        archive: isNextPage ? { ...merged, offset: merged.orderList.length } : merged,
        current,
      };
    },
  ),
  on(OrdersActions.fetchArchiveError, ({ archive, current }) => ({
    archive: { ...archive, fetching: false },
    current,
  })),

  on(PreOrdersActions.loadPreOrdersSuccess, (state, { preOrderListResponse }) => {
    const { preOrders } = preOrderListResponse ?? {};
    if (!preOrders) return state;
    const played = preOrders.flatMap(({ order }) => order?.orderItems ?? []).filter(hasBegun);
    return { ...state, archive: { ...withMore(state.archive, played), fetching: false } };
  }),
);

const withOrders = (state: OrderListState, orderList: OrderItem[]): OrderListState => ({
  ...state,
  orderList,
  hasOrders: orderList.length > 0,
});

const withMore = (state: OrderListState, received: readonly OrderItem[]): OrderListState =>
  withOrders(state, mergeOrderLists(state.orderList, received));

const restore = (state: OrderListState, text: unknown): OrderListState => ({
  ...withOrders(state, readStored<OrderItem[]>(text, isRecordList) ?? []),
  fetching: false,
});
