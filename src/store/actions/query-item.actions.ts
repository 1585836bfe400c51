import { createAction, props } from '@ngrx/store';
import { Id } from '../model/key';
import { ListResult } from '../model/list';
import { GroupQuery, QueryData, QueryItem } from '../model/query-item';

export const QueryItemActions = {
  fetchById: createAction('[QueryItem] Fetch QueryItem By Id', props<{ queryItemId: Id }>()),
  fetchByIdSuccess: createAction(
    '[QueryItem] Fetch QueryItem By Id Success',
    props<{ queryItem: QueryItem }>(),
  ),
  fetchByIdError: createAction('[QueryItem] Fetch QueryItem By Id Error'),
  fetch: createAction('[QueryItem] Fetch'),
  fetchSuccess: createAction('[QueryItem] Fetch Success', props<{ queryItems: QueryItem[] }>()),
  fetchError: createAction('[QueryItem] Fetch Error'),
  clicked: createAction('[Tracking] Clicked QueryItem', props<{ queryItem: QueryItem }>()),
  reloadQueryItemGroups: createAction('[QueryItem] Reload QueryItem Groups'),
  resetToDefaultState: createAction('[QueryItem] Reset To Default State'),
  fetchSubcategories: createAction(
    '[QueryItem] Fetch QueryItem Category',
    props<{
      queryItemId: Id;
      queryData?: QueryData;
      queryUri: string;
      resetQueryItemEntitiesList?: boolean;
    }>(),
  ),
  fetchSubcategoriesSuccess: createAction(
    '[QueryItem] Fetch QueryItems Category Success',
    props<{
      queryItemId: Id;
      queryResult: ListResult<QueryItem>;
      resetQueryItemEntitiesList?: boolean;
    }>(),
  ),
  fetchSubcategoriesError: createAction(
    '[QueryItem] Fetch QueryItem Category Error',
    props<{ queryItemId: Id }>(),
  ),
  fetchByGroupId: createAction(
    '[QueryItem] Fetch QueryItems By Group Id',
    props<{ queryData: GroupQuery; resetQueryItemEntitiesList?: boolean }>(),
  ),
  fetchHomeCategories: createAction(
    '[QueryItem] Fetch QueryItems For Home',
    props<{ queryData: GroupQuery; resetQueryItemEntitiesList?: boolean }>(),
  ),
  fetchCommunityCategories: createAction(
    '[QueryItem] Fetch QueryItems For Community',
    props<{ queryData: GroupQuery; resetQueryItemEntitiesList?: boolean }>(),
  ),
  fetchHostCategories: createAction(
    '[QueryItem] Fetch QueryItems For Hosts',
    props<{ queryData: GroupQuery; resetQueryItemEntitiesList?: boolean }>(),
  ),
  fetchByGroupIdSuccess: createAction(
    '[QueryItem] Fetch QueryItems By Group Id Success',
    props<{
      groupId: Id;
      queryResult: ListResult<QueryItem>;
      resetQueryItemEntitiesList?: boolean;
    }>(),
  ),
  fetchByGroupIdError: createAction(
    '[QueryItem] Fetch QueryItem By Group Id Error',
    props<{ groupId: Id }>(),
  ),
};
