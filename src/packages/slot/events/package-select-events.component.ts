/*
 * Gathers what may be picked for a slot and passes the pick to the parent. Events arrive from two
 * sides: through the events input, and from the store, where the nested filter's search puts its
 * results. Both go through the same conversion into cards, which also takes the reservation into
 * account. The sources are read from the package item with the given id. Choosing one resets the
 * search first and then leaves loading its events to the parent.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { CalendarEventItemComponent } from '../../../event/card/calendar-event-item.component';
import { EventItem } from '../../../store/model/event';
import { Id, isSameId } from '../../../store/model/key';
import { Package, PackageReservation } from '../../../store/model/package';
import { QueryItem } from '../../../store/model/query-item';
import { EventItemsSelectors } from '../../../store/selectors/event-items.selectors';
import { PackageSelectors } from '../../../store/selectors/package.selectors';
import { RootState } from '../../../store/state/root.state';
import { AppearDirective } from '../../../ui/directives/appear.directive';
import { ModeDirective } from '../../../ui/directives/mode.directive';
import { EmptyListNoteComponent } from '../../../ui/empty-list-note/empty-list-note.component';
import { FailedNoteComponent } from '../../../ui/failed-note/failed-note.component';
import { TitleComponent } from '../../../ui/title/title.component';
import { toSlotEvents } from '../../data/slot-events';
import { PackageEventFilterComponent } from './package-event-filter.component';
import { PackageFilterItemComponent } from './package-filter-item.component';

/** The events that may fill a slot: its own, those of its sources, and what a search finds. */
@Component({
  selector: 'nv-package-select-events',
  templateUrl: './package-select-events.component.html',
  styleUrl: './package-select-events.component.scss',
  imports: [
    AppearDirective,
    CalendarEventItemComponent,
    EmptyListNoteComponent,
    FailedNoteComponent,
    IonSpinner,
    ModeDirective,
    PackageEventFilterComponent,
    PackageFilterItemComponent,
    TitleComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PackageSelectEventsComponent {
  readonly index = input.required<number>();
  readonly packageItemId = input.required<Id>();
  readonly package = input.required<Package>();
  readonly packageReservation = input<PackageReservation | null>();
  /** One entry for each evening. */
  readonly events = input.required<readonly EventItem[]>();
  readonly hasFailed = input(false);
  /** Its events are on their way. */
  readonly loadingSource = input<QueryItem>();
  readonly nvSelectEvent = output<EventItem>();
  readonly nvSelectFilter = output<QueryItem>();
  readonly nvRetry = output();
  /**
   * Must stay above the fields that select from it, as field initializers run in order.
   */
  private readonly store = inject<Store<RootState>>(Store);
  private readonly filter = viewChild(PackageEventFilterComponent);
  private readonly found = this.store.selectSignal(EventItemsSelectors.selectOtherEvenings);

  protected readonly isFetching = this.store.selectSignal(PackageSelectors.isFetchingEvents);
  protected readonly search = this.store.selectSignal(EventItemsSelectors.selectOtherPage);
  protected readonly hasSearched = signal(false);
  /**
   * Empty if the package has no item with this id or the item has no query items.
   */
  protected readonly sources = computed(
    () =>
      this.package().packageItems.find(({ id }) => isSameId(id, this.packageItemId()))
        ?.queryItems ?? [],
  );
  protected readonly offered = computed(() => this.toCards(this.events()));
  /**
   * Stays empty for a package that isn't searchable, even when the store holds other events.
   */
  protected readonly results = computed(() =>
    this.package().searchable ? this.toCards([...this.found().values()]) : [],
  );
  protected readonly placeholders = [1, 2, 3];

  /** Its events take the place of what was searched for. */
  protected selectFilter(source: QueryItem): void {
    // Clearing comes first: it empties the term and the found events and emits nvReset before the
    // parent hears of the source. Without a rendered filter this step is skipped.
    this.filter()?.clear();
    this.nvSelectFilter.emit(source);
  }

  /**
   * Without a reservation nothing counts as selected. With Faust held by another slot, evenings of
   * Admiral and Faust come out as one card each, Faust last.
   */
  private toCards(events: readonly EventItem[]): EventItem[] {
    return toSlotEvents(events, this.packageReservation()?.selectedItems ?? []);
  }
}
