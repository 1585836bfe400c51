import { computed, ErrorHandler, inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { DateTime } from 'luxon';
import { filter, Observable, Subject } from 'rxjs';
import { StorageService } from '../../core/storage/storage.service';
import { Id, isSameId, isSameOrNone } from '../../store/model/key';
import { bringsTickets, OrderReminder, PaymentInfo } from '../../store/model/payment';
import { StorageKeys } from '../../store/model/storage-keys';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { purchaseOf } from '../order/purchase';

const { KEY_ORDER_REMINDER } = StorageKeys;

type NewReminder = Omit<OrderReminder, 'date' | 'customer'>;

/** The orders whose end the visitor has yet to hear of, also when the app is closed meanwhile. */
@Injectable({ providedIn: 'root' })
export class OrderReminders {
  private readonly storage = inject(StorageService);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly reminders = signal<readonly OrderReminder[]>([]);
  private readonly forgotten$ = new Subject<void>();
  /** Orders that have had a reminder in this run. The visitor's list may not have them yet. */
  private readonly known: Id[] = [];
  readonly open = this.reminders.asReadonly();
  readonly areTicketsAwaited = computed(() =>
    this.open().some(({ paymentInfo, isGivenUp }) => !isGivenUp && bringsTickets(paymentInfo)),
  );
  private readonly restored = this.restore();
  /** One after another, or an old list could outlive a newer one. */
  private saved = this.restored;

  async get(): Promise<readonly OrderReminder[]> {
    await this.restored;
    return this.open();
  }

  /** The last order that the server has taken: the visitor wants to know again how it ends. */
  async followRunning(): Promise<OrderReminder | undefined> {
    const running = (await this.get()).filter(({ response }) => response?.orderId).at(-1);
    if (running) this.mark(running.response.orderId, false);
    return running;
  }

  /** It lies on the device in the clear: no secrets, no cards. */
  remember({ response, paymentInfo, otherOrders, ...rest }: NewReminder): OrderReminder {
    const reminder: OrderReminder = {
      ...rest,
      otherOrders: otherOrders?.concat(this.known),
      response: { ...response, stripeClientSecret: undefined },
      paymentInfo: { ...paymentInfo, existingCreditCardInfos: undefined, hash: undefined },
      date: DateTime.now().toISO(),
      customer: readNow(this.store, AuthSelectors.selectUserId),
    };
    const { orderId } = response;
    if (orderId) this.known.push(orderId);
    this.change((open) => [
      ...(orderId ? open.map((older) => outdate(older, reminder)) : open),
      reminder,
    ]);
    return reminder;
  }

  giveUp(orderId: Id): void {
    this.mark(orderId, true);
  }

  /** The visitor hears how the order of this cart has ended. */
  settled$({ reservationKey }: PaymentInfo): Observable<void> {
    const isOfCart = ({ paymentInfo }: OrderReminder) =>
      isSameOrNone(paymentInfo.reservationKey, reservationKey);
    return this.forgotten$.pipe(filter(() => !this.open().some(isOfCart)));
  }

  /** The visitor knows how it ended. */
  forgetOrder(orderId: Id): void {
    this.open()
      .filter((reminder) => isOf(reminder, orderId))
      .forEach((reminder) => this.forget(reminder));
  }

  forget(reminder: OrderReminder): void {
    this.change((open) => open.filter((other) => other !== reminder));
    this.forgotten$.next();
  }

  /**
   * It went through, as this order. No other try that nobody has answered was the same one, and as a
   * cart is taken once, none with its cart was any.
   */
  settle(reminder: OrderReminder, orderId: Id): void {
    const { reservationKey } = reminder.paymentInfo;
    this.known.push(orderId);
    this.change((open) =>
      open.flatMap((other) => {
        if (other === reminder) return [];
        if (other.response?.orderId) return other;
        if (isSameId(other.paymentInfo.reservationKey, reservationKey)) return [];
        return { ...other, otherOrders: other.otherOrders?.concat(orderId) };
      }),
    );
    this.forgotten$.next();
  }

  /** The session of somebody else may have ended here. */
  async keepFor(user: Id): Promise<void> {
    const others = (await this.get()).filter(
      ({ customer }) => customer !== undefined && !isSameId(customer, user),
    );
    others.forEach((reminder) => this.forget(reminder));
  }

  private mark(orderId: Id, isGivenUp: boolean): void {
    this.change((open) =>
      open.map((reminder) => (isOf(reminder, orderId) ? { ...reminder, isGivenUp } : reminder)),
    );
  }

  private async restore(): Promise<void> {
    try {
      const stored = await this.storage.get<OrderReminder | OrderReminder[]>(KEY_ORDER_REMINDER);
      // Earlier versions kept a single one.
      const older = [stored ?? []].flat().filter(({ paymentInfo }) => paymentInfo?.reservation);
      this.known.push(...older.flatMap(({ response }) => response?.orderId || []));
      this.reminders.update((open) => [...older, ...open]);
    } catch (error) {
      this.errorHandler.handleError(error);
    }
  }

  private change(run: (open: readonly OrderReminder[]) => readonly OrderReminder[]): void {
    this.reminders.update(run);
    this.saved = this.saved
      .then(() =>
        this.open().length
          ? this.storage.set(KEY_ORDER_REMINDER, this.open())
          : this.storage.remove(KEY_ORDER_REMINDER),
      )
      .catch((error) => this.errorHandler.handleError(error));
  }
}

const isOf = ({ response }: OrderReminder, orderId: Id): boolean =>
  isSameId(response?.orderId, orderId);

/** Whoever buys the same again has given up on the older one. */
const outdate = (
  older: OrderReminder,
  { response, paymentInfo }: OrderReminder,
): OrderReminder => ({
  ...older,
  otherOrders: older.otherOrders?.concat(response.orderId),
  isGivenUp: older.isGivenUp || purchaseOf(older.paymentInfo) === purchaseOf(paymentInfo),
});
