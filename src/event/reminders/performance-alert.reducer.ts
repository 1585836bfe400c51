import { createReducer, on } from '@ngrx/store';
import { Map } from 'immutable';
import { PerformanceAlertsActions } from '../../store/actions/performance-alerts.actions';
import { PerformanceAlert } from '../../store/model/event';
import { Id, toKey } from '../../store/model/key';
import { initialPerformanceAlertState, PerformanceAlertState } from '../../store/state/event.state';

/** An event without an entry has alerts that were not asked for yet; an empty list means none. */
export const performanceAlertReducer = createReducer(
  initialPerformanceAlertState,
  on(
    PerformanceAlertsActions.fetchPerformanceAlertEventSuccess,
    (state, { eventId, performanceAlert }) => addUnknown(state, [[eventId, performanceAlert]]),
  ),
  on(
    PerformanceAlertsActions.fetchPerformanceAlertCustomerSuccess,
    (state, { performanceAlertResponse }) =>
      addUnknown(
        state,
        performanceAlertResponse.map(({ event, performanceAlerts }) => [
          event.id,
          performanceAlerts,
        ]),
      ),
  ),
  on(PerformanceAlertsActions.setPerformanceAlertSuccess, (state, { performanceAlert }) => ({
    ...state,
    // One that is gone doesn't say whose it was: the customer's list, which follows, tells.
    performanceAlertsPerEvent: performanceAlert?.eventId
      ? state.performanceAlertsPerEvent.set(toKey(performanceAlert.eventId), [performanceAlert])
      : Map(),
  })),
);

const addUnknown = (
  state: PerformanceAlertState,
  received: [eventId: Id, alerts: PerformanceAlert[]][],
): PerformanceAlertState => ({
  ...state,
  performanceAlertsPerEvent: Map(
    received.map(([eventId, alerts]): [string, PerformanceAlert[]] => [toKey(eventId), alerts]),
  ).merge(state.performanceAlertsPerEvent),
});
