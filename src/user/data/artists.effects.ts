import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import {
  buffer,
  catchError,
  concatMap,
  debounceTime,
  map,
  mergeMap,
  Observable,
  of,
  share,
  switchMap,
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

  readonly searchArtist$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.searchArtist),
      switchMap(({ name }) =>
        this.profileProvider.searchArtist$(name).pipe(
          map((artists) => ProfileActions.searchArtistSuccess({ artists })),
          catchError(() => of(ProfileActions.searchArtistError())),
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

  readonly addArtist$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.addArtist),
      inBatches(),
      concatMap((names) =>
        this.profileProvider.addArtist$({ names }).pipe(
          // The next batch waits for this one.
          timeout(ANSWER_TIMEOUT),
          map((artists) => ProfileActions.addArtistSuccess({ artists })),
          catchError(() => of(ProfileActions.addArtistError({ names }))),
        ),
      ),
    ),
  );

  readonly removeArtist$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.removeArtist),
      inBatches(),
      mergeMap((names) =>
        this.profileProvider.removeArtist$(names).pipe(
          map((artists) => ProfileActions.removeArtistSuccess({ artists })),
          catchError(() => of(ProfileActions.removeArtistError({ names }))),
        ),
      ),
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
}

const tellOfFailure = (header: string, subHeader: string) =>
  AlertActions.create({
    options: { header, subHeader, buttons: [{ text: 'OK', role: 'cancel' }] },
  });

/** The names of a run of taps, once the finger has rested. */
const inBatches = () => (taps$: Observable<{ name: string }>) => {
  const names$ = taps$.pipe(
    map(({ name }) => name),
    share(),
  );
  return names$.pipe(buffer(names$.pipe(debounceTime(PAUSE))));
};
