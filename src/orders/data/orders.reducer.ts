/*
 * Holds the current and the past orders of one owner, together with their loading state. At the
 * start the lists come from the device; later answers are merged in, and orders whose evening has
 * begun move from the current list to the past ones. Each restored state and each login passes an
 * owner check, which resets everything for another authenticated user. The effects store the lists
 * that result here, so an order lost in this reducer is lost on the device too.
 */
import { createReducer, on } from '@ngrx/store';
import { AuthActions } from '../../store/actions/auth.actions';
import { initAction } from '../../store/actions/init.actions';
import { OrdersActions } from '../../store/actions/orders.actions';
import { PreOrdersActions } from '../../store/actions/pre-orders.actions';
import { Id, isSameId } from '../../store/model/key';
import { hasBegun, OrderItem } from '../../store/model/order';
import { StorageKeys } from '../../store/model/storage-keys';
import { isRecord, isRecordList, readStored } from '../../store/model/stored';
import { User } from '../../store/model/user';
import { initialOrdersState, OrderListState, OrdersState } from '../../store/state/orders.state';
import { mergeOrderLists } from './merge-order-lists';

/**
 * The helpers are constants declared further down. That works because the handlers first run when
 * an action arrives, after the module has been evaluated.
 */
export const ordersReducer = createReducer(
  initialOrdersState,
  on(initAction, (state, stored) => {
    // The offset is set to the number of restored orders, so the next page continues behind them.
    const archive = restore(state.archive, stored[StorageKeys.KEY_ARCHIVE_ORDERITEMLIST]);
    const user = readStored<User>(stored[StorageKeys.KEY_USER], isRecord);
    const held = {
      archive: { ...archive, offset: archive.orderList.length },
      current: restore(state.current, stored[StorageKeys.KEY_CURRENT_ORDERITEMLIST]),
      // Lists of an older version are those of its user.
      owner: (stored[StorageKeys.KEY_ORDER_OWNER] as Id | undefined) ?? user?.id,
    };
    // Restoring comes before the check: if an authenticated user is not the owner, the restored
    // lists are discarded again.
    return ofUser(held, user);
  }),
  // Who logs in a second time may stand at the door, and the new lists may not come.
  on(AuthActions.persistLogin, (state, { user }) => ofUser(state, user)),

  on(OrdersActions.fetchCurrent, (state) => ({
    ...state,
    current: { ...state.current, fetching: !state.current.hasOrders, hasFailed: false },
  })),
  // The server drops an order as its evening begins, when a latecomer stands at the door with it.
  on(OrdersActions.fetchCurrentSuccess, (state, { result: { items, resultsCount } }) => {
    const { archive, current } = state;
    // Orders that were held and are not in the answer. Those that have begun go to the past ones,
    // and the rest disappear if the answer is complete.
    const dropped = current.orderList.filter((held) => !items.some(({ id }) => id === held.id));
    const begun = dropped.filter(hasBegun);
    // Of an answer with fewer than it counts, nobody knows which have been returned.
    const kept = items.length < resultsCount ? dropped.filter((held) => !hasBegun(held)) : [];
    // Without begun orders the archive stays the same object, so nothing suggests a change to
    // those who compare it. A received order replaces the held one with its id, since kept
    // contains no id of the answer.
    return {
      ...state,
      archive: begun.length ? withMore(archive, begun) : archive,
      current: { ...withOrders(current, [...kept, ...items]), fetching: false, fetchedAll: true },
    };
  }),
  on(OrdersActions.fetchCurrentError, (state) => ({
    ...state,
    current: { ...state.current, fetching: false, hasFailed: true },
  })),

  on(OrdersActions.fetchArchive, (state) => ({
    ...state,
    archive: { ...state.archive, fetching: true, hasFailed: false },
  })),
  on(
    OrdersActions.fetchArchiveSuccess,
    OrdersActions.fetchMoreArchiveSuccess,
    (state, { type, result }) => {
      const { archive } = state;
      // The end is reached when the count is below the limit in the state: with a limit of 10, a
      // count of 10 gives false and 3 gives true.
      const merged = {
        ...withMore(archive, result.items),
        fetching: false,
        fetchedAll: archive.limit > result.resultsCount,
      };
      // A further page moves the offset to the length of the merged list, so 10 held and 3 new
      // orders give 13. A refresh leaves the offset alone.
      const isNextPage = type === OrdersActions.fetchMoreArchiveSuccess.type;
      return {
        ...state,
        archive: isNextPage ? { ...merged, offset: merged.orderList.length } : merged,
      };
    },
  ),
  on(OrdersActions.fetchArchiveError, (state) => ({
    ...state,
    archive: { ...state.archive, fetching: false, hasFailed: true },
  })),

  on(PreOrdersActions.loadPreOrdersSuccess, (state, { preOrderListResponse }) => {
    const { preOrders } = preOrderListResponse ?? {};
    if (!preOrders) return state;
    // Pre-orders may lack an order or its items; they contribute nothing. Orders still to come are
    // left out.
    const played = preOrders.flatMap(({ order }) => order?.orderItems ?? []).filter(hasBegun);
    return { ...state, archive: { ...withMore(state.archive, played), fetching: false } };
  }),
);

/** Nobody sees the orders of somebody else, whichever of them the device has forgotten. */
const ofUser = (state: OrdersState, user?: User): OrdersState =>
  !user?.authenticated || isSameId(state.owner, user.id)
    ? state
    : { ...initialOrdersState, owner: user.id };

/**
 * Replaces the list and hasOrders together, so that the flag cannot disagree with the list.
 */
const withOrders = (state: OrderListState, orderList: OrderItem[]): OrderListState => ({
  ...state,
  orderList,
  hasOrders: orderList.length > 0,
});

const withMore = (state: OrderListState, received: readonly OrderItem[]): OrderListState =>
  withOrders(state, mergeOrderLists(state.orderList, received));

/**
 * Text that is missing or holds no list of records gives an empty list. Fetching is reset because
 * no request runs on behalf of a restored state.
 */
const restore = (state: OrderListState, text: unknown): OrderListState => ({
  ...withOrders(state, readStored<OrderItem[]>(text, isRecordList) ?? []),
  fetching: false,
});
