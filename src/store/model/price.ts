/** A price group of a performance, with one price per ticket category. */
export interface AppTicketPrice {
  id: number;
  groupName: string;
  comment?: string;
  defaultPriceGroup?: boolean;
  ticketPrices: TicketPrice[];
}

export interface TicketPrice {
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
}

/** One line of the best-seat page's price overview. */
export interface TicketCategoryPrice {
  ticketCategory: string;
  price: number;
  minPrice?: number;
  maxPrice?: number;
}

export interface Fee {
  value: number;
  inclusive?: boolean;
}
