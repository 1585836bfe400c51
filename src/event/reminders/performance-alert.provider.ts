import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { mediaType } from '../../core/server/media-type';
import { toHttpParams } from '../../core/server/query-params';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { PerformanceAlert, PerformanceAlertCustomerEntry } from '../../store/model/event';
import { Id } from '../../store/model/key';

/** Speaks with the server about the reminders for free seats and promotions. */
@Injectable({ providedIn: 'root' })
export class PerformanceAlertProvider {
  private readonly http = inject(HttpClient);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly headers = mediaType('performancealert');

  fetchPerformanceAlertsCustomer$(): Observable<PerformanceAlertCustomerEntry[]> {
    return this.http.get<PerformanceAlertCustomerEntry[]>(this.url, {
      headers: this.headers,
      params: toHttpParams({ salesChannelKey: this.saleschannelConfig().SALESCHANNEL }),
    });
  }

  fetchPerformanceAlertsEvent$(eventId: Id): Observable<PerformanceAlert[]> {
    return this.http.get<PerformanceAlert[]>(`${this.url}/${eventId}`, { headers: this.headers });
  }

  /** An alert that no longer covers any date is gone: the answer is empty. */
  setPerformanceAlert$(eventId: Id, alert: PerformanceAlert): Observable<PerformanceAlert | null> {
    return this.http.post<PerformanceAlert | null>(`${this.url}/${eventId}`, alert, {
      headers: this.headers,
    });
  }

  private get url(): string {
    return `${this.saleschannelConfig().BASE_API_URL}/performancealert/client`;
  }
}
