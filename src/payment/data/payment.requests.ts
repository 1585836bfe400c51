/*
 * Builds the HTTP calls for reading the cart, starting an order, confirming, approving and
 * cancelling. Reads share one private helper and calls that only carry an id share another; both
 * add the sales channel as a query parameter. The methods return cold observables: nothing is sent
 * before a subscription, and subscribing twice sends twice.
 */
import { HttpClient } from '@angular/common/http';
import { inject } from '@angular/core';
import { Observable, retry } from 'rxjs';
import { mediaType } from '../../core/server/media-type';
import { toHttpParams } from '../../core/server/query-params';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Id } from '../../store/model/key';
import {
  CancelPaymentResponse,
  PaymentConfirmation,
  PaymentInfo,
  StartOrderRequest,
  StartOrderResponse,
} from '../../store/model/payment';
import { EPaymentProcessingType } from '../../store/model/payment.enums';

/** What the payment service asks the server. */
export abstract class PaymentRequests {
  private readonly http = inject(HttpClient);
  /**
   * Read as a signal inside each method, so a call takes the base address and channel that hold
   * when it is made.
   */
  protected readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly paymentUri = '/payment';
  private readonly bookingUri = '/booking/startorder';

  fetchPaymentInfo$(): Observable<PaymentInfo> {
    return this.get(this.paymentUri);
  }

  fetchStorablePaymentProcessingTypes$(): Observable<{
    storablePaymentProcessingTypes?: EPaymentProcessingType[];
  }> {
    return this.get(`${this.paymentUri}/storables`);
  }

  /** Sent once: a second one could buy twice. */
  startOrderRequest$(request: StartOrderRequest): Observable<StartOrderResponse | null> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    // The channel comes after the spread, so it replaces a salesChannelKey that the request
    // already has.
    const body: StartOrderRequest = { ...request, salesChannelKey: SALESCHANNEL };
    const headers = mediaType('startorderrequest');
    return this.http.post<StartOrderResponse | null>(BASE_API_URL + this.bookingUri, body, {
      headers,
    });
  }

  confirmPayment$(confirmation: PaymentConfirmation): Observable<{ errorCode?: string } | null> {
    const url = `${this.saleschannelConfig().BASE_API_URL}${this.paymentUri}/confirm`;
    const headers = mediaType('paymentconfirmation');
    return this.http.post<{ errorCode?: string } | null>(url, confirmation, { headers });
  }

  approvePayment$(externalTransactionId: string): Observable<unknown> {
    return this.tell(`${this.paymentUri}/approve/`, externalTransactionId);
  }

  approvePaypal$(vendorOrderId: string): Observable<unknown> {
    return this.tell('/paypal/approve/', vendorOrderId);
  }

  /** Takes the number of the order, or the vendor's own. */
  cancelPayment$(id: Id): Observable<CancelPaymentResponse | null> {
    // An error leads to a new subscription after 500 ms, at most twice, so up to three requests go
    // out before the caller sees the failure. Cancelling must therefore bear being repeated for
    // the same id.
    return this.tell<CancelPaymentResponse | null>(`${this.paymentUri}/cancel/`, id).pipe(
      retry({ count: 2, delay: 500 }),
    );
  }

  private get<Answer>(path: string): Observable<Answer> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.get<Answer>(BASE_API_URL + path, {
      headers: mediaType('payment'),
      params: toHttpParams({ salesChannelKey: SALESCHANNEL }),
    });
  }

  /**
   * The id is glued straight to the path, so the path has to end in a slash. Encoding keeps the id
   * one segment: "a/b" is sent as "a%2Fb". The body is null because the id says it all.
   */
  private tell<Answer>(path: string, id: Id): Observable<Answer> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.post<Answer>(BASE_API_URL + path + encodeURIComponent(id), null, {
      params: toHttpParams({ salesChannelKey: SALESCHANNEL }),
    });
  }
}
