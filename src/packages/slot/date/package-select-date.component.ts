/*
 * Lists the evenings of one event and lets the user pick one. The events handed in for the whole
 * slot, and those on the package's day, pass through the same filter and sort into computed lists,
 * so both follow their inputs without further calls. The component keeps the chosen segment to
 * itself, reads the fetching state from the store, and leaves picking and retrying to its parent
 * through outputs.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { EventCalendarComponent } from '../../../event/calendar/event-calendar.component';
import { EventItem } from '../../../store/model/event';
import { isSameId } from '../../../store/model/key';
import { PackageSelectors } from '../../../store/selectors/package.selectors';
import { RootState } from '../../../store/state/root.state';
import { AppearDirective } from '../../../ui/directives/appear.directive';
import { EmptyListNoteComponent } from '../../../ui/empty-list-note/empty-list-note.component';
import { FailedNoteComponent } from '../../../ui/failed-note/failed-note.component';
import { TitleComponent } from '../../../ui/title/title.component';
import { DateRowComponent } from './date-row.component';

/** The dates of one event, as a list or in a calendar. */
@Component({
  selector: 'nv-package-select-date',
  templateUrl: './package-select-date.component.html',
  styleUrl: './package-select-date.component.scss',
  imports: [
    AppearDirective,
    DateRowComponent,
    EmptyListNoteComponent,
    EventCalendarComponent,
    FailedNoteComponent,
    IonLabel,
    IonSegment,
    IonSegmentButton,
    IonSpinner,
    TitleComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PackageSelectDateComponent {
  readonly eventItem = input.required<EventItem>();
  /** Everything that the slot offers, one entry for each evening. */
  readonly events = input.required<readonly EventItem[]>();
  /** Those on the day that the package has settled on. */
  readonly matchingEvents = input<readonly EventItem[]>([]);
  readonly hasFailed = input(false);
  readonly nvSelectDate = output<EventItem>();
  readonly nvRetry = output();
  protected readonly segmentModel = signal('list');
  protected readonly isFetching = inject<Store<RootState>>(Store).selectSignal(
    PackageSelectors.isFetchingEvents,
  );
  protected readonly dates = computed(() => this.filterAndSort(this.events()));
  protected readonly matchingDates = computed(() => this.filterAndSort(this.matchingEvents()));

  /**
   * Keeps the entries of the current event, earliest first. The filter returns a new array, which
   * matters because sort works in place and would otherwise reorder the parent's readonly input.
   */
  private filterAndSort(events: readonly EventItem[]) {
    return events
      .filter(({ id }) => isSameId(id, this.eventItem().id))
      .sort((a, b) => timeOf(a) - timeOf(b));
  }
}

/**
 * A missing or unreadable date parses to NaN, which a sort can't compare; it becomes 0 and so
 * stands before evenings after 1970.
 */
const timeOf = ({ selectedPerformance }: EventItem): number =>
  Date.parse(selectedPerformance?.date ?? '') || 0;
