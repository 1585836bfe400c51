import { Pipe, PipeTransform } from '@angular/core';
import { SeatReservation } from '../model/reservation';
import { Values, valuesOf } from './values';

/** Tickets for other people first, then the visitor's own, then those for nobody yet. */
@Pipe({ name: 'orderSeatReservations' })
export class OrderSeatReservationsPipe implements PipeTransform {
  transform(seats: Values<SeatReservation> | null | undefined): SeatReservation[] {
    return valuesOf(seats).sort((a, b) => group(a) - group(b));
  }
}

function group({ assignedUser }: SeatReservation): number {
  if (!assignedUser) return 2;
  return assignedUser.assignmentDuplicationOfExecutingUser ? 1 : 0;
}
