/*
 * Shows the final checkout screen and derives its date, regulations link and button label from the
 * event and the payment state, which it reads through the inherited CheckoutPage and the
 * PaymentStore. CartCheck and PaymentStore are provided here, so every instance of the page has
 * its own pair, which ends with it. The page can stand alone or be embedded. When embedded, the
 * host says through an input whether it is on screen, and an effect passes that on to the cart
 * check.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  TemplateRef,
  untracked,
  viewChild,
} from '@angular/core';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkService } from '../../core/navigation/link.service';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { EPerformanceComponents } from '../../store/model/event.enums';
import { BookingType } from '../../store/model/payment.enums';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { DateDisplayComponent } from '../../ui/date-display/date-display.component';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { EmptyComponent } from '../../ui/empty/empty.component';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';
import { FooterComponent } from '../../ui/footer/footer.component';
import { PaymentSelectionComponent } from '../methods/payment-selection.component';
import { PaymentAgbComponent } from '../terms/payment-agb.component';
import { PaypalButtonComponent } from '../vendors/paypal/paypal-button.component';
import { CartCheck } from './cart-check';
import { CheckoutCartComponent } from './checkout-cart.component';
import { CheckoutPage } from './checkout-page';
import { PaymentStore } from './payment.store';

/** The last screen before a purchase. The package flow shows it inside a page of its own. */
@Component({
  selector: 'nv-page-payment',
  templateUrl: './payment-default.page.html',
  styleUrl: './payment-default.page.scss',
  providers: [CartCheck, PaymentStore],
  imports: [
    BackButtonComponent,
    CheckoutCartComponent,
    DateDisplayComponent,
    DynamicHeaderDirective,
    EmptyComponent,
    FailedNoteComponent,
    FooterComponent,
    IonButtons,
    IonContent,
    IonFooter,
    IonHeader,
    IonSpinner,
    IonTitle,
    IonToolbar,
    NgTemplateOutlet,
    PaymentAgbComponent,
    PaypalButtonComponent,
    PaymentSelectionComponent,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentDefaultPage extends CheckoutPage {
  /** Inside another page, which places the footer. */
  readonly embedded = input(false, { transform: booleanAttribute });
  /** That page alone hears when it is entered or left. */
  readonly isShown = input(false);
  /**
   * Public so that a host can place the template in its own layout. Being required, it throws when
   * read before the view has been created, so read it from a template, an effect or a later hook.
   */
  readonly footer = viewChild.required<TemplateRef<unknown>>('footer');
  private readonly linkService = inject(LinkService);

  protected readonly regulations = computed(
    () => this.event()?.additionalEventInfo?.partnerInformation,
  );
  /**
   * A date appears for MULTI_ITEM bookings unless the event hides DATES_CONTAINER. An event
   * without a hiddenComponents list hides nothing, so its date is shown.
   */
  protected readonly date = computed(() => {
    const { selectedPerformance, basicEventInfo } = this.event() ?? {};
    const isEvening =
      this.store.paymentInfo()?.reservation.bookingType === BookingType.MULTI_ITEM &&
      !basicEventInfo?.hiddenComponents?.includes(EPerformanceComponents.DATES_CONTAINER);
    return isEvening ? selectedPerformance?.date : undefined;
  });
  /**
   * The terms come first: until they are accepted, the label asks for that, whatever the amount.
   * Credits are named just when they cover a real sum. With credits and an amount of 0, or with no
   * payment info yet, it is the plain purchase label.
   */
  protected readonly buttonKey = computed(() => {
    if (!this.termsAndConditionsAccepted()) return 'payment.legal.accept-tos';
    const amount = this.store.paymentInfo()?.reservation.executedShoppingCartAmount ?? 0;
    return this.store.payableWithCredits() && amount > 0
      ? 'button.purchase-with-credits'
      : 'button.purchase';
  });

  constructor() {
    super();
    // isShown is read outside untracked, so the effect reruns when it changes. Signals that
    // enter() or leave() read must not trigger it, hence the untracked call. The first run counts
    // too: if isShown is still false, leave() is called without an enter() before it.
    effect(() => {
      if (!this.embedded()) return;
      const isShown = this.isShown();
      untracked(() => (isShown ? this.cartCheck.enter() : this.cartCheck.leave()));
    });
  }

  /**
   * A missing link is handed on as undefined, and the result is not awaited.
   */
  protected openRegulations(): void {
    void this.linkService.open(this.regulations()?.entryRegulationsLink);
  }
}
