/*
 * Shows an evening of an event as a button with the event's name, the date of its selected
 * performance and a label. A computed flag disables the button, so a click hands the received item
 * on to the parent unchanged and only while that performance is bookable. The row loads and stores
 * nothing itself.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { isPerformanceBookable } from '../../../event/data/performance-rules';
import { EventItem } from '../../../store/model/event';
import { DateDisplayComponent } from '../../../ui/date-display/date-display.component';

/** One evening to choose. One that can't be booked stays in the list, out of reach. */
@Component({
  selector: 'nv-date-row',
  template: `
    @let info = eventItem().basicEventInfo;
    <button type="button" [disabled]="!isBookable()" (click)="nvSelect.emit(eventItem())">
      <span class="words">
        <strong>{{ info.name }}</strong>
        @if (eventItem().selectedPerformance?.date; as date) {
          <nv-date-display [date]="date" [timeZoneId]="info.timeZoneId" format="ccc, ff" />
        }
      </span>
      <span class="choose">{{ 'package.select-performances.button.choose' | translate }}</span>
    </button>
  `,
  styleUrl: './date-row.component.scss',
  imports: [DateDisplayComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DateRowComponent {
  readonly eventItem = input.required<EventItem>();
  readonly nvSelect = output<EventItem>();
  /**
   * False as well when no performance is selected; the template then leaves out the date.
   */
  protected readonly isBookable = computed(() => {
    const evening = this.eventItem().selectedPerformance;
    return !!evening && isPerformanceBookable(evening);
  });
}
