import { createReducer, on } from '@ngrx/store';
import { AuthActions } from '../../store/actions/auth.actions';
import { initAction } from '../../store/actions/init.actions';
import { RegionActions } from '../../store/actions/region.actions';
import { Region } from '../../store/model/region';
import { StorageKeys } from '../../store/model/storage-keys';
import { isRecordList, isRecord, readStored } from '../../store/model/stored';
import { initialRegionsState } from '../../store/state/user.state';

export const regionsReducer = createReducer(
  initialRegionsState,
  on(initAction, (state, stored) => ({
    ...state,
    fetching: false,
    selectedRegion: readStored<Region>(stored[StorageKeys.KEY_SELECTED_REGION], isRecord),
    availableRegions:
      readStored<Region[]>(stored[StorageKeys.KEY_AVAILABLE_REGIONS], isRecordList) ?? [],
  })),
  on(AuthActions.requestCookiesSuccess, (state, { config, availableRegions }) => ({
    ...state,
    // An answer without regions leaves the known ones in force. One without an id can't be chosen.
    availableRegions:
      (config?.availableRegions ?? availableRegions)?.filter(({ id }) => id !== undefined) ??
      state.availableRegions,
  })),
  on(RegionActions.hasBeenChanged, (state, { selectedRegion }) => ({ ...state, selectedRegion })),
);
