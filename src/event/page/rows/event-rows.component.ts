/*
 * Renders the rows it is told to, from the event it is given; which rows those are is decided by
 * whoever passes the set. The share component comes through an optional port and is loaded on its
 * own, so the other rows need not wait for it.
 */
import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { radioOutline } from 'ionicons/icons';
import { from } from 'rxjs';
import { EVENT_SHARE } from '../../../core/ports/event-share';
import { EventItem } from '../../../store/model/event';
import { EPerformanceComponents } from '../../../store/model/event.enums';
import { Performance } from '../../../store/model/performance';
import { EventCastComponent } from '../../cast/event-cast.component';
import { EventService } from '../../data/event.service';
import { EventCarouselComponent } from '../../linked/event-carousel.component';
import { EventPressreviewComponent } from '../../press/event-pressreview.component';
import { EventRatingComponent } from '../../ratings/event-rating.component';
import { EventRowComponent } from '../../row/event-row.component';
import { EventMapComponent } from '../../venue/event-map.component';

/** What there is to know of an event below its dates, below whatever the page puts first. */
@Component({
  selector: 'nv-event-rows',
  templateUrl: './event-rows.component.html',
  styleUrl: './event-rows.component.scss',
  imports: [
    EventCarouselComponent,
    EventCastComponent,
    EventMapComponent,
    EventPressreviewComponent,
    EventRatingComponent,
    EventRowComponent,
    NgComponentOutlet,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventRowsComponent {
  readonly event = input.required<EventItem>();
  readonly rows = input.required<ReadonlySet<EPerformanceComponents>>();
  /** The evening that is chosen on the page: shared links lead to it. */
  readonly performance = input<Performance>();
  protected readonly eventService = inject(EventService);
  /**
   * Puts the enum within reach of the template, which cannot see imports.
   */
  protected readonly row = EPerformanceComponents;
  /**
   * Undefined until the promise has resolved, and for good where no port is provided; the resolved
   * fallback gives from() something to read in that case.
   */
  protected readonly EventShare = toSignal(
    from(inject(EVENT_SHARE, { optional: true })?.() ?? Promise.resolve(undefined)),
  );
  /**
   * A copy, so the event that was handed in stays as it is. With 72 chosen on the page and 71
   * selected in the event, 72 is shared; without a choice it stays 71.
   */
  protected readonly sharedEvent = computed(() => {
    const event = this.event();
    return { ...event, selectedPerformance: this.performance() ?? event.selectedPerformance };
  });

  constructor() {
    // Registers the icon under its name, so that it can be drawn without being fetched from a
    // file.
    addIcons({ radioOutline });
  }
}
