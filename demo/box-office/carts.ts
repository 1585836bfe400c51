import { PaymentInfo } from '../../src/store/model/payment';
import { ReceivedAlternative, SeatReservation } from '../../src/store/model/reservation';
import { Session } from '../accounts/sessions';
import { Evening } from './evenings';

export interface BookedEvening {
  eventId: number;
  performanceId: string;
  seats: SeatReservation[];
}

/** What a visitor is about to pay. The last one that was shown in the checkout counts. */
export interface Cart extends Stock {
  info: PaymentInfo;
  /** None for what needs no seat, such as a donation; several in a package. */
  evenings: BookedEvening[];
}

/** What the cart has on hold. */
interface Stock {
  /** For as long as an order takes. False when it has gone back on sale. */
  keep(): boolean;
  /** It belongs to the visitor, and the cart is empty. */
  sell(): void;
}

export const toBookedEvening = (
  { eventId, performance }: Evening,
  { seatReservations = [] }: ReceivedAlternative,
): BookedEvening => ({
  eventId,
  performanceId: performance.id,
  seats: [...seatReservations].filter(({ gapSeat }) => !gapSeat),
});

const carts = new Map<Session, Cart>();
let lastKey = 0;

export const cartOf = (session: Session): Cart | undefined => carts.get(session);

/** The cart has tickets for this one evening. */
export const isFor = (cart: Cart | undefined, performanceId: string): cart is Cart =>
  cart?.evenings.length === 1 && cart.evenings[0].performanceId === performanceId;

export function openCart(
  session: Session,
  cart: Omit<Cart, keyof Stock>,
  stock: Partial<Stock> = {},
): PaymentInfo {
  const info = { ...cart.info, reservationKey: `cart-${++lastKey}` };
  const opened: Cart = {
    ...cart,
    info,
    keep: () => stock.keep?.() ?? true,
    sell: () => {
      stock.sell?.();
      if (carts.get(session) === opened) carts.delete(session);
    },
  };
  carts.set(session, opened);
  return info;
}
