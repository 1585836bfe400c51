/*
 * Runs the search through the store, SearchEffects and a fake HTTP server, and reads the outcome
 * back through selectors. Each test dispatches actions, answers or abandons the requests they
 * cause, and then looks at the state. Storage is replaced by a mock, so what would be written to
 * the device can be read from its calls.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { StorageService } from '../../core/storage/storage.service';
import { SearchActions } from '../../store/actions/search.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { SearchSelectors } from '../../store/selectors/search.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { SearchEffects } from './search.effects';

const hit = (id: number) => ({ id, appRoute: `performances/${id}`, subLabels: [`Event ${id}`] });

describe('a search', () => {
  let store: Store<RootState>;
  let server: HttpTestingController;
  // Shared by all tests here and not reset between them, which is why the last test reads only the
  // newest call.
  const set = vi.fn().mockResolvedValue(undefined);

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(SearchEffects),
        { provide: StorageService, useValue: { set } },
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ BASE_API_URL: '/api', SALESCHANNEL: 'lmapp' }),
        },
      ],
    });
    store = TestBed.inject<Store<RootState>>(Store);
    server = TestBed.inject(HttpTestingController);
  });

  // Dispatches and takes the request in the same turn, so the effect has to send it without a
  // delay. expectOne throws unless exactly one open request carries the term.
  const search = (searchTerm: string) => {
    store.dispatch(SearchActions.fetch({ searchTerm }));
    return server.expectOne(({ params }) => params.get('searchterm') === searchTerm);
  };
  const found = () => readNow(store, SearchSelectors.selectResults).map(({ id }) => id);

  it('shows the answer to the newest term only, and none after the field was emptied', () => {
    // Left unanswered on purpose: the next term has to cancel it.
    const late = search('ope');
    search('oper').flush({ items: [hit(2)] });
    expect([late.cancelled, found()]).toEqual([true, [2]]);
    const last = search('opera');
    store.dispatch(SearchActions.clear());
    expect([last.cancelled, found()]).toEqual([true, []]);
  });

  it('that fails is not one without hits', () => {
    search('oper').flush(null, { status: 500, statusText: '-' });
    expect(readNow(store, SearchSelectors.hasFailed)).toBe(true);
    // An empty body counts as an answer without hits, and the failure of the search before is
    // forgotten.
    search('oper').flush(null);
    expect([readNow(store, SearchSelectors.hasFailed), found()]).toEqual([false, []]);
  });

  it('remembers the last twenty hits, each once, on the device', () => {
    for (let id = 1; id <= 21; id++)
      store.dispatch(SearchActions.remember({ searchItem: hit(id) }));
    store.dispatch(SearchActions.remember({ searchItem: hit(5) }));
    const ids = readNow(store, SearchSelectors.selectPreviousSearchTerm).map(({ id }) => id);
    // After 21 hits, 2 to 21 are left. Remembering 5 again moves it to the end: 2, 3, 4, 6 to 21,
    // 5, which is still twenty.
    expect([ids.first(), ids.last(), ids.size]).toEqual([2, 5, 20]);
    expect(JSON.parse(set.mock.lastCall?.[1] as string)).toHaveLength(20);
  });
});
