import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EPaymentProcessingType } from '../../store/model/payment.enums';
import { PaymentMethodComponent } from './payment-method.component';

// Methods that need nothing but to be chosen.

@Component({
  selector: 'nv-google-pay',
  template: `
    <nv-payment-method [type]="type" [radioControl]="radioControl()">
      <img label src="assets/images/payment/google-pay-logo.png" alt="" />
      <span label class="spoken">Google Pay</span>
    </nv-payment-method>
  `,
  imports: [PaymentMethodComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GooglePayComponent {
  readonly radioControl = input<EPaymentProcessingType>();
  protected readonly type = EPaymentProcessingType.StripeGooglePay;
}

@Component({
  selector: 'nv-payone-bluecode',
  template: `
    <nv-payment-method [type]="type" [radioControl]="radioControl()">
      <img label src="assets/images/payment/BC_Logo_blue.svg" alt="" />
      <span label>Bluecode</span>
      <p>{{ 'payment.options.bluecode.text' | translate }}</p>
    </nv-payment-method>
  `,
  imports: [PaymentMethodComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PayoneBluecodeComponent {
  readonly radioControl = input<EPaymentProcessingType>();
  protected readonly type = EPaymentProcessingType.PayoneBluecode;
}

const paypalTemplate = `
  <nv-payment-method [type]="type" [radioControl]="radioControl()">
    <img label src="assets/images/payment/paypal-logo.svg" alt="" />
    <span label>PayPal</span>
    <p>{{ 'payment.options.paypal.text' | translate }}</p>
  </nv-payment-method>
`;

/** On a page of the wallet. */
@Component({
  selector: 'nv-paypal',
  template: paypalTemplate,
  imports: [PaymentMethodComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaypalComponent {
  readonly radioControl = input<EPaymentProcessingType>();
  protected readonly type = EPaymentProcessingType.PP;
}

/** With the wallet's own button, in place of the one of the checkout. */
@Component({
  selector: 'nv-paypal-immediate-capture',
  template: paypalTemplate,
  imports: [PaymentMethodComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaypalImmediateCaptureComponent {
  readonly radioControl = input<EPaymentProcessingType>();
  protected readonly type = EPaymentProcessingType.PaypalImmediateCapture;
}
