/*
 * Runs the countdown against a faked clock, for a date ahead and for dates that give nothing to
 * count.
 */
import { DateTime } from 'luxon';
import { CountdownPipe } from './countdown.pipe';

describe('countdown', () => {
  // The faked timers move Date as well, so the interval and DateTime.now() advance together.
  beforeEach(() => vi.useFakeTimers({ now: Date.parse('2031-05-03T18:00:00Z') }));
  afterEach(() => vi.useRealTimers());

  it('counts every second until the time is over, then stops', () => {
    const shown: unknown[] = [];
    let isOver = false;
    new CountdownPipe()
      .transform(DateTime.now().plus({ minutes: 1, seconds: 1 }).toISO(), ['minutes', 'seconds'])
      .subscribe({ next: (left) => shown.push(left), complete: () => (isOver = true) });
    // Two seconds give three values, because the first one comes at subscription.
    vi.advanceTimersByTime(2000);
    expect(shown).toEqual([
      { minutes: 1, seconds: 1, milliseconds: 0 },
      { minutes: 1, seconds: 0, milliseconds: 0 },
      { minutes: 0, seconds: 59, milliseconds: 0 },
    ]);
    // Now 61 seconds have passed and nothing is left: the null is still emitted, then the stream
    // completes.
    vi.advanceTimersByTime(59_000);
    expect(shown.at(-1)).toBeNull();
    expect(isOver).toBe(true);
    // No timer may outlive the countdown.
    expect(vi.getTimerCount()).toBe(0);
  });

  it.each([undefined, 'soon', '2031-05-03T17:59:59Z'])('shows nothing for %s', (date) => {
    const shown: unknown[] = [];
    new CountdownPipe().transform(date).subscribe((left) => shown.push(left));
    vi.advanceTimersByTime(2000);
    expect(shown).toEqual([null]);
  });
});
