import { computed, Signal, untracked } from '@angular/core';
import { Store } from '@ngrx/store';
import { RootState } from './root.state';

type Select<T> = (state: RootState) => T;

/** What the store holds at this moment. Who needs to hear of changes takes `follow`. */
export const readNow = <T>(store: Store<RootState>, select: Select<T>): T =>
  untracked(store.selectSignal(select));

/** What the store holds from now on, also when the question changes, as it does with an input. */
export const follow = <T>(store: Store<RootState>, select: () => Select<T>): Signal<T> =>
  computed(() => store.selectSignal(select())());
