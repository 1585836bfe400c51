import { createReducer, on } from '@ngrx/store';
import { ProgressIndicatorActions } from '../actions/progress-indicator.actions';
import { initialProgressIndicatorState } from '../state/package.state';

export const progressIndicatorReducer = createReducer(
  initialProgressIndicatorState,
  on(ProgressIndicatorActions.init, (state, { bubbles, activeIndex }) => ({
    ...state,
    bubbles,
    activeIndex,
    showHeader: false,
  })),
  on(ProgressIndicatorActions.update, (state, { activeIndex }) => ({ ...state, activeIndex })),
  on(ProgressIndicatorActions.toggleHeader, (state, { show }) => ({ ...state, showHeader: show })),
);
