import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowBack, arrowForward } from 'ionicons/icons';
import { DateTime } from 'luxon';
import { toCalendarEntry } from '../../store/model/calendar-entry';
import { EventItem } from '../../store/model/event';
import { RegionsSelectors } from '../../store/selectors/regions.selectors';
import { RootState } from '../../store/state/root.state';
import { CalendarComponent } from '../../ui/calendar/calendar.component';
import { dayKey } from '../../ui/calendar/days';
import { AppearDirective } from '../../ui/directives/appear.directive';
import { CalendarEventItemComponent } from '../card/calendar-event-item.component';
import { PerformanceSelectionItemComponent } from '../dates/row/performance-selection-item.component';
import { SelectedDate } from '../dates/selected-date';
import { CalendarItem, convertPerformanceToCalendarItem, groupByDay } from './calendar-item';

/** Days with events, and what takes place on the chosen one: of one event, or of a list of them. */
@Component({
  selector: 'nv-event-calendar',
  templateUrl: './event-calendar.component.html',
  styleUrl: './event-calendar.component.scss',
  imports: [
    AppearDirective,
    CalendarComponent,
    CalendarEventItemComponent,
    IonIcon,
    PerformanceSelectionItemComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventCalendarComponent {
  readonly singleEvent = input<EventItem>();
  readonly performanceId = input<string>();
  /** Each with the evening it stands for. */
  readonly events = input<readonly EventItem[]>();
  readonly singleEventCalendar = input(true, { transform: booleanAttribute });
  readonly fetching = input(false, { transform: booleanAttribute });
  /** What is missing could not be loaded: the day is not called empty. */
  readonly failed = input(false, { transform: booleanAttribute });
  readonly nvBookPerformance = output<CalendarItem>();
  readonly nvUpdateSelectedDate = output<SelectedDate>();
  readonly nvGoToNextMonth = output();
  readonly nvSelectEvent = output<CalendarItem>();
  /** The day in view, however the visitor came to it. */
  readonly nvShowDay = output<DateTime>();
  /** The next list that has events leads to the first of them. */
  readonly resetInitialDateAfterRegionChange = signal(true);

  protected readonly placeholders = [1, 2, 3, 4];
  protected readonly initialDate = signal<DateTime>(DateTime.now());
  protected readonly currentDate = signal<DateTime>(this.initialDate());
  private readonly items = computed((): CalendarItem[] => {
    const event = this.singleEvent();
    return event
      ? (event.relevantPerformances ?? []).map((one) =>
          convertPerformanceToCalendarItem(event, one),
        )
      : (this.events() ?? [])
          .filter(({ selectedPerformance }) => selectedPerformance)
          .map(toCalendarEntry);
  });
  protected readonly perDay = computed(() => groupByDay(this.items()));
  protected readonly shown = computed(() => this.perDay().get(dayKey(this.currentDate())) ?? []);
  protected readonly day = computed(() => this.currentDate().toLocaleString(DateTime.DATE_MED));

  constructor() {
    addIcons({ arrowBack, arrowForward });
    const regionId = inject<Store<RootState>>(Store).selectSignal(
      RegionsSelectors.selectSelectedRegionId,
    );
    let previousRegionId: number | undefined;
    effect(() => {
      const region = regionId();
      if (previousRegionId !== undefined && region !== previousRegionId)
        this.resetInitialDateAfterRegionChange.set(true);
      previousRegionId = region;
    });
    effect(() => {
      const items = this.items();
      // It may have been chosen elsewhere, as for a promotion in the price list.
      const selected = items.find(({ performanceId }) => performanceId === this.performanceId());
      untracked(() => (this.singleEvent() ? this.goToSelected(selected) : this.goToFirst(items)));
    });
    effect(() => this.nvShowDay.emit(this.currentDate()));
  }

  protected chooseDay([date]: readonly DateTime[]): void {
    this.currentDate.set(date);
    // What loads later leaves the visitor on the day of their choice.
    this.resetInitialDateAfterRegionChange.set(false);
    const event = this.singleEvent();
    if (event)
      this.nvUpdateSelectedDate.emit({
        eventId: event.id,
        performanceId: this.shown()[0]?.performanceId,
      });
  }

  protected moveDay(days: number): void {
    this.resetInitialDateAfterRegionChange.set(false);
    this.goTo(this.currentDate().plus({ days }));
  }

  /** Not to the day in view: the calendar may still be on its way there. */
  private goToSelected(selected?: CalendarItem): void {
    if (selected && dayKey(selected.startTime) !== dayKey(this.currentDate()))
      this.goTo(selected.startTime);
  }

  private goToFirst(items: readonly CalendarItem[]): void {
    if (!this.resetInitialDateAfterRegionChange() || this.fetching()) return;
    const now = DateTime.now();
    const coming = items.map(({ startTime }) => startTime).filter((start) => start > now);
    this.goTo(DateTime.min(...coming) ?? now);
    if (items.length) this.resetInitialDateAfterRegionChange.set(false);
  }

  private goTo(date: DateTime): void {
    // A new value each time, even for the same day: the visitor may have left it since.
    this.initialDate.set(date.startOf('day'));
    this.currentDate.set(date);
  }
}
