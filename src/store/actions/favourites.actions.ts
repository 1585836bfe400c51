/*
 * Defines the actions for selecting and deselecting a favourite; adding and removing one are
 * separate actions in EventsActions.
 */
import { createAction, props } from '@ngrx/store';
import { EventItem } from '../model/event';

export const FavouritesActions = {
  selectFavourite: createAction('[Favourites] Select', props<{ eventItem: EventItem }>()),
  deselectFavourite: createAction('[Favourites] Deselect', props<{ eventItem: EventItem }>()),
  reset: createAction('[Favourites] Reset'),
};
