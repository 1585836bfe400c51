/*
 * Draws an evening as a line and changes where a tap leads: the inherited openEvent would navigate
 * to the event, while this one hands the evening to the booking service.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { BookingService } from '../../../event/booking/booking.service';
import { PerformanceNewsComponent } from '../../../event/lottery/performance-news.component';
import { DateDisplayComponent } from '../../../ui/date-display/date-display.component';
import { CalendarListEventItemBase } from '../calendar-list-event-item-base';

/** An evening as a line of a playbill. It leads to the tickets, past the page of the event. */
@Component({
  selector: 'nv-calendar-list-event-item-hollin',
  templateUrl: './calendar-list-event-item-hollin.component.html',
  styleUrl: './calendar-list-event-item-hollin.component.scss',
  imports: [DateDisplayComponent, PerformanceNewsComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalendarListEventItemHollinComponent extends CalendarListEventItemBase {
  private readonly booking = inject(BookingService);
  private readonly place = inject(ActivatedRoute);

  protected override openEvent(): void {
    const eventItem = this.item();
    const performance = this.performance();
    // Falls back to the inherited way when there is no item, no selected performance or a
    // customRoute. So an empty card still does nothing, and a custom route still emits nvClick
    // instead of starting a booking.
    if (!eventItem || !performance || this.customRoute()) return super.openEvent();
    const evening = { eventItem, performance, route: this.place };
    void this.booking.checkPresaleAndOpenSeatPlanOrBestSeat(evening);
  }
}
