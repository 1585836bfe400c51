import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  effect,
  ElementRef,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { DateTime } from 'luxon';
import { ReadyRegion } from '../../core/pages/ready-region';
import { Today } from '../../core/pages/today';
import { CalendarItem } from '../../event/calendar/calendar-item';
import { EventCalendarComponent } from '../../event/calendar/event-calendar.component';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Id } from '../../store/model/key';
import { BackgroundDirective } from '../../ui/directives/background.directive';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';
import { SessionWaitComponent } from '../../ui/session-wait/session-wait.component';
import { TabTitleComponent } from '../../ui/tabbar-header/tab-title.component';
import { TabbarHeaderComponent } from '../../ui/tabbar-header/tabbar-header.component';
import { CalendarStore } from './calendar.store';
import { SetFiltersEvent } from './filter/filter-categories';
import { MultiFilterComponent } from './filter/multi-filter.component';

/** What is on, day by day: of the whole region, or of one venue inside its page. */
@Component({
  selector: 'nv-calendar-page',
  templateUrl: './calendar.page.html',
  styleUrl: './calendar.page.scss',
  providers: [CalendarStore],
  imports: [
    BackgroundDirective,
    DynamicHeaderDirective,
    EventCalendarComponent,
    FailedNoteComponent,
    IonContent,
    IonHeader,
    MultiFilterComponent,
    SessionWaitComponent,
    TabTitleComponent,
    TabbarHeaderComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class CalendarPage {
  readonly hostId = input<Id>();
  readonly embedded = input(false, { transform: booleanAttribute });
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly regionId = inject(ReadyRegion).id;
  private readonly today = inject(Today).date;
  private readonly calendar = viewChild(EventCalendarComponent);
  private readonly day = signal<DateTime>(DateTime.now());
  private readonly config = inject(SALESCHANNEL_CONFIG)().APP_CONFIG;
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly store = inject(CalendarStore);
  protected readonly filterCategories = this.config.pages.calendarPage?.filterCategories;

  constructor() {
    // Another region has other evenings, and so has another day.
    effect(() => {
      const regionId = this.regionId();
      const tomorrow = this.today().plus({ days: 1 });
      this.store.bindHost(this.hostId());
      if (regionId === undefined) return;
      untracked(() => {
        this.store.setRegion(regionId);
        // Whoever looks at a later day stays there over midnight.
        this.load({}, this.day() < tomorrow);
      });
    });
    // However the visitor came to a day, its evenings are loaded.
    effect(() => {
      const day = this.day();
      if (!this.store.loading()) untracked(() => this.store.cover(day));
    });
  }

  protected showDay(day: DateTime): void {
    this.day.set(day);
  }

  protected load({ filter, filterResetOptions }: SetFiltersEvent, fromFirstDay = true): void {
    if (fromFirstDay) this.calendar()?.resetInitialDateAfterRegionChange.set(true);
    this.store.handleUpdateEventFilter({ reset: true, eventFilter: filter, filterResetOptions });
    this.store.loadEvents(this.store.options(), true);
  }

  /** Some performances carry the id of their series before their own. */
  protected selectEvent({ eventId, performanceId = '' }: CalendarItem): void {
    const id = performanceId.includes('_') ? performanceId.split('_')[1] : performanceId;
    void this.router.navigate([(this.embedded() ? '../../' : '') + 'performances', eventId, id], {
      relativeTo: this.route,
      queryParams: { preloaded: true },
    });
  }
}
