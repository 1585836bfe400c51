import { createSelector } from '@ngrx/store';
import { ImageDimensionType } from '../model/content.enums';
import { RootState } from '../state/root.state';
import { memoizeByJson } from './memoize-by-json';

const selectSlice = (state: RootState) => state.app;

export const AppSelectors = {
  selectIntroFinished: createSelector(selectSlice, ({ introFinished }) => introFinished),
  selectShowAppInbox: createSelector(selectSlice, ({ config }) => config.showAppInbox),
  selectImageTypeDimensions: memoizeByJson((imageType: ImageDimensionType) =>
    createSelector(selectSlice, ({ config }) =>
      config.availableImageDimensionTypes?.find((dimension) => dimension.imageType === imageType),
    ),
  ),
};
