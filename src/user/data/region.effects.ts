import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { defer, mergeMap, onErrorResumeNext, switchMap, withLatestFrom } from 'rxjs';
import { carryOut } from '../../core/errors/carry-out';
import { StorageService } from '../../core/storage/storage.service';
import { AuthActions } from '../../store/actions/auth.actions';
import { RegionActions } from '../../store/actions/region.actions';
import { StorageKeys } from '../../store/model/storage-keys';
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

  /** The region that is already chosen, or that the edition doesn't have, changes nothing. */
  readonly setSelectedRegion$ = createEffect(() =>
    this.actions$.pipe(
      ofType(RegionActions.set),
      withLatestFrom(this.store.select(RegionsSelectors.selectRegionState)),
      mergeMap(([{ regionId, userChangedRegion }, regions]) =>
        regions.availableRegions
          .filter(({ id }) => id === regionId && id !== regions.selectedRegion?.id)
          .slice(0, 1)
          .map((selectedRegion) =>
            RegionActions.hasBeenChanged({ selectedRegion, userChangedRegion }),
          ),
      ),
    ),
  );

  /** Nobody needs to hear of a failure: the region is chosen all the same. */
  readonly hasBeenChanged$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(RegionActions.hasBeenChanged),
        switchMap(({ selectedRegion }) =>
          onErrorResumeNext(
            defer(() =>
              this.storage.set(StorageKeys.KEY_SELECTED_REGION, JSON.stringify(selectedRegion)),
            ),
            this.profileProvider.updateRegion$(selectedRegion.id),
          ),
        ),
      ),
    { dispatch: false },
  );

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
}
