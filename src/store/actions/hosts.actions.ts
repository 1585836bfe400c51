/*
 * Defines the actions for loading hosts, as a list, singly or for a query item, and for tracking a
 * click on one. The actions for a single host go by its id until the success brings the whole
 * host.
 */
import { createAction, props } from '@ngrx/store';
import { ListQueryOptions } from '../model/event-query';
import { HostItem } from '../model/host';
import { Id } from '../model/key';
import { ListResult } from '../model/list';

/**
 * In fetch both `queryOptions` and its `fetchOther` may be missing, but fetchSuccess demands a
 * boolean, so the handler between them has to settle the default.
 */
export const HostsActions = {
  fetch: createAction(
    '[Hosts] Fetch',
    props<{ queryOptions?: ListQueryOptions & { fetchOther?: boolean } }>(),
  ),
  fetchSuccess: createAction(
    '[Hosts] Fetch Success',
    props<{ hosts: HostItem[]; reset: boolean; fetchOther: boolean }>(),
  ),
  fetchError: createAction('[Hosts] Fetch Error'),
  clicked: createAction('[Tracking] Clicked Host', props<{ host: HostItem }>()),
  fetchSingle: createAction('[Hosts] Fetch Single', props<{ hostId: Id }>()),
  fetchSingleSucess: createAction('[Hosts] Fetch Single Success', props<{ host: HostItem }>()),
  fetchSingleError: createAction('[Hosts] Fetch Single Error', props<{ hostId: Id }>()),
  getOrFetchSingle: createAction('[Hosts] Get or Fetch Single Host', props<{ hostId: Id }>()),
  fetchByQueryItemIdSuccess: createAction(
    '[Hosts] Fetch By QueryItem Id Success',
    props<{
      queryItemId: Id;
      hostsResult: ListResult<HostItem>;
      /**
       * Optional, as in the events' action of the same name.
       */
      resetQueryItemEntitiesList?: boolean;
    }>(),
  ),
};
