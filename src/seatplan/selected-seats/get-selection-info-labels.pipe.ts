import { Pipe, PipeTransform } from '@angular/core';
import { Values, valuesOf } from '../../store/format/values';
import { SeatReservation } from '../../store/model/reservation';
import { EPromotionInfoPosition } from '../../store/model/seat.enums';

/** What promotions have to say at this place, each sentence once. */
@Pipe({ name: 'getSelectionInfoLabels' })
export class GetSelectionInfoLabelsPipe implements PipeTransform {
  transform(
    seats: Values<SeatReservation> | undefined,
    position: EPromotionInfoPosition,
  ): string[] {
    const labels = valuesOf(seats)
      .filter((seat) => seat.promotionSelectionInfoPosition === position)
      .map((seat) => seat.promotionSelectionInfoLabel);
    return [...new Set(labels)].filter((label) => !!label) as string[];
  }
}
