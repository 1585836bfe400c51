import { HttpClient, HttpContext } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { withoutLimit } from '../../core/server/answer-timeout';
import { mediaType } from '../../core/server/media-type';
import { toHttpParams } from '../../core/server/query-params';
import { TokenStates } from '../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Permission } from '../../store/model/friend';
import { Id } from '../../store/model/key';
import { User } from '../../store/model/user';

/** What the platform knows of somebody's e-mail address. */
export interface OtherUserType {
  status?: TokenStates;
  hasPermission?: boolean;
  user?: User;
}

export interface OtherUserRegistration {
  email: string;
  firstname: string;
  lastname: string;
  currentSalesChannelKey: string;
}

/** Speaks with the server about other people, and who may book in whose name. */
@Injectable({ providedIn: 'root' })
export class PermissionService {
  private readonly http = inject(HttpClient);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  fetch$(): Observable<Permission[]> {
    return this.get$('');
  }

  approve$(id: Id): Observable<Permission | null> {
    return this.change$(`/${id}/approve`);
  }

  reject$(id: Id): Observable<Permission | null> {
    return this.change$(`/${id}/reject`);
  }

  blockUser$(userId: Id): Observable<unknown> {
    return this.change$(`/${userId}/block`);
  }

  /** The server asks the owner of the address by e-mail. */
  request$(userEmail: string): Observable<unknown> {
    return this.change$('/request', { userEmail });
  }

  checkOtherUserType$(email: string): Observable<OtherUserType> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.get<OtherUserType>(`${BASE_API_URL}/user/checkotherusertype`, {
      params: toHttpParams({ email, salesChannel: SALESCHANNEL }),
    });
  }

  registerUser$(registration: OtherUserRegistration): Observable<{ user: User }> {
    const { BASE_API_URL } = this.saleschannelConfig();
    return this.http.post<{ user: User }>(`${BASE_API_URL}/register/otheruser`, registration, {
      headers: mediaType('user'),
    });
  }

  private change$<Answer>(path: string, query = {}): Observable<Answer> {
    return this.get$(path, query, withoutLimit());
  }

  private get$<Answer>(path: string, query = {}, context?: HttpContext): Observable<Answer> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.get<Answer>(`${BASE_API_URL}/permission${path}`, {
      params: toHttpParams({ salesChannelKey: SALESCHANNEL, ...query }),
      context,
    });
  }
}
