import { ErrorHandler, inject, InjectionToken, Injector } from '@angular/core';
import { EFFECTS_ERROR_HANDLER } from '@ngrx/effects';
import { ActionReducer, ActionReducerMap, provideStore } from '@ngrx/store';
import { RootState } from '../state/root.state';
import { restartEffect } from './restart-effect';
import { rootReducers } from './root.reducers';

/**
 * A reducer that throws ends the store until the app is started anew. So a slice that can't take
 * an action stays as it is, and all others take what is theirs.
 */
const guardedReducers = new InjectionToken<ActionReducerMap<RootState>>('guarded reducers', {
  providedIn: 'root',
  factory: () => {
    const injector = inject(Injector);
    const guard =
      <State>(reduce: ActionReducer<State>): ActionReducer<State> =>
      (state, action) => {
        try {
          return reduce(state, action);
        } catch (error) {
          if (state === undefined) throw error;
          injector.get(ErrorHandler).handleError(error);
          return state;
        }
      };
    return Object.fromEntries(
      Object.entries(rootReducers).map(([slice, reduce]) => [
        slice,
        guard(reduce as ActionReducer<unknown>),
      ]),
    ) as ActionReducerMap<RootState>;
  },
});

export const provideAppStore = () => [
  provideStore(guardedReducers, {
    // Immutable collections note their hash on themselves, and some actions carry functions.
    runtimeChecks: { strictStateImmutability: false, strictActionImmutability: false },
  }),
  { provide: EFFECTS_ERROR_HANDLER, useValue: restartEffect },
];
