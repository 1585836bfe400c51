/*
 * Fetches the current status of a single partner from the server.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Id } from '../../store/model/key';
import { PartnerStatus } from '../../store/model/partner-status';

/** Knows whether the ticketing system of a house works. */
@Injectable({ providedIn: 'root' })
export class MonitoringService {
  private readonly http = inject(HttpClient);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  /**
   * The address is put together at the call, from the configuration of that moment. The request
   * goes out on subscription, and a failure reaches the caller as an error of the stream.
   */
  checkPartnerStatus$(partnerId: Id): Observable<PartnerStatus> {
    return this.http.get<PartnerStatus>(
      `${this.saleschannelConfig().BASE_API_URL}/partners/${partnerId}/status`,
    );
  }
}
