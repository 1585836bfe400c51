/*
 * Checks the text of a date after one or more rounds of inputs on the same component. Luxon's
 * locale is global and set before each case, so the texts don't depend on the machine's language.
 * The zone name appears where the machine's clock differs from Tokyo's.
 */
import { TestBed } from '@angular/core/testing';
import { Settings } from 'luxon';
import { DateDisplayComponent } from './date-display.component';

describe('the date of a performance', () => {
  const show = async (steps: Record<string, unknown>[]) => {
    const fixture = TestBed.createComponent(DateDisplayComponent);
    for (const inputs of steps) {
      Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
      // Each step has to be rendered before the next: the value is worked out when it is read, so
      // a date replaced at once would never be remembered.
      await fixture.whenStable();
    }
    return fixture.nativeElement.textContent;
  };
  const premiere = { date: '2027-01-22T18:30:00Z', format: 'DDDD, t', timeZoneId: 'Asia/Tokyo' };

  beforeEach(() => {
    Settings.defaultLocale = 'en-GB';
    Settings.defaultZone = 'system';
  });

  it.each([
    ['names the zone of a place far away', [premiere], 'Saturday, 23 January 2027, 03:30 GMT+9'],
    [
      'names no zone where it would disturb',
      [{ ...premiere, hideTimeZoneInfo: true }],
      'Saturday, 23 January 2027, 03:30',
    ],
    [
      'sets the time on a line of its own',
      [{ ...premiere, hideTimeZoneInfo: true, lineBreak: true }],
      'Saturday,\n 23 January 2027,\n 03:30',
    ],
    [
      'stays while there is no other date',
      [{ ...premiere, format: 'yyyy' }, { date: '' }, { date: 'soon' }, { date: null }],
      '2027 GMT+9',
    ],
    ['is nothing without a date', [{ date: undefined }], ''],
  ])('%s', async (_, steps, text) => {
    expect(await show(steps)).toBe(text);
  });
});
