import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { mediaType } from '../../../core/server/media-type';
import { toHttpParams } from '../../../core/server/query-params';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { VoucherType } from '../../../store/model/voucher';

/** Vouchers that can be bought. */
@Injectable({ providedIn: 'root' })
export class VoucherProvider {
  private readonly http = inject(HttpClient);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  fetchVoucherTypes$(): Observable<VoucherType[]> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http
      .get<{ items?: VoucherType[] } | null>(`${BASE_API_URL}/voucher/vouchertypes`, {
        headers: mediaType('voucherreservationitem'),
        params: toHttpParams({ salesChannelKey: SALESCHANNEL }),
      })
      .pipe(map((answer) => answer?.items ?? []));
  }

  addReservationItem$(item: { voucherAmount: number; voucherTypeId: number }): Observable<unknown> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.post(
      `${BASE_API_URL}/voucherreservation`,
      { ...item, salesChannelKey: SALESCHANNEL },
      { headers: mediaType('voucherreservationitem') },
    );
  }
}
