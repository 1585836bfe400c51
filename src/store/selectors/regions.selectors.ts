/*
 * Gives the available regions and the selected one, whose id is undefined as long as none is
 * selected. A region is looked up by id among the available ones only, and an id that matches none
 * of them yields undefined.
 */
import { createSelector } from '@ngrx/store';
import { Id, isSameId } from '../model/key';
import { RootState } from '../state/root.state';
import { memoizeByJson } from './memoize-by-json';

const selectRegionState = (state: RootState) => state.regions;
const selectSelectedRegion = createSelector(
  selectRegionState,
  ({ selectedRegion }) => selectedRegion,
);
const selectAvailableRegions = createSelector(
  selectRegionState,
  ({ availableRegions }) => availableRegions,
);

export const RegionsSelectors = {
  selectRegionState,
  selectSelectedRegion,
  selectAvailableRegions,
  selectSelectedRegionId: createSelector(selectSelectedRegion, (region) => region?.id),
  selectRegionById: memoizeByJson((regionId: Id) =>
    createSelector(selectAvailableRegions, (regions) =>
      regions.find(({ id }) => isSameId(id, regionId)),
    ),
  ),
};
