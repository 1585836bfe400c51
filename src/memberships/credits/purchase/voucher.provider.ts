/*
 * Talks to the booking platform about vouchers: which types are on sale, what those in the cart
 * cost, what is reserved, and how another one is added. The methods keep no state between them.
 * They read the sales channel configuration when called, so a request carries the base address and
 * key that hold at that moment. The returned observables are cold, so nothing is sent before
 * somebody subscribes.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, of, throwError } from 'rxjs';
import { mediaType } from '../../../core/server/media-type';
import { toHttpParams } from '../../../core/server/query-params';
import { isCartGone } from '../../../core/server/refusal';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { hasId } from '../../../store/model/key';
import { isOfVouchers, PaymentInfo } from '../../../store/model/payment';
import { CartReservation } from '../../../store/model/payment-cart';
import { VoucherType } from '../../../store/model/voucher';

/** Vouchers that can be bought. */
@Injectable({ providedIn: 'root' })
export class VoucherProvider {
  private readonly http = inject(HttpClient);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  /**
   * An empty answer, or one without items, becomes an empty list, and entries that hasId rejects
   * are left out.
   */
  fetchVoucherTypes$(): Observable<VoucherType[]> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http
      .get<{ items?: VoucherType[] } | null>(`${BASE_API_URL}/voucher/vouchertypes`, {
        headers: mediaType('voucherreservationitem'),
        params: toHttpParams({ salesChannelKey: SALESCHANNEL }),
      })
      .pipe(map((answer) => (answer?.items ?? []).filter(hasId)));
  }

  /** What the vouchers in the cart cost; nothing when there are none. */
  fetchCartTotal$(): Observable<number> {
    // A cart that isn't one of vouchers counts as 0, as does an error that isCartGone recognises.
    // Other errors reach the subscriber, so a failure isn't mistaken for an empty cart.
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http
      .get<PaymentInfo | null>(`${BASE_API_URL}/payment`, {
        headers: mediaType('payment'),
        params: toHttpParams({ salesChannelKey: SALESCHANNEL }),
      })
      .pipe(
        map((cart) =>
          cart && isOfVouchers(cart) ? (cart.reservation.executedShoppingCartAmount ?? 0) : 0,
        ),
        catchError((error: unknown) => (isCartGone(error) ? of(0) : throwError(() => error))),
      );
  }

  getVoucherReservation$(): Observable<CartReservation | null> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.get<CartReservation | null>(`${BASE_API_URL}/voucherreservation`, {
      params: toHttpParams({ salesChannelKey: SALESCHANNEL }),
    });
  }

  /**
   * The key goes into the body here, not into the query, and stands after the spread so that the
   * item can't override it.
   */
  addReservationItem$(item: { voucherAmount: number; voucherTypeId: number }): Observable<unknown> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.post(
      `${BASE_API_URL}/voucherreservation`,
      { ...item, salesChannelKey: SALESCHANNEL },
      { headers: mediaType('voucherreservationitem') },
    );
  }
}
