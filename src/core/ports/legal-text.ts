import { InjectionToken, Type } from '@angular/core';

/**
 * Loads the screen of the terms and the privacy policy, for those who open it as a sheet. Its
 * input `legalTextType` says which of the two.
 */
export const LEGAL_TEXT = new InjectionToken<() => Promise<Type<unknown>>>('LEGAL_TEXT');
