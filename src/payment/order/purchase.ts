import { Store } from '@ngrx/store';
import { EventItem } from '../../store/model/event';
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
  const evenings = readNow(store, select)?.selectedItems?.flatMap(
    ({ performance }) => performance ?? [],
  );
  return { ...paymentInfo, evenings };
}

export const eveningsOf = ({ evenings, eventInfo }: PaymentInfo): EventItem[] =>
  evenings ?? (eventInfo ? [eventInfo] : []);

/**
 * What somebody buys; two orders with the same value buy the same thing. Evenings and memberships
 * are known by their performances alone, at whatever price and for however many: a single evening is
 * the id of its performance. Anything else is what the cart lists.
 */
export function purchaseOf(cart: PaymentInfo): string {
  const { packageId, lineItems, executedShoppingCartAmount } = cart.reservation;
  const performances = eveningsOf(cart).flatMap(
    ({ selectedPerformance }) => selectedPerformance?.id ?? [],
  );
  return performances.length
    ? [packageId ?? [], performances.sort()].flat().join()
    : JSON.stringify([executedShoppingCartAmount, lineItems]);
}
