/*
 * Lets the customer pick a stored card or add one, inside the payment row of a card method. Two
 * thin row components wrap the same choice component and differ in the processing type they pass,
 * which decides both the cards listed and the form opened. The selection lives in the store: a tap
 * dispatches it, and the selector's signal then marks the row. Adding goes through the shared
 * new-card service, which also decides whether the button is shown.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  OnDestroy,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowForward, cardOutline } from 'ionicons/icons';
import { Overlays } from '../../core/overlay/overlays';
import { KEYBOARD_PLUGIN } from '../../device/plugins/keyboard.plugin';
import { PaymentActions } from '../../store/actions/payment.actions';
import { CreditCardInfo, hasExpired, isSameCard } from '../../store/model/payment';
import { EPaymentProcessingType } from '../../store/model/payment.enums';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { RootState } from '../../store/state/root.state';
import { CreditCardItemComponent } from '../cards/row/credit-card-item.component';
import { NewCard } from './new-card';
import { PaymentMethodComponent } from './payment-method.component';

/** The customer's cards that a method can charge, and the way to a new one. */
@Component({
  selector: 'nv-card-choice',
  template: `
    <div role="radiogroup" [attr.aria-label]="'payment.options.creditcard.label' | translate">
      @for (card of cards(); track card.id ?? card.pseudocardpan) {
        <nv-credit-card-item
          selectable
          [cardInfo]="card"
          [selected]="isSame(card, chosen())"
          (nvSelectCard)="select($event)"
        />
      }
    </div>
    @if (newCard.isPossible(type())) {
      <ion-button
        [fill]="outlined() ? 'outline' : 'clear'"
        [expand]="outlined() ? 'block' : undefined"
        (click)="add()"
      >
        {{ 'payment.button.addcard' | translate }}
        <ion-icon slot="end" name="arrow-forward" aria-hidden="true" />
      </ion-button>
    }
  `,
  styles: `
    div {
      display: grid;
      gap: var(--nv-space-2);
    }
  `,
  imports: [CreditCardItemComponent, IonButton, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardChoiceComponent {
  readonly type = input.required<EPaymentProcessingType>();
  /** A button over the full width for a new card. */
  readonly outlined = input(false, { transform: booleanAttribute });
  private readonly store = inject<Store<RootState>>(Store);
  private readonly overlays = inject(Overlays);
  /**
   * Undefined while there is no cart; the list then renders no rows, and the form gets no cart.
   */
  private readonly paymentInfo = this.store.selectSignal(PaymentSelectors.selectPaymentInfo);
  protected readonly newCard = inject(NewCard);
  protected readonly chosen = this.store.selectSignal(PaymentSelectors.selectSelectedCreditCard);
  /**
   * With two StripeCC cards and one CC card in the cart, the StripeCC row lists two. Expired cards
   * stay in the list and are turned down only when tapped. Rows are tracked by id, or by
   * pseudocardpan where there is no id, so one of the two has to be unique within a method.
   */
  protected readonly cards = computed(() =>
    this.paymentInfo()?.existingCreditCardInfos?.filter(
      ({ paymentProcessingType }) => paymentProcessingType === this.type(),
    ),
  );
  /**
   * A template reaches only members of its class, so the imported function is exposed here.
   */
  protected readonly isSame = isSameCard;

  constructor() {
    addIcons({ arrowForward });
  }

  protected select(creditCardInfo: CreditCardInfo): void {
    // An expired card dispatches nothing, so the card chosen before stays selected while the
    // message explains why.
    if (!hasExpired(creditCardInfo))
      this.store.dispatch(PaymentActions.selectCreditCard({ creditCardInfo }));
    else
      void this.overlays.ask({
        header: 'payment.options.creditcard.toast.title',
        subHeader: 'payment.options.creditcard.toast.expired.message',
        buttons: ['OK'],
      });
  }

  protected add(): void {
    const paymentInfo = this.paymentInfo();
    // The result is dropped, because adding a card here does not go on to an order as it does in
    // the payment service. The rows follow the store, so a new card shows once it is in the cart
    // there. The card is not kept on the account unasked, hence remember is false.
    void this.newCard.add(this.type(), { isModal: true, remember: false, paymentInfo });
  }
}

/**
 * The row for cards charged as StripeCC. The card choice sits inside the payment method component
 * as projected content, with the icon and text marked as its label.
 */
@Component({
  selector: 'nv-stripe-credit-card',
  template: `
    <nv-payment-method [type]="type" [radioControl]="radioControl()">
      <ion-icon label name="card-outline" aria-hidden="true" />
      <span label>{{ 'payment.options.creditcard.label' | translate }}</span>
      <nv-card-choice [type]="type" />
    </nv-payment-method>
  `,
  imports: [CardChoiceComponent, IonIcon, PaymentMethodComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StripeCreditCardComponent implements OnDestroy {
  /**
   * The method currently chosen in the surrounding group, handed on unchanged to the row.
   */
  readonly radioControl = input<EPaymentProcessingType>();
  private readonly keyboard = inject(KEYBOARD_PLUGIN);
  protected readonly type = EPaymentProcessingType.StripeCC;

  constructor() {
    addIcons({ cardOutline });
  }

  ngOnDestroy(): void {
    // The keyboard belongs to the device and not to this component, so it could stay open after
    // the row is gone. Nobody waits for the promise, as the component is already being destroyed.
    void this.keyboard.hide();
  }
}

/**
 * The same row for cards charged as CC. The logos have empty alt texts, so the hidden span is what
 * a screen reader announces.
 */
@Component({
  selector: 'nv-credit-card',
  template: `
    <nv-payment-method [type]="type" [radioControl]="radioControl()">
      <img label src="assets/images/payment/visa-logo.svg" alt="" />
      <img label src="assets/images/payment/mastercard-logo.svg" alt="" />
      <img label src="assets/images/payment/diners-logo.png" alt="" />
      <span label class="spoken">{{ 'payment.options.creditcard.label' | translate }}</span>
      <nv-card-choice [type]="type" />
    </nv-payment-method>
  `,
  imports: [CardChoiceComponent, PaymentMethodComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CreditCardComponent {
  readonly radioControl = input<EPaymentProcessingType>();
  protected readonly type = EPaymentProcessingType.CC;
}
