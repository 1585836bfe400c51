/*
 * Lets the visitor choose a date of an event and moves on when the chosen performance can't be
 * booked. The choice belongs to the parent: this component emits nvUpdateSelectedDate and expects
 * the new id back through performanceId. An effect runs when the confirmed event or the day
 * changes, looks for a bookable replacement first and then decides whether the calendar suits
 * better than the strip. Between runs knownPerformances keeps the previous list, which tells an
 * evening that has just sold out from one that already was.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
} from '@angular/core';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Today } from '../../core/pages/today';
import { ToastActions } from '../../store/actions/toast.actions';
import { parseInZone } from '../../store/format/date';
import { EventItem } from '../../store/model/event';
import { Performance } from '../../store/model/performance';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { PerformanceSelectors } from '../../store/selectors/performance.selectors';
import { follow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { CalendarItem } from '../calendar/calendar-item';
import { EventCalendarComponent } from '../calendar/event-calendar.component';
import { isPerformanceBookable, isPerformanceFull } from '../data/performance-rules';
import { dateIsSelected, selectPerformancesPerDate } from './day-rules';
import { findNextBookable } from './next-bookable';
import { PerformanceSelectionItemComponent } from './row/performance-selection-item.component';
import { SelectedDate } from './selected-date';
import { PerformanceCarouselComponent } from './strip/performance-carousel.component';

type DateSegment = 'nextweek' | 'calendar';

/** As many days of the strip can be found without much scrolling. */
const CLOSE_DAYS = 9;

