/*
 * Shows the vendor's card field in a sheet and turns what is typed there into a card. Once the
 * sheet has rendered, `showCardField` has StripeProvider build and mount the field, or says that
 * the vendor is out of reach and closes. `saveCreditCard` then goes one of two ways: `keepCard`
 * has the vendor set the card up and saves it to the account, `useCard` puts it into the store for
 * the coming order. Both end in `close` with the card; a refusal leaves the sheet open for another
 * try.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  model,
  signal,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import type { StripeError } from '@stripe/stripe-js';
import { ErrorProvider } from '../../../core/errors/error.provider';
import { LoadingProvider } from '../../../core/overlay/loading.provider';
import { Overlays } from '../../../core/overlay/overlays';
import { PaymentActions } from '../../../store/actions/payment.actions';
import { ErrorContext } from '../../../store/model/api-error';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { CreditCardInfo, PaymentInfo } from '../../../store/model/payment';
import { CloseButtonComponent } from '../../../ui/close-button/close-button.component';
import { DynamicHeaderDirective } from '../../../ui/directives/dynamic-header.directive';
import { CardSaving } from '../../cards/card-saving';
import { RememberCardComponent } from '../../cards/form/remember-card.component';
import { UNREACHABLE } from '../../cards/unreachable';
import { OfficialPaymentPartnerComponent } from '../partner/official-payment-partner.component';
import { StripeProvider } from '../stripe.provider';
import { toCardForAccount, toCardForPurchase } from './to-card';

/**
 * The sheet for a new card of the card-payment vendor, to pay with or for the account. It closes
 * its modal with the card.
 */
@Component({
  selector: 'nv-stripe-add-cc-modal',
  templateUrl: './stripe-add-credit-card-modal.component.html',
  styleUrl: './stripe-add-credit-card-modal.component.scss',
  imports: [
    CloseButtonComponent,
    DynamicHeaderDirective,
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonSpinner,
    IonToolbar,
    OfficialPaymentPartnerComponent,
    RememberCardComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StripeAddCreditCardModalComponent {
  /**
   * Counts only when paying: a card for the account is marked to be saved whatever this says.
   */
  readonly remember = model(false);
  readonly saveWithoutPayment = input(false);
  /** Every card sheet is opened with these two; this one needs neither. */
  readonly isModal = input<boolean>();
  readonly paymentInfo = input<PaymentInfo>();

  protected readonly errorMessage = signal('');
  protected readonly initialized = signal(false);
  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly hasPartner =
    !!inject(SALESCHANNEL_CONFIG)().APP_CONFIG.pages.paymentPage?.officialPaymentPartner;
  private readonly store = inject(Store);
  private readonly stripeProvider = inject(StripeProvider);
  private readonly cardSaving = inject(CardSaving);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly overlays = inject(Overlays);
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    // The field is mounted by a selector, so the template's elements have to be in the document
    // first.
    afterNextRender(() => void this.showCardField());
  }

  protected async saveCreditCard(): Promise<void> {
    // Ignores a second tap while the first is still being worked on, so one card is not submitted
    // twice.
    if (this.loadingProvider.isLoading) return;
    this.errorMessage.set('');
    void this.loadingProvider.present();
    try {
      // Awaited here so that whatever is thrown on either way, such as a timeout or a failed
      // request, reaches the catch; errors the vendor returns go through `explain` instead.
      await (this.saveWithoutPayment() ? this.keepCard() : this.useCard());
    } catch (error) {
      this.errorMessage.set(this.errorProvider.getErrorMessage(error, ErrorContext.PAYMENT));
    } finally {
      await this.loadingProvider.dismiss();
    }
  }

  /**
   * Without a card the modal is dismissed with undefined; outside an `ion-modal` nothing happens.
   */
  protected close(card?: CreditCardInfo): void {
    void this.host.nativeElement.closest('ion-modal')?.dismiss(card);
  }

  private async showCardField(): Promise<void> {
    const { stripeProvider } = this;
    try {
      const isReached = await stripeProvider.setupStripeElements();
      // Whoever has closed the sheet waits for nothing, and the next sheet makes its own field.
      if (this.destroyRef.destroyed) return;
      // A missing vendor makes these answers false instead of throwing; the throw here leads them
      // into the same catch as a failed mount.
      if (!isReached || !(await stripeProvider.createPaymentElement())) throw new Error();
      stripeProvider.mountPaymentElement('#payment-element');
      this.initialized.set(true);
    } catch {
      void this.overlays.ask(UNREACHABLE);
      this.close();
    }
  }

  private async keepCard(): Promise<void> {
    // Without elements or a vendor the answer is undefined; the empty object then passes by both
    // checks, and the sheet stays open.
    const { error, setupIntent } = (await this.stripeProvider.handleSetup()) ?? {};
    if (error) this.explain(error);
    else if (setupIntent) this.close(await this.cardSaving.save(toCardForAccount(setupIntent)));
  }

  /** It reaches the server with the order. */
  private async useCard(): Promise<void> {
    const { error, paymentMethod } = (await this.stripeProvider.createPaymentMethod()) ?? {};
    if (error) this.explain(error);
    if (!paymentMethod) return;
    const creditCardInfo = toCardForPurchase(paymentMethod, this.remember());
    this.store.dispatch(PaymentActions.addCreditCardInfo({ creditCardInfo }));
    // The loading overlay goes before the modal does; the `finally` in `saveCreditCard` then
    // dismisses it once more.
    await this.loadingProvider.dismiss();
    this.close(creditCardInfo);
  }

  private explain({ type, decline_code, code }: StripeError): void {
    // The card field says by itself what is missing in it.
    if (type === 'validation_error') return;
    // The decline code is the narrower reason: `card_declined` with `insufficient_funds` looks up
    // the text for the latter.
    const error = decline_code ?? code;
    this.errorMessage.set(this.errorProvider.getErrorMessage(error, ErrorContext.PAYMENT));
  }
}
