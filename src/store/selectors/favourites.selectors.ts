import { createSelector } from '@ngrx/store';
import { RootState } from '../state/root.state';
import { AuthSelectors } from './auth.selectors';
import { EventItemsSelectors } from './event-items.selectors';
import { selectListed } from './pick';

const selectSlice = (state: RootState) => state.favourites;

export const FavouritesSelectors = {
  selectFavourites: createSelector(
    selectListed(EventItemsSelectors.selectEvents, selectSlice),
    (events) => events.toList(),
  ),
  /** The list is asked for in vain while nobody is logged in. */
  isFetching: createSelector(
    selectSlice,
    AuthSelectors.authenticated,
    ({ fetching }, isLoggedIn) => fetching && !!isLoggedIn,
  ),
  hasFailed: createSelector(selectSlice, ({ hasFailed }) => hasFailed),
  isKnown: createSelector(selectSlice, ({ isKnown }) => isKnown),
};
