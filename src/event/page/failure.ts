import { inject, signal, WritableSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { filter } from 'rxjs';
import { EventsActions } from '../../store/actions/events.actions';
import { isSameId } from '../../store/model/key';

/** What nobody knows stays away. All else may come with another try. */
export type Failure = 'unknown' | 'passing' | undefined;

/** Why the event of a page isn't there. The page clears it before another try. */
export function injectFailure(eventId: () => number): WritableSignal<Failure> {
  const failure = signal<Failure>(undefined);
  inject(Actions)
    .pipe(
      ofType(EventsActions.fetchError),
      filter((failed) => isSameId(failed.eventId, eventId())),
      takeUntilDestroyed(),
    )
    .subscribe(({ isUnknown }) => failure.set(isUnknown ? 'unknown' : 'passing'));
  return failure;
}
