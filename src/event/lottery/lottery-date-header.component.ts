/*
 * Takes an event, one of its performances and what the visitor holds for it, and hands them to the
 * template. The one value worked out here is whether the date is hidden, which follows from the
 * hidden components listed with the event. As long as there is no event or no such list, that
 * value is undefined and the date counts as not hidden.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EventItem } from '../../store/model/event';
import { EPerformanceComponents, EPreOrderStatus } from '../../store/model/event.enums';
import { Performance } from '../../store/model/performance';
import { DateDisplayComponent } from '../../ui/date-display/date-display.component';
import { DateBlockComponent } from './date-block.component';
import { LotteryPreorderStatusComponent } from './lottery-preorder-status.component';

/** Which evening a screen is about, with the visitor's tickets for it. */
@Component({
  selector: 'nv-lottery-date-header',
  templateUrl: './lottery-date-header.component.html',
  styleUrl: './lottery-date-header.component.scss',
  imports: [
    DateBlockComponent,
    DateDisplayComponent,
    LotteryPreorderStatusComponent,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LotteryDateHeaderComponent {
  readonly eventItem = input<EventItem>();
  readonly performance = input<Performance>();
  /**
   * Both 0 and undefined leave the count out, while 1 takes the singular.
   */
  readonly ticketCount = input<number>();
  readonly preOrderStatus = input<EPreOrderStatus>();
  /**
   * The bare attribute is enough: booleanAttribute reads its empty value as true.
   */
  readonly clickable = input(false, { transform: booleanAttribute });
  readonly nvClick = output();
  /** Some houses keep their dates to themselves. */
  protected readonly hidesDate = computed(() =>
    this.eventItem()?.basicEventInfo?.hiddenComponents?.includes(
      EPerformanceComponents.DATES_CONTAINER,
    ),
  );
}
