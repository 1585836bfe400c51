import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SeatStateIconComponent } from '../../../event/seat-state/seat-state-icon.component';
import { CategoryTagComponent } from '../../../ui/category-tag/category-tag.component';
import { DateDisplayComponent } from '../../../ui/date-display/date-display.component';
import { CalendarListEventItemBase } from '../calendar-list-event-item-base';

/** An evening as a timetable has it: when, what, and where at the end of the line. */
@Component({
  selector: 'nv-calendar-list-event-item-tarsk',
  template: `
    <button type="button" [disabled]="!item()" (click)="openEvent()">
      @if (info(); as info) {
        @if (performance(); as evening) {
          <nv-date-display format="t" [date]="evening.date" [timeZoneId]="info.timeZoneId" />
          <span class="words">
            <strong>
              {{ info.name }}
              <nv-seat-state-icon size="small" [seatState]="evening.seatState" />
            </strong>
            @if (info.subtitle) {
              <span>{{ info.subtitle }}</span>
            }
            @for (tag of tags(); track tag.id) {
              <nv-category-tag [tag]="tag" />
            }
          </span>
          <span class="venue">{{ info.hostName }}</span>
        }
      } @else {
        <span class="nv-bar" style="width: 40px"></span>
        <span class="words">
          <span class="nv-bar" style="width: 70%"></span>
          <span class="nv-bar" style="width: 50%"></span>
        </span>
      }
    </button>
  `,
  styleUrl: './calendar-list-event-item-tarsk.component.scss',
  imports: [CategoryTagComponent, DateDisplayComponent, SeatStateIconComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalendarListEventItemTarskComponent extends CalendarListEventItemBase {}
