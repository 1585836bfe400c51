import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import {
  catchError,
  defaultIfEmpty,
  defer,
  filter,
  map,
  Observable,
  of,
  Subject,
  takeUntil,
  tap,
  throwIfEmpty,
} from 'rxjs';
import { filterNonNull } from '../../core/pages/stream';
import { toHttpParams } from '../../core/server/query-params';
import { EventProvider } from '../../discovery/events/data/event.provider';
import { PackageActions } from '../../store/actions/package.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { isEventItem } from '../../store/model/content-entry';
import { EventItem, withDatedEvenings } from '../../store/model/event';
import { ListQueryOptions } from '../../store/model/event-query';
import { hasId, Id, isSameId, toKey, withId } from '../../store/model/key';
import { ListResult } from '../../store/model/list';
import { Package, PackageItem } from '../../store/model/package';
import { QueryItem } from '../../store/model/query-item';
import { PackageSelectors } from '../../store/selectors/package.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

type EventsAnswer = Partial<ListResult<EventItem>> | null;

/**
 * Brings packages into the store, and the events of their slots. `fetch…` sends when somebody
 * subscribes, and answers null when it fails; `get…` sends what is missing, and answers the store.
 */
@Injectable({ providedIn: 'root' })
export class PackageProvider {
  private readonly http = inject(HttpClient);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly eventProvider = inject(EventProvider);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  /** The slot whose events are asked for anew. */
  private readonly eventsAsked$ = new Subject<string>();

  fetchPackages$(
    includeEvents = false,
    includePackageItemEvents = false,
    queryItem: Pick<QueryItem, 'queryData'> | undefined,
    queryItemId: Id,
  ): Observable<Package[] | null> {
    const query = queryItem?.queryData ?? { includeEvents, includePackageItemEvents };
    return this.load$({
      start: PackageActions.fetch({ queryItemId }),
      answer$: this.get$<Package[] | null>('', { ...query, validAppVersion: true }).pipe(
        map((packages) => (packages ?? []).filter(hasId)),
      ),
      success: (packages) => PackageActions.fetchSuccess({ packages, queryItemId }),
      failure: PackageActions.fetchError(),
    });
  }

  /** Those that the query item lists. */
  getPackagesByQueryItemId$(...request: Parameters<PackageProvider['fetchPackages$']>) {
    const queryItemId = request[3];
    if (!this.hasQueryItemId(queryItemId)) this.fetchPackages$(...request).subscribe();
    return this.store.select(PackageSelectors.selectPackageForQueryItem(queryItemId));
  }

  fetchPackage$(
    packageId: Id,
    includeEvents = false,
    includePackageItemEvents = false,
  ): Observable<Package | null> {
    const query = { includeEvents, includePackageItemEvents, validAppVersion: true };
    return this.load$({
      start: PackageActions.fetch({ packageId }),
      answer$: this.getOne$<Package>(`/${encodeURIComponent(packageId)}`, query).pipe(
        map((received) => withId(received, packageId)),
      ),
      success: (received) => PackageActions.fetchSuccess({ packages: [received] }),
      failure: PackageActions.fetchError(),
    });
  }

  /** Undefined until it is there. `force` also brings what the stored one may lack. */
  getPackageById$(
    packageId: Id,
    includeEvents = false,
    includePackageItemEvents = false,
    force = false,
  ): Observable<Package | undefined> {
    if (force || (!this.hasPackage(packageId) && !this.isFetching()))
      this.fetchPackage$(packageId, includeEvents, includePackageItemEvents).subscribe();
    return this.store.select(PackageSelectors.selectPackage(packageId));
  }

  getPackageById(packageId: Id): Package | undefined {
    this.getPackageById$(packageId);
    return readNow(this.store, PackageSelectors.selectPackage(packageId));
  }

  getPackageItemById(packageId: Id, packageItemId: Id): PackageItem | null {
    const items = this.getPackageById(packageId)?.packageItems;
    return items?.find(({ id }) => isSameId(id, packageItemId)) ?? null;
  }

