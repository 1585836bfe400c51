/*
 * Lays out the contribution, the cart and the field for codes, all from the payment info in the
 * store; without that info it draws nothing. Changes of the contribution go straight to the store,
 * together with whether the amount was typed, while the wish to configure the cart is passed on to
 * the parent. The host is inert until the cart check has confirmed the cart, so nothing in it can
 * be tapped or focused while its content is in doubt.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { CartComponent } from '../../cart/summary/cart.component';
import { SpecialCodeComponent } from '../../memberships/codes/special-code.component';
import { ContributionSelectionComponent } from '../../memberships/contributions/amount/contribution-selection.component';
import { BookingType } from '../../store/model/payment.enums';
import { CartCheck } from './cart-check';
import { PaymentStore } from './payment.store';

/** What is bought, what is given on top, and what makes it cheaper. */
@Component({
  selector: 'nv-checkout-cart',
  template: `
    @if (store.paymentInfo(); as info) {
      @if (info.contributionOption; as contributionOption) {
        <section>
          <nv-contribution-selection
            #selection
            [contributionOption]="contributionOption"
            [existingContribution]="store.existingContribution()"
            [loading]="store.loading()"
            (nvAmountChanged)="
              store.updateContribution({
                selectedAmount: $event,
                contributionOption,
                isTyped: selection.useCustomAmount(),
              })
            "
          />
        </section>
      }
      <section class="cart">
        <nv-cart
          [reservation]="info.reservation"
          [promotions]="store.promotions()"
          [prices]="store.prices()"
          [quotas]="store.quotas()"
          [selectedCredits]="store.selectedCredits()"
          (nvOpenCartConfiguration)="nvOpenCartConfiguration.emit()"
        />
      </section>
      @if (hasCodes() && info.reservation.bookingType !== voucher) {
        <section>
          <nv-special-code
            [performanceId]="store.performanceId ?? undefined"
            [paymentInfo]="info"
          />
        </section>
      }
    }
  `,
  styleUrl: './checkout-cart.component.scss',
  imports: [CartComponent, ContributionSelectionComponent, SpecialCodeComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[inert]': '!cartCheck.isConfirmed()' },
})
export class CheckoutCartComponent {
  /**
   * Not enough alone: a booking of the voucher type shows no field for codes even when this is
   * true.
   */
  readonly hasCodes = input(false);
  readonly nvOpenCartConfiguration = output();
  protected readonly store = inject(PaymentStore);
  /**
   * Has to be provided further up, as CartCheck is not provided in root and this component doesn't
   * list it.
   */
  protected readonly cartCheck = inject(CartCheck);
  /**
   * A template sees members of its class but not imports, so the enum value needs a field.
   */
  protected readonly voucher = BookingType.VOUCHER;
}
