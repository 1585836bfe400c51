/*
 * Turns taps on stars into as few requests as possible and keeps the shown list in step with
 * answers that come late. Taps are gathered in a map as they arrive; after a pause the wanted
 * names are sent first and the unwanted ones second, one request at a time. A name leaves the map
 * when its request starts, so the map holds just what no request has carried yet. Answers are
 * corrected by that map before they go to the store, and failures become alerts.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import {
  catchError,
  concat,
  concatMap,
  debounceTime,
  defer,
  EMPTY,
  map,
  mergeMap,
  Observable,
  of,
  switchMap,
  takeUntil,
  tap,
  timeout,
} from 'rxjs';
import { ANSWER_TIMEOUT } from '../../core/server/answer-timeout';
import { AlertActions } from '../../store/actions/alert.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { ProfileProvider } from './profile.provider';

/** Who marks several artists in a row sends one request. */
const PAUSE = 1000;

/** The customer's favourite artists, and the search for others. */
@Injectable()
export class ArtistsEffects {
  private readonly actions$ = inject(Actions);
  private readonly profileProvider = inject(ProfileProvider);
  /** What the server has not heard of yet: whether an artist is to be a favourite. */
  private readonly taps = new Map<string, boolean>();

  /**
   * A new search drops the answer to the one before. Clearing the field ends only the search under
   * way, as takeUntil sits inside switchMap; outside, it would end the effect for good.
   */
  readonly searchArtist$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.searchArtist),
      switchMap(({ name }) =>
        this.profileProvider.searchArtist$(name).pipe(
          map((artists) => ProfileActions.searchArtistSuccess({ artists })),
          catchError(() => of(ProfileActions.searchArtistError())),
          takeUntil(this.actions$.pipe(ofType(ProfileActions.clearArtistSearch))),
        ),
      ),
    ),
  );

  readonly fetchFavouriteArtists$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.fetchFavouriteArtists),
      mergeMap(() =>
        this.profileProvider.fetchFavouriteArtists$().pipe(
          map((artists) => ProfileActions.fetchFavouriteArtistsSuccess({ artists })),
          catchError(() => of(ProfileActions.fetchFavouriteArtistsError())),
        ),
      ),
    ),
  );

  /** One request after another, and none for a star that is taken back at once. */
  readonly changeArtists$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.addArtist, ProfileActions.removeArtist),
      tap(({ type, name }) => {
        const isFavourite = type === ProfileActions.addArtist.type;
        // Two opposite taps cancel out: with Ada waiting as true, a removal deletes her entry, and
        // nothing is sent for her. If she is not in the map, the lookup gives undefined, which
        // equals neither value, so the tap is stored.
        if (this.taps.get(name) === !isFavourite) this.taps.delete(name);
        else this.taps.set(name, isFavourite);
      }),
      debounceTime(PAUSE),
      concatMap(() => concat(this.send$(true), this.send$(false))),
    ),
  );

  readonly addArtistError$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.addArtistError),
      map(() =>
        tellOfFailure('favourite-artists.error.add.title', 'favourite-artists.error.add.subtitle'),
      ),
    ),
  );

  readonly removeArtistError$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.removeArtistError),
      map(() =>
        tellOfFailure(
          'favourite-artists.error.remove.title',
          'favourite-artists.error.remove.subtitle',
        ),
      ),
    ),
  );

  private send$(isFavourite: boolean): Observable<Action> {
    const success = isFavourite
      ? ProfileActions.addArtistSuccess
      : ProfileActions.removeArtistSuccess;
    const failure = isFavourite ? ProfileActions.addArtistError : ProfileActions.removeArtistError;
    // The names are read when the request's turn comes, not when the batch is put together. Taps
    // made while an earlier request was open are thus included, and a later batch may find nothing
    // left to send.
    return defer(() => {
      const names = this.tapped(isFavourite);
      if (!names.length) return EMPTY;
      // Deleted before the answer, so that a tap made meanwhile counts as a new wish. If Ada
      // stayed as true while her PUT was open, a removal would merely cancel the entry and no
      // DELETE would follow.
      names.forEach((name) => this.taps.delete(name));
      const answer$ = isFavourite
        ? this.profileProvider.addArtist$({ names })
        : this.profileProvider.removeArtist$(names);
      // A timeout counts as a failure like any other, and catching it here lets the queue go on.
      // The failure action carries the names of this request, which are not put back into the map.
      return answer$.pipe(
        // The next request waits for this one.
        timeout(ANSWER_TIMEOUT),
        map((artists) => success({ artists: artists && this.withTaps(artists) })),
        catchError(() => of(failure({ names }))),
      );
    });
  }

  /** A star must not go out and on again while its request waits for its turn. */
  private withTaps(artists: string[]): string[] {
    // Waiting taps win over the answer: for Ada and Bo from the server, with Ada waiting as false
    // and Cleo as true, the result is Bo and Cleo. Dropping every waiting name first also prevents
    // duplicates.
    return [...artists.filter((name) => !this.taps.has(name)), ...this.tapped(true)];
  }

  private tapped(isFavourite: boolean): string[] {
    // A Map keeps the order of insertion, so names are sent in the order in which they were first
    // tapped.
    return [...this.taps.keys()].filter((name) => this.taps.get(name) === isFavourite);
  }
}

const tellOfFailure = (header: string, subHeader: string) =>
  AlertActions.create({
    options: { header, subHeader, buttons: [{ text: 'OK', role: 'cancel' }] },
  });
