/*
 * Decides what becomes of a code once it is validated, and which credits are chosen for the order.
 * A credit code is redeemed and the new credit goes the same way as one picked from the list;
 * other codes are redeemed as promotions, except for packages. Both requests run through redeem()
 * of the input component, which shows the wait and handles failures. The choice itself lives in
 * the store, and the ticket price, taken from the checkout or else from the cart, decides whether
 * a credit may join it.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmark } from 'ionicons/icons';
import { finalize } from 'rxjs';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { PaymentActions } from '../../store/actions/payment.actions';
import { MoneyPipe } from '../../store/format/money.pipe';
import { Credit, isUsableFor } from '../../store/model/credit';
import { Id, toKey } from '../../store/model/key';
import { PaymentInfo } from '../../store/model/payment';
import { toCartReservation } from '../../store/model/payment-cart';
import { BookingType } from '../../store/model/payment.enums';
import { ReservationAlternative } from '../../store/model/reservation';
import { SpecialCodeType } from '../../store/model/seat.enums';
import { SpecialCode } from '../../store/model/special-code';
import { CreditsSelectors } from '../../store/selectors/credits.selectors';
import { RootState } from '../../store/state/root.state';
import { CreditItemComponent } from '../credits/item/credit-item.component';
import { SpecialCodeInputComponent } from './input/special-code-input.component';
import { SpecialCodeProvider } from './special-code.provider';

/** Redeems codes for a cart, and lets the visitor choose which credits pay for it. */
@Component({
  selector: 'nv-special-code',
  templateUrl: './special-code.component.html',
  styleUrl: './special-code.component.scss',
  imports: [CreditItemComponent, IonIcon, SpecialCodeInputComponent, TranslatePipe],
  providers: [MoneyPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpecialCodeComponent {
  /** In the cart. */
  readonly reservation = input<ReservationAlternative>();
  /** In the checkout. */
  readonly paymentInfo = input<PaymentInfo>();
  readonly performanceId = input<Id>();
  /**
   * With false, validateCredit() stops at once: credits can be neither chosen nor removed, and a
   * voucher that was just redeemed is not chosen either.
   */
  readonly selectable = input(true);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly specialCodeProvider = inject(SpecialCodeProvider);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly overlays = inject(Overlays);
  /**
   * Injected because the amount goes into a toast and not into the template, which is why the pipe
   * is listed under providers.
   */
  private readonly money = inject(MoneyPipe);
  /**
   * Exists only once the view is created, so it may be read in handlers but not in the
   * constructor.
   */
  private readonly entry = viewChild.required(SpecialCodeInputComponent);

  protected readonly credits = this.store.selectSignal(CreditsSelectors.selectOpenCredits);
  private readonly selected = this.store.selectSignal(CreditsSelectors.selectSelectedCredits);
  /** What the tickets cost. */
  private readonly ticketAmount = computed(
    () =>
      this.paymentInfo()?.reservation.executedTicketPriceAmount ??
      this.reservation()?.executedPriceBrutto,
  );

  constructor() {
    addIcons({ checkmark });
  }

  isSelected(creditId: Id): boolean {
    // The chosen credits are kept under string keys: the credit with id 1 is found as "1".
    return this.selected().has(toKey(creditId));
  }

  /**
   * Works as a switch: a chosen credit is taken out, an unchosen one is added if the order is
   * large enough. With tickets for 40, a minimum payment of 40 still passes, while 41 only brings
   * the toast that names the minimum.
   */
  validateCredit(credit: Credit): void {
    const ticketAmount = this.ticketAmount();
    // Compared with undefined because a price of 0 is a known price and must not stop here.
    if (!this.selectable() || ticketAmount === undefined) return;
    // Asked before the minimum, so that a credit can be taken out whatever the order costs now.
    if (this.specialCodeProvider.isCreditSelected(credit.id)) this.toggleCredit(credit.id, false);
    else if (isUsableFor(credit, ticketAmount)) this.toggleCredit(credit.id, true);
    else {
      const amount = this.money.transform(credit.minimumPayment, credit.currency);
      this.specialCodeProvider.showToast('specialcode.credits.minimum', { amount });
    }
  }

  /**
   * The store flips the choice by itself; isAdded only picks the words of the toast. A caller has
   * to pass what the flip will lead to, or the visitor reads the opposite.
   */
  toggleCredit(creditId: Id, isAdded: boolean): void {
    this.specialCodeProvider.toggleCredit(creditId);
    this.updateCredit(isAdded);
  }

  updateCredit(isAdded: boolean): void {
    this.specialCodeProvider.showToast(
      isAdded ? 'specialcode.credits.added' : 'specialcode.credits.removed',
    );
  }

  /**
   * Credit codes are accepted for every booking, packages included. In the cart there is no
   * paymentInfo, so the comparison with PACKAGE is true and the promotion is redeemed.
   */
  handleValidationResponse({ type, specialCode = '' }: SpecialCode): void {
    if (type === SpecialCodeType.CREDIT) this.redeemCreditCode(specialCode);
    else if (this.paymentInfo()?.reservation.bookingType !== BookingType.PACKAGE)
      this.redeemPromotionCode(specialCode);
    else {
      // The input was emptied before this answer arrived, so the refused code has to be put back
      // by hand.
      this.entry().giveBack();
      void this.overlays.ask({
        header: 'specialcode.popup.title',
        message: 'specialcode.popup.notapplicable',
        buttons: ['OK'],
      });
    }
  }

  /**
   * In the cart there is nothing left to do with the answer, because the provider has already
   * written the new seats and prices to the store. Only the checkout needs the update below.
   */
  redeemPromotionCode(code: string): void {
    void this.loadingProvider.present();
    // redeem() turns an error into a completion, so finalize closes the loading overlay after a
    // failure too.
    this.entry()
      .redeem(this.specialCodeProvider.redeemPromotionCode$(code, this.performanceId()))
      .pipe(finalize(() => void this.loadingProvider.dismiss()))
      .subscribe(({ reservation }) => {
        // Without a total nobody would know what is to be paid: the checkout stays as it was.
        if (!this.paymentInfo() || reservation?.executedShoppingCartAmount === undefined) return;
        // Replaces the reservation in the checkout, so that a total of 50 becomes 40, for example.
        this.store.dispatch(
          PaymentActions.updateReservation({ reservation: toCartReservation(reservation) }),
        );
      });
  }

  redeemCreditCode(code: string): void {
    // The credit is chosen by its id straight away, before the list that the provider fetches
    // again has arrived.
    this.entry()
      .redeem(this.specialCodeProvider.redeemCreditCode$(code))
      .subscribe((credit) => this.validateCredit(credit));
  }
}
