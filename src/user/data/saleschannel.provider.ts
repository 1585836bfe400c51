/*
 * Reads the legal texts and FAQs of the configured sales channel over HTTP. The public methods
 * only pick a name, and one private method builds the request from it.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { mediaType } from '../../core/server/media-type';
import { toHttpParams } from '../../core/server/query-params';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Faq, LegalText, LegalTextType } from '../../store/model/legal';

/** The edition's own texts, as the server keeps them. */
@Injectable({ providedIn: 'root' })
export class SaleschannelProvider {
  private readonly http = inject(HttpClient);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  fetchLegalText$(type: LegalTextType): Observable<LegalText> {
    // Any type other than PRIVACY_POLICY gets the terms and conditions.
    return this.fetch$(type === 'PRIVACY_POLICY' ? 'privacypolicy' : 'termsandconditions');
  }

  fetchFAQs$(): Observable<Faq[]> {
    return this.fetch$('faq');
  }

  private fetch$<Text>(name: string): Observable<Text> {
    // Read on each call, so a changed configuration counts from the next request. With '/api' as
    // base, 'faq' is asked for at /api/saleschannels/faq.
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.get<Text>(`${BASE_API_URL}/saleschannels/${name}`, {
      headers: mediaType(name),
      params: toHttpParams({ salesChannelKey: SALESCHANNEL }),
    });
  }
}
