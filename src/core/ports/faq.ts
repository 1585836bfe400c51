import { InjectionToken, Type } from '@angular/core';

/** Loads the questions and answers, for those who open them as a sheet. */
export const FAQ = new InjectionToken<() => Promise<Type<unknown>>>('FAQ');
