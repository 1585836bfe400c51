import { computed, effect, inject, signal, Signal, untracked } from '@angular/core';
import { Store } from '@ngrx/store';
import { toKey } from '../../../store/model/key';
import { Message } from '../../../store/model/message';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { INBOX_GROUPS, InboxKey } from '../data/inbox-groups';

export interface ShownMessage {
  message?: Message;
  /** The inbox that it lies in. */
  key?: InboxKey;
  state: 'found' | 'searching' | 'failed' | 'unknown';
}

/**
 * The message with this id, from whichever inbox has it: an address does not tell. It may stand on
 * a page that is not loaded yet, so further pages come until it is there.
 */
export function injectShownMessage(id: Signal<number>, type?: InboxKey): Signal<ShownMessage> {
  const store = inject<Store<RootState>>(Store);
  const keys: InboxKey[] =
    type === 'recommendations' ? ['recommendations', 'messages'] : ['messages', 'recommendations'];
  const inboxes = keys.map((key) => ({ key, ...followInbox(key) }));
  const found = computed(() =>
    inboxes
      .map(({ key, messages }) => ({ key, message: messages().get(toKey(id())) }))
      .find(({ message }) => message),
  );
  effect(() => {
    if (found()) return;
    inboxes.filter(({ hasMore }) => hasMore()).forEach(({ loadMore }) => untracked(loadMore));
  });
  return computed((): ShownMessage => {
    const hit = found();
    if (hit) return { ...hit, state: 'found' };
    if (inboxes.some(({ loadState }) => loadState() === 'failed')) return { state: 'failed' };
    const isLoaded = inboxes.every(({ loadState }) => loadState() === 'loaded');
    return {
      state: isLoaded && !inboxes.some(({ hasMore }) => hasMore()) ? 'unknown' : 'searching',
    };
  });

  function followInbox(key: InboxKey) {
    const { actions, selectors } = INBOX_GROUPS[key];
    const messages = store.selectSignal(selectors.selectAll);
    const loadState = store.selectSignal(selectors.selectLoadState);
    const hasAll = store.selectSignal(selectors.selectFetchedAll);
    /** How many there were before the last page. One that brings none ends the search. */
    const known = signal(-1);
    return {
      messages,
      loadState,
      hasMore: computed(() => loadState() === 'loaded' && !hasAll() && messages().size > known()),
      loadMore: () => {
        known.set(readNow(store, selectors.selectAll).size);
        store.dispatch(actions.loadMore());
      },
    };
  }
}
