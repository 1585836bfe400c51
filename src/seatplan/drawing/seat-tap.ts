/*
 * Turns a tapped seat into the one store action that fits it, without dispatching it.
 */
import { Action } from '@ngrx/store';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { Seat } from '../../store/model/seatplan';
import { PlanQuery } from './sector.service';

/** What a tap on a seat asks for. */
export function toSeatTap(
  { performanceId, packageId, packageItemId }: PlanQuery,
  { id: seatId, specialSeatType }: Seat,
  clickEvent: Event,
): Action {
  // The package comes first, so a special seat in a package is selected without the confirmation.
  if (packageId && packageItemId)
    return SeatplanActions.selectSeatForPackage({
      seatId,
      performanceId,
      packageId,
      packageItemId,
    });
  // Only the confirmation carries the click event along.
  return specialSeatType
    ? SeatplanActions.confirmSpecialSeatType({ seatId, performanceId, specialSeatType, clickEvent })
    : SeatplanActions.selectSeatForSinglePerformance({ seatId, performanceId });
}
