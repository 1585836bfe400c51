/*
 * Collects a new card in the processor's fields and hands it either to the payment or to the
 * customer's account. The data the processor needs comes from paymentInfo or, without it, from the
 * server. Saving only asks for a check through the store; the verdict comes back the same way, is
 * picked up by the subscription of the constructor and decides what happens next. A refused card
 * leaves the sheet open for another try, a valid one closes it.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  OnInit,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { timeout } from 'rxjs';
import { LoadingProvider } from '../../../core/overlay/loading.provider';
import { Overlays } from '../../../core/overlay/overlays';
import { filterNonNull } from '../../../core/pages/stream';
import { PaymentActions } from '../../../store/actions/payment.actions';
import { findText } from '../../../store/format/text';
import {
  CreditCardCheckResponse,
  CreditCardInfo,
  PaymentInfo,
  PayoneRequestInfo,
} from '../../../store/model/payment';
import { CreditCardCheckStatus, EPaymentProcessingType } from '../../../store/model/payment.enums';
import { PayoneSelectors } from '../../../store/selectors/payone.selectors';
import { RootState } from '../../../store/state/root.state';
import { CloseButtonComponent } from '../../../ui/close-button/close-button.component';
import { CardSaving } from '../card-saving';
import { CreditCardProvider } from '../credit-card.provider';
import { IosCreditCardFormComponent } from '../form/ios-credit-card-form.component';
import { UNREACHABLE } from '../unreachable';

/**
 * Milliseconds the server has to deliver the processor's data; after that it counts as a failure
 * like any other.
 */
const CARD_FORM_TIMEOUT = 20_000;

/**
 * The sheet for a new card of the hosted-field processor, to pay with or for the account. It closes
 * its modal with `addedCard`.
 */
@Component({
  selector: 'nv-add-cc-modal',
  templateUrl: './add-credit-card-modal.component.html',
  styleUrl: './add-credit-card-modal.component.scss',
  imports: [
    CloseButtonComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonSpinner,
    IonToolbar,
    IosCreditCardFormComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddCreditCardModalComponent implements OnInit {
  /**
   * If given, it spares the request to the server in ngOnInit.
   */
  readonly paymentInfo = input<PaymentInfo>();
  /** The card is for the account, not for a purchase. */
  readonly remember = input(false);
  /** Every card sheet is opened with these two; this one needs neither. */
  readonly isModal = input<boolean>();
  readonly saveWithoutPayment = input<boolean>();
  /**
   * Stays undefined while the server's answer is awaited; an empty answer becomes an empty object,
   * so the two can be told apart.
   */
  protected readonly payoneRequestInfo = signal<PayoneRequestInfo | undefined>(undefined);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly provider = inject(CreditCardProvider);
  private readonly cardSaving = inject(CardSaving);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    // The store emits its current value on subscription and again on changes. The filter drops the
    // empty state, so clearing the check does not call handle.
    this.store
      .select(PayoneSelectors.selectCreditCardObserver)
      .pipe(filterNonNull(), takeUntilDestroyed())
      .subscribe((response) => void this.handle(response));
    // A refused verdict is still in the store when the sheet goes. Left there, it would be
    // reported at once by the next sheet that subscribes.
    this.destroyRef.onDestroy(() => this.provider.clearCreditCardCheck());
  }

  ngOnInit(): void {
    if (this.paymentInfo()) return;
    this.provider
      .getPayoneInfos$()
      .pipe(timeout(CARD_FORM_TIMEOUT), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (info) => this.payoneRequestInfo.set(info ?? {}),
        // Without them there is no form: the visitor may open the sheet again.
        error: () => {
          void this.overlays.ask(UNREACHABLE);
          this.close();
        },
      });
  }

  /**
   * Returns before there is a verdict. The loading shown here is taken away in handle, or by
   * CardSaving when the card is stored.
   */
  protected save(): void {
    void this.loadingProvider.present();
    this.provider.checkCreditCard();
  }

  /**
   * Without data it means that no card was entered, as after a failed start. Outside an ion-modal
   * nothing happens.
   */
  protected close(data?: { addedCard: boolean }): void {
    void this.host.closest('ion-modal')?.dismiss(data);
  }

  /**
   * Takes the processor's verdicts as well as the refusals that CardCheck makes up itself, such as
   * for a field left empty.
   */
  private async handle(response: CreditCardCheckResponse): Promise<void> {
    if (response.status !== CreditCardCheckStatus.VALID) {
      // The loading goes first, so that the alert is not shown together with it.
      await this.loadingProvider.dismiss();
      await this.overlays.ask({
        header: 'payment.options.creditcard.toast.title',
        message: this.describe(response),
        buttons: ['OK'],
      });
      return;
    }
    // The card number itself never appears here: the processor gives a substitute and a shortened
    // form, such as 424242xxxxxx4242.
    const creditCardInfo: CreditCardInfo = {
      paymentType: response.cardtype,
      pseudocardpan: response.pseudocardpan ?? '',
      truncatedcardpan: response.truncatedcardpan,
      saveCreditCard: response.rememberCard,
      newCreditcard: true,
      paymentProcessingType: EPaymentProcessingType.CC,
    };
    // The card has been copied by now, so the verdict can go before anything is awaited and can't
    // be handled a second time.
    this.provider.clearCreditCardCheck();
    if (this.remember()) {
      // CardSaving removes the loading and tells the result. The sheet closes even if storing
      // failed, then with addedCard false.
      this.close({ addedCard: !!(await this.cardSaving.save(creditCardInfo)) });
      return;
    }
    await this.loadingProvider.dismiss();
    // Dispatched before closing, so whoever waits for the sheet finds the card already handed to
    // the store.
    this.store.dispatch(PaymentActions.addCreditCardInfo({ creditCardInfo }));
    this.close({ addedCard: true });
  }

  /** The processor knows more errors than there are texts. */
  private describe({ errorcode, customerrormessage }: CreditCardCheckResponse): string {
    const general = 'payment.options.creditcard.toast.message';
    // Refusals made in the app have no code but bring a sentence that is already translated. With
    // a code, the processor's own sentence is not used.
    if (!errorcode) return customerrormessage ?? general;
    const key = `payment.options.creditcard.toast.payone.error.${errorcode}`;
    // Code 1079 finds its text; code 5 finds none and gets the general key.
    return findText(key, this.translate) ?? general;
  }
}
