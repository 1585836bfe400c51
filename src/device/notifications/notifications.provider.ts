import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { toHttpParams } from '../../core/server/query-params';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { ContextInfo } from '../../store/model/session';
import { Device } from '../../store/model/user';

/** What the server may send to this device. */
@Injectable({ providedIn: 'root' })
export class NotificationsProvider {
  private readonly http = inject(HttpClient);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  fetchDevice$({ device_uuid }: ContextInfo): Observable<Device> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.get<Device>(`${BASE_API_URL}/devices`, {
      params: toHttpParams({ deviceId: device_uuid, channel: SALESCHANNEL }),
    });
  }

  /** Answers whether push may be used. No push service is connected yet: it may not. */
  activatePush(): Promise<boolean> {
    return Promise.resolve(false);
  }
}
