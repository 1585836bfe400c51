import { Type } from '@angular/core';
import { CalendarListEventItemBase } from '../../../content/cards/calendar-list-event-item-base';

/** The card of an evening in the calendar list, by edition. One without an entry has days only. */
export const calendarListEventItemComponents: Partial<
  Record<string, Type<CalendarListEventItemBase>>
> = {};
