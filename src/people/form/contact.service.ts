/*
 * Reads, creates, changes and deletes contacts over HTTP, below one address that is built from the
 * current configuration at each call. The requests are cold: they go out on subscription, and once
 * more for a second subscriber. Errors pass through to the caller.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Id } from '../../store/model/key';
import { Contact } from '../../store/model/reservation';

/** The people for whom a customer buys tickets again and again, as the server keeps them. */
@Injectable({ providedIn: 'root' })
export class ContactService {
  private readonly http = inject(HttpClient);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  getContacts$(): Observable<Contact[]> {
    // An empty answer, or one without items, counts as an empty list.
    return this.http
      .get<{ items?: Contact[] } | null>(this.url())
      .pipe(map((answer) => answer?.items ?? []));
  }

  create$(contact: Contact): Observable<Contact> {
    return this.http.post<Contact>(this.url(), contact);
  }

  updateContact$(id: Id, contact: Contact): Observable<Contact> {
    return this.http.put<Contact>(this.url(id), contact);
  }

  delete$(id: Id): Observable<unknown> {
    return this.http.delete(this.url(id));
  }

  private url(id?: Id): string {
    const contacts = `${this.saleschannelConfig().BASE_API_URL}/v1/shop/contacts`;
    // Compared with undefined, so that an id of 0 still gets its own path.
    return id === undefined ? contacts : `${contacts}/${id}`;
  }
}
