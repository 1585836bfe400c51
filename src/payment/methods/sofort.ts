import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { PaymentActions } from '../../store/actions/payment.actions';
import { findText } from '../../store/format/text';
import { chosenCountry, PaymentInfo } from '../../store/model/payment';
import { EPaymentProcessingType } from '../../store/model/payment.enums';
import { PaymentMethodComponent } from './payment-method.component';

/** The country that is shown is the one that goes out with the order. */
@Component({
  selector: 'nv-bank-country',
  template: `
    <p>{{ 'payment.options.sofort.choosecountry' | translate }}</p>
    <ion-select
      interface="alert"
      labelPlacement="floating"
      [label]="'payment.options.sofort.country' | translate"
      [cancelText]="'button.cancel' | translate"
      [interfaceOptions]="{ translucent: true, cssClass: 'scroll-shadow' }"
      [value]="chosen()"
      (ionChange)="choose($event.detail.value)"
    >
      @for (country of paymentInfo()?.sofortBankingCountries; track country) {
        <ion-select-option [value]="country">
          {{ nameOf(country) }}
        </ion-select-option>
      }
    </ion-select>
    <p>{{ 'payment.options.sofort.text' | translate }}</p>
  `,
  imports: [IonSelect, IonSelectOption, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BankCountryComponent {
  readonly paymentInfo = input<PaymentInfo>();
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  protected nameOf(country: string): string {
    return findText(`payment.options.sofort.countrycodes.${country}`, this.translate) ?? country;
  }

  protected chosen(): string | undefined {
    return chosenCountry(this.paymentInfo());
  }

  protected choose(country: string): void {
    this.store.dispatch(PaymentActions.updateSofortBankingCountry({ country }));
  }
}

const template = `
  <nv-payment-method [type]="type" [radioControl]="radioControl()">
    <img label src="assets/images/payment/sofort-logo.svg" alt="" />
    <span label>{{ 'payment.options.sofort.confirm.title' | translate }}</span>
    <nv-bank-country [paymentInfo]="paymentInfo()" />
  </nv-payment-method>
`;

@Component({
  selector: 'nv-stripe-sofort-banking',
  template,
  imports: [BankCountryComponent, PaymentMethodComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StripeSofortBankingComponent {
  readonly radioControl = input<EPaymentProcessingType>();
  readonly paymentInfo = input<PaymentInfo>();
  protected readonly type = EPaymentProcessingType.StripeSofort;
}

@Component({
  selector: 'nv-sofort-banking',
  template,
  imports: [BankCountryComponent, PaymentMethodComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SofortBankingComponent {
  readonly radioControl = input<EPaymentProcessingType>();
  readonly paymentInfo = input<PaymentInfo>();
  protected readonly type = EPaymentProcessingType.Sofort;
}
