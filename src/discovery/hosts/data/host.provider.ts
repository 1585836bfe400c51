import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ListFetchProvider } from '../../../core/server/list-fetch.provider';
import { defaultHostQuery, ListQueryOptions } from '../../../store/model/event-query';
import { HostItem } from '../../../store/model/host';
import { ListResult } from '../../../store/model/list';

/** Asks the server for venues. */
@Injectable({ providedIn: 'root' })
export class HostProvider extends ListFetchProvider {
  private readonly defaultUri = '/hostscache';

  fetchHosts$(options?: ListQueryOptions): Observable<ListResult<HostItem>> {
    const { defaultUri } = this;
    return this.fetch$(options ?? { hostFilter: defaultHostQuery(), defaultUri });
  }
}
