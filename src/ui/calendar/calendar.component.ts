import {
  afterRenderEffect,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  model,
  output,
  untracked,
  viewChild,
  viewChildren,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowBack, arrowForward, chevronDown, chevronUp } from 'ionicons/icons';
import { DateTime, DurationLikeObject, Info } from 'luxon';
import { Today } from '../../core/pages/today';
import { WeekDay, weekStartsOn } from '../../store/format/date';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { DayEntry } from './day-marks';
import { CalendarView, dayKey, DayLimits, isInPeriod } from './days';
import { drawPeriod } from './period';
import { StripSwipe } from './strip-swipe';
import { YearView } from './year-view';

const PERIODS = [-1, 0, 1];

/**
 * A week or a month of days, with a mark where something takes place. It turns with a swipe; the
 * title of a month leads to its year.
 */
@Component({
  selector: 'nv-calendar',
  templateUrl: './calendar.component.html',
  styleUrl: './calendar.component.scss',
  imports: [IonIcon, IonProgressBar, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalendarComponent {
  readonly initialView = input<CalendarView>('week');
  /** By their day, written "ddMMyyyy". */
  readonly performancesPerDay = input.required<{ get(key: string): DayEntry[] | undefined }>();
  /** Whenever it changes, the calendar goes there and chooses it, without a word. */
  readonly initialDate = input.required<DateTime>();
  readonly availableDates = input<readonly DateTime[]>([]);
  readonly disabledDates = input<readonly DateTime[]>();
  readonly disabledBeforeDate = input<DateTime>();
  readonly disabledAfterDate = input<DateTime>();
  readonly disabledDays = input<readonly number[]>();
  readonly disabled = input(false, { transform: booleanAttribute });
  /** The chosen day moves along when the calendar turns. */
  readonly shiftDate = input(true, { transform: booleanAttribute });
  readonly disablePreviousMonth = input(false, { transform: booleanAttribute });
  readonly disableNextMonth = input(false, { transform: booleanAttribute });
  readonly loading = input(false, { transform: booleanAttribute });
  readonly selectedDates = model<readonly DateTime[]>([DateTime.now()]);
  readonly nvSelectDate = output<readonly DateTime[]>();
  readonly nvNextMonth = output();
  readonly nvPreviousMonth = output();
  readonly nvNextWeek = output();
  readonly nvPreviousWeek = output();

  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');
  private readonly titles = viewChildren<ElementRef<HTMLElement>>('title');
  private readonly highlights = inject(SALESCHANNEL_CONFIG)().APP_CONFIG.components?.calendar;
  private readonly firstDay = weekStartsOn();
  private readonly today = inject(Today).date;
  private readonly viewDate = linkedSignal(() => this.initialDate());
  private swipe?: StripSwipe;

  protected readonly view = linkedSignal(() => this.initialView());
  protected readonly yearView = new YearView();
  protected readonly shownYear = computed(() => this.viewDate().year);
  protected readonly thisYear = computed(() => this.today().year);
  protected readonly turns = computed(() => (this.yearView.isOpen() ? 'years' : this.view()));
  protected readonly weekdays = this.listWeekdays();
  private readonly limits = computed((): DayLimits => ({
    disabled: this.disabled(),
    availableDates: this.availableDates(),
    disabledDates: this.disabledDates(),
    disabledBeforeDate: this.disabledBeforeDate(),
    disabledAfterDate: this.disabledAfterDate(),
    disabledDays: this.disabledDays(),
  }));
  protected readonly periods = computed(() =>
    PERIODS.map((offset) => ({
      offset,
      ...drawPeriod(this.viewDate().plus({ [`${this.view()}s`]: offset }), {
        today: this.today(),
        view: this.view(),
        firstDay: this.firstDay,
        limits: this.limits(),
        highlights: this.highlights,
        entriesOf: (key) => this.performancesPerDay().get(key),
      }),
    })),
  );
  protected readonly selected = computed(() => new Set(this.selectedDates().map(dayKey)));
  protected readonly isFirst = computed(() =>
    this.endsAt(this.disabledBeforeDate(), this.disablePreviousMonth()),
  );
  protected readonly isLast = computed(() =>
    this.endsAt(this.disabledAfterDate(), this.disableNextMonth()),
  );

  constructor() {
    addIcons({ arrowBack, arrowForward, chevronDown, chevronUp });
    effect(() => {
      const date = this.initialDate();
      untracked(() => this.selectedDates.set([date]));
    });
    afterRenderEffect(() => {
      const strip = this.strip().nativeElement;
      this.swipe ??= new StripSwipe(strip, {
        isLocked: () => this.disabled() || this.yearView.isOpen(),
        canTurn: (direction) => !(direction < 0 ? this.isFirst() : this.isLast()),
        onTurned: (direction) => this.page(direction, this.shiftDate()),
      });
    });
    inject(DestroyRef).onDestroy(() => this.swipe?.end());
  }

  protected turn(direction: number): void {
    if (this.yearView.isOpen()) this.yearView.turn(direction);
    else void this.swipe?.turn(direction);
  }

  protected toggleYearView(): void {
    if (this.yearView.isOpen()) this.yearView.close();
    else this.yearView.open(this.shownYear());
  }

  protected isYearDisabled(year: number): boolean {
    const { disabledBeforeDate: first, disabledAfterDate: last } = this.limits();
    return (!!first && year < first.year) || (!!last && year > last.year);
  }

  protected selectYear(year: number): void {
    if (!this.yearView.isOpen()) return;
    const years = year - this.shownYear();
    if (years) this.move({ years }, this.shiftDate());
    const { disabledBeforeDate: first, disabledAfterDate: last } = this.limits();
    this.viewDate.update((date) => DateTime.min(DateTime.max(date, first ?? date), last ?? date));
    this.yearView.close();
    // The button that had the focus is gone.
    this.titles()[PERIODS.indexOf(0)].nativeElement.focus();
  }

  protected toggleView(): void {
    this.yearView.close();
    this.view.update((view) => (view === 'week' ? 'month' : 'week'));
  }

  protected selectDate(date: DateTime): void {
    const shown = this.viewDate();
    this.choose([date]);
    if (this.view() === 'month' && !date.hasSame(shown, 'month')) this.page(date < shown ? -1 : 1);
    this.viewDate.set(date);
  }

  private page(direction: number, shiftDate = false): void {
    const unit = this.view() === 'week' ? 'weeks' : 'months';
    this.move({ [unit]: direction }, shiftDate);
    if (unit === 'weeks') (direction > 0 ? this.nvNextWeek : this.nvPreviousWeek).emit();
    else (direction > 0 ? this.nvNextMonth : this.nvPreviousMonth).emit();
  }

  private move(step: DurationLikeObject, shiftDate: boolean): void {
    if (shiftDate) this.choose(this.selectedDates().map((date) => date.plus(step)));
    this.viewDate.update((date) => date.plus(step));
  }

  private choose(dates: readonly DateTime[]): void {
    this.selectedDates.set(dates);
    this.nvSelectDate.emit(dates);
  }

  private endsAt(limit: DateTime | undefined, isEnforced: boolean): boolean {
    return isEnforced && !!limit && isInPeriod(limit, this.viewDate(), this.view());
  }

  private listWeekdays(): { short: string; long: string }[] {
    const long = Info.weekdays('long');
    const names = Info.weekdays('short').map((short, index) => ({ short, long: long[index] }));
    return this.firstDay === WeekDay.SUNDAY ? [names[6], ...names.slice(0, 6)] : names;
  }
}
