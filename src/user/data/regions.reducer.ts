import { createReducer, on } from '@ngrx/store';
import { AuthActions } from '../../store/actions/auth.actions';
import { initAction } from '../../store/actions/init.actions';
import { RegionActions } from '../../store/actions/region.actions';
import { hasId } from '../../store/model/key';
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
  on(AuthActions.requestCookiesSuccess, (state, { config, user, ...answer }) => {
    // An answer without regions leaves the known ones in force. One without an id can't be chosen.
    const named = config?.availableRegions ?? answer.availableRegions ?? state.availableRegions;
    const regions = named.filter(hasId);
    // Nothing loads without one: the visitor's own will do, even if nobody says its name.
    const own = user?.regionId === undefined ? [] : [{ id: user.regionId, label: '' }];
    return { ...state, availableRegions: regions.length ? regions : own };
  }),
  on(RegionActions.hasBeenChanged, (state, { selectedRegion }) => ({ ...state, selectedRegion })),
);
