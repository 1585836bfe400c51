/*
 * Turns an invitation code into a credit by replaying the click on its link: it creates the click,
 * registers it, and asks for the referral credit with the id that comes back. Only after all three
 * steps does it fetch the credits again and show the alert. Failures pass on to the subscriber.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { defer, Observable, switchMap, tap, timeout } from 'rxjs';
import { DeepLinkProvider } from '../../device/links/deep-link.provider';
import { CreditsActions } from '../../store/actions/credits.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { ReferralProvider } from '../referral/referral.provider';

/**
 * In milliseconds. It stands behind all the steps and so limits them together, not one by one.
 */
const INVITATION_TIMEOUT = 20_000;

/** "REF-x1y2" stands for a friend's invitation link: typed in, it counts as followed. */
@Injectable({ providedIn: 'root' })
export class InvitationCodes {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly deepLinkProvider = inject(DeepLinkProvider);
  private readonly referralProvider = inject(ReferralProvider);

  redeem$(code: string): Observable<unknown> {
    // defer waits for the subscription, so the timestamp and the user are those of that moment.
    return defer(() => this.createClick(code)).pipe(
      switchMap((click) => this.deepLinkProvider.registerLinkClick$(click)),
      switchMap((answer) => {
        // An answer such as {} ends the stream with an error before any credit is asked for.
        if (!answer?.id) throw new Error('The invitation is not known');
        return this.referralProvider.createReferralCredit$(String(answer.id));
      }),
      timeout(INVITATION_TIMEOUT),
      tap(() => {
        this.store.dispatch(CreditsActions.fetch());
        void this.referralProvider.showCreditReceivedAlert();
      }),
    );
  }

  private createClick(code: string) {
    // Cuts off four characters without looking at them, so "Ref-a1" gives "a1"; the caller has to
    // have checked the prefix.
    const url = `${this.saleschannelConfig().DEEPLINK_URL}/${code.slice('ref-'.length)}`;
    const user = readNow(this.store, AuthSelectors.selectUser);
    return this.deepLinkProvider.createLinkClick(
      { timestamp: new Date().toISOString(), url },
      user,
    );
  }
}
