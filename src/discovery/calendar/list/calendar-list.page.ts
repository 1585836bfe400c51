import { NgComponentOutlet, NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { DateTime } from 'luxon';
import { ReadyRegion } from '../../../core/pages/ready-region';
import { Today } from '../../../core/pages/today';
import { calendarListEventItemComponents } from '../../../content/cards/calendar-list-cards';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { DateDisplayComponent } from '../../../ui/date-display/date-display.component';
import { NearbyDirective } from '../../../ui/directives/nearby.directive';
import { EmptyListNoteComponent } from '../../../ui/empty-list-note/empty-list-note.component';
import { FailedNoteComponent } from '../../../ui/failed-note/failed-note.component';
import { SessionWaitComponent } from '../../../ui/session-wait/session-wait.component';
import { CalendarDayEvent, CalendarStore } from '../calendar.store';
import { SetFiltersEvent } from '../filter/filter-categories';
import { CalendarListFilterComponent } from './calendar-list-filter.component';

const DAY_FORMAT = { weekday: 'short', month: 'short', day: 'numeric' } as const;
/** Milliseconds until the days in view are drawn. */
const REDRAWN = 300;

interface CalendarDay {
  date: string;
  events: CalendarDayEvent[];
}

/** All coming evenings as one long list, day by day. Only the days near the visitor are drawn. */
@Component({
  selector: 'nv-calendar-list-page',
  templateUrl: './calendar-list.page.html',
  styleUrl: './calendar-list.page.scss',
  providers: [CalendarStore],
  imports: [
    BackButtonComponent,
    CalendarListFilterComponent,
    DateDisplayComponent,
    EmptyListNoteComponent,
    FailedNoteComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonProgressBar,
    IonTitle,
    IonToolbar,
    NearbyDirective,
    NgComponentOutlet,
    NgTemplateOutlet,
    SessionWaitComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class CalendarListPage {
  /** The router sets what no address names to undefined. */
  readonly showHeader = input(true, { transform: (value: unknown) => value !== false });
  /** The page around it scrolls. */
  readonly embedded = input(false, { transform: booleanAttribute });
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly config = inject(SALESCHANNEL_CONFIG)();
  private readonly regionId = inject(ReadyRegion).id;
  private readonly today = inject(Today).date;
  private readonly end = viewChild<NearbyDirective>('end');
  private readonly wantedDay = signal<DateTime | undefined>(undefined);
  protected readonly store = inject(CalendarStore);
  protected readonly card = computed(() =>
    calendarListEventItemComponents[this.config.SALESCHANNEL]?.(),
  );
  protected readonly filterCategories =
    this.config.APP_CONFIG.pages.calendarPage?.filterCategories ?? [];
  protected readonly dateFormat =
    this.config.APP_CONFIG.pages.calendarPage?.dateFormat ?? DAY_FORMAT;
  protected readonly days = computed(() => groupDays(this.store.eventsByDay()));

  constructor() {
    // Another region has other evenings, and so has another day.
    effect(() => {
      const regionId = this.regionId();
      this.today();
      if (regionId === undefined) return;
      untracked(() => {
        this.store.setRegion(regionId);
        this.load({});
      });
    });
    // A short answer may not even fill the screen, where nothing could be scrolled.
    effect(() => {
      if (this.end()?.isNear()) untracked(() => this.loadMore());
    });
    effect(() => {
      const day = this.wantedDay();
      if (!day || this.store.loading()) return;
      untracked(() => {
        if (!this.store.reaches(day)) return this.store.cover(day);
        this.wantedDay.set(undefined);
        this.scrollTo(day);
      });
    });
  }

  protected setFilters(event: SetFiltersEvent): void {
    if (event.filter || event.filterResetOptions) this.load(event);
  }

  protected loadMore(): void {
    if (this.regionId() !== undefined) this.store.loadNext();
  }

  /** On the clock of the venue, as the day itself: elsewhere two days could be today. */
  protected isToday({ date, events: [{ basicEventInfo }] }: CalendarDay): boolean {
    return this.store.now().setZone(basicEventInfo.timeZoneId).toISODate() === date;
  }

  protected scrollToDate(day: DateTime): void {
    this.wantedDay.set(day);
  }

  private load({ filter, filterResetOptions }: SetFiltersEvent): void {
    this.store.handleUpdateEventFilter({ reset: true, eventFilter: filter, filterResetOptions });
    this.store.loadEvents(this.store.options(), true);
  }

  /**
   * To the day itself, or the next one with an evening. The days above it are drawn only when it has
   * come near them, and push it away: hence twice.
   */
  private scrollTo(day: DateTime): void {
    const wanted = day.toISODate() ?? '';
    const found = this.days().find(({ date }) => date >= wanted) ?? this.days().at(-1);
    const scroll = () => this.element.querySelector(`[id="${found?.date}"]`)?.scrollIntoView();
    [0, REDRAWN].forEach((delay) => setTimeout(scroll, delay));
  }
}

function groupDays(events: readonly CalendarDayEvent[]) {
  const days: CalendarDay[] = [];
  for (const event of events) {
    if (event.firstEvent) days.push({ date: event.date, events: [] });
    days.at(-1)?.events.push(event);
  }
  return days;
}
