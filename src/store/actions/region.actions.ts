import { createAction, props } from '@ngrx/store';
import { Region } from '../model/region';

export const RegionActions = {
  set: createAction(
    '[Region] Set New Region',
    props<{ regionId: number; userChangedRegion: boolean }>(),
  ),
  hasBeenChanged: createAction(
    '[Region] Has Been Changed',
    props<{ selectedRegion: Region; userChangedRegion: boolean }>(),
  ),
};
