import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import { catchError, concatMap, map, mergeMap, Observable, of, timeout } from 'rxjs';
import { ANSWER_TIMEOUT } from '../../core/server/answer-timeout';
import { FriendsActions } from '../../store/actions/friends.actions';
import { PermissionsActions } from '../../store/actions/permissions.actions';
import { ToastActions } from '../../store/actions/toast.actions';
import { FriendStatus } from '../../store/model/account.enums';
import { Permission } from '../../store/model/friend';
import { Id } from '../../store/model/key';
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
        this.change$(id, this.permissionProvider.approve$(id), [
          FriendsActions.fetch({
            stati: [FriendStatus.Approved, FriendStatus.InvitedByFriend],
            fetchWishlist: true,
            afterChange: true,
          }),
        ]),
      ),
    ),
  );

  /** Refuses a request, takes back one's own, or ends a friendship. */
  readonly reject$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PermissionsActions.reject),
      concatMap(({ id }) =>
        this.change$(id, this.permissionProvider.reject$(id), [
          FriendsActions.rejectSuccess(id),
          FriendsActions.fetch({
            stati: [
              FriendStatus.Approved,
              FriendStatus.InvitedFriend,
              FriendStatus.InvitedByFriend,
            ],
            fetchWishlist: false,
            afterChange: true,
          }),
        ]),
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

  private change$(
    id: Id,
    answer$: Observable<Permission | null>,
    followUps: Action[],
  ): Observable<Action> {
    return answer$.pipe(
      // The next change waits for this one.
      timeout(ANSWER_TIMEOUT),
      mergeMap((permission) => [
        // The server may answer without a word.
        permission
          ? PermissionsActions.fetchSingleSuccess({ permission })
          : PermissionsActions.fetch(),
        ...followUps,
      ]),
      catchError(() =>
        of(
          PermissionsActions.fetchError(id),
          ToastActions.create({
            options: { message: 'friends.remove-friend.error', duration: 3000 },
          }),
        ),
      ),
    );
  }
}
