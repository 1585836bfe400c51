/*
 * Ties one venue in the store to an id that may change, and to a flag for a failed request. An
 * effect dispatches getOrFetchSingle for a new id, the store answers through a selected signal,
 * and the error action sets the flag. It has to be called in an injection context, since inject,
 * effect and takeUntilDestroyed need one.
 */
import { computed, effect, inject, Signal, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter } from 'rxjs';
import { HostsActions } from '../../../store/actions/hosts.actions';
import { Id, isSameId } from '../../../store/model/key';
import { HostItemsSelectors } from '../../../store/selectors/host-items.selectors';
import { RootState } from '../../../store/state/root.state';

/** One venue for a page. The server is asked for it when nobody has it yet. */
export function injectHost(id: Signal<Id>) {
  const store = inject<Store<RootState>>(Store);
  // A new id selects a new store signal, so host has to read twice: selected() for the signal, and
  // then its value.
  const selected = computed(() => store.selectSignal(HostItemsSelectors.select(id())));
  const hasError = signal(false);

  inject(Actions)
    .pipe(
      ofType(HostsActions.fetchSingleError),
      filter(({ hostId }) => isSameId(hostId, id())),
      takeUntilDestroyed(),
    )
    .subscribe(() => hasError.set(true));

  const load = (hostId: Id): void => {
    hasError.set(false);
    store.dispatch(HostsActions.getOrFetchSingle({ hostId }));
  };
  effect(() => {
    const hostId = id();
    // Only id may start the effect again. Without untracked, signals read while the dispatch runs
    // would become its triggers too.
    untracked(() => load(hostId));
  });

  const host = computed(() => selected()());
  return {
    host,
    hasFailed: computed(() => !host() && hasError()),
    retry: () => load(id()),
  };
}
