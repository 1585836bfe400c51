/*
 * Gathers the two effects classes of the orders in one array.
 */
import { OrdersEffects } from './data/orders.effects';
import { InterruptedOrderEffects } from './interrupted/interrupted-order.effects';

export const ordersEffects = [OrdersEffects, InterruptedOrderEffects];
