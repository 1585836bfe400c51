/*
 * Holds the term, the hits, the flags of a running request and the hits kept for later. A request
 * starts with fetch and ends in fetchSuccess or fetchError; until then the earlier results stay,
 * because fetch touches only the term and the flags. What is remembered lives apart from the
 * results, so neither clear nor a failure touches it, and initAction brings it back from storage.
 */
import { createReducer, on } from '@ngrx/store';
import { List } from 'immutable';
import { initAction } from '../../store/actions/init.actions';
import { SearchActions } from '../../store/actions/search.actions';
import { SearchResult } from '../../store/model/query-item';
import { StorageKeys } from '../../store/model/storage-keys';
import { isRecordList, readStored } from '../../store/model/stored';
import { initialSearchState } from '../../store/state/content.state';

/**
 * Remembering a 21st hit drops the oldest. One that is already in the list is taken out first and
 * moves to the end, so it costs no other its place.
 */
const REMEMBERED = 20;

export const searchReducer = createReducer(
  initialSearchState,
  on(SearchActions.show, (state) => ({ ...state, showSearch: true })),
  on(SearchActions.hide, (state) => ({ ...state, showSearch: false })),
  on(SearchActions.fetch, (state, { searchTerm }) => ({
    ...state,
    searchTerm,
    fetching: true,
    hasFailed: false,
    userHasSearched: true,
  })),
  on(SearchActions.fetchSuccess, (state, { results }) => ({
    ...state,
    results: results.items ?? [],
    fetching: false,
    searchSuccessful: true,
  })),
  // Hits for another term would answer a question that nobody asks any more.
  on(SearchActions.fetchError, (state) => ({
    ...state,
    results: [],
    fetching: false,
    hasFailed: true,
  })),
  on(SearchActions.clear, (state) => ({
    ...state,
    results: [],
    fetching: false,
    hasFailed: false,
    searchTerm: '',
    userHasSearched: false,
  })),
  on(SearchActions.remember, (state, { searchItem }) => ({
    ...state,
    previousSearchTerms: state.previousSearchTerms
      .filter(({ id }) => id !== searchItem.id)
      .push(searchItem)
      .takeLast(REMEMBERED),
  })),
  on(SearchActions.successful, (state) => ({ ...state, searchSuccessful: true })),
  on(initAction, (state, stored) => {
    const results = readStored<SearchResult[]>(
      stored[StorageKeys.KEY_SEARCH_RESULTS],
      isRecordList,
    );
    // A usable stored list also puts all other fields back to their initial values; without one
    // the state stays as it is.
    return results ? { ...initialSearchState, previousSearchTerms: List(results) } : state;
  }),
);
