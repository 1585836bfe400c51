import { House, Production, Weekday, WEEKDAYS } from './programme';

const DAY = 86_400_000;
const ZONE = 'Europe/Berlin';
/** Midnight of the day on which the server started, as if Berlin had the time of Greenwich. */
const today = Date.parse(new Date().toLocaleDateString('sv-SE', { timeZone: ZONE }));
const offsetOf = (date: Date, timeZone: string): string =>
  new Intl.DateTimeFormat('en', { timeZone, timeZoneName: 'longOffset' })
    .format(date)
    .match(/[+-]\d\d:\d\d/)?.[0] ?? 'Z';
/** Every two weeks from the end of the planned runs on, with two months of summer in between. */
const RETURNS = [70, 84, 98, 112, 126, 140, 210, 224, 238, 252, 266, 280, 294, 308, 322, 336, 350];

/** A time on a day from today on, the way the platform writes it: "2027-01-22T19:30:00+01:00". */
export function toDate(day: number, time: string, zone = ZONE): string {
  const date = new Date(today + day * DAY).toISOString().slice(0, 10);
  // The clocks change at one in the morning of Greenwich, when no theatre plays.
  const offset = offsetOf(new Date(`${date}T${time}Z`), zone);
  return `${date}T${time}:00${offset}`;
}

export const minutesFromNow = (minutes: number): string =>
  new Date(Date.now() + minutes * 60_000).toISOString();

/**
 * The dates of each production. A house plays one thing at a time: first nights stand, and after
 * them whoever comes first in the programme has the evening.
 */
export function planHouse(house: House): Map<Production, string[]> {
  const plan = new Map(
    house.productions.map((production) => [
      production,
      findDates(house, production, production.from).slice(0, 1),
    ]),
  );
  const taken = new Set([...plan.values()].flat());
  for (const [production, dates] of plan) {
    for (let day = production.from; dates.length < production.evenings; day++) {
      if (!production.on.includes(weekdayOf(day))) continue;
      const free = findDates(house, production, day).filter((date) => !taken.has(date));
      for (const date of free.slice(0, production.evenings - dates.length)) {
        taken.add(date);
        dates.push(date);
      }
    }
    if (production.returns)
      dates.push(
        ...RETURNS.map((day) => findDates(house, production, nextDayOf(production.on, day))[0]),
      );
  }
  return plan;
}

/** The first of these weekdays from a day on. */
export const nextDayOf = (weekdays: Weekday[], day: number): number =>
  weekdays.includes(weekdayOf(day)) ? day : nextDayOf(weekdays, day + 1);

const weekdayOf = (day: number): Weekday => WEEKDAYS[new Date(today + day * DAY).getUTCDay()];

/** When the production would begin on that day. */
function findDates(house: House, production: Production, day: number): string[] {
  const { starts } = { ...house, ...production };
  const times = starts[weekdayOf(day)] ?? Object.values(starts)[0];
  return times.split(' ').map((time) => toDate(day, time, house.zone));
}
