/*
 * Reads and updates inbox messages over HTTP. Both reads go through one private helper, which adds
 * the sales channel and the media type header, and then through toListResult, because the server
 * may answer with null. The update builds its own address and sends the same header. The
 * configuration is read anew at each call, so nothing here holds on to an old base address.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { mediaType } from '../../../core/server/media-type';
import { toHttpParams } from '../../../core/server/query-params';
import { MessageType } from '../../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { ListResult, toListResult } from '../../../store/model/list';
import { Message } from '../../../store/model/message';

/** The server files messages under the word of its price list. */
const headers = mediaType('appticketprice');

interface MessageQuery {
  /** Only what was sent from then on; a page otherwise. */
  fromDate?: string;
  pageIndex?: number;
  pageSize?: number;
  types: MessageType[];
}

/** Speaks with the server about the inbox. */
@Injectable({ providedIn: 'root' })
export class MessageService {
  private readonly http = inject(HttpClient);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  fetchMessages$(query: MessageQuery): Observable<ListResult<Message>> {
    const { fromDate, pageIndex, pageSize, types } = query;
    // Archived messages are left out here, so callers cannot ask for them.
    const params = { fromDate, pageIndex, pageSize, types, archived: false };
    return this.get$<ListResult<Message> | null>('', params).pipe(map(toListResult));
  }

  countNewMessages$(types: MessageType[]): Observable<{ resultsCount: number }> {
    // A message counts as new as long as it has not been clicked.
    const params = { clicked: false, minimal: true, types };
    return this.get$<ListResult<Message> | null>('/count', params).pipe(map(toListResult));
  }

  /** May be answered with nothing. */
  updateMessage$(
    messageId: number,
    { clicked, archived }: Pick<Message, 'clicked' | 'archived'>,
  ): Observable<Message | null> {
    const url = `${this.saleschannelConfig().BASE_API_URL}/messages/${messageId}`;
    // JSON leaves out undefined fields: a caller that passes just clicked sends {"clicked":true}
    // and does not touch archived.
    return this.http.patch<Message | null>(url, { clicked, archived }, { headers });
  }

  private get$<Answer>(path: string, query: object): Observable<Answer> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    // The channel is spread in last, so it wins over a query field of the same name.
    return this.http.get<Answer>(`${BASE_API_URL}/messages${path}`, {
      params: toHttpParams({ ...query, salesChannelKey: SALESCHANNEL }),
      headers,
    });
  }
}
