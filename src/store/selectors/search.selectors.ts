/*
 * Reads the search state: the terms, the results and the flags for progress and display. The
 * results are picked by an inner selector before they are filtered, so a change to the term or a
 * flag leaves the filtered array the same object. Undefined results give an empty array.
 */
import { createSelector } from '@ngrx/store';
import { RootState } from '../state/root.state';

const selectSlice = (state: RootState) => state.search;

export const SearchSelectors = {
  isFetching: createSelector(selectSlice, ({ fetching }) => fetching),
  hasFailed: createSelector(selectSlice, ({ hasFailed }) => hasFailed),
  /** A hit without a route leads nowhere. */
  selectResults: createSelector(
    createSelector(selectSlice, ({ results }) => results),
    (results = []) => results.filter(({ appRoute }) => appRoute),
  ),
  selectSearchTerm: createSelector(selectSlice, ({ searchTerm }) => searchTerm),
  selectPreviousSearchTerm: createSelector(
    selectSlice,
    ({ previousSearchTerms }) => previousSearchTerms,
  ),
  isSearchShown: createSelector(selectSlice, ({ showSearch }) => showSearch),
  selectUserHasSearched: createSelector(selectSlice, ({ userHasSearched }) => userHasSearched),
  selectSearchSuccessful: createSelector(selectSlice, ({ searchSuccessful }) => searchSuccessful),
};
