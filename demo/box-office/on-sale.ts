/*
 * Tells whether seats of an evening can be bought now, and which memberships the visitor would
 * need for it. The two answers are independent: an evening can be on sale while memberships are
 * still lacking, so a caller has to look at both.
 */
import { SubscriptionMembershipState } from '../../src/store/model/membership.enums';
import { Subscription } from '../../src/store/model/subscription';
import { membershipOf } from '../accounts/memberships';
import { Session } from '../accounts/sessions';
import { Language } from '../season/programme';
import { Evening, hasBegun } from './evenings';
import { findBooked } from './tickets';

interface Sale {
  isOnSale: boolean;
  /** One of these memberships is needed. */
  lacking: Subscription[];
}

/** A link leads to the seats of any evening, also of one that is cancelled, or for members only. */
export function findSale(evening: Evening, { user }: Session, language: Language): Sale {
  const isMember = (id: number) =>
    membershipOf(user, id)?.subscriptionState === SubscriptionMembershipState.ACTIVE;
  const { basicEventInfo, additionalEventInfo, selectedPerformance } = findBooked(
    evening.eventId,
    evening.performance.id,
    language,
  )!;
  const {
    packageOnlySale,
    performanceState,
    presalesEnd = '',
    presalesStart = '',
    requiredSubscriptionOptionRests = [],
    specialPresaleStarts = {},
  } = selectedPerformance!;
  // An active membership can bring its own presale start: with the general one on 1 May and the
  // members' on 20 April, only those members can buy on 25 April.
  const earlier = Object.entries(specialPresaleStarts).filter(([id]) => isMember(Number(id)));
  const starts = [presalesStart, ...earlier.map(([, start]) => start)];
  const required = requiredSubscriptionOptionRests.map(({ subscription }) => subscription);
  // One active membership out of those required clears the whole list of lacking ones; with none
  // required it is empty anyway.
  return {
    isOnSale:
      !hasBegun(evening) &&
      basicEventInfo.eventState === 'ACTIVE' &&
      !!additionalEventInfo?.purchasable &&
      performanceState === 'OK' &&
      !packageOnlySale &&
      starts.some((start) => Date.parse(start) <= Date.now()) &&
      Date.parse(presalesEnd) > Date.now(),
    lacking: required.some(({ id }) => isMember(id)) ? [] : required,
  };
}
