/*
 * Shows up to three entries and leads from each to a screen of its own. Two of them depend on
 * switches in the configuration of the sales channel, the third on a selector of the global store.
 * All are read as signals, so the OnPush template is drawn again when one changes. A tap passes
 * the name of the screen to the one method that navigates.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { ReferralSelectors } from '../../../store/selectors/referral.selectors';
import { RootState } from '../../../store/state/root.state';

/** Money that isn't money: to give, to spend, and to earn. */
@Component({
  selector: 'nv-user-voucher-credit-overview',
  template: `
    <ion-list lines="inset">
      <ion-item lines="none">
        <h2>{{ 'user.voucher.title' | translate }}</h2>
      </ion-item>
      @if (!appConfig().hideCreditPurchase) {
        <ion-item button [detail]="true" (click)="open('voucherpurchase')">
          {{ 'user.voucher.voucherpurchase' | translate }}
        </ion-item>
      }
      @if (!appConfig().hideCreditRedemption) {
        <ion-item button [detail]="true" (click)="open('voucherredeem')">
          <span [innerHTML]="'user.voucher.voucherredeem' | translate | safeHtml"></span>
        </ion-item>
      }
      @if (isReferralActive()) {
        <ion-item button [detail]="true" (click)="open('referral')">
          <span [innerHTML]="'user.voucher.referral' | translate | safeHtml"></span>
        </ion-item>
      }
    </ion-list>
  `,
  styleUrl: '../section.scss',
  imports: [IonItem, IonList, SafeHtmlPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserVoucherCreditOverviewComponent {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  /**
   * The configuration is itself a signal, and reading it inside computed keeps the switches
   * current. Both switches hide, so an entry whose switch is false or missing is shown:
   * hideCreditPurchase set to true takes away the purchase entry and leaves the other two.
   */
  protected readonly appConfig = computed(() => this.saleschannelConfig().APP_CONFIG);
  protected readonly isReferralActive = inject<Store<RootState>>(Store).selectSignal(
    ReferralSelectors.isReferralActive,
  );

  /**
   * The name is appended to the active route, so the three screens have to be reachable below it:
   * from a page at /account, 'referral' leads to /account/referral.
   */
  protected open(screen: 'voucherpurchase' | 'voucherredeem' | 'referral'): void {
    void this.router.navigate([screen], { relativeTo: this.route });
  }
}
