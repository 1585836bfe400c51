/*
 * Shows the date of a performance as a card in the strip. The parent decides on its state through
 * inputs, two of which become classes on the host element for the styles. A tap is reported
 * without a value, since the parent knows which day the card stands for.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { parseInZone } from '../../../store/format/date';
import { Performance } from '../../../store/model/performance';

/** One day, as a leaf of a calendar. */
@Component({
  selector: 'nv-performance-carousel-item',
  templateUrl: './performance-carousel-item.component.html',
  styleUrl: './performance-carousel-item.component.scss',
  imports: [TranslatePipe],
  host: { '[class.not-bookable]': 'notBookable()', '[class.selected]': 'selected()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PerformanceCarouselItemComponent {
  readonly performance = input.required<Performance>();
  readonly timeZoneId = input<string>();
  /**
   * Marks the card but does not lock it: a sold-out day can still be tapped and chosen.
   */
  readonly notBookable = input(false, { transform: booleanAttribute });
  readonly promoted = input(false, { transform: booleanAttribute });
  readonly selected = input(false, { transform: booleanAttribute });
  readonly nvUpdateDate = output();
  /**
   * Computed, because the inputs are not set yet when the class is created, and worked out anew
   * when the performance or the time zone changes.
   */
  protected readonly date = computed(() => parseInZone(this.performance().date, this.timeZoneId()));
}
