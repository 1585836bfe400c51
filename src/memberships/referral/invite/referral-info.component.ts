/*
 * Shows the terms of a referral campaign inside a modal and closes that modal on request. The
 * campaign comes in as a required input, and a computed value turns it into a translation key with
 * its parameters, which the template renders as HTML. A new campaign therefore yields new text
 * without further calls.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { LinkCampaign } from '../../../store/model/referral';
import { CloseButtonComponent } from '../../../ui/close-button/close-button.component';
import { AmountPipe } from '../../contributions/amount/amount.pipe';

/** What an invitation brings, and under which conditions. */
@Component({
  selector: 'nv-referral-info',
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="end"><nv-close-button (nvClick)="dismiss()" /></ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <h1 [innerHTML]="'user.voucher.referral' | translate | safeHtml"></h1>
      <div [innerHTML]="text().key | translate: text().params | safeHtml"></div>
    </ion-content>
  `,
  styleUrl: './referral-info.component.scss',
  imports: [
    CloseButtonComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonToolbar,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReferralInfoComponent {
  readonly linkCampaign = input.required<LinkCampaign>();
  /**
   * Created by hand, as the pipe is used from code here and not in the template.
   */
  private readonly amounts = new AmountPipe();
  private readonly appName = inject(SALESCHANNEL_CONFIG)().AppName;
  /**
   * The component's own host element, from which dismiss() looks for the modal around it.
   */
  private readonly sheet = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /**
   * Key and parameters are derived together, so the chosen text and its figures come from the same
   * campaign. A receiver reward of 10 picks referral.info.both, a reward of 0 picks
   * referral.info.sender. The sender's text gets the receiver's amount as well, whether it uses it
   * or not.
   */
  protected readonly text = computed(() => {
    const campaign = this.linkCampaign();
    const { rewardSender, rewardReceiver, defaultMinimumPayment, maxUsesPerLink } = campaign;
    // The three amounts share the campaign's currency, while maxUsesPerLink is a count and goes
    // through unformatted.
    const toText = (amount: number) => this.amounts.transform(amount, campaign.currency);
    return {
      key: `referral.info.${rewardReceiver > 0 ? 'both' : 'sender'}`,
      params: {
        appName: this.appName,
        rewardSender: toText(rewardSender),
        rewardReceiver: toText(rewardReceiver),
        minimumPayment: toText(defaultMinimumPayment),
        maxUsesPerLink,
      },
    };
  });

  protected dismiss(): void {
    // Climbs from the host to the nearest ion-modal, so the opener need not pass a reference.
    // Outside a modal nothing is found and the call does nothing.
    void this.sheet.closest('ion-modal')?.dismiss();
  }
}
