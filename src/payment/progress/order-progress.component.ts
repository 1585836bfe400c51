/*
 * Shows one order as a bar, a text and, at the end, an error with a button. What is on the screen
 * is computed from the state in OrderProgressStore, which belongs to this component alone. On init
 * the order goes to the store together with a callback, and the store uses that to end the dialog
 * with a result. The page of the provider is shown later, once the sheet has entered.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  OnDestroy,
  OnInit,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Platform } from '@ionic/angular/platform';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  card,
  cardOutline,
  cart,
  cartOutline,
  cash,
  cashOutline,
  mail,
  mailOutline,
  pricetags,
  pricetagsOutline,
} from 'ionicons/icons';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { ROLLBAR } from '../../device/plugins/error-reporter.plugin';
import { findText } from '../../store/format/text';
import { InAppBrowser } from '../../store/model/browser-window';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Id } from '../../store/model/key';
import {
  OrderProcessState,
  OrderProgressResult,
  PaymentProcessingTypeOption,
  ProcessStep,
  StartOrderResponse,
} from '../../store/model/payment';
import { BookingType } from '../../store/model/payment.enums';
import { OrderProgressStore } from './order-progress.store';
import { hasFailed, isKnown, isWaitingOutside, progressOf } from './process-steps';
import { ProviderPage } from './provider-page';
import { WaitingOrderComponent } from './waiting-order.component';

/**
 * The constructor registers these by name. Each entry of `icons` below is here twice, filled and
 * as an outline, so a new one there should get both.
 */
const ICONS = {
  card,
  cardOutline,
  cart,
  cartOutline,
  cash,
  cashOutline,
  mail,
  mailOutline,
  pricetags,
  pricetagsOutline,
};

/** Shows how an order goes through. It closes itself when the tickets are there. */
@Component({
  selector: 'nv-order-progress',
  templateUrl: './order-progress.component.html',
  styleUrl: './order-progress.component.scss',
  imports: [IonButton, IonIcon, TranslatePipe, WaitingOrderComponent],
  providers: [OrderProgressStore, ProviderPage],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderProgressComponent implements OnInit, OnDestroy {
  readonly startOrderResponse = input.required<StartOrderResponse>();
  readonly inAppBrowser = input<InAppBrowser>();
  readonly eventId = input<Id>();
  readonly performanceId = input<Id>();
  readonly bookingType = input<BookingType>();
  readonly paymentProcessingType = input<PaymentProcessingTypeOption>();
  readonly leadsToOrders = input(false);
  readonly orderName = input('');
  /**
   * Makes the button offer another try whatever retryOrderPossible says.
   */
  readonly wasLeft = input(false);

  private readonly loadingProvider = inject(LoadingProvider);
  private readonly translate = inject(TranslateService);
  private readonly rollbar = inject(ROLLBAR);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  // Leaving in the middle would hide how it ends.
  private readonly backButton = inject(Platform).backButton.subscribeWithPriority(10, () => {
    // Nothing.
  });
  private readonly page = inject(ProviderPage);
  protected readonly store = inject(OrderProgressStore);
  protected readonly icons = ['cart', 'card', 'pricetags', 'cash', 'mail'];
  protected readonly hideIcons =
    !!inject(SALESCHANNEL_CONFIG)().APP_CONFIG.pages.paymentPage?.progressBar?.hideIcons;

  protected readonly progress = computed(() => progressOf(this.store.state()));
  protected readonly hasFailed = computed(() => hasFailed(this.store.state()));
  /** A step that the app doesn't know changes nothing on the screen. */
  protected readonly text = linkedSignal<string | undefined, string>({
    source: () => this.keyOf(this.store.state()),
    // Without a key the last text stays: after "Validating payment data" an unheard-of step leaves
    // these words in place. A key that has no translation gives an empty text instead.
    computation: (key, previous) => (key ? this.find(key) : previous?.value) ?? '',
  });
  /**
   * An unknown outcome is no failure and goes first. Otherwise a step without a title of its own
   * falls back to that of COMPLETED, so a cancelled step the app has never heard of still gets
   * one.
   */
  protected readonly errorTitle = computed(() => {
    const step = this.store.state()?.currentProcessStep;
    return this.store.isUnknown()
      ? this.find('payment.unknown.title')
      : (this.find(`payment.progress.${step}.FAILED.${this.booking()}`) ??
          this.find(`payment.progress.COMPLETED.FAILED.${this.booking()}`));
  });
  /**
   * Undefined when the server gave no reason, or one that has no translation.
   */
  protected readonly errorText = computed(() => {
    const reason = this.store.state()?.failReason;
    if (this.store.isUnknown()) return this.find('payment.unknown.text');
    return reason && this.find(`payment.progress.server.${reason}`);
  });
  /** One that has only been in the way says nothing about what the visitor buys now. */
  protected readonly canRetry = computed(
    () => this.wasLeft() || !!this.store.state()?.retryOrderPossible,
  );
  /**
   * The unknown outcome is asked for first: such an order may have gone through, so another try
   * must not be offered.
   */
  protected readonly buttonKey = computed(() => {
    if (this.store.isUnknown())
      return this.leadsToOrders() ? 'payment.unknown.orders' : 'button.close';
    return this.canRetry() ? 'payment.progress.button.retry' : 'payment.progress.button.back';
  });
  protected readonly isWaiting = computed(() => {
    const state = this.store.state();
    return state?.currentProcessStep === ProcessStep.PreAuthorizePayment && isWaitingOutside(state);
  });
  /**
   * The last part of the text keys. An order without a booking type uses the words for MULTI_ITEM.
   */
  private readonly booking = computed(() => this.bookingType() ?? BookingType.MULTI_ITEM);

  constructor() {
    addIcons(ICONS);
    // Runs again with each new state. Unknown steps and failures have no key, so what is reported
    // is a known step and status for which the translations lack a text.
    effect(() => {
      const key = this.keyOf(this.store.state());
      if (key && !this.find(key)) this.rollbar.warning('Unknown process step or step status', key);
    });
  }

  ngOnInit(): void {
    // Done here and not in the constructor, because a required input throws when it is read before
    // it is set.
    this.store.follow({
      response: this.startOrderResponse(),
      browser: this.inAppBrowser(),
      eventId: this.eventId(),
      performanceId: this.performanceId(),
      close: (result) => void this.dismiss(result),
    });
  }

  /** The sheet has to be there by then: below another app Android draws nothing. */
  ionViewDidEnter(): void {
    this.page.show();
  }

  ngOnDestroy(): void {
    // The handler swallows the back button. Left subscribed, it would go on blocking handlers of
    // lower priority after the dialog has closed.
    this.backButton.unsubscribe();
  }

  /**
   * The loading overlay goes first, then the modal around this component, which passes the result
   * to whoever opened it. Outside of an ion-modal nothing is closed.
   */
  private async dismiss(result: OrderProgressResult): Promise<void> {
    await this.loadingProvider.dismiss();
    await this.host.closest('ion-modal')?.dismiss(result);
  }

  /** Undefined for what has no words of its own. */
  private keyOf(state?: OrderProcessState): string | undefined {
    if (!state || !isKnown(state) || hasFailed(state)) return undefined;
    const { currentProcessStep: step, currentProcessStepStatus: status } = state;
    // For example payment.progress.PREAUTHORIZEPAYMENT.INPROGRESS, followed by the booking type.
    return `payment.progress.${step}.${status}.${this.booking()}`;
  }

  private find(key: string): string | undefined {
    return findText(key, this.translate);
  }
}
