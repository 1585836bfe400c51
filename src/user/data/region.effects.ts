/*
 * Turns wishes for a region into changes and carries each change to the device and the server. A
 * set action is checked against the store and, if it counts, becomes hasBeenChanged, which the
 * reducer stores and a second effect saves. That effect writes the region first, waits for a
 * session, reports it and writes it again without the mark; a newer region drops the rest of an
 * older run. A session answer starts the same run for a region still marked as unreported.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import {
  defer,
  filter,
  map,
  merge,
  mergeMap,
  Observable,
  onErrorResumeNext,
  switchMap,
  take,
  withLatestFrom,
} from 'rxjs';
import { carryOut } from '../../core/errors/carry-out';
import { filterNonNull } from '../../core/pages/stream';
import { StorageService } from '../../core/storage/storage.service';
import { AuthActions } from '../../store/actions/auth.actions';
import { RegionActions } from '../../store/actions/region.actions';
import { Region } from '../../store/model/region';
import { StorageKeys } from '../../store/model/storage-keys';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { CookiesSelectors } from '../../store/selectors/cookies.selectors';
import { RegionsSelectors } from '../../store/selectors/regions.selectors';
import { RootState } from '../../store/state/root.state';
import { ProfileProvider } from './profile.provider';

/** Makes a wish for a region a change, and keeps it: on the device and with the server. */
@Injectable()
export class RegionEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly storage = inject(StorageService);
  private readonly profileProvider = inject(ProfileProvider);
  private readonly regions = this.store.selectSignal(RegionsSelectors.selectRegionState);
  private readonly user = this.store.selectSignal(AuthSelectors.selectUser);
  /** Without one the server would not know whose region it is. */
  private readonly hasSession$ = this.store
    .select(CookiesSelectors.cookiesInitialized)
    .pipe(filter(Boolean), take(1));

  /** The region that is already chosen, or that the edition doesn't have, changes nothing. */
  readonly setSelectedRegion$ = createEffect(() =>
    this.actions$.pipe(
      ofType(RegionActions.set),
      mergeMap(({ regionId, userChangedRegion }) => {
        const { availableRegions, selectedRegion } = this.regions();
        const region = availableRegions.find(({ id }) => id === regionId);
        // The reducer makes up a region with an empty label when nobody names the visitor's own.
        // Such a one may be chosen again, so that its name can arrive later.
        const isNamed = !!selectedRegion?.label;
        if (!region || (region.id === selectedRegion?.id && isNamed)) return [];
        // A login, or the session, brings the region that the server has.
        const isUnreported = userChangedRegion || regionId !== this.user()?.regionId;
        // With region 1 on the server, a wish for 2 is marked as unreported even if the visitor
        // didn't make it, and one for 1 only if they did.
        return [
          RegionActions.hasBeenChanged({
            selectedRegion: { ...region, isUnreported },
            userChangedRegion,
          }),
        ];
      }),
    ),
  );

  /** Nobody needs to hear of a failure: the next session brings the next try. */
  readonly hasBeenChanged$ = createEffect(
    () =>
      merge(
        this.actions$.pipe(
          ofType(RegionActions.hasBeenChanged),
          map(({ selectedRegion }) => selectedRegion),
        ),
        this.actions$.pipe(
          ofType(AuthActions.requestCookiesSuccess),
          map(() => this.regions().selectedRegion),
          filter((region) => !!region?.isUnreported),
        ),
      ).pipe(
        filterNonNull(),
        switchMap((region) =>
          onErrorResumeNext(
            this.keep$(region),
            this.hasSession$.pipe(
              switchMap(() => this.profileProvider.updateRegion$(region.id)),
              switchMap(() => this.keep$({ ...region, isUnreported: false })),
            ),
          ),
        ),
      ),
    { dispatch: false },
  );

  /**
   * Reducers run before effects, so the list written here is already the filtered one, not the raw
   * list of the answer.
   */
  readonly setAvailableRegions$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthActions.requestCookiesSuccess),
        withLatestFrom(this.store.select(RegionsSelectors.selectAvailableRegions)),
        carryOut(([, regions]) =>
          this.storage.set(StorageKeys.KEY_AVAILABLE_REGIONS, JSON.stringify(regions)),
        ),
      ),
    { dispatch: false },
  );

  private keep$(region: Region): Observable<void> {
    // Deferred, so that the write starts on subscription and a failure of any kind becomes an
    // error of the stream, which onErrorResumeNext passes over to go on with the report.
    return defer(() => this.storage.set(StorageKeys.KEY_SELECTED_REGION, JSON.stringify(region)));
  }
}
