/*
 * Follows the home tab from one visit to the next: what the effect writes to the mocked storage in
 * the first is handed to the init action of the second, and selectors tell what is shown. Each
 * visit has a store of its own, so the remembered text is all that passes between them. The other
 * cases feed in a memory written by hand, to see how answers replace it and what happens when it
 * can't be read.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { StorageService } from '../../core/storage/storage.service';
import { initAction } from '../../store/actions/init.actions';
import { QueryItemActions } from '../../store/actions/query-item.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { QueryItem } from '../../store/model/query-item';
import { StorageKeys } from '../../store/model/storage-keys';
import { QueryItemsSelectors } from '../../store/selectors/query-items.selectors';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { HomeMemoryEffects } from './home-memory.effects';

const HOME = 11;
const result = (...ids: number[]) => ({
  items: ids.map((id) => ({ id })),
  resultsCount: ids.length,
  totalCount: ids.length,
});

describe('the home tab of the last visit', () => {
  // Lives outside the testing module, so its recorded calls outlast the change of store in open().
  const storage = { set: vi.fn<(key: string, value: string) => Promise<void>>() };
  let store: Store<RootState>;

  // Starts a visit: the reset throws the previous store away, as closing the app would.
  const open = () => {
    TestBed.resetTestingModule();
    const config = { APP_CONFIG: { queryItemGroups: { home: HOME } } };
    TestBed.configureTestingModule({
      providers: [
        startStore(HomeMemoryEffects),
        { provide: StorageService, useValue: storage },
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
      ],
    });
    store = TestBed.inject<Store<RootState>>(Store);
  };
  // First the members of the home group, then what member 5 lists. The ids are strings here
  // because they are the keys of the maps.
  const shown = () => [
    [...store.selectSignal(QueryItemsSelectors.selectQueryItemsByGroupId(HOME))().keys()],
    [...store.selectSignal(QueryItemsSelectors.selectSubcategories(5))().keys()],
  ];
  // Answers for the group and for the contents of member 5. With the reset flag the second list
  // replaces the one before instead of adding to it.
  const answer = (members: number[], listed: number[]) => {
    const resetQueryItemEntitiesList = true;
    store.dispatch(
      QueryItemActions.fetchByGroupIdSuccess({ groupId: HOME, queryResult: result(...members) }),
    );
    store.dispatch(
      QueryItemActions.fetchSubcategoriesSuccess({
        queryItemId: 5,
        queryResult: result(...listed),
        resetQueryItemEntitiesList,
      }),
    );
  };

  // Forgets the calls of the previous test, or toHaveBeenCalledOnce would count them as well.
  beforeEach(() => storage.set.mockReset().mockResolvedValue());

  it('stands there at the next start, until the server has answered', async () => {
    open();
    answer([5, 6], [50, 51]);
    // The effect waits for 500 ms of quiet on the real clock, so both answers end in a single
    // write.
    await vi.waitFor(() => expect(storage.set).toHaveBeenCalledOnce());
    const [[key, memory]] = storage.set.mock.calls;

    open();
    store.dispatch(initAction({ [key]: memory }));
    expect(shown()).toEqual([
      ['5', '6'],
      ['50', '51'],
    ]);
    // Members 6 and 50 were only remembered. The server doesn't name them any more, so they go.
    answer([5], [51]);
    expect(shown()).toEqual([['5'], ['51']]);
  });

  it('is drawn, but nothing is asked with it, and none of it outlives the first answer', () => {
    open();
    // The subtitle and the query are what an old record could wrongly pass on to a new one.
    const old = {
      id: 5,
      title: 'Tonight',
      subtitle: 'Seats left',
      queryData: { dateFrom: '2027' },
    };
    const memory = { groupId: HOME, members: [old], rows: [{ id: 5, items: [{ id: 50 }] }] };
    store.dispatch(initAction({ [StorageKeys.KEY_HOME]: JSON.stringify(memory) }));
    const record = store.selectSignal(QueryItemsSelectors.select(5));
    const listed = store.selectSignal(QueryItemsSelectors.selectReceivedSubcategories(5));
    // The remembered ids are shown, yet the record itself and the received list are still empty,
    // so nobody mistakes them for an answer.
    expect([shown(), record(), listed().size]).toEqual([[['5'], ['50']], undefined, 0]);

    // Shadows the outer helper: these are single records, not a group.
    const answer = (...queryItems: QueryItem[]) =>
      store.dispatch(QueryItemActions.fetchSuccess({ queryItems }));
    answer({ id: 5, title: 'Tonight' }, { id: 50 });
    // "Seats left" and the old query are gone: the first answer replaces the remembered record.
    // The next one is merged, which is why the title survives "Sold out".
    expect([record(), listed().size]).toEqual([{ id: 5, title: 'Tonight' }, 1]);
    answer({ id: 5, subtitle: 'Sold out' });
    expect(record()).toEqual({ id: 5, title: 'Tonight', subtitle: 'Sold out' });
  });

  it('is gone when the first answer fails: its events could never come', async () => {
    open();
    answer([5], [50]);
    await vi.waitFor(() => expect(storage.set).toHaveBeenCalledOnce());
    const [[key, memory]] = storage.set.mock.calls;
    store.dispatch(QueryItemActions.fetchByGroupIdError({ groupId: HOME }));
    // In a visit that already has its answer, a later failure takes nothing away.
    expect(shown()).toEqual([['5'], ['50']]);

    open();
    store.dispatch(initAction({ [key]: memory }));
    store.dispatch(QueryItemActions.fetchByGroupIdError({ groupId: HOME }));
    expect(shown()[0]).toEqual([]);
  });

  it('leaves with the region or user it was for', async () => {
    open();
    answer([5], [50]);
    // Comes within the 500 ms of the answers, so the one write describes the emptied store.
    store.dispatch(QueryItemActions.resetToDefaultState());
    await vi.waitFor(() => expect(storage.set).toHaveBeenCalledOnce());
    const [[key, memory]] = storage.set.mock.calls;

    open();
    store.dispatch(initAction({ [key]: memory }));
    const page = store.selectSignal(QueryItemsSelectors.isGroupAnswered(HOME));
    // The group still counts as waiting; an empty memory must not pass for an empty answer.
    expect(page()).toBe(false);
  });

  // Broken JSON, a list instead of a record, and a row that lacks its items.
  it.each(['{', '[]', '{"members":[],"rows":[{}]}'])('is nothing when it reads %s', (memory) => {
    open();
    store.dispatch(initAction({ [StorageKeys.KEY_HOME]: memory }));
    expect(shown()).toEqual([[], []]);
  });
});
