/*
 * Renders the news, the date header and the countdown one at a time and compares their flattened
 * text with an expected string. The tests share one fixed moment, noon UTC on May 3, 2031, and an
 * evening one week later; the clock and Luxon's default zone are set before each test and put back
 * after it. Only a few English texts are loaded, so the others appear as their bare keys, and the
 * expected strings count on that.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { DateTime, Settings } from 'luxon';
import { EPerformanceComponents, EPreOrderStatus } from '../../store/model/event.enums';
import { Performance } from '../../store/model/performance';
import { LotteryCountdownComponent } from './lottery-countdown.component';
import { LotteryDateHeaderComponent } from './lottery-date-header.component';
import { PerformanceNewsComponent } from './performance-news.component';

const TEXTS = {
  'performance.presale.text': 'from {{date}}',
  'performance.presale.at': 'at {{time}}',
  'lottery-cart.countdown.minutes': '{{minutes}} min {{seconds}} s',
  'lottery-cart.countdown.seconds': '{{seconds}} s',
};
/**
 * Inputs that are not named keep their value, so a second call with the same fixture changes only
 * what it is given. Runs of white space become one blank, which keeps the indentation of templates
 * out of the comparison.
 */
const show = async <T>(fixture: ComponentFixture<T>, inputs: object) => {
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  return (fixture.nativeElement as HTMLElement).textContent!.replace(/\s+/g, ' ').trim();
};
/**
 * The Z fixes the instant, whatever zone the machine has; this runs before the default zone is
 * set.
 */
const now = DateTime.fromISO('2031-05-03T12:00:00Z');
const evening = { id: '71', date: '2031-05-10T19:30:00+02:00' };

describe('an evening with a lottery', () => {
  // Read while the tests are being collected, before a beforeEach can change it, so afterEach puts
  // back the former zone.
  const { defaultZone } = Settings;

  beforeEach(() => {
    // Only Date stands still. Real timers go on, so waiting for a fixture works as usual.
    vi.useFakeTimers({ now: now.toMillis(), toFake: ['Date'] });
    Settings.defaultZone = 'Europe/Berlin';
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('en', TEXTS);
    translate.use('en');
  });
  afterEach(() => {
    vi.useRealTimers();
    Settings.defaultZone = defaultZone;
  });

  const open = { preOrderProcessingDate: evening.date };
  const activePreOrder = { id: 3, status: EPreOrderStatus.New };
  // In the last case 23:30 UTC is 7:30 PM on May 4 in New York, but already May 5 in Berlin, the
  // default zone. A day formatted without the zone of the venue would therefore show up here.
  it.each<[string, Partial<Performance>, string]>([
    [
      'who plays',
      { persons: [{ name: 'A', type: 'OTHER' }, { name: 'B' }, { name: 'C', type: 'OTHER' }] },
      'A; B, C',
    ],
    ['that there is a lottery', open, 'performance.lottery.available'],
    ['only how the own entry stands', { ...open, activePreOrder }, 'preorder.status.NEW.title'],
    [
      'nothing of an entry whose state only a newer app knows',
      { activePreOrder: { id: 3, status: 'DELAYED' as EPreOrderStatus } },
      '',
    ],
    ['nothing of a lottery that is over', { preOrderProcessingDate: '2031-05-01' }, ''],
    [
      'day and time of the presale as the venue has them',
      { presalesStart: '2031-05-04T23:30:00Z' },
      'from May 4, 2031 at 7:30 PM EDT',
    ],
  ])('tells %s', async (_, fields, text) => {
    const fixture = TestBed.createComponent(PerformanceNewsComponent);
    const performance = { ...evening, ...fields };
    expect(await show(fixture, { performance, timeZoneId: 'America/New_York', now })).toBe(text);
  });

  it('announces its presale until that begins', async () => {
    const fixture = TestBed.createComponent(PerformanceNewsComponent);
    const performance = { ...evening, presalesStart: now.plus({ minutes: 5 }).toISO() };
    expect(await show(fixture, { performance, now })).toContain('from');
    // Only the clock moves, to one minute past the start of the presale, and the sale must go from
    // the text.
    expect(await show(fixture, { now: now.plus({ minutes: 6 }) })).toBe('');
  });

  it.each([
    [undefined, ''],
    [0, ''],
    [1, '1 order-item.ticket'],
    [3, '3 order-item.tickets'],
  ])('with %s tickets says "%s"', async (ticketCount, words) => {
    const fixture = TestBed.createComponent(LotteryDateHeaderComponent);
    const eventItem = { basicEventInfo: { name: 'Faust', timeZoneId: 'Europe/Berlin' } };
    const text = await show(fixture, { eventItem, performance: evening, ticketCount });
    // Without tickets the words are empty, and trim takes away the blank that is left after PM.
    expect(text).toBe(`May10FaustSaturday, 7:30 PM ${words}`.trim());
  });

  it('keeps a date to itself that the house hides', async () => {
    const fixture = TestBed.createComponent(LotteryDateHeaderComponent);
    const hiddenComponents = [EPerformanceComponents.DATES_CONTAINER];
    const eventItem = { basicEventInfo: { name: 'Faust', hiddenComponents } };
    expect(await show(fixture, { eventItem, performance: evening })).toBe('Faust');
  });

  it.each([
    [{ minutes: 2, seconds: 5 }, '2 min 5 s'],
    [{ seconds: 45 }, '45 s'],
    [{ seconds: -1 }, ''],
  ])('counts down %o', async (left, text) => {
    const fixture = TestBed.createComponent(LotteryCountdownComponent);
    // As the clock stands still, exactly 125 seconds remain in the first case, however long the
    // rendering takes. In the last one the due date is a second ago.
    const paymentDueDate = now.plus(left).toISO();
    expect(await show(fixture, { preOrder: { paymentDueDate } })).toBe(text);
  });
});
