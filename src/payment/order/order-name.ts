import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { formatDate } from '../../store/format/date';
import { MoneyPipe } from '../../store/format/money.pipe';
import { findRowKey, toPlainText } from '../../store/format/text';
import { EventItem } from '../../store/model/event';
import { OrderItem, Ticket } from '../../store/model/order';
import { bringsTickets, PaymentInfo } from '../../store/model/payment';
import { LineItem } from '../../store/model/payment-cart';
import { eveningsOf } from './purchase';

/** As the visitor knows an order from its checkout: what it is, for when, and what there is to pay. */
@Injectable({ providedIn: 'root' })
export class OrderName {
  private readonly money = new MoneyPipe();
  private readonly translate = inject(TranslateService);

  of(paymentInfo: PaymentInfo): string {
    const { title, amountDue, currency, reservation } = paymentInfo;
    const { packageId, lineItems } = reservation;
    const bill = (lineItems ?? []).map((line) => toWords(line, title)).filter(Boolean);
    // The bill of a package names each of its evenings.
    const hasEvenings = bringsTickets(paymentInfo) && !(packageId && bill.length);
    const evenings = hasEvenings ? eveningsOf(paymentInfo) : [];
    return [
      title,
      ...evenings.map((evening) =>
        [packageId && evening.basicEventInfo?.name, toDate(evening)].filter(Boolean).join(', '),
      ),
      ...bill,
      this.money.transform(amountDue, currency),
    ]
      .filter(Boolean)
      .join('\n');
  }

  /** As its tickets have it, evening by evening. */
  ofTickets(lines: readonly OrderItem[]): string {
    const total = lines.reduce((sum, { totalPrice }) => sum + totalPrice, 0);
    return [
      ...lines.flatMap(({ eventItem, tickets }) => [
        eventItem.basicEventInfo?.name,
        toDate(eventItem),
        ...(tickets ?? []).map((ticket) => this.describeSeat(ticket)),
      ]),
      this.money.transform(total, lines[0]?.currencySymbol),
    ]
      .filter(Boolean)
      .join('\n');
  }

  private describeSeat(ticket: Ticket): string {
    const { ticketCategory, sectionName, row, seat } = ticket;
    return [
      ticketCategory,
      sectionName,
      row && `${this.translate.instant(findRowKey(ticket, this.translate))} ${row}`,
      seat && `${this.translate.instant('ticket-item.seat')} ${seat}`,
    ]
      .filter(Boolean)
      .join(', ');
  }
}

const toDate = ({ basicEventInfo, selectedPerformance }: EventItem): string =>
  formatDate(selectedPerformance?.date, basicEventInfo?.timeZoneId, 'ccc, ff');

/** What the server says of one thing in the cart, without what the order is called by already. */
const toWords = ({ text0, text0_5, text1, text2, text3, text4 }: LineItem, title = ''): string =>
  [text0, text0_5, text1, text2, text3, text4]
    .map((html) => toText(html ?? ''))
    .filter((text) => text && text !== title)
    .join(', ');

/** In the text alone nothing would stand for a line break. */
const toText = (html: string): string =>
  toPlainText(html.replaceAll('<br', ' <br')).replace(/\s+/g, ' ').trim();
