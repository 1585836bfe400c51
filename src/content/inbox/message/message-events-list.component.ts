/*
 * Lists the events embedded in a message and opens the performance that is tapped. The message
 * holds just ids, so the events are fetched through the actions of its inbox and read back from
 * the store. Each entry joins an embedded id pair with its event, if that is there yet. While
 * fetching, an entry without an event still gets a card; afterwards it is left out, and a note
 * offers to load again.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  OnInit,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { take } from 'rxjs';
import { CalendarEventItemComponent } from '../../../event/card/calendar-event-item.component';
import { toKey } from '../../../store/model/key';
import { Message } from '../../../store/model/message';
import { follow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { FailedNoteComponent } from '../../../ui/failed-note/failed-note.component';
import { INBOX_GROUPS, InboxKey } from '../data/inbox-groups';

type EmbeddedEvent = NonNullable<Message['embeddedEvents']>[number];

/** The events that a message is about. */
@Component({
  selector: 'nv-message-events-list',
  template: `
    @for (entry of entries(); track entry.key) {
      @if (entry.event || isFetching()) {
        <nv-calendar-event-item
          [eventItem]="entry.event"
          [selectedPerformanceId]="entry.embedded.performanceId"
          (nvSelect)="openEvent(entry.embedded)"
        />
      }
    }
    @if (isIncomplete()) {
      <nv-failed-note text="messages.events-failed" (nvRetry)="load()" />
    }
  `,
  imports: [CalendarEventItemComponent, FailedNoteComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessageEventsListComponent implements OnInit {
  readonly message = input.required<Message>();
  readonly type = input.required<InboxKey>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly actions$ = inject(Actions);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * A function, not a fixed selector: the required inputs cannot be read yet while fields are
   * initialised, and a later change of message or type leads to another selector.
   */
  private readonly events = follow(this.store, () =>
    INBOX_GROUPS[this.type()].selectors.selectEvents(this.message().id),
  );
  /**
   * Starts as true, so the failure note does not flash up before the first load.
   */
  protected readonly isFetching = signal(true);
  /** The same event may stand there twice, with two evenings. */
  protected readonly entries = computed(() =>
    (this.message().embeddedEvents ?? []).map((embedded) => ({
      key: `${embedded.eventId}_${embedded.performanceId}`,
      embedded,
      event: this.events().get(toKey(embedded.eventId)),
    })),
  );
  /**
   * One missing event is enough. A message without events is not incomplete, as some() is false
   * for an empty list.
   */
  protected readonly isIncomplete = computed(
    () => !this.isFetching() && this.entries().some(({ event }) => !event),
  );

  ngOnInit(): void {
    // Not in the constructor, where reading the required inputs would throw.
    this.load();
  }

  protected load(): void {
    const { fetchEvents, fetchEventsSuccess } = INBOX_GROUPS[this.type()].actions;
    this.isFetching.set(true);
    // Subscribed before the dispatch below, as actions are not replayed. take(1) leaves no
    // listener behind when load() runs again.
    this.actions$
      .pipe(ofType(fetchEventsSuccess), take(1), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.isFetching.set(false));
    const eventIds = this.entries().map(({ embedded }) => embedded.eventId);
    // Asks for each event once: entries 5_12 and 5_13 share the event 5, so the ids [5, 5] become
    // [5].
    this.store.dispatch(fetchEvents({ eventIds: [...new Set(eventIds)] }));
  }

  protected openEvent({ eventId, performanceId }: EmbeddedEvent): void {
    // Event 5 with performance 12 leads to /performances/5/12, without a performance to
    // /performances/5.
    const address = ['/performances', eventId, ...(performanceId ? [performanceId] : [])];
    void this.router.navigate(address);
  }
}
