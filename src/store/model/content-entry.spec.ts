import { sortByPriority } from './content-entry';

it('sorts what has a priority, and mixes the rest anew', () => {
  const entries = [
    { id: 'low', priority: 1 },
    { id: 'a' },
    { id: 'high', priority: 9 },
    { id: 'b' },
  ];
  const sorted = (...places: number[]) =>
    sortByPriority(entries, () => places.shift() ?? 0).map(({ id }) => id);
  expect(sorted(1, 2, 3, 4)).toEqual(['high', 'a', 'low', 'b']);
  expect(sorted(1, 4, 3, 2)).toEqual(['high', 'b', 'low', 'a']);
});
