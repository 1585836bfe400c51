/*
 * Exposes the active index, the bubbles and the header flag of the progress indicator singly, so
 * that a change to one does not notify readers of the others.
 */
import { createSelector } from '@ngrx/store';
import { RootState } from '../state/root.state';

const selectSlice = (state: RootState) => state.progressIndicator;

export const ProgressIndicatorSelectors = {
  selectActiveIndex: createSelector(selectSlice, ({ activeIndex }) => activeIndex),
  selectBubbles: createSelector(selectSlice, ({ bubbles }) => bubbles),
  selectShowHeader: createSelector(selectSlice, ({ showHeader }) => showHeader),
};
