import { computed, Signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { OrderedMap } from 'immutable';
import { Observable } from 'rxjs';
import { EventItem } from '../../store/model/event';
import { ListQueryOptions } from '../../store/model/event-query';
import { Id } from '../../store/model/key';
import { goesOn, PagedListState } from '../../store/model/list';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { HostItemsSelectors } from '../../store/selectors/host-items.selectors';
import { QueryItemsSelectors } from '../../store/selectors/query-items.selectors';
import { RootState } from '../../store/state/root.state';
import { EventForHostProvider } from './data/event-for-host.provider';
import { EventProvider } from './data/event.provider';

/** A list in the store that a page shows, and how it is loaded. */
export interface EventListSource {
  entries: Signal<OrderedMap<string, EventItem>>;
  page: Signal<PagedListState>;
  /** Left out where a number would say nothing. Undefined while nobody knows how many there are. */
  count?: Signal<number | undefined>;
  /** The store holds events of this very query. */
  isLoaded(query: ListQueryOptions): boolean;
  fetch$(query: ListQueryOptions): Observable<unknown>;
  loadMore$(query: ListQueryOptions): Observable<unknown>;
}

/** What the query item `id` lists. */
export function eventsOfQueryItem(
  store: Store<RootState>,
  provider: EventProvider,
  id: Id,
  { queryData = {} }: ListQueryOptions,
): EventListSource {
  const { allPerformances, dateFrom, dateTo } = queryData as Record<string, string | undefined>;
  const list = [id, !!allPerformances, dateFrom, dateTo] as const;
  const page = store.selectSignal(QueryItemsSelectors.selectEventsByQueryItem(id));
  const loaded = store.selectSignal(EventItemsSelectors.selectQueryItemEventsTotalCount(...list));
  return {
    entries: store.selectSignal(EventItemsSelectors.selectEventsForQueryItem(...list)),
    page,
    count: computed(() => (goesOn(page()) ? undefined : loaded())),
    isLoaded: () => provider.hasEvents(id),
    fetch$: (query) => provider.fetchItems$(query),
    loadMore$: (query) => provider.loadMore$(query),
  };
}

/** What is on in one venue. */
export const eventsOfHost = (
  store: Store<RootState>,
  provider: EventForHostProvider,
  id: Id,
  hostId: Id,
): EventListSource => ({
  entries: store.selectSignal(EventItemsSelectors.selectEventsForHost(hostId, id)),
  page: store.selectSignal(HostItemsSelectors.selectEventsPage(hostId, id)),
  count: store.selectSignal(EventItemsSelectors.selectHostEventsTotalCount(hostId, id)),
  isLoaded: () => provider.hasEvents(id, hostId),
  fetch$: (query) => provider.fetchItems$(query),
  loadMore$: (query) => provider.loadMore$(query),
});

/** What a tag or a search has found. */
export const otherEvents = (store: Store<RootState>, provider: EventProvider): EventListSource => ({
  entries: store.selectSignal(EventItemsSelectors.selectOtherEvents),
  page: store.selectSignal(EventItemsSelectors.selectOtherPage),
  isLoaded: (query) => provider.hasOtherEvents(query),
  fetch$: (query) => provider.fetchOther$(query),
  loadMore$: (query) => provider.loadMoreOther$(query),
});
