import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Observable } from 'rxjs';
import { Overlays } from '../../core/overlay/overlays';
import { mediaType } from '../../core/server/media-type';
import { ReferralActions } from '../../store/actions/referral.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';

/** The welcome bonus of a customer whom a friend has invited. */
@Injectable({ providedIn: 'root' })
export class ReferralProvider {
  private readonly http = inject(HttpClient);
  private readonly store = inject(Store);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  createReferralCredit$(clickId: string): Observable<unknown> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.post(
      `${BASE_API_URL}/deeplinking/referral/create/${encodeURIComponent(clickId)}`,
      {
        currentSalesChannelKey: SALESCHANNEL,
        creditLabel: this.translate.instant('referral.creditlabel.receiver'),
      },
      { headers: mediaType('referral-operation') },
    );
  }

  async showCreditReceivedAlert(): Promise<void> {
    // An invitation counts once.
    this.store.dispatch(ReferralActions.setReferralLinkClick({}));
    await this.overlays.ask({
      header: 'referral.creditsreceived.title',
      subHeader: 'referral.creditsreceived.message',
      buttons: ['OK'],
    });
  }
}
