import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCard } from '@ionic/angular/ion-card';
import { TranslatePipe } from '@ngx-translate/core';
import { MoneyPipe } from '../../store/format/money.pipe';
import { Values, valuesOf } from '../../store/format/values';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { applyCredits, Credit, remainingAfterCredits } from '../../store/model/credit';
import { CartReservation } from '../../store/model/payment-cart';
import { BookingType } from '../../store/model/payment.enums';
import { AppTicketPrice } from '../../store/model/price';
import { Promotion } from '../../store/model/promotion';
import { Quota } from '../../store/model/quota';
import { ModeDirective } from '../../ui/directives/mode.directive';
import { AppliedCreditsComponent } from './applied-credits.component';
import { LineItemComponent } from './line-item.component';

/** The cart in the checkout: every line, what credits take off, and what is left to pay. */
@Component({
  selector: 'nv-cart',
  templateUrl: './cart.component.html',
  styleUrl: './cart.component.scss',
  imports: [
    AppliedCreditsComponent,
    IonButton,
    IonCard,
    LineItemComponent,
    ModeDirective,
    MoneyPipe,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CartComponent {
  readonly reservation = input.required<CartReservation>();
  readonly selectedCredits = input<Values<Credit>>();
  readonly promotions = input<Values<Promotion>>();
  readonly prices = input<readonly AppTicketPrice[]>();
  readonly quotas = input<Values<Quota>>();
  readonly nvOpenCartConfiguration = output();

  private readonly pageConfig = inject(SALESCHANNEL_CONFIG)().APP_CONFIG.pages.paymentPage;
  protected readonly showsTitle = this.pageConfig?.showCartTitle;

  protected readonly isPackage = computed(
    () => this.reservation().bookingType === BookingType.PACKAGE,
  );
  /** Only where there is something to choose. */
  protected readonly canChange = computed(
    () =>
      !this.pageConfig?.hideCartConfiguration &&
      this.reservation().bookingType === BookingType.MULTI_ITEM &&
      (valuesOf(this.promotions()).length > 0 || (this.prices()?.length ?? 0) > 1) &&
      valuesOf(this.quotas()).length === 0,
  );
  protected readonly activatedCredits = computed(() =>
    applyCredits(this.reservation().executedTicketPriceAmount, valuesOf(this.selectedCredits())),
  );
  protected readonly total = computed(() =>
    remainingAfterCredits(this.reservation(), valuesOf(this.selectedCredits())),
  );

  protected showCartConfigurationPage(): void {
    this.nvOpenCartConfiguration.emit();
  }
}
