import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable, timeout } from 'rxjs';
import { settle } from '../../core/errors/settle';
import { OrderStorage } from '../../core/ports/order-storage';
import { toHttpParams } from '../../core/server/query-params';
import { StorageService } from '../../core/storage/storage.service';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Id } from '../../store/model/key';
import { OrderItem, OrderItemList, TicketShareables } from '../../store/model/order';
import { StorageKeys } from '../../store/model/storage-keys';
import { isRecordList } from '../../store/model/stored';
import { FileProvider } from '../files/file.provider';

/** After this a list counts as not loaded: the one on the device stays. */
const LIST_TIMEOUT = 20_000;

/** The visitor's orders on the server, and what the device keeps of them. */
@Injectable({ providedIn: 'root' })
export class OrderProvider implements OrderStorage {
  private readonly http = inject(HttpClient);
  private readonly storage = inject(StorageService);
  private readonly fileProvider = inject(FileProvider);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private lastStep: Promise<unknown> = Promise.resolve();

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

  writeOrderListToStorage({
    orderItems,
    archive,
    owner,
  }: {
    orderItems: readonly OrderItem[];
    archive: boolean;
    owner?: Id;
  }): Promise<void> {
    const text = JSON.stringify(orderItems);
    return this.inOrder(async () => {
      await this.storage.set(keyOf(archive), text);
      await this.storage.set(StorageKeys.KEY_ORDER_OWNER, owner);
    });
  }

  /** And the files of their tickets. */
  removeOrderListsFromStorage(): Promise<void> {
    const keys = [keyOf(true), keyOf(false), StorageKeys.KEY_ORDER_OWNER];
    return this.inOrder(() =>
      settle([...keys.map((key) => this.storage.remove(key)), this.fileProvider.removeAll()]),
    );
  }

  /** A list on its way to the device must not arrive after its removal. */
  private inOrder<Result>(step: () => Promise<Result>): Promise<Result> {
    const result = this.lastStep.then(step);
    this.lastStep = result.catch(() => undefined);
    return result;
  }
}

const keyOf = (archive: boolean) =>
  archive ? StorageKeys.KEY_ARCHIVE_ORDERITEMLIST : StorageKeys.KEY_CURRENT_ORDERITEMLIST;
