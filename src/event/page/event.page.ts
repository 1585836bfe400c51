/*
 * Ties together the page of one event. The route gives the ids to EventStore, load dispatches a
 * fetch, and what arrives in the shared store comes back through the signals event and
 * performance. From these follow the rows, the label of the button, the presale timer and the
 * preloaded seat plan. A tap on the button goes through bookDay, where DateChoice settles which
 * performance is meant, to bookPerformance. Ionic can keep a page alive beneath the one opened
 * over it, so the view hooks track whether it is on screen.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  Injector,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { drawInSteps } from '../../core/pages/draw-in-steps';
import { Today } from '../../core/pages/today';
import { EventsActions } from '../../store/actions/events.actions';
import { PackageActions } from '../../store/actions/package.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { EPerformanceComponents } from '../../store/model/event.enums';
import { Performance } from '../../store/model/performance';
import { RootState } from '../../store/state/root.state';
import { BackgroundDirective } from '../../ui/directives/background.directive';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { EmptyComponent } from '../../ui/empty/empty.component';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';
import { ImageSliderComponent } from '../../ui/image-slider/image-slider.component';
import { BookingOptionsStore } from '../booking/booking-options.store';
import { EventService } from '../data/event.service';
import { selectPerformancesPerDate } from '../dates/day-rules';
import { EventDatesContainerComponent } from '../dates/event-dates-container.component';
import { EventOverviewComponent } from '../overview/event-overview.component';
import { EventPackageInfoComponent } from '../packages/event-package-info.component';
import { EventPricelistComponent } from '../prices/event-pricelist.component';
import { AlertChipComponent } from './alert-chip/alert-chip.component';
import { DateChoice } from './date-choice';
import { EventStore } from './event.store';
import { injectFailure } from './failure';
import { EventFooterComponent } from './footer/event-footer.component';
import { EventLoadingComponent } from './loading/event-loading.component';
import { openEvent } from './open-event';
import { EventRowsComponent } from './rows/event-rows.component';
import { getShownRows } from './shown-rows';
import { EventToolbarComponent } from './toolbar/event-toolbar.component';

/** One event: what it is, when it is played, what it costs, and the way to its tickets. */
@Component({
  selector: 'nv-event-page',
  templateUrl: './event.page.html',
  styleUrl: './event.page.scss',
  providers: [BookingOptionsStore, EventStore],
  imports: [
    AlertChipComponent,
    BackgroundDirective,
    DynamicHeaderDirective,
    EmptyComponent,
    EventDatesContainerComponent,
    EventFooterComponent,
    EventLoadingComponent,
    EventOverviewComponent,
    EventPackageInfoComponent,
    EventPricelistComponent,
    EventRowsComponent,
    EventToolbarComponent,
    FailedNoteComponent,
    ImageSliderComponent,
    IonContent,
    IonHeader,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventPage {
  private readonly shared = inject<Store<RootState>>(Store);
  private readonly bookingOptions = inject(BookingOptionsStore);
  private readonly dateChoice = inject(DateChoice);
  private readonly content = viewChild(IonContent);
  private readonly isOnScreen = signal(false);
  /** A package has told of its own evenings only. */
  private isPartial = false;
  protected readonly eventService = inject(EventService);
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly row = EPerformanceComponents;

  protected readonly store = inject(EventStore);
  protected readonly event = this.store.eventItem;
  protected readonly performance = this.store.performance;
  private readonly shownRows = computed(() => {
    const event = this.event();
    return event ? [...getShownRows(event, this.performance())] : [];
  });
  private readonly column = viewChild<ElementRef<HTMLElement>>('column');
  /**
   * The second callback tells whether the column already reaches below the window. Without a
   * column its bottom counts as 0, which is not below.
   */
  private readonly drawn = drawInSteps(
    () => this.shownRows().length,
    () => (this.column()?.nativeElement.getBoundingClientRect().bottom ?? 0) > innerHeight,
    1,
  );
  /**
   * The order of shownRows matters, as the slice keeps the first ones: with five rows and drawn at
   * 2, the other three are absent from the set.
   */
  protected readonly rows = computed(() => new Set(this.shownRows().slice(0, this.drawn())));
  /** The header stays clear until the picture, at its lowest, has passed behind it. */
  protected readonly threshold = computed(() =>
    this.rows().has(EPerformanceComponents.IMAGES) ? 240 : 20,
  );
  protected readonly failure = injectFailure(this.store.eventId);

  constructor() {
    // An id such as abc becomes NaN. The return comes before the subscriptions, the effects and
    // the first load, so nothing is requested for it.
    if (Number.isNaN(this.store.eventId())) {
      this.failure.set('unknown');
      return;
    }
    // The callback below may run after the constructor, outside its injection context, where
    // afterNextRender needs the injector handed over.
    const injector = inject(Injector);
    // Listens before the first load, and only for the event on this page: a package that tells of
    // another event leaves this one complete.
    inject(Actions)
      .pipe(
        ofType(PackageActions.fetchPerformanceForPackageSuccess),
        filter(({ eventItem }) => eventItem.id === this.store.eventId()),
        takeUntilDestroyed(),
      )
      .subscribe(() => (this.isPartial = true));
    openEvent(this.store, () =>
      afterNextRender(() => this.store.detectScrollbarAndToggleFooter(this.content()), {
        injector,
      }),
    );
    this.load();
    inject(Today)
      .next$.pipe(takeUntilDestroyed())
      .subscribe(() => this.load());
    // setBookingButton writes bookingButton, which is not read here, so the effect does not start
    // itself again.
    effect(() => {
      const { eventId, performanceId, now } = this.store;
      // A sale can end while the visitor looks on.
      now();
      // Reads all that the label depends on, and so follows it.
      this.store.setBookingButton({ eventId: eventId(), performanceId: performanceId() });
    });
    // Only a change of the performance sets the trigger anew; what setPresaleTrigger reads on its
    // way is kept out of the dependencies.
    effect(() => {
      const performance = this.performance();
      if (performance) untracked(() => this.store.setPresaleTrigger(performance));
    });
    // A page that is not on screen preloads nothing. Coming back runs the effect again, as does
    // another performance; without an id or a seat plan type it stops.
    effect(() => {
      const { id, seatplanType } = this.performance() ?? {};
      if (!this.isOnScreen() || !id || !seatplanType) return;
      this.shared.dispatch(SeatplanActions.preloadSeatplan({ performanceId: id, seatplanType }));
    });
  }

  ionViewWillEnter(): void {
    this.isOnScreen.set(true);
    // After a visit to a package the store may hold that package's evenings only, and the reload
    // brings back the rest. A complete page is not fetched again.
    if (this.isPartial) this.load();
  }

  ionViewWillLeave(): void {
    this.isOnScreen.set(false);
    this.bookingOptions.leave();
  }

  /**
   * Clears the old failure and the partial mark before the request goes out, so a package action
   * that arrives later can set the mark anew.
   */
  protected load(): void {
    const [eventId, performanceId] = [this.store.eventId(), this.store.performanceId()];
    this.failure.set(undefined);
    this.isPartial = false;
    const queryData = this.eventService.getPerformanceQueryData({ eventId, performanceId });
    this.shared.dispatch(EventsActions.fetch({ queryData }));
  }

  /**
   * The performance may be undefined, as when the visitor cancels the question; it is passed on as
   * it is.
   */
  protected bookPerformance(performance?: Performance): void {
    this.bookingOptions.checkBookingPreConditions({ eventId: this.store.eventId(), performance });
  }

  /** The button stands for all that is played on the chosen day. */
  protected async bookDay(): Promise<void> {
    const event = this.event();
    if (!event) return;
    // If 71 and 72 play on the chosen day, both go to DateChoice, with the performance on the page
    // as the default. That one comes back unasked when the day has a single performance or none
    // that can be booked; otherwise the visitor's answer decides.
    const day = selectPerformancesPerDate(this.store.dates(), this.store.performanceId());
    this.bookPerformance(await this.dateChoice.choose(event, day, this.performance()));
  }
}
