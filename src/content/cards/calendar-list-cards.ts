/*
 * Maps the name of an edition to a function that gives its calendar card, with gliss sharing the
 * loader of tarsk. That function may give undefined, so callers have to cope with a card that
 * isn't there.
 */
import { Type } from '@angular/core';
import { late } from '../../core/pages/late';
import { CalendarListEventItemBase } from './calendar-list-event-item-base';

type CalendarListCard = Type<CalendarListEventItemBase>;

/**
 * The import sits inside a callback to keep the card's code out of this module's own load.
 */
const hollin = late<CalendarListCard>(() =>
  import('./calendar-list-hollin/calendar-list-event-item-hollin.component').then(
    (file) => file.CalendarListEventItemHollinComponent,
  ),
);

const tarsk = late<CalendarListCard>(() =>
  import('./calendar-list-tarsk/calendar-list-event-item-tarsk.component').then(
    (file) => file.CalendarListEventItemTarskComponent,
  ),
);
const fask = late<CalendarListCard>(() =>
  import('./calendar-list-fask/calendar-list-event-item-fask.component').then(
    (file) => file.CalendarListEventItemFaskComponent,
  ),
);

/** The card of an evening in the calendar list, by edition. One without an entry has days only. */
export const calendarListEventItemComponents: Partial<
  Record<string, () => CalendarListCard | undefined>
> = { hollin, tarsk, fask, gliss: tarsk };
