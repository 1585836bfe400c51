import { effect, inject, linkedSignal, signal, Signal, untracked } from '@angular/core';
import { Store } from '@ngrx/store';
import { ReadyRegion } from '../../core/pages/ready-region';
import { QueryItem } from '../../store/model/query-item';
import { QueryItemsSelectors } from '../../store/selectors/query-items.selectors';
import { follow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { QueryItemProvider } from '../data/query-item.provider';

/** The query item that is a page of its own. It is asked for anew in another region. */
export function injectShownItem(queryItemId: Signal<number>) {
  const provider = inject(QueryItemProvider);
  const regionId = inject(ReadyRegion).id;
  const hasFailed = signal(false);
  const stored = follow(inject<Store<RootState>>(Store), () =>
    QueryItemsSelectors.select(queryItemId()),
  );
  // For another region the store empties itself. What the visitor reads stays.
  const item = linkedSignal<{ id: number; found?: QueryItem }, QueryItem | undefined>({
    source: () => ({ id: queryItemId(), found: stored() }),
    computation: ({ id, found }, before) =>
      found ?? (before?.source.id === id ? before.value : undefined),
  });

  const load = (): void => {
    const id = queryItemId();
    hasFailed.set(false);
    provider.fetchQueryItem$(id).subscribe((answer) => {
      if (id === queryItemId()) hasFailed.set(!answer);
    });
  };
  effect(() => {
    queryItemId();
    if (regionId() !== undefined) untracked(load);
  });
  return { item: item.asReadonly(), hasFailed: hasFailed.asReadonly(), load };
}
