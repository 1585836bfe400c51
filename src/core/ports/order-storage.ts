import { InjectionToken } from '@angular/core';

/** The order lists that the device keeps, for the session to remove when the user leaves. */
export interface OrderStorage {
  removeOrderListsFromStorage(): Promise<void>;
}

export const ORDER_STORAGE = new InjectionToken<OrderStorage>('ORDER_STORAGE');
