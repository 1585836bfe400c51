/*
 * Runs the common part of a checkout screen: entering and leaving, the accepted terms, the start
 * of a payment and the ways to the event or the cart. An effect watches the cart in the payment
 * store: its first arrival takes the loading overlay away, and its absence sends the visitor to
 * the event. Ionic's hooks tie the back button and the cart check to the time the page is on
 * screen. A subclass brings the template and may put a check of its own before
 * `checkPaymentMethod`.
 */
import {
  computed,
  Directive,
  effect,
  ElementRef,
  inject,
  OnDestroy,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { Store } from '@ngrx/store';
import { Subscription } from 'rxjs';
import { ErrorProvider } from '../../core/errors/error.provider';
import { RouterService } from '../../core/navigation/router.service';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { PaymentActions } from '../../store/actions/payment.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EPaymentProcessingType } from '../../store/model/payment.enums';
import { CreditCardProvider } from '../cards/credit-card.provider';
import { PaymentService } from '../data/payment.service';
import { PaypalConfig } from '../vendors/paypal/paypal-script.service';
import { CartCheck } from './cart-check';
import { CheckoutExit } from './checkout-exit';
import { PaymentStore } from './payment.store';

const SCROLL_TIME = 300;

/** What every checkout does, however it looks. It provides the `PaymentStore`. */
@Directive()
export abstract class CheckoutPage implements OnDestroy {
  protected readonly shared = inject(Store);
  protected readonly config = inject(SALESCHANNEL_CONFIG)();
  private readonly paymentService = inject(PaymentService);
  private readonly creditCardProvider = inject(CreditCardProvider);
  private readonly checkoutExit = inject(CheckoutExit);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly navigation = inject(NavController);
  private readonly platform = inject(Platform);
  private readonly content = viewChild(IonContent);
  private readonly hostContent = inject(IonContent, { optional: true });
  private readonly routerService = inject(RouterService);
  /**
   * Read once while the page is built, as `previousUrl` may name another page when the visitor
   * moves on.
   */
  private readonly previousPageWasCartConfiguration =
    this.routerService.previousUrl.startsWith('/cart');
  private backButton?: Subscription;
  /**
   * False from the first cart on: later changes of the cart run the effect again, but must not
   * dispatch `show` twice.
   */
  private firstFetch = true;
  private isLeaving = false;

  protected readonly store = inject(PaymentStore);
  protected readonly cartCheck = inject(CartCheck);
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly hasCodes = !this.config.APP_CONFIG.hideCreditRedemption;
  protected readonly isStarting = signal(false);
  protected readonly termsAndConditionsAccepted = signal(false);
  protected readonly event = computed(() => this.store.paymentInfo()?.eventInfo);
  private readonly isWallet = computed(
    () => this.store.paymentMethod() === EPaymentProcessingType.PaypalImmediateCapture,
  );
  /**
   * The annotation matters: without it the type would be the literal 36, and a subclass could not
   * set another height.
   */
  protected readonly payPalHeight: number = 36;
  /** Its vendor's script loads when the wallet is chosen. Another cart has the same button. */
  protected readonly payPalConfig = computed<PaypalConfig | undefined>(
    () => {
      const { paypalClientId: clientId } = this.config.payment;
      // Each run makes a new object, so `equal` decides whether readers hear of it: a new amount
      // in the same currency changes nothing for them. `!one === !other` tells no config from one
      // whose currency is undefined.
      const currency = this.store.paymentInfo()?.currency;
      return clientId && this.isWallet()
        ? { clientId, currency, style: { height: this.payPalHeight } }
        : undefined;
    },
    { equal: (one, other) => one?.currency === other?.currency && !one === !other },
  );
  /** With nothing left to pay the wallet would open for nothing. */
  protected readonly displayPayPal = computed(
    () =>
      this.termsAndConditionsAccepted() &&
      this.isWallet() &&
      !this.store.nothingToPay() &&
      this.cartCheck.isConfirmed(),
  );
  /**
   * A store that loads for some other reason doesn't count as a payment under way, so both signals
   * have to hold.
   */
  protected readonly isWaiting = computed(
    () => this.cartCheck.isAsking() || (this.isStarting() && this.store.loading()),
  );

  constructor() {
    effect(() => {
      // A missing cart counts as gone only when none is being fetched and the check is confirmed.
      // Otherwise a page still loading would send its visitor off. `untracked` keeps signals read
      // in the called methods from running this effect again.
      const isAsking = this.store.paymentInfoFetching() || !this.cartCheck.isConfirmed();
      if (this.store.paymentInfo()) untracked(() => void this.setupPaymentPage());
      // A page below another one stays alive, and leads nobody away.
      else if (this.cartCheck.isOnScreen() && this.store.eventId && !isAsking)
        untracked(() => void this.leaveEmptyCheckout());
    });
  }

  /**
   * Runs on each return to a page kept alive, unlike the constructor. `leaveEmptyCheckout` leaves
   * `isLeaving` set, so without the reset here the back button would stay dead.
   */
  ionViewWillEnter(): void {
    this.cartCheck.enter();
    this.isLeaving = false;
    // Ionic calls the handler of the highest priority, and its own navigation has 0. A page left
    // below must unsubscribe, or it would answer for the one above.
    this.backButton = this.platform.backButton.subscribeWithPriority(3, () => this.goBack());
  }

  ionViewDidLeave(): void {
    this.cartCheck.leave();
    this.creditCardProvider.clearCreditCardCheck();
    this.backButton?.unsubscribe();
  }

  ngOnDestroy(): void {
    this.backButton?.unsubscribe();
    // In the cart the visitor is still about to pay: what was chosen here is there on the way back.
    if (!this.routerService.currentUrl.startsWith('/cart')) this.paymentService.clearPaymentInfo();
  }

  protected async checkPaymentMethod(): Promise<void> {
    this.isStarting.set(true);
    // `finally` lowers the flag after a failure too, and the rejection still reaches the caller.
    await this.paymentService.startPaymentProcess().finally(() => this.isStarting.set(false));
  }

  protected async showTermsAndConditionsCheckbox(): Promise<void> {
    // The content may be in the page's own template or around the page. The scroll is awaited so
    // that the ripple starts when the box is in view.
    await (this.content() ?? this.hostContent)?.scrollToBottom(SCROLL_TIME);
    this.errorProvider.startRippleAnimation('#termsAndConditionCheckbox');
  }

  protected openCartConfigurationPage(): void {
    const { eventId, performanceId } = this.store;
    const address = ['/cart', eventId, performanceId];
    const state = { fromPayment: true };
    // Who came from the cart goes back to it, so that no second one piles up on the stack. The
    // state names the opposite direction for the animation in both cases.
    if (this.previousPageWasCartConfiguration)
      void this.navigation.navigateBack(address, {
        state: { ...state, animationDirection: 'forward' },
      });
    else
      void this.navigation.navigateForward(address, {
        state: { ...state, animationDirection: 'back' },
      });
  }

  protected async goBack(): Promise<void> {
    // A second tap would leave the page below, too. The phone's own button works through overlays.
    if (this.isLeaving || this.loadingProvider.isLoading) return;
    // Set before the first `await`, so that a second tap meets it. It is lowered at the end, as
    // the visitor may still be on this page.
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

  /**
   * The flag stays set here, since the effect may run again before the page is gone and would
   * navigate twice.
   */
  private async leaveEmptyCheckout(): Promise<void> {
    if (this.isLeaving) return;
    this.isLeaving = true;
    await this.loadingProvider.dismiss();
    await this.checkoutExit.goBackToEvent(this.store.eventId, this.store.performanceId);
  }
}
