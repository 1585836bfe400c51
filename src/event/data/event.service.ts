import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { map, Observable, tap, throwIfEmpty } from 'rxjs';
import { filterNonNull } from '../../core/pages/stream';
import { mediaType } from '../../core/server/media-type';
import { nullsAsMissing } from '../../core/server/nulls-as-missing';
import { toHttpParams } from '../../core/server/query-params';
import { EventsActions } from '../../store/actions/events.actions';
import { FavouritesActions } from '../../store/actions/favourites.actions';
import { PerformanceAlertsActions } from '../../store/actions/performance-alerts.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { PerformanceRequest } from '../../store/model/event-query';
import { Id } from '../../store/model/key';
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

  /** An empty answer is a failure: the store would not survive an event that is none. */
  fetchPerformance$(query: Partial<PerformanceRequest>): Observable<EventItem> {
    return this.get$<EventItem | null>(`/events/${encodeURIComponent(String(query.eventId))}`, {
      query,
    }).pipe(filterNonNull(), throwIfEmpty());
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
    return this.get$(`/favourites/add/${eventItem.id}`, { type: 'performance' }).pipe(
      tap(() => this.selectFavourite(eventItem)),
    );
  }

  removeFavorite(eventItem: EventItem): Observable<unknown> {
    return this.get$(`/favourites/delete/${eventItem.id}`, { type: 'performance' }).pipe(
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

  private get$<Answer>(
    path: string,
    { query = {}, type }: { query?: object; type?: string } = {},
  ): Observable<Answer> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http
      .get<Answer>(BASE_API_URL + path, {
        params: toHttpParams({ ...query, salesChannelKey: SALESCHANNEL }),
        headers: type ? mediaType(type) : {},
      })
      .pipe(map(nullsAsMissing));
  }
}
