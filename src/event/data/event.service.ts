import { HttpClient, HttpContext } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, map, Observable, tap, throwIfEmpty } from 'rxjs';
import { filterNonNull } from '../../core/pages/stream';
import { withoutLimit } from '../../core/server/answer-timeout';
import { mediaType } from '../../core/server/media-type';
import { toHttpParams } from '../../core/server/query-params';
import { EventsActions } from '../../store/actions/events.actions';
import { FavouritesActions } from '../../store/actions/favourites.actions';
import { PerformanceAlertsActions } from '../../store/actions/performance-alerts.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { isEventItem } from '../../store/model/content-entry';
import { EventItem, withDatedEvenings } from '../../store/model/event';
import { PerformanceRequest } from '../../store/model/event-query';
import { hasId, Id } from '../../store/model/key';
import { Package } from '../../store/model/package';
import { QuotaAnswer } from '../../store/model/quota';

/** Speaks with the server about single events. What the records mean stands in performance-rules.ts. */
@Injectable({ providedIn: 'root' })
export class EventService {
  private readonly http = inject(HttpClient);
  private readonly store = inject(Store);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  /** Asks for everything that the page of an event shows. */
  getPerformanceQueryData({
    eventId,
    performanceId,
  }: {
    eventId: Id;
    performanceId?: Id;
  }): PerformanceRequest {
    const query = new PerformanceRequest(this.saleschannelConfig().SALESCHANNEL);
    query.setDefaultForSinglePerformance();
    return Object.assign(query, { eventId, performanceId, recommendationImpact: true });
  }

  /** An answer without an event is a failure: the store would not survive an event that is none. */
  fetchPerformance$(query: Partial<PerformanceRequest>): Observable<EventItem> {
    const path = `/events/${encodeURIComponent(String(query.eventId))}`;
    return this.get$<EventItem | null>(path, query).pipe(
      filterNonNull(),
      // Who asks for less has the event already.
      filter((event) => !query.basic || (hasId(event) && isEventItem(event))),
      throwIfEmpty(),
      map(withDatedEvenings),
    );
  }

  fetchQuotas$(performanceId: Id): Observable<QuotaAnswer> {
    return this.get$<QuotaAnswer | null>(
      `/performances/${encodeURIComponent(performanceId)}/quotas`,
    ).pipe(map((answer) => ({ items: answer?.items ?? [] })));
  }

  fetchPackagesForEvent$(eventId: Id): Observable<Package[]> {
    return this.get$(`/events/${encodeURIComponent(eventId)}/package`);
  }

  addFavourite(eventItem: EventItem): Observable<unknown> {
    return this.changeFavourite$(`/add/${eventItem.id}`).pipe(
      tap(() => this.selectFavourite(eventItem)),
    );
  }

  removeFavorite(eventItem: EventItem): Observable<unknown> {
    return this.changeFavourite$(`/delete/${eventItem.id}`).pipe(
      tap(() => this.deselectFavourite(eventItem)),
    );
  }

  selectFavourite(eventItem: EventItem): void {
    this.store.dispatch(FavouritesActions.selectFavourite({ eventItem }));
  }

  deselectFavourite(eventItem: EventItem): void {
    this.store.dispatch(FavouritesActions.deselectFavourite({ eventItem }));
  }

  togglePerformanceAlerts(eventId: Id, performanceId: Id): void {
    this.store.dispatch(
      PerformanceAlertsActions.togglePerformanceAlert({ eventId, performanceId }),
    );
  }

  openPlaylist(eventItem: EventItem): void {
    this.store.dispatch(EventsActions.openPlaylist({ eventItem }));
  }

  trackVideo(eventItem: EventItem): void {
    this.store.dispatch(EventsActions.showVideo({ eventItem }));
  }

  private changeFavourite$(path: string): Observable<unknown> {
    const options = { headers: mediaType('performance'), context: withoutLimit() };
    return this.get$(`/favourites${path}`, {}, options);
  }

  private get$<Answer>(
    path: string,
    query = {},
    options: { headers?: Record<string, string>; context?: HttpContext } = {},
  ): Observable<Answer> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.get<Answer>(BASE_API_URL + path, {
      params: toHttpParams({ ...query, salesChannelKey: SALESCHANNEL }),
      ...options,
    });
  }
}
