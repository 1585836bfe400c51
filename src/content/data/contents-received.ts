/*
 * Turns the answer to a contents query into the one action that files it in the store. Events are
 * looked for first, then venues, and what holds neither is taken for query items, so a mixed
 * answer keeps just the first kind found.
 */
import { Action } from '@ngrx/store';
import { EventsActions } from '../../store/actions/events.actions';
import { HostsActions } from '../../store/actions/hosts.actions';
import { QueryItemActions } from '../../store/actions/query-item.actions';
import {
  ContentEntry,
  isEventItem,
  isHostItem,
  sortByPriority,
} from '../../store/model/content-entry';
import { Id } from '../../store/model/key';
import { ListResult } from '../../store/model/list';
import { QueryData, QueryItem } from '../../store/model/query-item';

interface ContentsQuery {
  queryItemId: Id;
  queryData?: QueryData;
  resetQueryItemEntitiesList?: boolean;
}

/** Events, venues and query items live in slices of their own. A record of no kind is left out. */
export function contentsReceived(
  { queryItemId, queryData, resetQueryItemEntitiesList }: ContentsQuery,
  result: ListResult<ContentEntry>,
): Action {
  const list = { queryItemId, resetQueryItemEntitiesList };
  // The counts stay as the server sent them: two events and one unknown record give two items with
  // a resultsCount of 3.
  const eventsResult = { ...result, items: result.items.filter(isEventItem) };
  if (eventsResult.items.length)
    return EventsActions.fetchByQueryItemIdSuccess({
      ...list,
      eventsResult,
      performancesAsEvents: !!queryData?.['allPerformances'],
      resetRelevantPerformances: false,
    });
  const hostsResult = { ...result, items: result.items.filter(isHostItem) };
  if (hostsResult.items.length)
    return HostsActions.fetchByQueryItemIdSuccess({ ...list, hostsResult });
  // An empty answer ends here too, so the reset flag still reaches the store and can empty a list.
  return QueryItemActions.fetchSubcategoriesSuccess({
    ...list,
    queryResult: { ...result, items: sortByPriority(result.items as QueryItem[]) },
  });
}
