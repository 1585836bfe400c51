import { Action } from '@ngrx/store';
import { QuotaActions } from '../../store/actions/quota.actions';
import { Id } from '../../store/model/key';
import { Quota, QuotaAnswer, REGULAR_TICKETS } from '../../store/model/quota';

interface Check {
  eventId: Id;
  performanceId: Id;
  /** The visitor has nothing to fall back on: they were asked because no quota is open to them. */
  forceQuotaSelection?: boolean;
}

/**
 * The quota that a visitor gets without being asked: of those open to them the one with the highest
 * priority. Undefined when there are quotas, and all of them are closed to them.
 */
export function findOwnQuotaId(quotas: readonly Quota[]): Id | undefined {
  if (!quotas.length) return REGULAR_TICKETS;
  const open = quotas.filter(({ eligible }) => eligible);
  return open.reduce<Quota | undefined>(
    (best, quota) => (best && (best.priority ?? 0) > (quota.priority ?? 0) ? best : quota),
    undefined,
  )?.id;
}

/** Whether the visitor may book in the quota, and what opens it to them if not yet. */
export function decide(
  { eventId, performanceId, forceQuotaSelection }: Check,
  quota: Quota | undefined,
  isLoggedIn: boolean,
  result: QuotaAnswer,
): Action {
  const answer = { eventId, performanceId, result };
  if (!quota) return QuotaActions.checkEligibilitySuccess({ ...answer, quotaId: REGULAR_TICKETS });
  const { id: quotaId, eligible, subscription } = quota;
  if (eligible && (isLoggedIn || !subscription))
    return QuotaActions.checkEligibilitySuccess({ ...answer, quotaId });
  if (!isLoggedIn || !subscription)
    return forceQuotaSelection
      ? QuotaActions.checkEligibilityErrorNotLoggedIn(answer)
      : QuotaActions.checkEligibilityError({ performanceId });

  if (subscription.requiredSubscriptions?.length) {
    const place = ['quota', quotaId, 'event', eventId, 'performance', performanceId];
    const navigation = { commands: ['subscription-info', subscription.id, ...place] };
    return QuotaActions.checkEligibilityErrorMissingRequiredSubscription({ ...answer, navigation });
  }
  // The sign-up chooses the quota itself, and leads back.
  const state = { quotaId, eventId, performanceId, allRequiredSubscriptionsActive: true };
  const navigation = { commands: ['subscription-sign-up', subscription.id], extras: { state } };
  return QuotaActions.checkEligibilityErrorMissingSubscription({ ...answer, navigation });
}
