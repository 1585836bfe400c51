/*
 * Sends the search term to the server, together with the sales channel.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { toHttpParams } from '../../core/server/query-params';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { SearchResult } from '../../store/model/query-item';

@Injectable({ providedIn: 'root' })
export class GlobalSearchProvider {
  private readonly http = inject(HttpClient);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  /**
   * The request goes out on subscription, and unsubscribing cancels it, which SearchEffects uses
   * to drop outdated terms. An empty answer may be null, and errors pass through; the effect
   * handles both.
   */
  globalSearch$(searchterm: string): Observable<{ items?: SearchResult[] } | null> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.get<{ items?: SearchResult[] } | null>(
      `${BASE_API_URL}/queryitem/client/globalsearch`,
      {
        params: toHttpParams({ searchterm, salesChannelKey: SALESCHANNEL }),
      },
    );
  }
}
