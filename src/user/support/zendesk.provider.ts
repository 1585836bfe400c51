/*
 * Makes the two calls to the help desk, one for a ticket and one for a single file, both against
 * the address taken from the configuration. Nothing is sent until the returned observable is
 * subscribed to.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { SupportRequest } from '../../store/model/support-ticket';

/** The help desk is another server: it gets neither the session nor any other credentials. */
@Injectable({ providedIn: 'root' })
export class ZendeskProvider {
  private readonly http = inject(HttpClient);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  sendTicket$(request: SupportRequest): Observable<unknown> {
    return this.http.post(`${this.address()}/api/v2/requests.json`, request, {
      headers: { 'Content-Type': 'application/json', Accept: 'application/json' },
    });
  }

  /**
   * The name is encoded because it stands in the query: a&b.png becomes a%26b.png and doesn't
   * start a second parameter. The body is the bare content, not a form.
   */
  uploadAttachment$(filename: string, content: ArrayBuffer) {
    return this.http.post<{ upload: { token: string } }>(
      `${this.address()}/api/v2/uploads.json?filename=${encodeURIComponent(filename)}`,
      content,
      { headers: { 'Content-Type': 'application/binary' } },
    );
  }

  private address(): string {
    const { URL: url, SUBDOMAIN } = this.saleschannelConfig().ZENDESK ?? {};
    return url ?? `https://${SUBDOMAIN}.zendesk.com`;
  }
}
