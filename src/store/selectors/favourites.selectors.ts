import { createSelector } from '@ngrx/store';
import { RootState } from '../state/root.state';
import { EventItemsSelectors } from './event-items.selectors';
import { pick } from './pick';

const selectSlice = (state: RootState) => state.favourites;

export const FavouritesSelectors = {
  selectFavourites: createSelector(
    EventItemsSelectors.selectEvents,
    selectSlice,
    (events, { list }) => pick(events, list).toList(),
  ),
  isFetching: createSelector(selectSlice, ({ fetching }) => fetching),
};
