/*
 * Leaves out the seats flagged as gapSeat. A seat without the flag stays, and the rest keep their
 * order.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { SeatReservation } from '../model/reservation';
import { Values, valuesOf } from './values';

/** The seats that are sold. */
@Pipe({ name: 'filterGapSeats' })
export class FilterGapSeatsPipe implements PipeTransform {
  transform(seats: Values<SeatReservation> | null | undefined): SeatReservation[] {
    return valuesOf(seats).filter(({ gapSeat }) => !gapSeat);
  }
}
