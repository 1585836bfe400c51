/*
 * Fetches a session token for the external tickets with a POST that has no body.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';

@Injectable()
export class JwtService {
  private readonly http = inject(HttpClient);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  /** The whole answer is the token, as plain text. */
  generateTrueTicketToken$(): Observable<string> {
    const { BASE_API_URL } = this.saleschannelConfig();
    // Without the text type HttpClient would parse the token as JSON and fail. Each subscription
    // sends a new request, which the retry in JwtStore relies on.
    return this.http.post(`${BASE_API_URL}/jwt/external/session`, null, {
      headers: { 'Content-Type': 'text/plain' },
      responseType: 'text',
    });
  }
}
