/*
 * Shows the date, the start and the news of one performance inside a single button. The time zone
 * is taken once from the event and handed to the three children, so they agree on the day and the
 * hour.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { DateTime } from 'luxon';
import { EventItem } from '../../../store/model/event';
import { Performance } from '../../../store/model/performance';
import { DateDisplayComponent } from '../../../ui/date-display/date-display.component';
import { DateBlockComponent } from '../../lottery/date-block.component';
import { PerformanceNewsComponent } from '../../lottery/performance-news.component';

/** One evening of an event. A tap leads to its tickets, or says when they are sold. */
@Component({
  selector: 'nv-performance-date',
  template: `
    <button type="button" (click)="nvBook.emit()">
      <nv-date-block [date]="performance().date" [timeZoneId]="zone()" />
      <span class="words">
        <nv-date-display
          class="start"
          format="cccc, t"
          [date]="performance().date"
          [timeZoneId]="zone()"
        />
        <nv-performance-news [performance]="performance()" [timeZoneId]="zone()" [now]="now()" />
      </span>
    </button>
  `,
  styleUrl: './performance-date.component.scss',
  imports: [DateBlockComponent, DateDisplayComponent, PerformanceNewsComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PerformanceDateComponent {
  readonly eventItem = input.required<EventItem>();
  readonly performance = input.required<Performance>();
  /**
   * Comes from outside, so the component keeps no clock of its own and its news changes when the
   * parent hands in a new time.
   */
  readonly now = input.required<DateTime>();
  /**
   * Carries no value: the parent has handed in the performance and knows which one was tapped.
   */
  readonly nvBook = output();
  /**
   * Undefined when the event has no basic information.
   */
  protected readonly zone = computed(() => this.eventItem().basicEventInfo?.timeZoneId);
}
