import { InjectionToken, Type } from '@angular/core';

/** Loads the region picker, for the headers that open it. */
export const REGION_SELECTION = new InjectionToken<() => Promise<Type<unknown>>>(
  'REGION_SELECTION',
);
