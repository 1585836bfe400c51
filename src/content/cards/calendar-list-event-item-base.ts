import { computed, Directive } from '@angular/core';
import { DateTime } from 'luxon';
import { preOrderAvailable } from '../../event/data/performance-rules';
import { EventItemBase } from './event-item-base';

/** One evening in the calendar list. Each edition draws it in its own way. */
@Directive()
export abstract class CalendarListEventItemBase extends EventItemBase {
  protected readonly performance = computed(() => this.item()?.selectedPerformance);
  /** Those of the event and of the evening. What both have counts once, as the evening has it. */
  protected readonly tags = computed(() => [
    ...new Map(
      [...(this.item()?.additionalEventInfo?.tags ?? []), ...(this.performance()?.tags ?? [])].map(
        (tag) => [tag.id, tag],
      ),
    ).values(),
  ]);
  /** When its sale begins, as long as that lies ahead. */
  protected readonly presalesStart = computed(() => {
    const start = this.performance()?.presalesStart;
    const now = this.now() ?? DateTime.now();
    return start && DateTime.fromISO(start) > now ? start : undefined;
  });
  /** Whether the visitor can still enter for it. Whoever has, sees how it stands. */
  protected readonly canPreOrder = computed(
    () => preOrderAvailable(this.performance()) && !this.performance()?.activePreOrder,
  );
}
