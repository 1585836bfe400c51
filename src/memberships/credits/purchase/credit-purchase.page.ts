/*
 * Lets the visitor choose a voucher type and an amount, puts the voucher into the cart and leads
 * on to the payment. A purchase reserves first, then makes sure of the login, then dispatches the
 * check of the cart. A completed reservation clears the choice, so a further tap after a refused
 * login pays for the cart instead of reserving again. Entering the page refreshes the cart, and
 * leaving it keeps a reservation that is still under way from opening a login or an error message.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonCard } from '@ionic/angular/ion-card';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject, Subscription } from 'rxjs';
import { ErrorProvider } from '../../../core/errors/error.provider';
import { injectDeviceBack } from '../../../core/navigation/device-back';
import { RouterService } from '../../../core/navigation/router.service';
import { OnEnterBase } from '../../../core/pages/on-enter-base';
import { LoginService } from '../../../session/login/login.service';
import { PaymentActions } from '../../../store/actions/payment.actions';
import { VoucherActions } from '../../../store/actions/voucher.actions';
import { ErrorContext } from '../../../store/model/api-error';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { VoucherType } from '../../../store/model/voucher';
import { AuthSelectors } from '../../../store/selectors/auth.selectors';
import { PaymentSelectors } from '../../../store/selectors/payment.selectors';
import { VoucherPurchaseSelectors } from '../../../store/selectors/voucher-purchase.selectors';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { CurrencyInputComponent } from '../../../ui/currency-input/currency-input.component';
import { BackgroundDirective } from '../../../ui/directives/background.directive';
import { FailedNoteComponent } from '../../../ui/failed-note/failed-note.component';
import { FooterComponent } from '../../../ui/footer/footer.component';
import { AmountPipe } from '../../contributions/amount/amount.pipe';
import { stopCheckout } from '../../data/stop-checkout';
import { VoucherCart } from './voucher-cart';
import { VoucherProvider } from './voucher.provider';

/** Buys a voucher to give away, of a usual amount or any other. */
@Component({
  selector: 'nv-page-credit-purchase',
  templateUrl: './credit-purchase.page.html',
  styleUrl: './credit-purchase.page.scss',
  imports: [
    AmountPipe,
    BackButtonComponent,
    BackgroundDirective,
    CurrencyInputComponent,
    FailedNoteComponent,
    FooterComponent,
    IonButtons,
    IonCard,
    IonContent,
    IonFooter,
    IonHeader,
    IonRadio,
    IonRadioGroup,
    IonTitle,
    IonToolbar,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class CreditPurchasePage extends OnEnterBase {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly vouchers = inject(VoucherProvider);
  protected readonly cart = inject(VoucherCart);
  private readonly loginService = inject(LoginService);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly destroyRef = inject(DestroyRef);
  private readonly routerService = inject(RouterService);
  /**
   * Null when the page is created without an outlet around it, as in the spec.
   */
  private readonly routerOutlet = inject(IonRouterOutlet, { optional: true });
  /**
   * Read once at creation: a later change of the configuration doesn't reach the page.
   */
  protected readonly appName = inject(SALESCHANNEL_CONFIG)().AppName;
  protected readonly presets = [25, 50, 100, 200];
  protected readonly clearCustomAmount$ = new Subject<void>();
  protected readonly voucherTypes = this.store.selectSignal(
    VoucherPurchaseSelectors.selectVoucherTypes,
  );
  /**
   * Set by a failed request and by an empty list alike.
   */
  protected readonly hasFailed = signal(false);
  private readonly chosenTypeId = signal<number | undefined>(undefined);
  /** A single kind needs no choice. */
  protected readonly voucherType = computed(() => {
    // With several types, the result is undefined until one is chosen, and also when the chosen id
    // isn't in the list.
    const types = this.voucherTypes();
    return types.length === 1 ? types[0] : types.find(({ id }) => id === this.chosenTypeId());
  });
  protected readonly preset = signal<number | undefined>(undefined);
  private readonly customAmount = signal<number | null>(null);
  /**
   * A preset goes before a typed amount. 0 stands for no choice, and nothing is reserved for it.
   */
  protected readonly amount = computed(() => this.preset() ?? this.customAmount() ?? 0);
  private readonly isReserving = signal(false);
  private readonly isCheckingCart = this.store.selectSignal(PaymentSelectors.isFetching);
  /**
   * The first part covers the purchase up to its end, the second the check of the cart that it has
   * dispatched by then.
   */
  protected readonly isBusy = computed(() => this.isReserving() || this.isCheckingCart());
  /**
   * A purchase outlasts several waits, and the page may be left during any of them; this tells it
   * so.
   */
  private isShown = true;
  /**
   * Passed to the cart, which gives it to the question about another voucher as until$.
   */
  private readonly left$ = new Subject<void>();
  private readonly takeBackButton = injectDeviceBack(
    2,
    () => void this.routerService.goBack(this.routerOutlet, 'app/user'),
  );
  private backButton?: Subscription;

  constructor() {
    super();
    this.load();
    // For a page destroyed without the leaving hook. Unsubscribing twice does no harm.
    this.destroyRef.onDestroy(() => this.backButton?.unsubscribe());
  }

  ionViewWillEnter(): void {
    this.isShown = true;
    this.backButton = this.takeBackButton();
  }

  ionViewWillLeave(): void {
    // From here on, a reservation still under way ends without a login window, and its error is
    // not shown.
    this.isShown = false;
    this.left$.next();
    stopCheckout(this.store);
  }

  ionViewDidLeave(): void {
    this.backButton?.unsubscribe();
  }

  /** Also from the checkout, which opens above all tabs: what was in the cart may be paid. */
  protected override onEnter(): void {
    // Without an answer the page says what it knows.
    void this.cart.refresh().catch(() => undefined);
  }

  protected load(): void {
    // Takes back an earlier failure, since this also runs for another try.
    this.hasFailed.set(false);
    this.store.dispatch(VoucherActions.fetchTypes());
    // The reference is passed explicitly because a later try runs outside the injection context,
    // where takeUntilDestroyed couldn't find one itself.
    this.vouchers
      .fetchVoucherTypes$()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (voucherTypes) => {
          // Without any type there is nothing to buy, so an empty answer counts as a failure.
          this.hasFailed.set(!voucherTypes.length);
          this.store.dispatch(VoucherActions.fetchTypesSuccess({ voucherTypes }));
        },
        error: () => this.hasFailed.set(true),
      });
  }

  protected selectVoucherType(id: number): void {
    this.chosenTypeId.set(id);
  }

  protected setAmount(amount: number): void {
    // Preset and typed amount exclude each other, so setting one empties the other.
    this.preset.set(amount);
    this.customAmount.set(null);
    this.clearCustomAmount$.next();
  }

  protected clearSelection(): void {
    this.preset.set(undefined);
  }

  protected focusCustomAmount(amount: number | null): void {
    // The preset has to go, as it would win over the typed number: with 50 still set, a typed 25
    // would be reserved as 50.
    this.clearSelection();
    this.customAmount.set(amount);
  }

  protected async purchaseVoucher(): Promise<void> {
    // No await lies between this check and the flag, so a second tap finds the page busy already.
    if (this.isBusy()) return;
    this.isReserving.set(true);
    try {
      const type = this.voucherType();
      // Without a type or an amount, the tap is meant for what is in the cart and goes on to the
      // login. Only a declined question ends the purchase here.
      if (type && this.amount() && !(await this.reserve(type, this.amount()))) return;
      if (!this.isShown) return;
      // The login window opens only if the store knows of no authenticated user.
      const isLoggedIn =
        readNow(this.store, AuthSelectors.authenticated) ||
        (await this.loginService.loginWithModal());
      if (isLoggedIn) this.continueToPayment();
    } catch (error) {
      if (this.isShown) await this.errorProvider.presentErrorAlert(error, ErrorContext.GENERIC);
    } finally {
      // Also runs after the early returns above; otherwise the page would stay busy for good.
      this.isReserving.set(false);
    }
  }

  /** False: the visitor has thought better of it. What is in the cart is no choice any more. */
  private async reserve({ id, currency }: VoucherType, voucherAmount: number): Promise<boolean> {
    const voucher = { voucherTypeId: id, voucherAmount, currency };
    // If this throws, the lines below are skipped and the choice stays. The next tap then brings
    // the same voucher, which the cart can recognise as one already sent.
    const isInCart = await this.cart.add(voucher, this.left$);
    // Reached after a declined question as well as after a reservation, so in neither case can the
    // next tap send this amount again.
    this.clearSelection();
    this.customAmount.set(null);
    this.clearCustomAmount$.next();
    return isInCart;
  }

  private continueToPayment(): void {
    const redirectUrl = ['payment', 'checkout'];
    // The page doesn't navigate itself: the target travels with the action.
    this.store.dispatch(PaymentActions.isBookable({ partnerId: '', redirectUrl }));
  }
}
