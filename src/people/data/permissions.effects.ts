import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, concatMap, map, mergeMap, of } from 'rxjs';
import { FriendsActions } from '../../store/actions/friends.actions';
import { PermissionsActions } from '../../store/actions/permissions.actions';
import { FriendStatus } from '../../store/model/account.enums';
import { PermissionService } from './permission.service';

/** Who may book in whose name. What changes it goes to the server one after another. */
@Injectable()
export class PermissionsEffects {
  private readonly actions$ = inject(Actions);
  private readonly permissionProvider = inject(PermissionService);

  readonly fetchPermissions$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PermissionsActions.fetch),
      mergeMap(() =>
        this.permissionProvider.fetch$().pipe(
          map((permissions) => PermissionsActions.fetchSuccess({ permissions })),
          catchError(() => of(PermissionsActions.fetchError())),
        ),
      ),
    ),
  );

  readonly approve$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PermissionsActions.approve),
      concatMap(({ id }) =>
        this.permissionProvider.approve$(id).pipe(
          mergeMap((permission) => [
            PermissionsActions.fetchSingleSuccess({ permission }),
            FriendsActions.fetch({
              stati: [FriendStatus.Approved, FriendStatus.InvitedByFriend],
              fetchWishlist: true,
            }),
          ]),
          catchError(() => of(PermissionsActions.fetchError())),
        ),
      ),
    ),
  );

  /** Refuses a request, takes back one's own, or ends a friendship. */
  readonly reject$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PermissionsActions.reject),
      concatMap(({ id }) =>
        this.permissionProvider.reject$(id).pipe(
          mergeMap((permission) => [
            PermissionsActions.fetchSingleSuccess({ permission }),
            FriendsActions.rejectSuccess(),
            FriendsActions.fetch({
              stati: [
                FriendStatus.Approved,
                FriendStatus.InvitedFriend,
                FriendStatus.InvitedByFriend,
              ],
              fetchWishlist: false,
            }),
          ]),
          catchError(() => of(PermissionsActions.fetchError())),
        ),
      ),
    ),
  );

  readonly blockUser$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PermissionsActions.blockUser),
      concatMap(({ userId }) =>
        this.permissionProvider.blockUser$(userId).pipe(
          map(() => PermissionsActions.blockUserSuccess()),
          catchError(() => of(PermissionsActions.blockUserError())),
        ),
      ),
    ),
  );

  readonly request$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PermissionsActions.request),
      concatMap(({ email }) =>
        this.permissionProvider.request$(email).pipe(
          map(() => PermissionsActions.requestSuccess()),
          catchError(() => of(PermissionsActions.requestError())),
        ),
      ),
    ),
  );
}
