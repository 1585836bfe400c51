/*
 * Joins the ratings with the ids listed for an event and tells whether a rating may be added. The
 * result keeps the order of the ratings, not that of the ids. An event without a list gets no
 * ratings, and adding is refused unless the state holds a value for the event.
 */
import { createSelector } from '@ngrx/store';
import { Id, toKey } from '../model/key';
import { RootState } from '../state/root.state';
import { memoizeByJson } from './memoize-by-json';

const selectSlice = (state: RootState) => state.ratings;

export const RatingsSelectors = {
  isFetching: createSelector(selectSlice, ({ fetching }) => fetching),
  selectRatings: memoizeByJson((eventId: Id) =>
    createSelector(
      createSelector(selectSlice, ({ ratings }) => ratings),
      createSelector(selectSlice, ({ ratingPerEvent }) => ratingPerEvent.get(toKey(eventId))),
      (ratings, listed = []) => ratings.filter(({ id }) => listed.includes(id)),
    ),
  ),
  selectAddingAllowed: memoizeByJson((eventId: Id) =>
    createSelector(selectSlice, ({ addingAllowed }) => addingAllowed.get(toKey(eventId), false)),
  ),
};
