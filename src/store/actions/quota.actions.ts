import { NavigationExtras } from '@angular/router';
import { createAction, props } from '@ngrx/store';
import { Id } from '../model/key';
import { Quota, QuotaAnswer } from '../model/quota';
import { RouteCommands } from '../model/route';

export const QuotaActions = {
  fetch: createAction('[Quota] Fetch', props<{ eventId: Id; performanceId: Id }>()),
  fetchSuccess: createAction(
    '[Quota] Fetch Success',
    props<{ eventId: Id; performanceId: Id; result: QuotaAnswer }>(),
  ),
  fetchError: createAction('[Quota] Fetch Error', props<{ performanceId: Id }>()),
  select: createAction('[Quota] Select', props<{ eventId: Id; performanceId: Id; quotaId: Id }>()),
  checkEligibility: createAction(
    '[Quota] Check Eligiblity',
    props<{ quotaId: Id; eventId: Id; performanceId: Id; forceQuotaSelection?: boolean }>(),
  ),
  checkEligibilitySuccess: createAction(
    '[Quota] Check Eligiblity Success',
    props<{ eventId: Id; performanceId: Id; quotaId: Id; result: QuotaAnswer }>(),
  ),
  checkEligibilityError: createAction(
    '[Quota] Check Eligibility Error',
    props<{ performanceId: Id }>(),
  ),
  checkEligibilityErrorNotLoggedIn: createAction(
    '[Quota] Check Eligiblity Error Not Logged In',
    props<{ eventId: Id; performanceId: Id; result: QuotaAnswer }>(),
  ),
  checkEligibilityErrorMissingRequiredSubscription: createAction(
    '[Quota] Check Eligiblity Error Missing Required Subscription',
    props<{
      eventId: Id;
      performanceId: Id;
      result: QuotaAnswer;
      navigation: { commands: RouteCommands; extras?: NavigationExtras };
    }>(),
  ),
  checkEligibilityErrorMissingSubscription: createAction(
    '[Quota] Check Eligiblity Error Missing Subscription',
    props<{
      eventId: Id;
      performanceId: Id;
      result: QuotaAnswer;
      navigation: { commands: RouteCommands; extras?: NavigationExtras };
    }>(),
  ),
  showQuotaSelection: createAction(
    '[Quota] Show Quota Selection',
    props<{ eventId: Id; performanceId: Id; availableQuotas: Quota[] }>(),
  ),
  resetSelectedQuota: createAction('[Quota] Reset Selected Quota', props<{ performanceId: Id }>()),
  refresh: createAction('[Quota] Refresh', props<{ performanceId: Id; eventId: Id }>()),
  refreshSuccess: createAction(
    '[Quota] Refresh Success',
    props<{ eventId: Id; performanceId: Id; result: QuotaAnswer }>(),
  ),
  refreshError: createAction('[Quota] Refresh Error', props<{ performanceId: Id }>()),
};
