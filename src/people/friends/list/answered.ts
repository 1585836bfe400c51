import { inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { scan } from 'rxjs';
import { FriendsActions } from '../../../store/actions/friends.actions';
import { PermissionsActions } from '../../../store/actions/permissions.actions';
import { Id, isSameId } from '../../../store/model/key';

const { approve, reject, fetchError } = PermissionsActions;

/** The permissions whose answer is on its way, until the lists come anew: a second would only fail. */
export const injectAnswered = (): Signal<Id[]> =>
  toSignal(
    inject(Actions).pipe(
      ofType(approve, reject, fetchError, FriendsActions.fetchSuccess, FriendsActions.fetchError),
      scan((ids: Id[], action) => {
        switch (action.type) {
          case approve.type:
          case reject.type:
            return [...ids, action.id];
          case fetchError.type:
            return ids.filter((id) => !isSameId(id, action.id));
          default:
            return [];
        }
      }, []),
    ),
    { initialValue: [] },
  );
