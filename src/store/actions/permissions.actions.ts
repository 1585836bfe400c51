import { createAction, props } from '@ngrx/store';
import { Permission } from '../model/friend';
import { Id } from '../model/key';

export const PermissionsActions = {
  fetch: createAction('[Permissions] Fetch'),
  fetchSuccess: createAction('[Permissions] Fetch Success', props<{ permissions: Permission[] }>()),
  /** With an id, when one permission could not be changed. */
  fetchError: createAction('[Permissions] Fetch Error', (id?: Id) => ({ id })),
  fetchSingleSuccess: createAction(
    '[Permissions] Fetch Single Success',
    props<{ permission: Permission }>(),
  ),
  approve: createAction('[Permissions] Approve', props<{ id: Id }>()),
  reject: createAction('[Permissions] Reject', props<{ id: Id }>()),
  blockUser: createAction('[Permissions] Block User', props<{ userId: Id }>()),
  blockUserSuccess: createAction('[Permissions] Block User Success'),
  blockUserError: createAction('[Permissions] Block User Error'),
  request: createAction('[Permissions] Request', props<{ email: string }>()),
  requestSuccess: createAction('[Permissions] Request Success'),
  requestError: createAction('[Permissions] Request Error'),
};
