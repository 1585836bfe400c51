/*
 * Tells whether the visitor holds this subscription with an ACTIVE membership. Only the id of the
 * given one is read: the state comes from the held one, and without a membership it doesn't count.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { SubscriptionMembershipState } from '../model/membership.enums';
import { Subscription } from '../model/subscription';
import { Values, valuesOf } from './values';

@Pipe({ name: 'isActiveSubscription' })
export class IsActiveSubscriptionPipe implements PipeTransform {
  transform({ id }: Subscription, mine: Values<Subscription> | null | undefined): boolean {
    return valuesOf(mine).some(
      (held) =>
        held.id === id &&
        held.subscriptionMembership?.subscriptionState === SubscriptionMembershipState.ACTIVE,
    );
  }
}
