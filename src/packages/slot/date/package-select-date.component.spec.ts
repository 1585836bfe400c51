/*
 * Checks the date list of a slot with one matching evening and four offered ones, handed over out
 * of order. The rendered rows are clicked, and their disabled flags and the emitted performance
 * ids show the order, the filter by event and which rows react.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { EventItem } from '../../../store/model/event';
import { SeatState } from '../../../store/model/event.enums';
import { startStore } from '../../../testing/start-store';
import { PackageSelectDateComponent } from './package-select-date.component';

/**
 * The day must be a single digit, since it is pasted behind a zero: day 3 gives 2031-05-03T19:30.
 * Extra fields overwrite the defaults, as they are spread last.
 */
const evening = (id: string, day: number, fields = {}, eventId = 7): EventItem => ({
  id: eventId,
  basicEventInfo: { id: eventId, name: 'Faust' },
  selectedPerformance: { id, date: `2031-05-0${day}T19:30`, performanceState: 'OK', ...fields },
});

describe('the dates for a slot', () => {
  it('are those of the event, in order; what can not be booked is out of reach', async () => {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        startStore(),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ APP_CONFIG: {} }) },
      ],
    });
    const fixture = TestBed.createComponent(PackageSelectDateComponent);
    const chosen: (string | undefined)[] = [];
    fixture.componentInstance.nvSelectDate.subscribe(({ selectedPerformance }) =>
      chosen.push(selectedPerformance?.id),
    );
    const first = evening('first', 1);
    const inputs = {
      eventItem: first,
      events: [
        evening('full', 3, { seatState: SeatState.FULL }),
        evening('over', 2, { presalesEnd: '2020-01-01' }),
        evening('other', 2, {}, 8),
        first,
      ],
      matchingEvents: [first],
    };
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    await fixture.whenStable();
    const rows = [...fixture.nativeElement.querySelectorAll('nv-date-row button')];
    rows.forEach((row) => row.click());
    // One row for the matching evening, then days 1, 2 and 3 of event 7: open, over, full. The
    // evening of event 8 is dropped.
    expect(rows.map(({ disabled }) => disabled)).toEqual([false, false, true, true]);
    // Disabled buttons swallow the click, so the two rows of the same evening remain.
    expect(chosen).toEqual(['first', 'first']);
  });
});
