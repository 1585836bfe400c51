import { InjectionToken, Type } from '@angular/core';

/**
 * Loads what there is to know of a venue, for those who open it as a sheet. Its inputs: `hostId`,
 * `isModal`.
 */
export const HOST_INFO = new InjectionToken<() => Promise<Type<unknown>>>('HOST_INFO');
