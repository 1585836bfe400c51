import { inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { filter, map } from 'rxjs';
import { RatingActions } from '../../../store/actions/rating.actions';
import { Id, isSameId } from '../../../store/model/key';

const { fetch, fetchSuccess, fetchError } = RatingActions;

/** How the last request for an event's ratings went. Undefined before there was one. */
export const followAnswer = (
  eventId: () => Id,
): Signal<'loading' | 'loaded' | 'failed' | undefined> =>
  toSignal(
    inject(Actions).pipe(
      ofType(fetch, fetchSuccess, fetchError),
      filter((action) => isSameId(action.eventId, eventId())),
      map(({ type }) => {
        if (type === fetch.type) return 'loading';
        return type === fetchError.type ? 'failed' : 'loaded';
      }),
    ),
  );
