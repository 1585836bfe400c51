import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable, timeout } from 'rxjs';
import { withoutLimit } from '../../core/server/answer-timeout';
import { mediaType } from '../../core/server/media-type';
import { toHttpParams } from '../../core/server/query-params';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Id } from '../../store/model/key';
import { PaymentInfo } from '../../store/model/payment';
import { toServerQuotaId } from '../../store/model/quota';
import {
  PerformanceReservation,
  ReceivedReservation,
  toPerformanceReservation,
} from '../../store/model/reservation';

const headers = mediaType('performancereservation');
/** As long as a seat plan may take: the visitor can do nothing else meanwhile. */
const RESERVATION_TIMEOUT = 60_000;

/** Asks the server for seats: what is held, what a selection costs, and to hold it. */
@Injectable({ providedIn: 'root' })
export class ReservationProvider {
  private readonly http = inject(HttpClient);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  fetchReservation$({
    performanceId,
    bestSeat,
    quotaId,
  }: {
    performanceId: Id;
    bestSeat?: boolean;
    quotaId?: Id;
  }): Observable<PerformanceReservation> {
    const place = { performanceId, quotaId: toServerQuotaId(quotaId) };
    return this.get$<ReceivedReservation>(`/${encodeURIComponent(performanceId)}`, {
      quotaId: place.quotaId,
      bestSeat,
    }).pipe(map((answer) => complete(answer, { selected: place })));
  }

  calculateSimulatedPrice$(reservation: PerformanceReservation) {
    return this.send$('/simulateprice', reservation);
  }

  reserve$(reservation: PerformanceReservation) {
    return this.send$('/reserve', reservation);
  }

  isBookable$(performanceId: Id): Observable<PaymentInfo> {
    return this.get$(`/${encodeURIComponent(performanceId)}/isbookable`);
  }

  /** For what is sold without seats, such as a membership. */
  simpleReservation$(performanceId: Id): Observable<PaymentInfo> {
    return this.get$(`/simple/${encodeURIComponent(performanceId)}`);
  }

  private send$(path: string, reservation: PerformanceReservation) {
    return this.http.post<ReceivedReservation>(this.url(path), reservation, { headers }).pipe(
      timeout(RESERVATION_TIMEOUT),
      map((answer) => complete(answer, reservation)),
    );
  }

  private get$<Answer>(path: string, params: object = {}): Observable<Answer> {
    const { SALESCHANNEL } = this.saleschannelConfig();
    return this.http
      .get<Answer>(this.url(path), {
        headers,
        context: withoutLimit(),
        params: toHttpParams({ ...params, salesChannelKey: SALESCHANNEL }),
      })
      .pipe(timeout(RESERVATION_TIMEOUT));
  }

  private url(path: string): string {
    return `${this.saleschannelConfig().BASE_API_URL}/v2/reservation/performance${path}`;
  }
}

/**
 * Without a selection no seat could be added, and without the number of its request an answer would
 * be waited for without end. What it leaves out is as before.
 */
const complete = (
  answer: ReceivedReservation | null,
  { selected, uuid }: ReceivedReservation,
): PerformanceReservation =>
  toPerformanceReservation({
    ...answer,
    selected: answer?.selected ?? selected,
    uuid: answer?.uuid ?? uuid,
  });
