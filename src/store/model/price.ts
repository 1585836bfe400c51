import { SeatState } from './event.enums';

/** A price group of a performance, with one price per ticket category. */
export interface AppTicketPrice {
  id: number;
  groupName: string;
  comment?: string;
  defaultPriceGroup?: boolean;
  ticketPrices: TicketPrice[];
}

/** The regular price stands last, whoever lists them. */
export const withDefaultLast = (groups: readonly AppTicketPrice[]): AppTicketPrice[] =>
  [...groups].sort((a, b) => Number(!!a.defaultPriceGroup) - Number(!!b.defaultPriceGroup));

export interface TicketPrice {
  ticketPriceId?: number;
  ticketCategoryId: number;
  ticketCategory?: string;
  price: number;
  currency: string;
  currencySymbol?: string;
  color?: string;
  priceGroupLabel?: string;
  fee?: number;
  /** The fee is part of the price. */
  feeInclusive?: boolean;
  seatState?: SeatState;
}

/** The prices of all ticket categories with one name. */
export interface TicketCategoryPrice extends TicketPrice {
  minPrice?: number;
  maxPrice?: number;
}

export interface Fee {
  value: number;
  inclusive?: boolean;
}
