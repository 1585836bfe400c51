/*
 * Defines the actions for the partner check: the request takes several ids at once, the warning
 * carries one response.
 */
import { createAction, props } from '@ngrx/store';
import { Id } from '../model/key';
import { PartnerStatus } from '../model/partner-status';

export const MonitoringActions = {
  checkPartnerStatus: createAction(
    '[Monitoring] Check Partner Status',
    props<{ partnerIds: Id[] }>(),
  ),
  showPartnerWarning: createAction(
    '[Monitoring] Show Partner Warning',
    props<{ response: PartnerStatus }>(),
  ),
};
