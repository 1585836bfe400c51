import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import type { RadioGroupCustomEvent } from '@ionic/angular';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { alertCircle } from 'ionicons/icons';
import { PaymentActions } from '../../store/actions/payment.actions';
import { PaymentMethodAvailablePipe } from '../../store/format/payment-method-available.pipe';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EPaymentProcessingType } from '../../store/model/payment.enums';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { ApplePayComponent } from './apple-pay.component';
import { CreditCardComponent, StripeCreditCardComponent } from './card-methods';
import { OfferedMethods } from './offered-methods';
import {
  GooglePayComponent,
  PaypalComponent,
  PaypalImmediateCaptureComponent,
  PayoneBluecodeComponent,
} from './plain-methods';
import { SofortBankingComponent, StripeSofortBankingComponent } from './sofort';

/** How the visitor wants to pay. */
@Component({
  selector: 'nv-payment-selection',
  templateUrl: './payment-selection.component.html',
  styleUrl: './payment-selection.component.scss',
  imports: [
    ApplePayComponent,
    CreditCardComponent,
    GooglePayComponent,
    IonIcon,
    IonRadioGroup,
    PaymentMethodAvailablePipe,
    PaypalComponent,
    PaypalImmediateCaptureComponent,
    PayoneBluecodeComponent,
    SofortBankingComponent,
    StripeCreditCardComponent,
    StripeSofortBankingComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentSelectionComponent {
  private readonly store = inject<Store<RootState>>(Store);
  protected readonly offeredMethods = inject(OfferedMethods);
  protected readonly paymentInfo = this.store.selectSignal(PaymentSelectors.selectPaymentInfo);
  /** What is shown as chosen is what the order goes out with. */
  protected readonly paymentRadioGroup = this.store.selectSignal(
    PaymentSelectors.selectPaymentMethod,
  );
  protected readonly methods = this.offeredMethods.list;
  protected readonly isApplePayOffered = computed(() =>
    this.offeredMethods.forPlatform().some(({ type }) => type === this.types.StripeApplePay),
  );
  protected readonly types = EPaymentProcessingType;
  protected readonly showForeignChargeNotice =
    inject(SALESCHANNEL_CONFIG)().APP_CONFIG.pages.paymentPage?.showForeignChargeNotice;

  constructor() {
    addIcons({ alertCircle });
    void this.offeredMethods.askForWallets();
  }

  protected choose({ target, currentTarget, detail }: RadioGroupCustomEvent): void {
    // The controls of the methods report their changes by the same name.
    if (target !== currentTarget) return;
    const paymentMethod: EPaymentProcessingType = detail.value;
    if (paymentMethod !== readNow(this.store, PaymentSelectors.selectPaymentMethod))
      this.store.dispatch(PaymentActions.updatePaymentMethod({ paymentMethod }));
  }
}
