import { createAction, props } from '@ngrx/store';
import { SearchResult } from '../model/query-item';

export const SearchActions = {
  fetch: createAction('[Search] Fetch', props<{ searchTerm: string }>()),
  fetchSuccess: createAction(
    '[Search] Fetch Success',
    props<{ results: { items?: SearchResult[] } }>(),
  ),
  fetchError: createAction('[Search] Fetch Error'),
  clear: createAction('[Search] Clear'),
  show: createAction('[Search] Show'),
  hide: createAction('[Search] Hide'),
  remember: createAction('[Search] Remember', props<{ searchItem: SearchResult }>()),
  successful: createAction('[Search] Successful', props<{ resultItem: SearchResult }>()),
  unsuccessful: createAction('[Search] Unsuccesful'),
  cancelled: createAction('[Search] Cancelled'),
};
