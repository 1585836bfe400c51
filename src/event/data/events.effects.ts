/*
 * Turns dispatched event actions into work outside the store: loading an event, opening a
 * playlist, adding or removing a favourite. Loading and the favourites answer with a success or an
 * error action, which flows back into the store. Their errors are caught inside the inner stream,
 * so a failed request does not end the effect for later actions. Opening a playlist derives an
 * address from the event and the configuration, and dispatches nothing.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, map, mergeMap, of } from 'rxjs';
import { carryOut } from '../../core/errors/carry-out';
import { LinkService } from '../../core/navigation/link.service';
import { EventsActions } from '../../store/actions/events.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { AdditionalEventInfo } from '../../store/model/event';
import { PlaylistType } from '../../store/model/event.enums';
import { EventService } from './event.service';

@Injectable()
export class EventsEffects {
  private readonly actions$ = inject(Actions);
  private readonly eventService = inject(EventService);
  private readonly linkService = inject(LinkService);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  readonly fetchPerformance$ = createEffect(() =>
    this.actions$.pipe(
      ofType(EventsActions.fetch),
      mergeMap(({ queryData }) => {
        const { eventId, performanceId } = queryData;
        return this.eventService.fetchPerformance$(queryData).pipe(
          map((eventItem) =>
            EventsActions.fetchSuccess({
              eventItem,
              performanceId: performanceId ?? eventItem.selectedPerformance?.id,
            }),
          ),
          catchError(({ status }: HttpErrorResponse) => {
            // True for a 404, otherwise undefined and not false: a status of 500 leaves isUnknown
            // unset in the error action.
            const isUnknown = status === 404 || undefined;
            return of(EventsActions.fetchError({ eventId, performanceId, isUnknown }));
          }),
        );
      }),
    ),
  );

  readonly openPlaylist$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(EventsActions.openPlaylist),
        carryOut(({ eventItem }) =>
          this.linkService.open(this.playlistAddress(eventItem.additionalEventInfo)),
        ),
      ),
    { dispatch: false },
  );

  /**
   * With mergeMap several favourites can be under way at once and finish in another order, so both
   * answers carry the eventItem they belong to.
   */
  readonly addFavourite$ = createEffect(() =>
    this.actions$.pipe(
      ofType(EventsActions.addFavourite),
      mergeMap(({ eventItem }) =>
        this.eventService.addFavourite(eventItem).pipe(
          map(() => EventsActions.addFavouriteSuccess({ eventItem })),
          catchError(() => of(EventsActions.addFavouriteError({ eventItem }))),
        ),
      ),
    ),
  );

  readonly removeFavourite$ = createEffect(() =>
    this.actions$.pipe(
      ofType(EventsActions.removeFavourite),
      mergeMap(({ eventItem }) =>
        this.eventService.removeFavorite(eventItem).pipe(
          map(() => EventsActions.removeFavouriteSuccess({ eventItem })),
          catchError(() => of(EventsActions.removeFavouriteError({ eventItem }))),
        ),
      ),
    ),
  );

  /**
   * A playlist with an address of its own needs no configuration. The other kind needs the
   * configured player, and without it there is no address.
   */
  private playlistAddress(info: AdditionalEventInfo = {}): string | undefined {
    if (info.playlistType === PlaylistType.URL) return info.playlistUrl;
    const player = this.saleschannelConfig().APP_CONFIG.idagioPlayerLink;
    if (info.playlistType !== PlaylistType.IDAGIO || !player) return undefined;
    const address = new URL(player);
    // The value is encoded and replaces a parameter of the same name that the player link already
    // has.
    address.searchParams.set('personal_playlist_id', info.playlistExternalId ?? '');
    // Unlike the id above, an empty title is replaced too, because || also catches the empty
    // string.
    address.searchParams.set('personal_playlist_title', info.playlistTitle || 'Playlist');
    return address.href;
  }
}
