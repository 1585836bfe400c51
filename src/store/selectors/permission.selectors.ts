/*
 * Splits the permissions in the state by the side the visitor is on, matching the e-mail address
 * from the auth selectors. As permitter the visitor gets all but the rejected ones, so those still
 * undecided are included; as permittee only the approved ones count. Both filters share
 * `selectPermissions` and rerun only when the permissions or the address change.
 */
import { createSelector } from '@ngrx/store';
import { PermissionStatus } from '../model/seat.enums';
import { RootState } from '../state/root.state';
import { AuthSelectors } from './auth.selectors';

const selectPermissions = createSelector(
  (state: RootState) => state.permission,
  ({ permissions }) => permissions,
);

export const PermissionSelectors = {
  /** Who may book in the visitor's name, or asks to. */
  selectPermissionsAsPermitter: createSelector(
    selectPermissions,
    AuthSelectors.selectUserEmail,
    (permissions, email) =>
      permissions.filter(
        ({ permitter, permissionState }) =>
          permitter.email === email && permissionState !== PermissionStatus.REJECTED,
      ),
  ),
  /** In whose name the visitor may book. */
  selectPermissionsAsPermittee: createSelector(
    selectPermissions,
    AuthSelectors.selectUserEmail,
    (permissions, email) =>
      permissions.filter(
        ({ permittee, permissionState }) =>
          permittee.email === email && permissionState === PermissionStatus.APPROVED,
      ),
  ),
};
