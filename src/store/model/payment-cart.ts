import { Id } from './key';
import { BookingType } from './payment.enums';
import { Fee } from './price';
import { Promotion } from './promotion';

/** The cart as the checkout shows and pays it. */
export interface CartReservation {
  bookingType?: BookingType;
  /** The whole cart after promotions. */
  executedShoppingCartAmount: number;
  /** The tickets in it: credits pay for these only. */
  executedTicketPriceAmount: number;
  /** The whole cart before promotions. */
  shoppingCartAmount?: number;
  currency?: string;
  lineItems?: LineItem[];
  showPriceDifference?: boolean;
  priceDifference?: number;
  promotionLabel?: string;
  executedCartTax?: number;
  packageId?: Id;
  reservationItems?: ReservationItem[];
  contributionItems?: ContributionItem[];
}

/**
 * Nobody can pay what has no total: an answer without it is as good as lost. Where the tickets have
 * no sum, there are none, as with a donation: credits, which pay for tickets only, take nothing off.
 */
export function toCartReservation(received?: Partial<CartReservation>): CartReservation {
  const total = received?.executedShoppingCartAmount;
  if (total === undefined) throw new Error('The server sent a cart without a total.');
  const executedTicketPriceAmount = received?.executedTicketPriceAmount ?? 0;
  return { ...received, executedShoppingCartAmount: total, executedTicketPriceAmount };
}

/** The tickets of one evening. */
export interface ReservationItem {
  promotions?: Promotion[];
  promotionId?: Id;
  promotionLabel?: string;
  seatReservations?: { promotionId?: Id; promotionLabel?: string }[];
}

/** A donation in the cart. */
export interface ContributionItem {
  contributionOptionId: Id;
  executedSalesPriceBrutto: number;
}

/** One line of the cart; its texts are HTML and stand below each other. */
export interface LineItem {
  text0?: string;
  text0_5?: string;
  text1?: string;
  text2?: string;
  text3?: string;
  text4?: string;
  originalSalesPriceBruttoTotal?: number;
  executedSalesPriceBruttoTotal?: number;
  showOriginal?: boolean;
  showExecuted?: boolean;
  fees?: Fee[];
  currency?: string;
}
