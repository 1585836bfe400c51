import { createSelector } from '@ngrx/store';
import { RootState } from '../state/root.state';

const selectUpdate = createSelector(
  (state: RootState) => state.appUpdate,
  ({ update }) => update,
);

export const AppUpdateSelectors = {
  selectUpdate,
  selectUpdateAvailable: createSelector(selectUpdate, (update) => update?.available),
};
