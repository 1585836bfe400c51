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
import { EventItem } from '../../store/model/event';
import { HostItem } from '../../store/model/host';
import { Id } from '../../store/model/key';
import { ListResult } from '../../store/model/list';
import { QueryData, QueryItem } from '../../store/model/query-item';

interface ContentsQuery {
  queryItemId: Id;
  queryData?: QueryData;
  resetQueryItemEntitiesList?: boolean;
}

/** Events, venues and query items live in slices of their own: the first record tells where to. */
export function contentsReceived(
  { queryItemId, queryData, resetQueryItemEntitiesList }: ContentsQuery,
  result: ListResult<ContentEntry>,
): Action {
  const list = { queryItemId, resetQueryItemEntitiesList };
  const [first] = result.items;
  if (isEventItem(first))
    return EventsActions.fetchByQueryItemIdSuccess({
      ...list,
      eventsResult: result as ListResult<EventItem>,
      performancesAsEvents: !!queryData?.['allPerformances'],
      resetRelevantPerformances: false,
    });
  if (isHostItem(first))
    return HostsActions.fetchByQueryItemIdSuccess({
      ...list,
      hostsResult: result as ListResult<HostItem>,
    });
  return QueryItemActions.fetchSubcategoriesSuccess({
    ...list,
    queryResult: { ...result, items: sortByPriority(result.items as QueryItem[]) },
  });
}
