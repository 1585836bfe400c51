/*
 * Shows the Apple Pay row among the payment methods, in one of three states. When the method is
 * offered, the row can be chosen. When it is not, but this is an iOS device with a single option
 * listed, the row appears disabled with a button to a help page. Otherwise nothing is rendered.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowForward } from 'ionicons/icons';
import { BROWSER_PLUGIN } from '../../device/plugins/browser.plugin';
import { platformName } from '../../device/plugins/runtime';
import { PaymentProcessingTypeOption } from '../../store/model/payment';
import { EPaymentProcessingType } from '../../store/model/payment.enums';
import { OfferedMethods } from './offered-methods';
import { PaymentMethodComponent } from './payment-method.component';

const HELP_PAGE = 'https://support.apple.com/en-bh/guide/iphone/iph9b7f53382/ios';

/** Where it is the only way to pay, a phone without it is told how to set it up. */
@Component({
  selector: 'nv-apple-pay',
  template: `
    @if (active() || available()) {
      <nv-payment-method [type]="type" [radioControl]="radioControl()" [disabled]="!active()">
        <img label src="assets/images/payment/apple-pay-logo.svg" alt="" />
        <span label class="spoken">Apple Pay</span>
      </nv-payment-method>
    }
    @if (available() && !active()) {
      <ion-button fill="clear" (click)="openHelp()">
        {{ 'payment.button.setupApplePay' | translate }}
        <ion-icon slot="end" name="arrow-forward" aria-hidden="true" />
      </ion-button>
    }
  `,
  imports: [IonButton, IonIcon, PaymentMethodComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ApplePayComponent {
  readonly radioControl = input<EPaymentProcessingType>();
  /** What the server has for this kind of device. */
  readonly paymentProcessingTypes = input<readonly PaymentProcessingTypeOption[]>([]);
  private readonly offeredMethods = inject(OfferedMethods);
  private readonly browser = inject(BROWSER_PLUGIN);
  protected readonly type = EPaymentProcessingType.StripeApplePay;
  /**
   * Asks the shared list of offered methods, not the input below, so the row can be disabled
   * although the server lists an option.
   */
  protected readonly active = computed(() => !!this.offeredMethods.find(this.type));
  /**
   * Only the number of options is tested, not their type: one entry on ios gives true, while two
   * entries, an empty list or another platform give false.
   */
  protected readonly available = computed(
    () => platformName() === 'ios' && this.paymentProcessingTypes().length === 1,
  );

  constructor() {
    // The icon in the template is found by its name, arrow-forward, which addIcons derives from
    // the camelCase key.
    addIcons({ arrowForward });
  }

  protected openHelp(): void {
    void this.browser.open(HELP_PAGE);
  }
}
