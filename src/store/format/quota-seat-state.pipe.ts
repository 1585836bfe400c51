import { Pipe, PipeTransform } from '@angular/core';
import { SeatState } from '../model/event.enums';
import { Id } from '../model/key';

@Pipe({ name: 'quotaSeatState' })
export class QuotaSeatStatePipe implements PipeTransform {
  transform(
    states: readonly { quotaId: Id; seatState: SeatState }[] | null | undefined,
    quotaId: Id,
  ): SeatState | undefined {
    return states?.find((state) => state.quotaId === quotaId)?.seatState;
  }
}
