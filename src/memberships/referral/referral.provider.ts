/*
 * Claims referral credits from the server and tells the customer the outcome. The click id in the
 * store marks an open invitation: it is read before a claim and cleared after a successful one.
 * Both requests go through one private method, so they share address, body and headers. They are
 * cold, and nothing is sent until somebody subscribes.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, Observable, timeout } from 'rxjs';
import { ErrorProvider } from '../../core/errors/error.provider';
import { Overlays } from '../../core/overlay/overlays';
import { ANSWER_TIMEOUT } from '../../core/server/answer-timeout';
import { mediaType } from '../../core/server/media-type';
import { ReferralActions } from '../../store/actions/referral.actions';
import { ErrorContext } from '../../store/model/api-error';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Id } from '../../store/model/key';
import { ReferralSelectors } from '../../store/selectors/referral.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

/** The welcome bonus of a customer whom a friend has invited. */
@Injectable({ providedIn: 'root' })
export class ReferralProvider {
  private readonly http = inject(HttpClient);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  getReferralLinkClickId(): number | undefined {
    return readNow(this.store, ReferralSelectors.selectReferralLinkClickId);
  }

  /**
   * The id becomes a path segment, so it is encoded; an id of 8 gives create/8.
   */
  createReferralCredit$(clickId: Id): Observable<unknown> {
    return this.post$(`create/${encodeURIComponent(clickId)}`, 'referral.creditlabel.receiver');
  }

  /** The welcome bonus of somebody who has registered after an invitation. */
  async createReferralCredit(): Promise<void> {
    const clickId = this.getReferralLinkClickId();
    // No click id means no invitation, so an ordinary registration sends nothing and shows
    // nothing.
    if (!clickId) return;
    try {
      const credit$ = this.createReferralCredit$(clickId).pipe(timeout(ANSWER_TIMEOUT));
      // firstValueFrom rejects when a stream completes without a value. The default of null lets
      // such an answer pass as a success.
      await firstValueFrom(credit$, { defaultValue: null });
      await this.showCreditReceivedAlert();
    } catch (error) {
      // The click id is still in the store if the request failed or timed out, as it is cleared
      // only after a success.
      await this.errorProvider.presentErrorAlert(error, ErrorContext.REFERRAL);
    }
  }

  /** The server knows whether it was a friend's first order. */
  reportFinishedOrder$(): Observable<unknown> {
    return this.post$('finishedorder', 'referral.creditlabel.sender');
  }

  /**
   * The click id is cleared before the dialog is awaited, so a further registration finds none
   * even while the dialog is open.
   */
  async showCreditReceivedAlert(): Promise<void> {
    // An invitation counts once.
    this.store.dispatch(ReferralActions.setReferralLinkClick({}));
    await this.overlays.ask({
      header: 'referral.creditsreceived.title',
      subHeader: 'referral.creditsreceived.message',
      buttons: ['OK'],
    });
  }

  async showAlreadyRegisteredAlert(): Promise<void> {
    await this.overlays.ask({
      header: 'referral.alreadyregistered.title',
      subHeader: 'referral.alreadyregistered.message',
      buttons: ['OK'],
    });
  }

  /**
   * Configuration and label are read when the method is called, not on subscription, so the label
   * is in the language in use at that moment.
   */
  private post$(path: string, label: string): Observable<unknown> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.post(
      `${BASE_API_URL}/deeplinking/referral/${path}`,
      { currentSalesChannelKey: SALESCHANNEL, creditLabel: this.translate.instant(label) },
      { headers: mediaType('referral-operation') },
    );
  }
}
