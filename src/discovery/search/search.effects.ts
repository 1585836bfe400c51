/*
 * Connects the search actions with the server and the device's storage. A fetch action becomes a
 * request whose outcome returns to the store as another action; a newer fetch or a clear drops the
 * request still running. Errors are caught inside the inner stream, so that one failed search does
 * not end the effect for later ones. The other effects save remembered hits and follow up a
 * cancelled search.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, filter, map, of, switchMap, takeUntil } from 'rxjs';
import { carryOut } from '../../core/errors/carry-out';
import { StorageService } from '../../core/storage/storage.service';
import { SearchActions } from '../../store/actions/search.actions';
import { StorageKeys } from '../../store/model/storage-keys';
import { SearchSelectors } from '../../store/selectors/search.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { GlobalSearchProvider } from './global-search.provider';

@Injectable()
export class SearchEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly storage = inject(StorageService);
  private readonly globalSearchProvider = inject(GlobalSearchProvider);

  /** Only the newest term is answered, and none after the field was emptied. */
  readonly fetch$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SearchActions.fetch),
      switchMap(({ searchTerm }) =>
        this.globalSearchProvider.globalSearch$(searchTerm).pipe(
          map((results) => SearchActions.fetchSuccess({ results: results ?? {} })),
          catchError(() => of(SearchActions.fetchError())),
          takeUntil(this.actions$.pipe(ofType(SearchActions.clear))),
        ),
      ),
    ),
  );

  /**
   * Emits nothing back to the store, hence dispatch: false; without it NgRx would treat whatever
   * comes out as an action.
   */
  readonly rememberSearch$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SearchActions.remember),
        carryOut(() => {
          // NgRx runs the reducers before its effects, so the list read here already reflects the
          // remember action. It is written as a whole and replaces what was stored.
          const hits = readNow(this.store, SearchSelectors.selectPreviousSearchTerm);
          return this.storage.set(StorageKeys.KEY_SEARCH_RESULTS, JSON.stringify(hits));
        }),
      ),
    { dispatch: false },
  );

  /**
   * The flag is read when the action arrives, not when the effect is created. If it is not set,
   * the cancellation has no follow-up here.
   */
  readonly searchCancelled$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SearchActions.cancelled),
      filter(() => readNow(this.store, SearchSelectors.selectSearchSuccessful)),
      map(() => SearchActions.unsuccessful()),
    ),
  );
}
