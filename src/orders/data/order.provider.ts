import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable, timeout } from 'rxjs';
import { toHttpParams } from '../../core/server/query-params';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { OrderItem, OrderItemList, TicketShareables } from '../../store/model/order';
import { isRecordList } from '../../store/model/stored';
import { StoredList, StoredOrders } from './stored-orders';

/** After this a list counts as not loaded: the one on the device stays. */
const LIST_TIMEOUT = 20_000;

/** The visitor's orders on the server, and what the device keeps of them. */
@Injectable({ providedIn: 'root' })
export class OrderProvider {
  private readonly http = inject(HttpClient);
  private readonly stored = inject(StoredOrders);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  /** An answer without orders in it is a failure: it must not empty the list of somebody. */
  fetchOrderList$({
    archive,
    offset,
    limit,
  }: {
    archive: boolean;
    offset?: number;
    limit?: number;
  }): Observable<OrderItemList> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http
      .get<Partial<OrderItemList> | null>(`${BASE_API_URL}/order/mytickets`, {
        params: toHttpParams({
          archive,
          ...(archive && { offset, limit }),
          salesChannelKey: SALESCHANNEL,
        }),
      })
      .pipe(
        timeout(LIST_TIMEOUT),
        map((result) => {
          const { items, resultsCount } = result ?? {};
          // Some are counted, and none can be read.
          const isLost = !items?.length && resultsCount;
          if (!isRecordList(items) || isLost) throw new Error('The server sent no list of orders.');
          return { items, resultsCount: resultsCount ?? items.length } as OrderItemList;
        }),
      );
  }

  fetchOrderItem$(orderItemId: number): Observable<OrderItem> {
    const { BASE_API_URL } = this.saleschannelConfig();
    return this.http.get<OrderItem>(`${BASE_API_URL}/order/mytickets/${orderItemId}`);
  }

  getTicketShareables$(ticketId: number): Observable<TicketShareables | null> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.get<TicketShareables | null>(
      `${BASE_API_URL}/mytickets/${ticketId}/shareables`,
      { params: toHttpParams({ salesChannelKey: SALESCHANNEL }) },
    );
  }

  /** The server mails the confirmation again. */
  resendTickets$({ id }: OrderItem): Observable<unknown> {
    const { BASE_API_URL } = this.saleschannelConfig();
    return this.http.post(`${BASE_API_URL}/order/mytickets/${id}/resend`, {});
  }

  writeOrderListToStorage(list: StoredList): Promise<void> {
    return this.stored.write(list);
  }

  removeOrderListsFromStorage(): Promise<void> {
    return this.stored.removeOrderListsFromStorage();
  }
}
