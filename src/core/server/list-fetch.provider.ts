import { HttpClient } from '@angular/common/http';
import { inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { DateTime } from 'luxon';
import { map, Observable } from 'rxjs';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import {
  buildEventSearchQuery,
  buildHostQuery,
  EventFilter,
  HostFilter,
  ListQueryOptions,
} from '../../store/model/event-query';
import { ListResult, toListResult } from '../../store/model/list';
import { RootState } from '../../store/state/root.state';
import { toHttpParams } from './query-params';

/** What the providers of event and venue lists share. */
export abstract class ListFetchProvider {
  protected readonly http = inject(HttpClient);
  protected readonly store = inject<Store<RootState>>(Store);
  protected readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  fetch$<Item>(
    queryOptions: ListQueryOptions,
    recommendationImpact = false,
  ): Observable<ListResult<Item>> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    const path = queryOptions.queryUri || queryOptions.defaultUri;
    const params = toHttpParams(listQuery(queryOptions, recommendationImpact));
    return this.http
      .get<Partial<ListResult<Item>> | null>(BASE_API_URL + path, {
        params: params.set('salesChannelKey', SALESCHANNEL),
      })
      .pipe(map(toListResult));
  }
}

function listQuery(
  { eventFilter, hostFilter, queryData }: ListQueryOptions,
  recommendationImpact: boolean,
): object {
  const filter: Partial<EventFilter & HostFilter> = eventFilter ?? hostFilter ?? {};
  const { hostId, hostIds, eventIds, promotionTagLabels, applyuserregion, offset, context } =
    filter;
  return {
    hostId,
    hostIds,
    eventIds,
    promotionTagLabels,
    applyuserregion,
    ...period(filter),
    // A query item brings its own parameters.
    ...(queryData ?? {
      ...(eventFilter && buildEventSearchQuery(eventFilter, recommendationImpact)),
      ...(!eventFilter && hostFilter && buildHostQuery(hostFilter)),
      limit: filter.limit,
      region: filter.regions,
      regionIds: filter.regions,
    }),
    offset,
    context,
  };
}

function period({ dateFrom, dateUntil }: Partial<EventFilter>) {
  if (!dateFrom || !dateUntil) return {};
  const from = DateTime.fromISO(dateFrom);
  return {
    dateFrom: from.toISO(),
    durationDays: Math.floor(DateTime.fromISO(dateUntil).diff(from, 'days').days),
  };
}
