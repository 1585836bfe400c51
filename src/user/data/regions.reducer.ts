import { createReducer, on } from '@ngrx/store';
import { initAction } from '../../store/actions/init.actions';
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
);
