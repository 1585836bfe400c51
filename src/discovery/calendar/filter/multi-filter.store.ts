import { HttpClient } from '@angular/common/http';
import { computed, ErrorHandler, inject, Injectable, linkedSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  catchError,
  concatMap,
  defer,
  EMPTY,
  groupBy,
  map,
  mergeMap,
  Observable,
  Subject,
  tap,
} from 'rxjs';
import { ReadyRegion } from '../../../core/pages/ready-region';
import { PromotionProvider } from '../../../reservation/promotions/promotion.provider';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { defaultHostQuery } from '../../../store/model/event-query';
import { FilterCategory } from '../../../store/model/event.enums';
import { HostProvider } from '../../hosts/data/host.provider';
import {
  EventNameEntry,
  filterCategoryDefaults,
  FilterCategoryEntity,
  FilterOption,
  toHostOptions,
  toNameOptions,
  toPromotionOptions,
} from './filter-categories';

/** What the edition lets a visitor filter by, with the choices as they arrive. */
@Injectable()
export class MultiFilterStore {
  private readonly http = inject(HttpClient);
  private readonly hostProvider = inject(HostProvider);
  private readonly promotionProvider = inject(PromotionProvider);
  private readonly regionId = inject(ReadyRegion).id;
  private readonly errorHandler = inject(ErrorHandler);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly requests$ = new Subject<FilterCategory>();
  /** Another region has other houses. */
  private readonly all = linkedSignal({
    source: this.regionId,
    computation: () => filterCategoryDefaults,
  });

  readonly entities = computed(() => {
    const { filterCategories = [] } = this.saleschannelConfig().APP_CONFIG.pages.calendarPage ?? {};
    return this.all().filter(({ category }) => filterCategories.includes(category));
  });

  constructor() {
    this.requests$
      .pipe(
        groupBy((category) => category),
        // Each kind of choice in its own row, one request after the other.
        mergeMap((ofCategory$) => ofCategory$.pipe(concatMap((category) => this.load$(category)))),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  fetch(categories: readonly FilterCategory[]): void {
    categories.forEach((category) => this.requests$.next(category));
  }

  private load$(category: FilterCategory): Observable<unknown> {
    this.change(category, { fetching: true });
    return this.fetchOptions$(category).pipe(
      tap((options) => this.change(category, { options, fetching: false, loaded: true })),
      catchError((error) => {
        this.errorHandler.handleError(error);
        this.change(category, { fetching: false, loaded: false });
        return EMPTY;
      }),
    );
  }

  private fetchOptions$(category: FilterCategory): Observable<FilterOption[]> {
    const { BASE_API_URL } = this.saleschannelConfig();
    switch (category) {
      case FilterCategory.Host:
        return defer(() => {
          const regionId = this.regionId();
          const regions = regionId === undefined ? [] : [regionId];
          const hostFilter = { ...defaultHostQuery(), regions };
          return this.hostProvider.fetchHosts$({ hostFilter, defaultUri: '/hostscache' });
        }).pipe(map(({ items }) => toHostOptions(items)));
      case FilterCategory.Promotion:
        return this.promotionProvider
          .fetchPromotionTags$({ showInFilter: true })
          .pipe(map((tags) => toPromotionOptions(tags ?? [])));
      case FilterCategory.EventName:
        return this.http
          .get<EventNameEntry[] | null>(`${BASE_API_URL}/events/eventsbyname`)
          .pipe(map((names) => toNameOptions(names ?? [])));
      default:
        return EMPTY;
    }
  }

  private change(category: FilterCategory, change: Partial<FilterCategoryEntity>): void {
    this.all.update((entities) =>
      entities.map((entity) => (entity.category === category ? { ...entity, ...change } : entity)),
    );
  }
}
