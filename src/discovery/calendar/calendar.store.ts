import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DateTime } from 'luxon';
import { catchError, concatMap, EMPTY, Subject, tap } from 'rxjs';
import { injectClock } from '../../core/pages/clock';
import { parseInZone } from '../../store/format/date';
import { LoadingState } from '../../store/model/content.enums';
import { EventItem } from '../../store/model/event';
import { defaultCalendarQuery, EventFilter, ListQueryOptions } from '../../store/model/event-query';
import { EventFilterContext } from '../../store/model/event.enums';
import { Id } from '../../store/model/key';
import { ListResult } from '../../store/model/list';
import { EventProvider } from '../events/data/event.provider';
import { FilterResetOptions } from './filter/filter-categories';

export interface CalendarDayEvent extends EventItem {
  /** The first of its day in the list. */
  firstEvent: boolean;
  /** "yyyy-MM-dd" on the clock of its place. */
  date: string;
}

interface Load {
  /** Without them, the month after what is known when its turn comes. */
  queryOptions?: ListQueryOptions;
  reset?: boolean;
  successCallback?: () => void;
}

/** So many months in a row without an evening are the end of the season. */
const LONGEST_PAUSE = 6;

/** The evenings of a calendar, loaded month by month. Each calendar has its own. */
@Injectable()
export class CalendarStore {
  private readonly eventProvider = inject(EventProvider);
  private readonly loads$ = new Subject<Load>();
  private readonly hostId = signal<Id | null>(null);
  /** As far as the answers reach: there may be more on the last day. */
  private readonly coveredUntil = signal<DateTime | undefined>(undefined);
  private readonly emptyMonths = signal(0);

  readonly events = signal<readonly EventItem[]>([]);
  readonly loadingState = signal(LoadingState.INIT);
  readonly eventFilter = signal<EventFilter>({
    ...defaultCalendarQuery(),
    context: EventFilterContext.CALENDAR,
  });
  readonly hasFailed = signal(false);
  readonly loading = computed(() => this.loadingState() === LoadingState.LOADING);
  /** Before the first request the visitor waits as well: for a session, or a region. */
  readonly isWaiting = computed(() => this.loadingState() !== LoadingState.LOADED);
  readonly hasEnded = computed(() => this.emptyMonths() >= LONGEST_PAUSE);
  readonly options = computed((): ListQueryOptions => {
    const hostId = this.hostId();
    // A venue may lie outside the region of the visitor.
    const venue = hostId === null ? {} : { hostId, regions: undefined, applyuserregion: false };
    return { defaultUri: '/events', eventFilter: { ...this.eventFilter(), ...venue } };
  });
  readonly eventsByDay = computed(() => listByDay(this.events()));
  readonly now = injectClock();

