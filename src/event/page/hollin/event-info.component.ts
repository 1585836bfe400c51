/*
 * Derives what the template shows from one event input: its details, its duration and a sorted
 * timeline are computed signals, so a new event refreshes them together. Opening a text changes
 * nothing here; it dispatches an action to the store with the modal component and its props.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { ModalActions } from '../../../store/actions/modal.actions';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { TruncatePipe } from '../../../store/format/truncate.pipe';
import { EventItem } from '../../../store/model/event';
import { TextModalComponent } from '../../../ui/text-modal/text-modal.component';
import { EventTimelineComponent } from '../../timeline/event-timeline.component';

/** What an event is about, and how long it takes. Long texts open as a whole. */
@Component({
  selector: 'nv-event-info',
  templateUrl: './event-info.component.html',
  styleUrl: './event-info.component.scss',
  imports: [EventTimelineComponent, SafeHtmlPipe, TranslatePipe, TruncatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventInfoComponent {
  readonly event = input.required<EventItem>();
  private readonly store = inject(Store);
  protected readonly details = computed(() => this.event().eventDetails);
  /** A server may send an event without its basic information. */
  protected readonly duration = computed(() => this.event().basicEventInfo?.duration);
  /**
   * Sorted on a copy, because sort works in place and the list belongs to the event that was
   * handed in. Order numbers 3, 1, 2 come out as 1, 2, 3; missing details or a missing list give
   * an empty timeline.
   */
  protected readonly timeline = computed(() =>
    [...(this.details()?.timelineData ?? [])].sort((a, b) => a.orderNumber - b.orderNumber),
  );

  protected openTextModal(heading: string, text?: string): void {
    const componentProps = { heading, text };
    this.store.dispatch(
      ModalActions.create({ options: { component: TextModalComponent, componentProps } }),
    );
  }
}
