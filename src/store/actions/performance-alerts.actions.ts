import { createAction, props } from '@ngrx/store';
import { PerformanceAlert, PerformanceAlertCustomerEntry } from '../model/event';
import { Id } from '../model/key';

export const PerformanceAlertsActions = {
  fetchPerformanceAlertCustomer: createAction(
    '[Performance Alerts] Fetch Performance Alert Customer',
    props<{ reset: boolean }>(),
  ),
  fetchPerformanceAlertCustomerSuccess: createAction(
    '[Performance Alerts] Fetch Performance Alert Customer Success',
    props<{ performanceAlertResponse: PerformanceAlertCustomerEntry[]; reset: boolean }>(),
  ),
  fetchPerformanceAlertCustomerError: createAction(
    '[Performance Alerts] Fetch Performance Alert Customer Error',
  ),
  fetchPerformanceAlertEvent: createAction(
    '[Performance Alerts] Fetch performance Alert Event',
    props<{ eventId: Id }>(),
  ),
  fetchPerformanceAlertEventSuccess: createAction(
    '[Performance Alerts] Fetch Performance Alert Event Success',
    props<{ eventId: Id; performanceAlert: PerformanceAlert[] }>(),
  ),
  fetchPerformanceAlertEventError: createAction(
    '[Performance Alerts] Fetch Performance Alert Event Error',
  ),
  togglePerformanceAlert: createAction(
    '[Performance Alerts] Toggle Performance Alert',
    props<{ eventId: Id; performanceId: Id }>(),
  ),
  setPerformanceAlert: createAction(
    '[Performance Alerts] Set Performance Alert',
    props<{ eventId: Id; performanceAlert: PerformanceAlert }>(),
  ),
  setPerformanceAlertSuccess: createAction(
    '[Performance Alerts] Set Performance Alert Success',
    props<{ performanceAlert?: PerformanceAlert }>(),
  ),
  setPerformanceAlertError: createAction('[Performance Alerts] Set Performance Alert Error'),
};
