import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { map, Observable } from 'rxjs';
import { Overlays } from '../../core/overlay/overlays';
import { mediaType } from '../../core/server/media-type';
import { toHttpParams } from '../../core/server/query-params';
import { LoginService } from '../../session/login/login.service';
import { parseInZone } from '../../store/format/date';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { ESpecialSubscription } from '../../store/model/event.enums';
import { Id, withId } from '../../store/model/key';
import { IDDocument, Subscription } from '../../store/model/subscription';

/** Speaks with the server about memberships, and with the visitor on the way to one. */
@Injectable({ providedIn: 'root' })
export class SubscriptionProvider {
  private readonly http = inject(HttpClient);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly navController = inject(NavController);
  private readonly overlays = inject(Overlays);
  private readonly loginService = inject(LoginService);
  private readonly translate = inject(TranslateService);

  addSubscriptionMembership$(
    subscriptionId: Id,
    idDocs: IDDocument[],
    userId: Id,
  ): Observable<Subscription> {
    return this.http.post<Subscription>(
      this.url(),
      { subscriptionId, idDocs, channelKey: this.salesChannel, userId },
      { headers: mediaType('subscription') },
    );
  }

  checkSubscriptionMembershipStatus$(subscriptionId: Id, userId: Id): Observable<Subscription> {
    return this.http
      .get<Subscription>(this.url(`/${encodeURIComponent(subscriptionId)}`), {
        params: toHttpParams({ userId, channel: this.salesChannel }),
      })
      .pipe(map((answer) => answer && withId(answer, subscriptionId)));
  }

  fetchMySubscriptions$(): Observable<Subscription[]> {
    return this.fetchList$('/my');
  }

  fetchSubcriptions$(): Observable<Subscription[]> {
    return this.fetchList$('/client');
  }

  /** Goes on with the offer once there is a user who can sign up for it. */
  async loginWithModal<Offer = Subscription>(
    callback?: (login: { subscription?: Offer }) => void,
    subscription?: Offer,
  ): Promise<void> {
    if (await this.loginService.loginWithModal()) callback?.({ subscription });
  }

  async showAlreadyActiveAndNotRenewableAlert(
    { subscriptionMembership }: Subscription,
    callback: () => void,
  ): Promise<void> {
    const validUntil = parseInZone(subscriptionMembership?.validUntil ?? '').toFormat('DDD');
    await this.overlays.ask({
      header: 'subscription.signup.renew.header',
      subHeader: this.translate.instant('subscription.signup.renew.subHeader', { validUntil }),
      buttons: [{ text: 'Ok', handler: callback }],
    });
  }

  async showSubscriptionOptions(subscriptionOptions: Subscription[]): Promise<void> {
    await this.navController.navigateForward(['subscription-options'], {
      state: { subscriptionOptions, specialType: ESpecialSubscription.RequiredSubscription },
    });
  }

  private fetchList$(path: string): Observable<Subscription[]> {
    const params = toHttpParams({ salesChannelKey: this.salesChannel });
    // Whoever has none may get no answer at all.
    return this.http
      .get<Subscription[] | null>(this.url(path), { params })
      .pipe(map((subscriptions) => subscriptions ?? []));
  }

  private get salesChannel(): string {
    return this.saleschannelConfig().SALESCHANNEL;
  }

  private url(path = ''): string {
    return `${this.saleschannelConfig().BASE_API_URL}/subscriptions${path}`;
  }
}
