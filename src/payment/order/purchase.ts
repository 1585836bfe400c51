import { Store } from '@ngrx/store';
import { EventItem } from '../../store/model/event';
import { toKey } from '../../store/model/key';
import { hasBegun, OrderItem } from '../../store/model/order';
import { countPersons } from '../../store/model/package';
import { PaymentInfo } from '../../store/model/payment';
import { PackageReservationSelectors } from '../../store/selectors/package-reservation.selectors';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

/** The cart in the checkout. Of a package the server names one evening only; the app knows them all. */
export function readOpenCart(store: Store<RootState>): PaymentInfo | undefined {
  const paymentInfo = readNow(store, PaymentSelectors.selectPaymentInfo);
  const packageId = paymentInfo?.reservation.packageId;
  if (!packageId) return paymentInfo;
  const select = PackageReservationSelectors.selectPackageReservation(packageId);
  const reservation = readNow(store, select);
  const evenings = reservation?.selectedItems?.flatMap(({ performance }) => performance ?? []);
  return { ...paymentInfo, evenings, persons: countPersons(reservation) };
}

export const eveningsOf = ({ evenings, eventInfo }: PaymentInfo): EventItem[] =>
  evenings ?? (eventInfo ? [eventInfo] : []);

const performancesOf = (evenings: EventItem[]): string[] =>
  evenings.flatMap(({ selectedPerformance }) =>
    selectedPerformance ? toKey(selectedPerformance.id) : [],
  );

/**
 * What somebody buys; two orders with the same value buy the same thing. Evenings and memberships
 * are known by their performances alone, at whatever price and for however many: a single evening is
 * the id of its performance. Anything else is what the cart lists.
 */
export function purchaseOf(cart: PaymentInfo): string {
  const { packageId, lineItems, executedShoppingCartAmount } = cart.reservation;
  const performances = performancesOf(eveningsOf(cart));
  return performances.length
    ? [packageId ?? [], performances.sort()].flat().join()
    : JSON.stringify([executedShoppingCartAmount, lineItems]);
}

/**
 * Whether these tickets are what the cart was for: the same evenings, for as many people. The list of
 * orders has a line for each evening, and drops it as that begins.
 */
export function isOrderOf(cart: PaymentInfo, lines: readonly OrderItem[]): boolean {
  const { packageId } = cart.reservation;
  const evenings = eveningsOf(cart);
  const wanted = performancesOf(evenings);
  const coming = performancesOf(evenings.filter((eventItem) => !hasBegun({ eventItem })));
  const booked = performancesOf(lines.map(({ eventItem }) => eventItem));
  // Of a package it may be the first one only.
  const areAllKnown = packageId ? cart.evenings : wanted.length;
  const people = packageId ? cart.persons : cart.numberOfTickets;
  return (
    coming.every((id) => booked.includes(id)) &&
    (!areAllKnown || booked.every((id) => wanted.includes(id))) &&
    (!people || lines.every(({ ticketCount }) => ticketCount === people))
  );
}
