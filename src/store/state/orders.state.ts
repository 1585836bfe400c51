import { OrderItem } from '../model/order';

export interface OrdersState {
  archive: OrderListState;
  current: OrderListState;
}
export interface OrderListState {
  fetching: boolean;
  hasOrders: boolean;
  orderList: OrderItem[];
  offset: number;
  limit: number;
  fetchedAll: boolean;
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
