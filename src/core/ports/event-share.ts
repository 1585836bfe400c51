import { InjectionToken, Type } from '@angular/core';

/**
 * Loads what hands an event on to others. Its inputs: `eventItem`, `shareButton`, `showAddFriend`
 * and `templateType`. A page leaves the heading out while nobody provides it.
 */
export const EVENT_SHARE = new InjectionToken<() => Promise<Type<unknown>>>('EVENT_SHARE');
