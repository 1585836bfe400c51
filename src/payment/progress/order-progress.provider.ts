/*
 * Asks the server how an order is doing, and cancels a Bluecode payment. Both methods return cold
 * observables: a request goes out with each subscription, and repeating it is up to the caller.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { mediaType } from '../../core/server/media-type';
import { toHttpParams } from '../../core/server/query-params';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { OrderProcessState } from '../../store/model/payment';

@Injectable({ providedIn: 'root' })
export class OrderProgressProvider {
  private readonly http = inject(HttpClient);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly refreshUri = '/booking/reservation';

  /**
   * Order 9 is asked for at /booking/reservation/9 below the base address. The answer may be null
   * or lack the state, so callers have to cope with hearing nothing new.
   */
  refreshPaymentStatus$(
    orderId: number,
  ): Observable<{ currentProcessState?: OrderProcessState } | null> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.get<{ currentProcessState?: OrderProcessState } | null>(
      `${BASE_API_URL}${this.refreshUri}/${orderId}`,
      {
        headers: mediaType('reservationitem-list'),
        params: toHttpParams({ salesChannelKey: SALESCHANNEL }),
      },
    );
  }

  /**
   * The order is named in the query, and the body stays an empty object.
   */
  cancelBluecodePayment$(orderId: number): Observable<{ cancelled?: boolean } | null> {
    const url = `${this.saleschannelConfig().BASE_API_URL}/payone/bluecode/cancel`;
    return this.http.post<{ cancelled?: boolean } | null>(
      url,
      {},
      { headers: { 'Content-Type': 'application/json' }, params: toHttpParams({ orderId }) },
    );
  }
}
