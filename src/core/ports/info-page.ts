import { InjectionToken, Type } from '@angular/core';

/**
 * Loads the page of a text that the house has written, for those who open it as a sheet. Its inputs
 * are `queryItemId` and `isModal`.
 */
export const INFO_PAGE = new InjectionToken<() => Promise<Type<unknown>>>('INFO_PAGE');
