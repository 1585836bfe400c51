import { HttpClient, HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { mediaType } from '../../core/server/media-type';
import { toHttpParams } from '../../core/server/query-params';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { isEventItem } from '../../store/model/content-entry';
import { PerformanceAlert, PerformanceAlertCustomerEntry } from '../../store/model/event';
import { Id } from '../../store/model/key';

/** Speaks with the server about the reminders for free seats and promotions. */
@Injectable({ providedIn: 'root' })
export class PerformanceAlertProvider {
  private readonly http = inject(HttpClient);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly headers = mediaType('performancealert');

  /** What says nothing of its event is no wish that can be shown. */
  fetchPerformanceAlertsCustomer$(): Observable<PerformanceAlertCustomerEntry[]> {
    const params = toHttpParams({ salesChannelKey: this.saleschannelConfig().SALESCHANNEL });
    return this.getList$<PerformanceAlertCustomerEntry>(this.url, params).pipe(
      map((entries) => entries.filter(({ event }) => isEventItem(event))),
    );
  }

  fetchPerformanceAlertsEvent$(eventId: Id): Observable<PerformanceAlert[]> {
    return this.getList$(`${this.url}/${eventId}`);
  }

  /** An alert that no longer covers any date is gone: the answer is empty. */
  setPerformanceAlert$(eventId: Id, alert: PerformanceAlert): Observable<PerformanceAlert | null> {
    return this.http.post<PerformanceAlert | null>(`${this.url}/${eventId}`, alert, {
      headers: this.headers,
    });
  }

  /** Who has none gets an empty answer. */
  private getList$<Entry>(url: string, params?: HttpParams): Observable<Entry[]> {
    return this.http
      .get<Entry[] | null>(url, { headers: this.headers, params })
      .pipe(map((entries) => entries ?? []));
  }

  private get url(): string {
    return `${this.saleschannelConfig().BASE_API_URL}/performancealert/client`;
  }
}
