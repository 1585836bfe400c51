/*
 * Builds the requests for venues, a list through the inherited fetch$ and a single one through
 * http directly, and tells from the store whether its list holds anything.
 */
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ListFetchProvider } from '../../../core/server/list-fetch.provider';
import { toHttpParams } from '../../../core/server/query-params';
import { defaultHostQuery, ListQueryOptions } from '../../../store/model/event-query';
import { HostItem } from '../../../store/model/host';
import { Id } from '../../../store/model/key';
import { ListResult } from '../../../store/model/list';
import { HostItemsSelectors } from '../../../store/selectors/host-items.selectors';
import { readNow } from '../../../store/state/access';

/** Asks the server for venues. */
@Injectable({ providedIn: 'root' })
export class HostProvider extends ListFetchProvider {
  private readonly defaultUri = '/hostscache';

  fetchHosts$(options?: ListQueryOptions): Observable<ListResult<HostItem>> {
    const { defaultUri } = this;
    // Options from the caller replace the default filter and path as a whole; nothing is merged
    // here.
    return this.fetch$(options ?? { hostFilter: defaultHostQuery(), defaultUri });
  }

  fetchSingleEffect$(hostId: Id): Observable<HostItem | null> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    const params = toHttpParams(defaultHostQuery())
      // The server wants to hear of the empty filter, too.
      .set('hostId', 'null')
      .set('salesChannelKey', SALESCHANNEL);
    // The id may come from an address, so it is encoded to stay one path segment: '../logout#'
    // becomes '..%2Flogout%23'.
    return this.http.get<HostItem | null>(
      `${BASE_API_URL}${this.defaultUri}/${encodeURIComponent(hostId)}`,
      {
        params,
      },
    );
  }

  hasHosts(): boolean {
    // One reading at the time of the call, so the answer does not follow later changes.
    return !readNow(this.store, HostItemsSelectors.selectList).isEmpty();
  }
}
