import { computed, DestroyRef, effect, inject, Injectable, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import {
  filter,
  merge,
  Observable,
  of,
  retry,
  startWith,
  Subject,
  switchMap,
  tap,
  throwIfEmpty,
} from 'rxjs';
import { QueryItemProvider } from '../../content/data/query-item.provider';
import { INITIAL_HREF } from '../../core/navigation/initial-href';
import { ReadyRegion } from '../../core/pages/ready-region';
import { filterNonNull } from '../../core/pages/stream';
import { Today } from '../../core/pages/today';
import { ConnectionReturn } from '../../core/server/connection-return';
import { QueryItemActions } from '../../store/actions/query-item.actions';
import { defaultEventListQuery, ListQueryOptions } from '../../store/model/event-query';
import { Id } from '../../store/model/key';
import { EMPTY_LIST_PAGE, goesOn } from '../../store/model/list';
import { QueryItem } from '../../store/model/query-item';
import { QueryItemsSelectors } from '../../store/selectors/query-items.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { EventForHostProvider } from './data/event-for-host.provider';
import { EventProvider } from './data/event.provider';
import { EventListSource, eventsOfHost, eventsOfQueryItem, otherEvents } from './event-list-source';

export interface EventListUse {
  hostId?: Id;
  queryItem?: QueryItem;
  queryItemId?: Id;
  /** The item is a tag or a search hit. */
  fromSearch?: boolean;
}

interface ShownList {
  use: EventListUse;
  queryItem: QueryItem;
  source: EventListSource;
  query: ListQueryOptions;
}

/** A pull or a scroll that wants to hear when it is done. */
interface Gesture {
  complete(): unknown;
}

/** One list of events, page by page. */
@Injectable()
export class EventListStore {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly readyRegion = inject(ReadyRegion);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  private readonly queryItemProvider = inject(QueryItemProvider);
  private readonly eventProvider = inject(EventProvider);
  private readonly eventForHostProvider = inject(EventForHostProvider);
  private readonly connectionReturn = inject(ConnectionReturn);
  private readonly list = signal<ShownList | undefined>(undefined);
  private readonly wasAnswered = signal(false);
  private readonly refreshed$ = new Subject<void>();
  private isAsking = false;

  readonly queryItem = computed(() => this.list()?.queryItem);
  /** By their keys: an event stands there once for each of its evenings, if the query says so. */
  readonly entries = computed(() => [...(this.list()?.source.entries() ?? [])]);
  readonly count = computed(() => this.list()?.source.count?.());
  readonly isLoading = computed(() => !this.wasAnswered() || this.list()?.source.page().fetching);
  readonly hasFailed = computed(() => this.list()?.source.page().hasFailed);
  /** The list goes on, but its next page was lost. */
  readonly hasLostMore = computed(() => {
    const page = this.list()?.source.page() ?? EMPTY_LIST_PAGE;
    return page.hasFailed && goesOn(page);
  });
  /** The line with the count is there from the beginning: the list below it would jump. */
  readonly isCounted = computed(
    () => !!this.list()?.source.count && (this.isLoading() || this.entries().length > 0),
  );
  readonly isRetrying = signal(false);

  private readonly record = computed(() => {
    const { queryItem, use } = this.list() ?? {};
    // Search hits and the list of a venue are no records of the store.
    if (!queryItem || use?.fromSearch || use?.hostId) return undefined;
    return this.store.selectSignal(QueryItemsSelectors.select(queryItem.id))();
  });

  constructor() {
    effect(() => {
      const record = this.record();
      if (record) untracked(() => this.follow(record));
    });
    inject(Today)
      .next$.pipe(
        switchMap(() => this.askAgain$()),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  /** Begins once there are a session and a region. */
  open(use: EventListUse): void {
    this.readyRegion.first$
      .pipe(
        switchMap(() => this.findQueryItem$(use)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((queryItem) => {
        if (!queryItem) return void this.router.navigateByUrl(INITIAL_HREF);
        this.show(queryItem, use);
        if (!use.fromSearch) this.store.dispatch(QueryItemActions.clicked({ queryItem }));
        this.load();
      });
  }

  /** Also when the visitor comes back: other lists may have taken the place meanwhile. */
  load(): void {
    const list = this.list();
    if (!list || this.isAsking) return;
    // What the store holds may be of another day.
    this.wasAnswered.set(list.source.isLoaded(list.query) && this.entries().length > 0);
    if (this.wasAnswered()) return;
    this.isAsking = true;
    list.source.fetch$(this.fromNow(list)).subscribe(() => {
      this.isAsking = false;
      this.wasAnswered.set(true);
    });
  }

  loadMore(scroll: Gesture): void {
    const list = this.list();
    if (!list) return void scroll.complete();
    list.source.loadMore$(list.query).subscribe(() => scroll.complete());
  }

  /** The next page once more, after it was lost. */
  retryMore(): void {
    this.isRetrying.set(true);
    this.loadMore({ complete: () => this.isRetrying.set(false) });
  }

  refresh(pull: Gesture): void {
    const list = this.list();
    this.refreshed$.next();
    if (!list?.query.queryData) return void pull.complete();
    list.source.fetch$(this.fromNow(list)).subscribe(() => pull.complete());
  }

  /** Its query, which begins with the hour in which it was made. */
  private fromNow(list: ShownList): ListQueryOptions {
    const eventFilter = { ...list.query.eventFilter, ...defaultEventListQuery() };
    const query = { ...list.query, eventFilter };
    this.list.set({ ...list, query });
    return query;
  }

  private findQueryItem$({ queryItem, queryItemId }: EventListUse): Observable<QueryItem | null> {
    if (queryItem) return of(queryItem);
    if (queryItemId === undefined) return of(null);
    const stored = readNow(this.store, QueryItemsSelectors.select(queryItemId));
    return stored ? of(stored) : this.queryItemProvider.fetchQueryItem$(queryItemId);
  }

  /** The record may have changed what it asks for: "tonight" does on another day. */
  private follow(record: QueryItem): void {
    const list = this.list();
    if (!list || JSON.stringify(list.queryItem.queryData) === JSON.stringify(record.queryData))
      return;
    this.show(record, list.use);
    this.refresh({ complete: () => undefined });
  }

  /** On another day, until there is an answer: a phone wakes up before its network does. */
  private askAgain$(): Observable<unknown> {
    const { use } = this.list() ?? {};
    if (!use || use.queryItem || use.queryItemId === undefined)
      return this.connectionReturn.returned$.pipe(
        startWith(true),
        filter(() => this.isOwner()),
        tap(() => this.load()),
      );
    // Who comes by a link has no home tab that would bring the record of this day.
    return this.queryItemProvider.fetchQueryItem$(use.queryItemId).pipe(
      filterNonNull(),
      throwIfEmpty(),
      // A pull alone would ask for last night.
      retry({ delay: () => merge(this.connectionReturn.returned$, this.refreshed$) }),
      tap((queryItem) => {
        this.show(queryItem, use);
        this.refresh({ complete: () => undefined });
      }),
    );
  }

  /** Tags share one list: a page that is covered must not take it from the one in view. */
  private isOwner(): boolean {
    const { use, query } = this.list() ?? {};
    return !!query && (!use?.fromSearch || this.eventProvider.ownsOther(query));
  }

  private show(queryItem: QueryItem, use: EventListUse): void {
    const { hostId, fromSearch } = use;
    const { id, queryUri, queryData } = queryItem;
    // The providers keep a list under the id that its query carries.
    const key = (queryData?.['queryItemId'] ?? id) as Id;
    const query = {
      eventFilter: { ...defaultEventListQuery(), regions: [this.readyRegion.id()!], hostId },
      queryData: fromSearch ? queryData : { ...queryData, queryItemId: key },
      queryUri,
      defaultUri: '/events',
    };
    const source = this.findSource(key, query, hostId, fromSearch);
    this.list.set({ use, queryItem, query, source });
  }

  private findSource(
    key: Id,
    query: ListQueryOptions,
    hostId?: Id,
    fromSearch?: boolean,
  ): EventListSource {
    if (fromSearch) return otherEvents(this.store, this.eventProvider);
    if (hostId) return eventsOfHost(this.store, this.eventForHostProvider, key, hostId);
    return eventsOfQueryItem(this.store, this.eventProvider, key, query);
  }
}
