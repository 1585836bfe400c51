/*
 * Checks the pipes that read, merge and search lists, with plain and Immutable.js collections
 * alike.
 */
import { List, OrderedMap } from 'immutable';
import { CustomValuesPipe } from './custom-values.pipe';
import { FilterTagsPipe } from './filter-tags.pipe';
import { FindByIdPipe } from './find-by-id.pipe';

it.each([
  ['a list', ['a', 'b', 'c']],
  ['a persistent list', List(['a', 'b', 'c'])],
  ['a persistent map', OrderedMap({ x: 'a', y: 'b', z: 'c' })],
  ['a record', { x: 'a', y: 'b', z: 'c' }],
])('reads the values of %s', (_kind, collection) => {
  expect(new CustomValuesPipe().transform<string>(collection)).toEqual(['a', 'b', 'c']);
  // The limit cuts after the values are read, so it works for each kind of collection.
  expect(new CustomValuesPipe().transform<string>(collection, 2)).toEqual(['a', 'b']);
});

it('shows a tag once, where it stands last', () => {
  const tag = (id: number, label: string) => ({ id, label });
  // Tag 1 stands in both lists: "Oper" goes, and "Opera" stays at its later place.
  const tags = new FilterTagsPipe().transform([tag(1, 'Oper'), tag(2, 'Neu')], [tag(1, 'Opera')]);
  expect(tags).toEqual([tag(2, 'Neu'), tag(1, 'Opera')]);
});

it('finds a record by the id of an address', () => {
  const records = [{ id: 15 }, { id: 5 }];
  // An id from an address is a string, yet "5" must find the number 5, and not 15.
  expect(new FindByIdPipe().transform(records, '5')).toBe(records[1]);
});
