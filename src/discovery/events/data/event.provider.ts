import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { toHttpParams } from '../../../core/server/query-params';
import { EventsActions } from '../../../store/actions/events.actions';
import { EventItem } from '../../../store/model/event';
import { ListQueryOptions } from '../../../store/model/event-query';
import { Id, toKey } from '../../../store/model/key';
import { ListResult } from '../../../store/model/list';
import { EventItemsSelectors } from '../../../store/selectors/event-items.selectors';
import { QueryItemsSelectors } from '../../../store/selectors/query-items.selectors';
import { readNow } from '../../../store/state/access';
import {
  EventListContentProvider,
  EventPagesProvider,
  itemsOf,
  listKeyOf,
} from './event-pages.provider';

/** The list that belongs to no query item. */
const OTHER = 'other';

/**
 * Loads the events of query items, and the "other events" of a tag or a search hit. Those share one
 * list: it belongs to the query that asked last.
 */
@Injectable({ providedIn: 'root' })
export class EventProvider extends EventPagesProvider implements EventListContentProvider {
  private otherQuery?: string;

  fetchItems$(queryOptions: ListQueryOptions): Observable<EventItem[] | null> {
    return this.fetchOfQueryItem$(queryOptions, true);
  }

  loadMore$(queryOptions: ListQueryOptions): Observable<EventItem[] | null> {
    return this.fetchOfQueryItem$(queryOptions, false);
  }

  hasEvents(queryItemId: Id): boolean {
    const events = readNow(this.store, EventItemsSelectors.selectEventsForQueryItem(queryItemId));
    return !events.isEmpty() && this.isOfToday(toKey(queryItemId));
  }

  getLoadedItemsLength(queryItemId: Id): number {
    return readNow(this.store, QueryItemsSelectors.selectLoadedEventsForQueryItem(queryItemId));
  }

  fetchOther$(queryOptions: ListQueryOptions): Observable<ListResult<EventItem> | null> {
    const query = queryOf(queryOptions);
    if (query !== this.otherQuery) this.clearOther();
    this.otherQuery = query;
    return this.fetchOtherPage$(queryOptions, true);
  }

  loadMoreOther$(queryOptions: ListQueryOptions): Observable<EventItem[] | null> {
    return this.fetchOtherPage$(queryOptions, false).pipe(map(itemsOf));
  }

  /** Whether the other events are those of this query: a page entered again loads them otherwise. */
  hasOtherEvents(queryOptions: ListQueryOptions): boolean {
    return (
      this.ownsOther(queryOptions) && this.getOtherLoadedItemsLength() > 0 && this.isOfToday(OTHER)
    );
  }

  ownsOther(queryOptions: ListQueryOptions): boolean {
    return queryOf(queryOptions) === this.otherQuery;
  }

  getOtherLoadedItemsLength(): number {
    return readNow(this.store, EventItemsSelectors.selectOtherEventsLoadedItems);
  }

  clearOther(): void {
    this.otherQuery = undefined;
    this.store.dispatch(EventsActions.clearOther());
  }

  getEventItem(eventId: Id): EventItem | undefined {
    return readNow(this.store, EventItemsSelectors.selectEventItem(eventId));
  }

  fetchEvent$(eventId: Id, options: object): Observable<EventItem> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.get<EventItem>(`${BASE_API_URL}/events/${encodeURIComponent(eventId)}`, {
      params: toHttpParams({ ...options, salesChannelKey: SALESCHANNEL }),
    });
  }

  fetchEventsForPackageItem$(queryOptions: ListQueryOptions): Observable<ListResult<EventItem>> {
    return this.fetch$(queryOptions);
  }

  private fetchOfQueryItem$(
    queryOptions: ListQueryOptions,
    isFirst: boolean,
  ): Observable<EventItem[] | null> {
    const queryItemId = listKeyOf(queryOptions);
    return this.fetchPage$(queryOptions, isFirst, {
      key: toKey(queryItemId),
      getLoadedItems: () => this.getLoadedItemsLength(queryItemId),
      fetch: EventsActions.fetchByQueryItemId({ queryItemId }),
      success: (eventsResult) =>
        EventsActions.fetchByQueryItemIdSuccess({
          queryItemId,
          eventsResult,
          performancesAsEvents: !!queryOptions.queryData?.['allPerformances'],
          resetRelevantPerformances: isFirst,
          resetQueryItemEntitiesList: isFirst,
        }),
      error: EventsActions.fetchByQueryItemIdError({ queryItemId }),
    }).pipe(map(itemsOf));
  }

  private fetchOtherPage$(
    queryOptions: ListQueryOptions,
    isFirst: boolean,
  ): Observable<ListResult<EventItem> | null> {
    const query = queryOf(queryOptions);
    return this.fetchPage$(queryOptions, isFirst, {
      key: OTHER,
      getLoadedItems: () => this.getOtherLoadedItemsLength(),
      isOwn: () => query === this.otherQuery,
      fetch: EventsActions.fetchOther(),
      success: (eventsResult) => EventsActions.fetchOtherSuccess({ eventsResult, reset: isFirst }),
      error: EventsActions.fetchOtherError(),
    });
  }
}

/** What is asked for, whichever page of it and at whatever moment. */
const queryOf = ({ queryUri, queryData, eventFilter }: ListQueryOptions): string =>
  JSON.stringify([queryUri, queryData, { ...eventFilter, offset: 0, dateFrom: '', dateUntil: '' }]);
