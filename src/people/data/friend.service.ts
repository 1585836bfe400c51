import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { toHttpParams } from '../../core/server/query-params';
import { FriendStatus } from '../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { Friend } from '../../store/model/friend';
import { Id } from '../../store/model/key';

/** Speaks with the server about friends. Who becomes one is a matter of permissions. */
@Injectable({ providedIn: 'root' })
export class FriendService {
  private readonly http = inject(HttpClient);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  fetch$(status: FriendStatus): Observable<Friend[] | null> {
    return this.get$('', { status });
  }

  fetchSingle$(id: Id): Observable<Friend | null> {
    return this.get$(`/${id}`);
  }

  fetchFriendsWishlist$(id: Id): Observable<{ items?: EventItem[] } | null> {
    return this.get$(`/${id}/wishlist`);
  }

  private get$<Answer>(path: string, query = {}): Observable<Answer> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.get<Answer>(`${BASE_API_URL}/friends${path}`, {
      params: toHttpParams({ salesChannelKey: SALESCHANNEL, ...query }),
    });
  }
}
