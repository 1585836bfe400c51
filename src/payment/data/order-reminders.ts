import { inject, Injectable } from '@angular/core';
import { DateTime } from 'luxon';
import { StorageService } from '../../core/storage/storage.service';
import { OrderReminder } from '../../store/model/payment';
import { StorageKeys } from '../../store/model/storage-keys';

const { KEY_ORDER_REMINDER } = StorageKeys;

/** The one order that may still go through when the app is closed in the middle of it. */
@Injectable({ providedIn: 'root' })
export class OrderReminders {
  private readonly storage = inject(StorageService);
  /** One after another, or an old reminder could outlive its removal. */
  private last: Promise<unknown> = Promise.resolve();

  /** It lies on the device in the clear: no secrets, no cards. */
  remember({ response, paymentInfo, ...rest }: Omit<OrderReminder, 'date'>): Promise<void> {
    const reminder: OrderReminder = {
      ...rest,
      response: { ...response, stripeClientSecret: undefined },
      paymentInfo: { ...paymentInfo, existingCreditCardInfos: undefined, hash: undefined },
      date: DateTime.now().toISO(),
    };
    return this.inTurn(() => this.storage.set(KEY_ORDER_REMINDER, reminder));
  }

  get(): Promise<OrderReminder | undefined> {
    return this.inTurn(() => this.storage.get<OrderReminder>(KEY_ORDER_REMINDER));
  }

  remove(): Promise<void> {
    return this.inTurn(() => this.storage.remove(KEY_ORDER_REMINDER));
  }

  private inTurn<Value>(work: () => Promise<Value>): Promise<Value> {
    const done = this.last.then(work);
    this.last = done.catch(() => undefined);
    return done;
  }
}
