import { formatDate } from '../../store/format/date';
import { bringsTickets, PaymentInfo } from '../../store/model/payment';

/** As the visitor knows it: the same play is on more than once, and a package has several evenings. */
export function nameOrder(paymentInfo: PaymentInfo): string {
  const { eventInfo, reservation, title } = paymentInfo;
  const isEvening = bringsTickets(paymentInfo) && !reservation.packageId;
  const date = isEvening ? eventInfo?.selectedPerformance?.date : undefined;
  const zone = eventInfo?.basicEventInfo?.timeZoneId;
  return [title, formatDate(date, zone, 'ccc, ff')].filter(Boolean).join('\n');
}
