/*
 * Tells whether the visitor holds this subscription with a renewable membership; the flag is read
 * from the held one, not the given one.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { Subscription } from '../model/subscription';
import { Values, valuesOf } from './values';

@Pipe({ name: 'isRenewableSubscription' })
export class IsRenewableSubscriptionPipe implements PipeTransform {
  transform({ id }: Subscription, mine: Values<Subscription> | null | undefined): boolean {
    return valuesOf(mine).some((held) => held.id === id && held.subscriptionMembership?.renewable);
  }
}
