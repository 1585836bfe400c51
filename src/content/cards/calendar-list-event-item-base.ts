import { computed, Directive } from '@angular/core';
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
}
