import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  OnDestroy,
  signal,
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
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';
import { CartComponent } from '../../cart/summary/cart.component';
import { ErrorProvider } from '../../core/errors/error.provider';
import { LinkService } from '../../core/navigation/link.service';
import { RouterService } from '../../core/navigation/router.service';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { SpecialCodeComponent } from '../../memberships/codes/special-code.component';
import { ContributionSelectionComponent } from '../../memberships/contributions/amount/contribution-selection.component';
import { PaymentActions } from '../../store/actions/payment.actions';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EPerformanceComponents } from '../../store/model/event.enums';
import { BookingType, EPaymentProcessingType } from '../../store/model/payment.enums';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { DateDisplayComponent } from '../../ui/date-display/date-display.component';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { EmptyComponent } from '../../ui/empty/empty.component';
import { FooterComponent } from '../../ui/footer/footer.component';
import { CreditCardProvider } from '../cards/credit-card.provider';
import { PaymentService } from '../data/payment.service';
import { PaymentSelectionComponent } from '../methods/payment-selection.component';
import { PaymentAgbComponent } from '../terms/payment-agb.component';
import { PaypalButtonComponent } from '../vendors/paypal/paypal-button.component';
import { PaypalConfig } from '../vendors/paypal/paypal-script.service';
import { CheckoutExit } from './checkout-exit';
import { PaymentStore } from './payment.store';

const SCROLL_TIME = 300;

/** The last screen before a purchase. The package flow shows it inside a page of its own. */
@Component({
  selector: 'nv-page-payment',
  templateUrl: './payment-default.page.html',
  styleUrl: './payment-default.page.scss',
  providers: [PaymentStore],
  imports: [
    BackButtonComponent,
    CartComponent,
    ContributionSelectionComponent,
    DateDisplayComponent,
    DynamicHeaderDirective,
    EmptyComponent,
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
    SpecialCodeComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentDefaultPage implements OnDestroy {
  /** Inside another page, which places the footer. */
  readonly embedded = input(false, { transform: booleanAttribute });
  readonly footer = viewChild.required<TemplateRef<unknown>>('footer');

  private readonly shared = inject(Store);
  private readonly paymentService = inject(PaymentService);
  private readonly creditCardProvider = inject(CreditCardProvider);
  private readonly checkoutExit = inject(CheckoutExit);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly linkService = inject(LinkService);
  private readonly navigation = inject(NavController);
  private readonly platform = inject(Platform);
  private readonly config = inject(SALESCHANNEL_CONFIG)();
  private readonly content = viewChild(IonContent);
  private readonly hostContent = inject(IonContent, { optional: true });
  private readonly previousPageWasCartConfiguration =
    inject(RouterService).previousUrl.startsWith('/cart');
  /** A page below another one stays alive, and leads nobody away. */
  private readonly isOnScreen = signal(false);
  private backButton?: Subscription;
  private firstFetch = true;
  private isLeaving = false;

  protected readonly store = inject(PaymentStore);
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly hasCodes = !this.config.APP_CONFIG.hideCreditRedemption;
  protected readonly bookingTypes = BookingType;
  protected readonly isStarting = signal(false);
  protected readonly termsAndConditionsAccepted = signal(false);

  protected readonly event = computed(() => this.store.paymentInfo()?.eventInfo);
  protected readonly regulations = computed(
    () => this.event()?.additionalEventInfo?.partnerInformation,
  );
  protected readonly date = computed(() => {
    const { selectedPerformance, basicEventInfo } = this.event() ?? {};
    const isEvening =
      this.store.paymentInfo()?.reservation.bookingType === BookingType.MULTI_ITEM &&
      !basicEventInfo?.hiddenComponents?.includes(EPerformanceComponents.DATES_CONTAINER);
    return isEvening ? selectedPerformance?.date : undefined;
  });
  protected readonly buttonKey = computed(() => {
    if (!this.termsAndConditionsAccepted()) return 'payment.legal.accept-tos';
    const amount = this.store.paymentInfo()?.reservation.executedShoppingCartAmount ?? 0;
    return this.store.payableWithCredits() && amount > 0
      ? 'button.purchase-with-credits'
      : 'button.purchase';
  });
  private readonly isWallet = computed(
    () => this.store.paymentMethod() === EPaymentProcessingType.PaypalImmediateCapture,
  );
  /** Its vendor's script loads when the wallet is chosen. Another cart has the same button. */
  protected readonly payPalConfig = computed<PaypalConfig | undefined>(
    () => {
      const { paypalClientId: clientId } = this.config.payment;
      const currency = this.store.paymentInfo()?.currency;
      return clientId && this.isWallet()
        ? { clientId, currency, style: { height: 36 } }
        : undefined;
    },
    { equal: (one, other) => one?.currency === other?.currency && !one === !other },
  );
  protected readonly displayPayPal = computed(
    () => this.termsAndConditionsAccepted() && this.isWallet() && !this.store.nothingToPay(),
  );

  constructor() {
    effect(() => {
      if (this.store.paymentInfo()) untracked(() => void this.setupPaymentPage());
      else if (this.isOnScreen() && this.store.eventId && !this.store.paymentInfoFetching())
        untracked(() => void this.leaveEmptyCheckout());
    });
  }

  ionViewWillEnter(): void {
    this.isOnScreen.set(true);
    this.isLeaving = false;
    this.backButton = this.platform.backButton.subscribeWithPriority(3, () => this.goBack());
  }

  ionViewDidLeave(): void {
    this.isOnScreen.set(false);
    this.creditCardProvider.clearCreditCardCheck();
    this.backButton?.unsubscribe();
  }

  ngOnDestroy(): void {
    this.backButton?.unsubscribe();
    this.paymentService.clearPaymentInfo();
  }

  protected async checkPaymentMethod(): Promise<void> {
    this.isStarting.set(true);
    await this.paymentService.startPaymentProcess().finally(() => this.isStarting.set(false));
  }

  protected async showTermsAndConditionsCheckbox(): Promise<void> {
    await (this.content() ?? this.hostContent)?.scrollToBottom(SCROLL_TIME);
    this.errorProvider.startRippleAnimation('#termsAndConditionCheckbox');
  }

  protected openCartConfigurationPage(): void {
    const { eventId, performanceId } = this.store;
    const address = ['/cart', eventId, performanceId];
    const state = { fromPayment: true };
    if (this.previousPageWasCartConfiguration)
      void this.navigation.navigateBack(address, {
        state: { ...state, animationDirection: 'forward' },
      });
    else
      void this.navigation.navigateForward(address, {
        state: { ...state, animationDirection: 'back' },
      });
  }

  protected openRegulations(): void {
    void this.linkService.open(this.regulations()?.entryRegulationsLink);
  }

  protected async goBack(): Promise<void> {
    // A second tap would leave the page below, too. The phone's own button works through overlays.
    if (this.isLeaving || this.loadingProvider.isLoading) return;
    this.isLeaving = true;
    await this.checkoutExit.goBack(this.store).finally(() => (this.isLeaving = false));
  }

  private async setupPaymentPage(): Promise<void> {
    if (!this.firstFetch) return;
    this.firstFetch = false;
    const paymentInfo = this.store.paymentInfo();
    if (paymentInfo?.eventInfo) this.shared.dispatch(PaymentActions.show({ paymentInfo }));
    await this.loadingProvider.dismiss();
  }

  private async leaveEmptyCheckout(): Promise<void> {
    if (this.isLeaving) return;
    this.isLeaving = true;
    await this.loadingProvider.dismiss();
    await this.checkoutExit.goBackToEvent(this.store.eventId, this.store.performanceId);
  }
}
