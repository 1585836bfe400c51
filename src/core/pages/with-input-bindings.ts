import { effect, inject, Injector, Signal, untracked } from '@angular/core';
import { patchState, signalStoreFeature, withMethods, withState } from '@ngrx/signals';

/** State that follows the inputs of the component that provides the store. */
export const withInputBindings = <State extends object>(initialState: State) =>
  signalStoreFeature(
    withState(initialState),
    withMethods((store, injector = inject(Injector)) => ({
      bindInputs(inputs: { [Name in keyof State]?: Signal<State[Name]> }): void {
        const follow = () => {
          const values: Partial<State> = {};
          for (const name in inputs) values[name] = inputs[name]?.();
          untracked(() => patchState(store, values));
        };
        effect(follow, { injector });
      },
    })),
  );