/** When it is played: a strip of days or a calendar, and the performances of the chosen day. */
@Component({
  selector: 'nv-event-dates-container',
  templateUrl: './event-dates-container.component.html',
  styleUrl: './event-dates-container.component.scss',
  imports: [
    EventCalendarComponent,
    IonLabel,
    IonSegment,
    IonSegmentButton,
    PerformanceCarouselComponent,
    PerformanceSelectionItemComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventDatesContainerComponent {
  readonly eventId = input.required<number>();
  readonly performanceId = input<string>();
  /** The visitor has marked a day in the calendar that has no performance. */
  readonly isDayEmpty = input(false);
  readonly nvBookPerformance = output<Performance>();
  readonly nvUpdateSelectedDate = output<SelectedDate>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly translate = inject(TranslateService);
  private readonly isFetching = this.store.selectSignal(EventItemsSelectors.selectFetching);
  /**
   * A required input can't be read before it is set, so eventId is read in a callback and not
   * directly in the initializer.
   */
  private readonly dates = follow(this.store, () =>
    PerformanceSelectors.selectCombinedPerformances(this.eventId()),
  );
  protected readonly eventItem = follow(this.store, () =>
    EventItemsSelectors.selectEventItem(this.eventId()),
  );
  protected readonly dateSegment = signal<DateSegment>('nextweek');
  protected readonly listed = computed(() =>
    selectPerformancesPerDate(this.dates(), this.performanceId()),
  );
  /**
   * Either the event's own flag or at least one entry in purchasableEvents is enough.
   */
  protected readonly isPurchasable = computed(() => {
    const { purchasable, purchasableEvents } = this.eventItem()?.additionalEventInfo ?? {};
    return !!purchasable || !!purchasableEvents?.length;
  });
  /** A list knows some of the dates only, and not how they sell now: its word is not the last. */
  private readonly confirmedEvent = linkedSignal<EventItem | undefined, EventItem | undefined>({
    source: this.eventItem,
    // While a fetch is under way the last confirmed event stays, or undefined if there was none.
    // The computation reads isFetching, so the end of the fetch lets the current event through.
    computation: (event, previous) => (this.isFetching() ? previous?.value : event),
  });
  private readonly today = inject(Today).date;
  /**
   * A plain field and not a signal: the effect reads and writes it, and that must not set off
   * another run.
   */
  private knownPerformances: readonly Performance[] = [];

  constructor() {
    effect(() => {
      const event = this.confirmedEvent();
      // Last night's evening gives way to the next one.
      this.today();
      if (!event) return;
      // Both methods read performanceId. If that were tracked, each tap would run them again, and
      // a tap on the tenth day of the strip would throw the visitor into the calendar.
      untracked(() => {
        this.moveToNextBookable(event);
        this.chooseSegment();
      });
    });
  }

  protected changeSegment(value: unknown): void {
    this.dateSegment.set(value as DateSegment);
    // A day that was marked in the calendar is out of sight.
    this.nvUpdateSelectedDate.emit({
      eventId: this.eventId(),
      performanceId: this.performanceId(),
    });
  }

  /**
   * A calendar item without a performance is ignored, as there is nothing to book.
   */
  protected book({ performance }: CalendarItem): void {
    if (performance) this.nvBookPerformance.emit(performance);
  }

  /** A day far down the strip is easier to see in the calendar. */
  private chooseSegment(): void {
    const days = this.dates().toList();
    // Without days or without a chosen performance the segment stays as it is.
    if (!days.size || !this.performanceId()) return;
    const isClose = days.take(CLOSE_DAYS).some((day) => dateIsSelected(day, this.performanceId()));
    // This switches in one direction. A performance on the ninth day leaves the segment alone, one
    // on the tenth opens the calendar, and the way back to the strip is changeSegment.
    if (!isClose) this.dateSegment.set('calendar');
  }

  /** An evening that was sold out before the news stays: the visitor has chosen to see it. */
  private moveToNextBookable({ id, relevantPerformances = [], basicEventInfo }: EventItem): void {
    const findSelected = (performances: readonly Performance[]) =>
      performances.find((performance) => performance.id === this.performanceId());
    // Looks up the same id in the previous and in the new list. On the first run the previous list
    // is empty, so before is undefined and a sold-out evening does not hold the visitor.
    const [before, now] = [this.knownPerformances, relevantPerformances].map(findSelected);
    // Has to come after the lookup, which needs the old list, and before the returns below, so
    // that the next run compares with this list even if nothing moves now.
    this.knownPerformances = relevantPerformances;
    // The old entry is judged by the clock of this run, so a presale that has ended since then
    // counts as well. With today at midnight, as in the tests, an evening at 20:00 still holds
    // after it has begun and gives way the next day.
    const staysUnbookable =
      before && !isPerformanceBookable(before) && Date.parse(before.date) > +this.today();
    if (!this.performanceId() || staysUnbookable) return;
    // If the chosen performance is gone from the list, now is undefined and the first bookable one
    // is taken, whatever its date. There is no result when the chosen one is still bookable or
    // nothing later is.
    const next = findNextBookable(relevantPerformances, now);
    if (!next) return;
    this.nvUpdateSelectedDate.emit({ eventId: id, performanceId: next.id });
    // A performance that has vanished leaves no old date to print, so that move is silent.
    if (now) this.explainMove(now, next, basicEventInfo.timeZoneId);
  }

  private explainMove(old: Performance, next: Performance, timeZoneId?: string): void {
    // Weekday, day and month in the visitor's language, such as "Sat, Mar 1" in American English.
    const print = (performance: Performance) => {
      const date = parseInZone(performance.date, timeZoneId);
      return `${date.toFormat('ccc')}, ${date.toLocaleString({ day: 'numeric', month: 'short' })}`;
    };
    // Being full is checked first, so it is the reason given when the presale has ended as well.
    const reason = isPerformanceFull(old) ? 'full' : 'presalesend';
    const message: string = this.translate.instant(`performance.toast.nextbookable.${reason}`, {
      oldDate: print(old),
      newDate: print(next),
    });
    this.store.dispatch(
      ToastActions.create({
        options: { message, position: 'top', duration: 6000, buttons: ['Ok'] },
      }),
    );
  }
}
