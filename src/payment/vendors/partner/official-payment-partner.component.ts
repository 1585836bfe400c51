/*
 * Draws a translated heading as a list item, with the partner's image before it when the config
 * names one.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { TranslatePipe } from '@ngx-translate/core';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';

/** The badge of the bank or card that the house works with. */
@Component({
  selector: 'nv-official-payment-partner',
  template: `
    <ion-item lines="none" [detail]="false">
      @if (image(); as image) {
        <img slot="start" alt="" width="50" [src]="image" />
      }
      <h2>{{ 'payment.official-partner' | translate }}</h2>
    </ion-item>
  `,
  imports: [IonItem, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OfficialPaymentPartnerComponent {
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  /**
   * Reads the config inside computed, so the image follows a config that is set later. Without a
   * payment page or a partner it is undefined: the template leaves out the picture and keeps the
   * heading.
   */
  protected readonly image = computed(
    () => this.saleschannelConfig().APP_CONFIG.pages.paymentPage?.officialPaymentPartner?.image,
  );
}
