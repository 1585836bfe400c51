import { EventItem, withRelevantPerformances } from './event';

it('gives every entry of a list all performances of its event', () => {
  const entry = (id: number, performanceId: string, date: string): EventItem => ({
    id,
    basicEventInfo: { id, name: 'Faust' },
    selectedPerformance: { id: performanceId, date },
  });
  const items = withRelevantPerformances([
    // An hour earlier than the next one, though it reads later.
    entry(7, '71', '2031-05-04T00:30:00+02:00'),
    entry(7, '72', '2031-05-03T23:30:00+00:00'),
    entry(8, '81', '2031-05-03T19:30:00+02:00'),
  ]);
  const performances = items.map(({ relevantPerformances = [] }) =>
    relevantPerformances.map(({ id }) => id),
  );
  expect(performances).toEqual([['71', '72'], ['71', '72'], ['81']]);
});