  constructor() {
    this.loads$
      .pipe(
        concatMap((load) => this.run$(load)),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  bindHost(hostId?: Id): void {
    this.hostId.set(hostId ?? null);
  }

  /** One load at a time, in the order in which they were asked for. */
  loadEvents(queryOptions: ListQueryOptions, reset = false, successCallback?: () => void): void {
    this.loads$.next({ queryOptions, reset, successCallback });
  }

  /** Whether the evenings of a day are known, as far as they can be had. The first one always is. */
  reaches(day: DateTime): boolean {
    const until = this.coveredUntil();
    const isKnown = !!until && day < until && this.events().length > 0;
    return this.hasFailed() || this.hasEnded() || isKnown;
  }

  /** Loads one more month towards a day. Whoever waits for the day asks again after each answer. */
  cover(day: DateTime): void {
    if (this.coveredUntil() && !this.loading() && !this.reaches(day)) this.loadNext();
  }

  loadNext(): void {
    if (!this.hasEnded()) this.loads$.next({});
  }

  /** The same request once more, after one that failed. */
  retry(): void {
    this.loadEvents(this.options(), !this.coveredUntil());
  }

  /** Houses and events belong to a region, and stay behind with it; the other filters come along. */
  setRegion(regionId: number): void {
    const isOther = !this.eventFilter().regions?.includes(regionId);
    this.updateEventFilter({
      regions: [regionId],
      ...(isOther && { hostIds: undefined, eventIds: undefined }),
    });
  }

  updateEventFilter(change: Partial<EventFilter>): void {
    this.eventFilter.update((filter) => ({ ...filter, ...change }));
  }

  /** What a filter sheet answers, and the range back at its beginning for a list that begins anew. */
  handleUpdateEventFilter({
    reset,
    eventFilter = {},
    filterResetOptions = {},
  }: {
    reset?: boolean;
    eventFilter?: Partial<EventFilter>;
    filterResetOptions?: FilterResetOptions;
  }): void {
    this.updateEventFilter(eventFilter);
    if (!reset) return;
    const { backendFilterAttribute } = filterResetOptions;
    if (backendFilterAttribute) this.updateEventFilter({ [backendFilterAttribute]: [] });
    else if (filterResetOptions.reset) {
      // Where the visitor is, and that this is the calendar, is no filter of theirs.
      const { regions, context } = this.eventFilter();
      this.eventFilter.set({ ...defaultCalendarQuery(), regions, context });
    }
    this.updateEventFilter(defaultCalendarQuery());
  }

  /**
   * From the last known day, which may have more, to the end of the month after it. Where the last
   * answer brought nothing, from the day on which its range ended.
   */
  private updateEventFilterForNextMonthAfterLastEvent(): ListQueryOptions {
    const from = (this.coveredUntil() ?? DateTime.now()).startOf('day');
    const dateUntil = from.plus({ months: 1 }).endOf('month').toISO();
    this.updateEventFilter({
      dateFrom: from.toISO() ?? undefined,
      dateUntil: dateUntil ?? undefined,
    });
    return this.options();
  }

  private run$({ queryOptions: asked, reset, successCallback }: Load) {
    const queryOptions = asked ?? this.updateEventFilterForNextMonthAfterLastEvent();
    this.loadingState.set(LoadingState.LOADING);
    this.hasFailed.set(false);
    if (reset) {
      this.events.set([]);
      this.coveredUntil.set(undefined);
      this.emptyMonths.set(0);
    }
    return this.eventProvider.fetch$<EventItem>(queryOptions).pipe(
      tap((result) => {
        this.updateEvents(result, queryOptions.eventFilter);
        this.loadingState.set(LoadingState.LOADED);
        successCallback?.();
      }),
      catchError(() => {
        this.hasFailed.set(true);
        this.loadingState.set(LoadingState.LOADED);
        return EMPTY;
      }),
    );
  }

  /** What is known already stays as it was first told. */
  private updateEvents({ items }: ListResult<EventItem>, filter?: EventFilter): void {
    const received = items.filter(({ selectedPerformance }) => selectedPerformance?.date);
    const known = new Set(this.events().map(idOf));
    const news = received.filter((event) => !known.has(idOf(event)) && known.add(idOf(event)));
    // A full answer ends with its last evening, any other with its range.
    const isFull = items.length >= (filter?.limit ?? Infinity);
    const end =
      isFull && news.length ? received.at(-1)?.selectedPerformance?.date : filter?.dateUntil;
    this.events.update((events) => [...events, ...news]);
    this.coveredUntil.set(DateTime.fromISO(end ?? '').startOf('day'));
    this.emptyMonths.update((months) => (news.length ? 0 : months + 1));
  }
}

const idOf = ({ selectedPerformance }: EventItem): string | undefined => selectedPerformance?.id;

/** In the order in which the days were first met; what comes later joins its day. */
function listByDay(events: readonly EventItem[]): CalendarDayEvent[] {
  const days = new Map<string, EventItem[]>();
  for (const event of events) {
    const { selectedPerformance, basicEventInfo } = event;
    const date =
      parseInZone(selectedPerformance!.date, basicEventInfo.timeZoneId).toISODate() ?? '';
    days.set(date, [...(days.get(date) ?? []), event]);
  }
  return [...days].flatMap(([date, ofDay]) =>
    ofDay.map((event, index) => ({ ...event, firstEvent: index === 0, date })),
  );
}
