import { inject } from '@angular/core';
import { Action } from '@ngrx/store';
import { catchError, defer, map, Observable, of } from 'rxjs';
import { Today } from '../../../core/pages/today';
import { ListFetchProvider } from '../../../core/server/list-fetch.provider';
import { isEventItem } from '../../../store/model/content-entry';
import { EventItem } from '../../../store/model/event';
import { ListQueryOptions } from '../../../store/model/event-query';
import { Id } from '../../../store/model/key';
import { ListResult } from '../../../store/model/list';

/** What a page with an event list asks for. Null instead of events: they could not be had. */
export interface EventListContentProvider {
  hasEvents(queryItemId: Id, hostId?: Id): boolean;
  getLoadedItemsLength(queryItemId: Id, hostId?: Id): number;
  fetchItems$(queryOptions: ListQueryOptions): Observable<EventItem[] | null>;
  loadMore$(queryOptions: ListQueryOptions): Observable<EventItem[] | null>;
  fetchOther$(queryOptions: ListQueryOptions): Observable<ListResult<EventItem> | null>;
  loadMoreOther$(queryOptions: ListQueryOptions): Observable<EventItem[] | null>;
  getOtherLoadedItemsLength(): number;
}

/** A list of events in the store, and what the store hears of a page of it. */
interface StoredList {
  /** Names it among the lists of its provider. */
  key: string;
  getLoadedItems: () => number;
  /** Lists that several queries share belong to one of them at a time. */
  isOwn?: () => boolean;
  fetch: Action;
  success: (eventsResult: ListResult<EventItem>) => Action;
  error: Action;
}

export abstract class EventPagesProvider extends ListFetchProvider {
  private readonly today = inject(Today).date;
  /** The day on which each list was asked for here. The home tab keeps its own rows up to date. */
  private readonly days = new Map<string, number>();

  /** The store holds a list for as long as the app is open, which may be days. */
  protected isOfToday(key: string): boolean {
    const day = this.days.get(key);
    return day === undefined || day === +this.today();
  }

  /** An event without its name and its place is no entry: no list could draw it. */
  override fetch$<Item>(
    ...query: Parameters<ListFetchProvider['fetch$']>
  ): Observable<ListResult<Item>> {
    return super
      .fetch$<Item & Partial<EventItem>>(...query)
      .pipe(map((page) => ({ ...page, items: page.items.filter(isEventItem) })));
  }

  /** The first page replaces what is listed; a next one begins where the list ends. */
  protected fetchPage$(
    queryOptions: ListQueryOptions,
    isFirst: boolean,
    { key, getLoadedItems, isOwn = () => true, fetch, success, error }: StoredList,
  ): Observable<ListResult<EventItem> | null> {
    const end = getLoadedItems();
    const day = +this.today();
    const eventFilter = isFirst
      ? queryOptions.eventFilter
      : { ...queryOptions.eventFilter, offset: end };
    // A list that began anew meanwhile ends elsewhere: the page would leave a gap.
    const isAwaited = () => isOwn() && (isFirst || getLoadedItems() === end);
    return defer(() => {
      this.store.dispatch(fetch);
      return this.fetch$<EventItem>({ ...queryOptions, eventFilter });
    }).pipe(
      catchError(() => of(null)),
      map((page) => {
        if (!isAwaited()) return null;
        if (page && isFirst) this.days.set(key, day);
        this.store.dispatch(page ? success(page) : error);
        return page;
      }),
    );
  }
}

export const itemsOf = (page: ListResult<EventItem> | null): EventItem[] | null =>
  page && page.items;

/** The list of a query item stands under the id that its query carries. */
export const listKeyOf = ({ queryData }: ListQueryOptions): Id => queryData?.['queryItemId'] as Id;
