import { Injectable } from '@angular/core';
import { formatDate } from '../../store/format/date';
import { MoneyPipe } from '../../store/format/money.pipe';
import { EventItem } from '../../store/model/event';
import { bringsTickets, PaymentInfo } from '../../store/model/payment';
import { eveningsOf } from './purchase';

/** As the visitor knows an order: what it is, for when, and what there is to pay. */
@Injectable({ providedIn: 'root' })
export class OrderName {
  private readonly money = new MoneyPipe();

  of(paymentInfo: PaymentInfo): string {
    const { title, amountDue, currency, reservation } = paymentInfo;
    const evenings = bringsTickets(paymentInfo) ? eveningsOf(paymentInfo) : [];
    return [
      title,
      // A package has a name of its own, and each of its evenings, too.
      ...evenings.map((evening) =>
        [reservation.packageId && evening.basicEventInfo?.name, toDate(evening)]
          .filter(Boolean)
          .join(', '),
      ),
      this.money.transform(amountDue, currency),
    ]
      .filter(Boolean)
      .join('\n');
  }
}

const toDate = ({ basicEventInfo, selectedPerformance }: EventItem): string =>
  formatDate(selectedPerformance?.date, basicEventInfo?.timeZoneId, 'ccc, ff');
