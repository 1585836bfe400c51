/*
 * Draws an evening of the calendar list as a card with a picture. Which performance is meant,
 * which tags it bears and what a tap does all come from the base classes; this one only brings the
 * components for its template and the picture to fall back on.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PerformanceNewsComponent } from '../../../event/lottery/performance-news.component';
import { PromoTagComponent } from '../../../event/promotion-tag/promo-tag.component';
import { SeatStateIconComponent } from '../../../event/seat-state/seat-state-icon.component';
import { CategoryTagComponent } from '../../../ui/category-tag/category-tag.component';
import { DateDisplayComponent } from '../../../ui/date-display/date-display.component';
import { ImageComponent } from '../../../ui/image/image.component';
import { CalendarListEventItemBase } from '../calendar-list-event-item-base';
import { DEFAULT_EVENT_PICTURE } from '../event-item-base';

/** An evening as a card with its picture, below its time. */
@Component({
  selector: 'nv-calendar-list-event-item-fask',
  templateUrl: './calendar-list-event-item-fask.component.html',
  styleUrl: './calendar-list-event-item-fask.component.scss',
  imports: [
    CategoryTagComponent,
    DateDisplayComponent,
    ImageComponent,
    PerformanceNewsComponent,
    PromoTagComponent,
    SeatStateIconComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalendarListEventItemFaskComponent extends CalendarListEventItemBase {
  /**
   * A template reaches members of its class but not constants of the module, hence this field.
   */
  protected readonly defaultPicture = DEFAULT_EVENT_PICTURE;
}
