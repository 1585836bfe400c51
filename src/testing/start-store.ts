import { Type } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideAppStore } from '../store/root/provide-app-store';

/** The whole store as the app has it, with the effects that a test is about. */
export const startStore = (...effects: Type<unknown>[]) => [
  provideAppStore(),
  provideEffects(...effects),
];
