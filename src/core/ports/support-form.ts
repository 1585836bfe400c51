import { InjectionToken, Type } from '@angular/core';

/**
 * Loads the form that writes to the help desk, for those who open it as a sheet. Its inputs are
 * `supportFormType`, `prefill` and `hiddenFields`; it closes with `{ success: true }` once sent.
 */
export const SUPPORT_FORM = new InjectionToken<() => Promise<Type<unknown>>>('SUPPORT_FORM');
