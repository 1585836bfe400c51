/*
 * Builds the request for the price list of a performance in the configured sales channel.
 * PricesEffects calls it and relies on HttpClient's observables: the request goes out on
 * subscription and is cancelled on unsubscription, as when another quota is chosen.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { mediaType } from '../../core/server/media-type';
import { toHttpParams } from '../../core/server/query-params';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Id } from '../../store/model/key';
import { AppTicketPrice } from '../../store/model/price';

export interface PricesQuery {
  performanceId: Id;
  packageId?: Id;
  /**
   * Sent only when above 0: 5 goes out as 5, while -1 and a missing quota, which becomes NaN,
   * leave the parameter undefined.
   */
  quotaId?: Id;
}

@Injectable({ providedIn: 'root' })
export class PricesProvider {
  private readonly http = inject(HttpClient);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  fetchPrices$({
    performanceId,
    packageId,
    quotaId,
  }: PricesQuery): Observable<{ items?: AppTicketPrice[] }> {
    // Read on each call, so a changed configuration takes effect with the next request.
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.get<{ items?: AppTicketPrice[] }>(
      `${BASE_API_URL}/pricing/clientpricelist/${encodeURIComponent(performanceId)}`,
      {
        headers: mediaType('appticketprice'),
        params: toHttpParams({
          packageId,
          // The regular seats have no quota that the server knows.
          quotaId: Number(quotaId) > 0 ? quotaId : undefined,
          salesChannelKey: SALESCHANNEL,
        }),
      },
    );
  }
}
