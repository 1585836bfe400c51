import { Type } from '@angular/core';

/** The card of an evening in the calendar list, by edition. One without an entry has days only. */
export const calendarListEventItemComponents: Partial<Record<string, Type<unknown>>> = {};
