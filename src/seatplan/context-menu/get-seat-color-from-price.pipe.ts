import { Pipe, PipeTransform } from '@angular/core';
import { AppTicketPrice } from '../../store/model/price';

/** The colour of a free seat, where all seats have the same one. */
@Pipe({ name: 'getSeatColorFromPrice' })
export class GetSeatColorFromPricePipe implements PipeTransform {
  transform(group: Pick<AppTicketPrice, 'ticketPrices'> | undefined): string | undefined {
    const colours = new Set(group?.ticketPrices.map(({ color }) => color));
    return colours.size === 1 ? [...colours][0] : undefined;
  }
}
