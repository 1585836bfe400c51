import { OrdersEffects } from './data/orders.effects';

export const ordersEffects = [OrdersEffects];
