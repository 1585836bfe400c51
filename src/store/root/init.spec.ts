import { combineReducers } from '@ngrx/store';
import { initAction } from '../actions/init.actions';
import { rootReducers } from './root.reducers';

const reduce = combineReducers(rootReducers);
const initial = reduce(undefined, { type: '' });
const start = (stored: Record<string, unknown>) => reduce(initial, initAction(stored));

describe('the start of the app', () => {
  it('begins empty on a new device', () => {
    expect(start({})).toEqual(initial);
    expect(Object.keys(initial)).toHaveLength(35);
  });

  it('brings back what the visitor had', () => {
    const { auth, cookies, orders, regions, search } = start({
      user: '{"id":7,"authenticated":true}',
      cookies: '{"LUMTRA_COOKIE":"a b\\nc"}',
      archiveOrderItemListv2: '[{"id":1},{"id":2}]',
      currentOrderItemList: '[{"id":3}]',
      selectedRegion: '{"id":4,"label":"Wien"}',
      availableRegions: '[{"id":4,"label":"Wien"}]',
      searchResults: '[{"id":5}]',
    });
    expect(auth).toEqual({ user: { id: 7, authenticated: true }, userInitialized: false });
    // The session itself has yet to be opened, with cookies that fit into a header.
    expect(cookies.cookies).toEqual({ LUMTRA_COOKIE: 'abc' });
    expect(cookies.cookiesInitialized).toBe(false);
    // The next page of the archive follows on the stored orders.
    expect(orders.archive).toMatchObject({ hasOrders: true, offset: 2, limit: 10 });
    expect(orders.current).toMatchObject({ hasOrders: true, offset: 0, orderList: [{ id: 3 }] });
    expect(regions.selectedRegion?.label).toBe('Wien');
    expect(search.previousSearchTerms.toArray()).toEqual([{ id: 5 }]);
  });

  const KEYS = [
    'user',
    'cookies',
    'archiveOrderItemListv2',
    'currentOrderItemList',
    'selectedRegion',
    'availableRegions',
    'searchResults',
  ];

  it.each(['{"id":', 'null', '7', '"text"', '', '[null]', undefined])(
    'goes on without a damaged record: %j',
    (text) => {
      expect(start(Object.fromEntries(KEYS.map((key) => [key, text])))).toEqual(initial);
    },
  );

  it('loses no more than the damaged record', () => {
    const { regions } = start({ selectedRegion: 'Wien', availableRegions: '[{"id":4}]' });
    expect(regions.selectedRegion).toBeUndefined();
    expect(regions.availableRegions).toEqual([{ id: 4 }]);
  });
});
