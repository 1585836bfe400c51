import { Pipe, PipeTransform } from '@angular/core';
import { DateTime } from 'luxon';

/** How long ago something was, seen from `now`: "3 hours ago", "yesterday". */
@Pipe({ name: 'relativeTime' })
export class RelativeTimePipe implements PipeTransform {
  transform(date: string | null | undefined, now = Date.now()): string {
    const base = DateTime.fromMillis(now);
    const moment = DateTime.fromISO(date ?? '');
    if (!moment.isValid) return '';
    // Of two clocks one is always ahead: nothing was sent in the future.
    const sent = DateTime.min(moment, base);
    const days = base.diff(sent, 'days').days;
    if (days >= 1 && base.minus({ days: 1 }).hasSame(sent, 'day'))
      return sent.toRelativeCalendar({ base, unit: 'days' }) ?? '';
    const isNow = base.diff(sent, 'seconds').seconds < 1;
    return (
      (isNow ? sent.toRelativeCalendar({ base, unit: 'seconds' }) : sent.toRelative({ base })) ?? ''
    );
  }
}