  /** Every performance that the slot offers, or those of one event. */
  fetchEventsForPackageItem$(packageItemId: Id, eventId?: Id): Observable<EventItem[] | null> {
    const path = `/item/${packageItemId}/event${eventId === undefined ? '' : `/${eventId}`}`;
    return this.loadEvents$(packageItemId, this.get$(path));
  }

  getEventsForPackageItem$(packageItemId: Id, eventId?: Id): Observable<EventItem[]> {
    this.fetchEventsForPackageItem$(packageItemId, eventId).subscribe();
    return this.store.select(PackageSelectors.selectEventsForPackageItem(packageItemId));
  }

  /** For a slot that is filled from a list of events. */
  fetchEventsForQueryItem$(
    packageItemId: Id,
    queryOptions: ListQueryOptions,
  ): Observable<EventItem[] | null> {
    const answer$ = this.eventProvider.fetchEventsForPackageItem$(queryOptions);
    return this.loadEvents$(packageItemId, answer$);
  }

  /** The event with the performances that the package offers. A failure reaches the caller. */
  fetchRelevantPerformancesForPackage$(
    packageId: Id,
    eventId: Id,
    queryData: object,
  ): Observable<EventItem> {
    return this.getOne$<EventItem>(
      `/${encodeURIComponent(packageId)}/event/${encodeURIComponent(eventId)}`,
      queryData,
    ).pipe(filter(isEventItem), throwIfEmpty(), map(withDatedEvenings));
  }

  hasQueryItemId(queryItemId: Id): boolean {
    return readNow(this.store, PackageSelectors.hasQueryItemId(queryItemId));
  }

  hasEvents(packageItemId: Id): boolean {
    return readNow(this.store, PackageSelectors.hasEvents(packageItemId));
  }

  hasPackage(packageId: Id): boolean {
    return readNow(this.store, PackageSelectors.hasPackage(packageId));
  }

  isFetching(): boolean {
    return readNow(this.store, PackageSelectors.isFetching);
  }

  /** The newest question for a slot wins: an older one then answers null, and leaves no trace. */
  private loadEvents$(
    packageItemId: Id,
    answer$: Observable<EventsAnswer>,
  ): Observable<EventItem[] | null> {
    const key = toKey(packageItemId);
    return defer(() => {
      this.eventsAsked$.next(key);
      return this.load$({
        start: PackageActions.fetchEvents({ packageItemId }),
        answer$: answer$.pipe(map((answer) => (answer?.items ?? []).filter(isEventItem))),
        success: (events) => PackageActions.fetchEventsSuccess({ packageItemId, events }),
        failure: PackageActions.fetchEventsError(),
      }).pipe(
        takeUntil(this.eventsAsked$.pipe(filter((asked) => asked === key))),
        defaultIfEmpty(null),
      );
    });
  }

  private load$<Answer>({
    start,
    answer$,
    success,
    failure,
  }: {
    start: Action;
    answer$: Observable<Answer>;
    success: (answer: Answer) => Action;
    failure: Action;
  }): Observable<Answer | null> {
    return defer(() => {
      this.store.dispatch(start);
      return answer$;
    }).pipe(
      tap((answer) => this.store.dispatch(success(answer))),
      catchError(() => {
        this.store.dispatch(failure);
        return of(null);
      }),
    );
  }

  /** An empty answer is a failure: there is no record without one. */
  private getOne$<Answer>(path: string, query: object): Observable<Answer> {
    return this.get$<Answer | null>(path, query).pipe(filterNonNull(), throwIfEmpty());
  }

  private get$<Answer>(path: string, query: object = {}): Observable<Answer> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.get<Answer>(`${BASE_API_URL}/package${path}`, {
      params: toHttpParams({ ...query, salesChannelKey: SALESCHANNEL }),
    });
  }
}
