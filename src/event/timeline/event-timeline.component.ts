import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TimelineEntry } from '../../store/model/event';

/** The parts of an evening and its intervals, as dots on one line. */
@Component({
  selector: 'nv-event-timeline',
  template: `
    <ol>
      @for (entry of timelineDataArray(); track entry.id) {
        <li>
          <h3>{{ entry.name }}</h3>
          <p>{{ entry.duration }}</p>
        </li>
      }
    </ol>
  `,
  styleUrl: './event-timeline.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventTimelineComponent {
  readonly timelineDataArray = input.required<readonly TimelineEntry[]>();
}
