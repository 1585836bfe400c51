import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DateTime } from 'luxon';
import { formatDate } from '../../store/format/date';
import { Performance } from '../../store/model/performance';
import { LotteryPreorderStatusComponent } from './lottery-preorder-status.component';
import { PreOrderAvailablePipe } from './pre-order-available.pipe';

/** Who plays that evening, and what there is to know before its tickets are bought. */
@Component({
  selector: 'nv-performance-news',
  templateUrl: './performance-news.component.html',
  styleUrl: './performance-news.component.scss',
  imports: [LotteryPreorderStatusComponent, PreOrderAvailablePipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PerformanceNewsComponent {
  readonly performance = input.required<Performance>();
  readonly timeZoneId = input<string>();
  readonly now = input<DateTime>();
  /** Only how one gets a ticket. */
  readonly short = input(false, { transform: booleanAttribute });
  /** Groups of singers and dancers end with a semicolon. */
  protected readonly cast = computed(() =>
    this.performance()
      .persons?.map(({ name, type }, index, { length }) =>
        index === length - 1 ? name : name + (type === 'OTHER' ? ';' : ','),
      )
      .join(' '),
  );
  /** On the clock of the venue, both the day and the time. */
  protected readonly sale = computed(() => {
    const { presalesStart = '' } = this.performance();
    if (!(DateTime.fromISO(presalesStart) > (this.now() ?? DateTime.now()))) return undefined;
    return {
      date: formatDay(presalesStart, this.timeZoneId()),
      time: formatDate(presalesStart, this.timeZoneId(), 't'),
    };
  });
}

const formatDay = (date: string, zone?: string) => DateTime.fromISO(date, { zone }).toFormat('DDD');
