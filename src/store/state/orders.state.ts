import { Id } from '../model/key';
import { OrderItem } from '../model/order';

export interface OrdersState {
  archive: OrderListState;
  current: OrderListState;
  /** Whose orders these are, also while nobody is logged in. */
  owner?: Id;
}
export interface OrderListState {
  fetching: boolean;
  hasOrders: boolean;
  orderList: OrderItem[];
  offset: number;
  limit: number;
  fetchedAll: boolean;
  /** The last request ended without an answer. */
  hasFailed?: boolean;
}
const initialOrderList: OrderListState = {
  fetching: false,
  hasOrders: false,
  orderList: [],
  offset: 0,
  limit: 10,
  fetchedAll: false,
};
export const initialOrdersState: OrdersState = {
  archive: initialOrderList,
  current: initialOrderList,
};
