/*
 * Uploads or deletes the profile picture and reports the outcome as actions. The two outcomes of
 * an upload come back in through the same action stream and are turned into toasts, while those of
 * a deletion get no toast here.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, concatMap, map, mergeMap, of, timeout } from 'rxjs';
import { ProfileActions } from '../../store/actions/profile.actions';
import { ToastActions } from '../../store/actions/toast.actions';
import { ProfileProvider } from './profile.provider';

/** A photo takes its time on a slow network. The next one waits for it. */
const UPLOAD_TIMEOUT = 120_000;

/** The picture that friends see beside the name. */
@Injectable()
export class ProfilePictureEffects {
  private readonly actions$ = inject(Actions);
  private readonly profileProvider = inject(ProfileProvider);

  /**
   * Uploads run one after another, so the picture chosen last is also stored last. The two minutes
   * count from the start of each upload, not from its place in the queue, and running out of time
   * ends in the error action, which frees the queue for the next.
   */
  readonly updateProfilePicture$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.updateProfilePicture),
      concatMap(({ imageData }) =>
        this.profileProvider.updateProfilePicture$({ imageData }).pipe(
          timeout(UPLOAD_TIMEOUT),
          map(({ src }) => ProfileActions.updateProfilePictureSuccess({ src })),
          catchError(() => of(ProfileActions.updateProfilePictureError())),
        ),
      ),
    ),
  );

  /**
   * Only the fact of an answer matters; its content is ignored.
   */
  readonly deleteProfilePicture$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.deleteProfilePicture),
      mergeMap(() =>
        this.profileProvider.deleteProfilePicture$().pipe(
          map(() => ProfileActions.deleteProfilePictureSuccess()),
          catchError(() => of(ProfileActions.deleteProfilePictureError())),
        ),
      ),
    ),
  );

  readonly updateProfilePictureSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.updateProfilePictureSuccess),
      map(() => tell('user.profile.toast.picture.success')),
    ),
  );

  readonly updateProfilePictureError$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.updateProfilePictureError),
      map(() => tell('user.profile.toast.picture.error')),
    ),
  );
}

/**
 * Takes a translation key rather than finished text.
 */
const tell = (message: string) =>
  ToastActions.create({ options: { message, duration: 3000, position: 'top' } });
