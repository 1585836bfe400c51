import { createSelector } from '@ngrx/store';
import { RootState } from '../state/root.state';
import { EventItemsSelectors } from './event-items.selectors';
import { selectListed } from './pick';

const selectSlice = (state: RootState) => state.favourites;

export const FavouritesSelectors = {
  selectFavourites: createSelector(
    selectListed(EventItemsSelectors.selectEvents, selectSlice),
    (events) => events.toList(),
  ),
  isFetching: createSelector(selectSlice, ({ fetching }) => fetching),
};
