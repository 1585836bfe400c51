import { createSelector } from '@ngrx/store';
import { Id, toKey } from '../model/key';
import { RootState } from '../state/root.state';
import { memoizeByJson } from './memoize-by-json';

export const PerformanceAlertSelectors = {
  selectPerformanceAlertsForEvent: memoizeByJson((eventId: Id) =>
    createSelector(
      (state: RootState) => state.performanceAlert,
      ({ performanceAlertsPerEvent }) => performanceAlertsPerEvent.get(toKey(eventId)),
    ),
  ),
};
