/*
 * Finds the seat state of a quota by its id; undefined where the list is missing or has no entry
 * for that quota.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { SeatState } from '../model/event.enums';
import { Id, isSameId } from '../model/key';

@Pipe({ name: 'quotaSeatState' })
export class QuotaSeatStatePipe implements PipeTransform {
  transform(
    states: readonly { quotaId: Id; seatState: SeatState }[] | null | undefined,
    quotaId: Id,
  ): SeatState | undefined {
    return states?.find((state) => isSameId(state.quotaId, quotaId))?.seatState;
  }
}
