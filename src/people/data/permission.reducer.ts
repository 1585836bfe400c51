import { createReducer, on } from '@ngrx/store';
import { OrderedMap } from 'immutable';
import { AuthActions } from '../../store/actions/auth.actions';
import { PermissionsActions } from '../../store/actions/permissions.actions';
import { toKey } from '../../store/model/key';
import { initialPermissionState } from '../../store/state/user.state';

export const permissionReducer = createReducer(
  initialPermissionState,
  on(PermissionsActions.fetch, (state) => ({ ...state, fetching: true })),
  on(PermissionsActions.fetchSuccess, (_, { permissions }) => ({
    fetching: false,
    permissions: OrderedMap(
      (permissions ?? []).map((permission) => [toKey(permission.id), permission]),
    ),
  })),
  on(PermissionsActions.fetchError, (state) => ({ ...state, fetching: false })),
  on(PermissionsActions.fetchSingleSuccess, (state, { permission }) => ({
    ...state,
    permissions: state.permissions.set(toKey(permission.id), permission),
  })),
  on(AuthActions.resetAfterAuth, () => initialPermissionState),
);
