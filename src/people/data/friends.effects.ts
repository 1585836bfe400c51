import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import {
  catchError,
  concatMap,
  defer,
  filter,
  finalize,
  map,
  merge,
  mergeMap,
  Observable,
  of,
} from 'rxjs';
import { FriendsActions } from '../../store/actions/friends.actions';
import { FriendStatus } from '../../store/model/account.enums';
import { isEventItem } from '../../store/model/content-entry';
import { withId } from '../../store/model/key';
import { FriendService } from './friend.service';

type FriendsAction = ReturnType<(typeof FriendsActions)[keyof typeof FriendsActions]>;
type FriendsFetch = ReturnType<typeof FriendsActions.fetch>;

/** An event asks for friends only, the next screen for requests too: those must not get lost. */
const covers = (running: FriendsFetch, { stati, fetchWishlist }: FriendsFetch): boolean =>
  stati.every((status) => running.stati.includes(status)) &&
  (running.fetchWishlist || !fetchWishlist);

/** Brings friends, who would like to be one, and what they would like to see. */
@Injectable()
export class FriendsEffects {
  private readonly actions$ = inject(Actions);
  private readonly friendService = inject(FriendService);
  private running?: FriendsFetch;

  readonly fetchFriends$ = createEffect(() =>
    this.actions$.pipe(
      ofType(FriendsActions.fetch),
      filter((fetch) => !!fetch.afterChange || !this.running || !covers(this.running, fetch)),
      concatMap((fetch) =>
        defer(() => {
          this.running = fetch;
          const { stati, fetchWishlist } = fetch;
          return merge(...stati.map((status) => this.fetchStatus$(status, fetchWishlist)));
        }).pipe(finalize(() => (this.running = undefined))),
      ),
    ),
  );

  readonly fetchSingle$ = createEffect(() =>
    this.actions$.pipe(
      ofType(FriendsActions.fetchSingle),
      mergeMap(({ id }) =>
        this.friendService.fetchSingle$(id).pipe(
          mergeMap((friend): FriendsAction[] =>
            friend
              ? [
                  FriendsActions.fetchSingleSuccess({
                    friend: withId(friend, id),
                    status: friend.status ?? FriendStatus.None,
                  }),
                  FriendsActions.fetchWishlist({ id }),
                ]
              : [FriendsActions.fetchError(id)],
          ),
          catchError(({ status }: HttpErrorResponse) =>
            of(FriendsActions.fetchError(id, status === 404)),
          ),
        ),
      ),
    ),
  );

  readonly fetchWishlist$ = createEffect(() =>
    this.actions$.pipe(
      ofType(FriendsActions.fetchWishlist),
      mergeMap(({ id }) =>
        this.friendService.fetchFriendsWishlist$(id).pipe(
          // What says nothing of itself is no wish that can be shown.
          map((answer) => (answer?.items ?? []).filter(isEventItem)),
          map((events) => FriendsActions.fetchWishlistSuccess({ id, events })),
          catchError(() => of(FriendsActions.fetchWishlistError({ id }))),
        ),
      ),
    ),
  );

  private fetchStatus$(status: FriendStatus, fetchWishlist: boolean): Observable<FriendsAction> {
    return this.friendService.fetch$(status).pipe(
      map((friends) => friends ?? []),
      mergeMap((friends): FriendsAction[] => [
        FriendsActions.fetchSuccess({ friends, status }),
        ...friends
          .filter((friend) => fetchWishlist && friend.status === FriendStatus.Approved)
          .map(({ id }) => FriendsActions.fetchWishlist({ id })),
      ]),
      catchError(() => of(FriendsActions.fetchError())),
    );
  }
}
