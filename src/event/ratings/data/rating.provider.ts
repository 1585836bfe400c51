import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable, timeout } from 'rxjs';
import { ANSWER_TIMEOUT } from '../../../core/server/answer-timeout';
import { mediaType } from '../../../core/server/media-type';
import { toHttpParams } from '../../../core/server/query-params';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { Rating, RatingBody, RatingResponse } from '../../../store/model/event';
import { Id } from '../../../store/model/key';

/** Speaks with the server about what visitors think of an event. */
@Injectable({ providedIn: 'root' })
export class RatingProvider {
  private readonly http = inject(HttpClient);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly headers = mediaType('rating');

  fetchRatings$(eventId: Id): Observable<RatingResponse | null> {
    return this.http.get<RatingResponse | null>(this.url(), {
      headers: mediaType('rating-list'),
      params: toHttpParams({ event: eventId, salesChannelKey: this.salesChannelKey }),
    });
  }

  addRating$(rating: RatingBody): Observable<Rating | null> {
    const body = { ...rating, salesChannelKey: this.salesChannelKey };
    return this.http
      .post<Rating | null>(this.url(), body, { headers: this.headers })
      .pipe(timeout(ANSWER_TIMEOUT));
  }

  editRating$(rating: RatingBody): Observable<Rating | null> {
    const body = { ...rating, salesChannelKey: this.salesChannelKey };
    return this.http
      .put<Rating | null>(this.url(`/${rating.id}`), body, { headers: this.headers })
      .pipe(timeout(ANSWER_TIMEOUT));
  }

  removeRating$(ratingId: Id): Observable<unknown> {
    return this.http
      .delete(this.url(`/block/${ratingId}`), {
        headers: this.headers,
        params: toHttpParams({ salesChannelKey: this.salesChannelKey }),
      })
      .pipe(timeout(ANSWER_TIMEOUT));
  }

  private get salesChannelKey(): string {
    return this.saleschannelConfig().SALESCHANNEL;
  }

  private url(path = ''): string {
    return `${this.saleschannelConfig().BASE_API_URL}/rating${path}`;
  }
}
