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
import { firstValueFrom, timeout } from 'rxjs';
import { ErrorProvider } from '../../core/errors/error.provider';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { ROLLBAR } from '../../device/plugins/error-reporter.plugin';
import { ErrorContext } from '../../store/model/api-error';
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
import { BookingType, EPaymentProcessingType } from '../../store/model/payment.enums';
import { PaymentService } from '../data/payment.service';
import { OrderProgressProvider } from './order-progress.provider';
import { OrderProgressStore } from './order-progress.store';
import { hasFailed, isKnown, isWaitingOutside, progressOf } from './process-steps';

const CANCEL_TIMEOUT = 30_000;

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
  imports: [IonButton, IonIcon, TranslatePipe],
  providers: [OrderProgressStore],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderProgressComponent implements OnInit, OnDestroy {
  readonly startOrderResponse = input.required<StartOrderResponse>();
  readonly inAppBrowser = input<InAppBrowser>();
  readonly eventId = input<Id>();
  readonly performanceId = input<Id>();
  readonly bookingType = input<BookingType>();
  readonly paymentProcessingType = input<PaymentProcessingTypeOption>();

  private readonly provider = inject(OrderProgressProvider);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly rollbar = inject(ROLLBAR);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  // Leaving in the middle would hide how it ends.
  private readonly backButton = inject(Platform).backButton.subscribeWithPriority(10, () => {
    // Nothing.
  });
  private readonly paymentService = inject(PaymentService);
  private isCancelling = false;
  protected readonly store = inject(OrderProgressStore);
  protected readonly icons = ['cart', 'card', 'pricetags', 'cash', 'mail'];
  protected readonly hideIcons =
    !!inject(SALESCHANNEL_CONFIG)().APP_CONFIG.pages.paymentPage?.progressBar?.hideIcons;

  protected readonly progress = computed(() => progressOf(this.store.state()));
  protected readonly hasFailed = computed(() => hasFailed(this.store.state()));
  /** A step that the app doesn't know changes nothing on the screen. */
  protected readonly text = linkedSignal<string | undefined, string>({
    source: () => this.keyOf(this.store.state()),
    computation: (key, previous) => (key ? this.find(key) : previous?.value) ?? '',
  });
  protected readonly errorTitle = computed(() => {
    const step = this.store.state()?.currentProcessStep;
    return this.store.isUnknown()
      ? this.find('payment.unknown.title')
      : (this.find(`payment.progress.${step}.FAILED.${this.booking()}`) ??
          this.find(`payment.progress.COMPLETED.FAILED.${this.booking()}`));
  });
  protected readonly errorText = computed(() => {
    const reason = this.store.state()?.failReason;
    if (this.store.isUnknown()) return this.find('payment.unknown.text');
    return reason && this.find(`payment.progress.server.${reason}`);
  });
  protected readonly buttonKey = computed(() => {
    if (this.store.isUnknown()) return 'payment.unknown.orders';
    return this.store.state()?.retryOrderPossible
      ? 'payment.progress.button.retry'
      : 'payment.progress.button.back';
  });
  private readonly isWaiting = computed(() => {
    const state = this.store.state();
    return state?.currentProcessStep === ProcessStep.PreAuthorizePayment && isWaitingOutside(state);
  });
  protected readonly isCancellable = computed(
    () =>
      this.isWaiting() &&
      this.paymentProcessingType()?.type === EPaymentProcessingType.PayoneBluecode,
  );
  /** In the system's browser, which is closed unheard: without a way out the app would be locked. */
  protected readonly isPageOutside = computed(
    () => this.isWaiting() && !!this.startOrderResponse().redirectUrl && !this.inAppBrowser(),
  );
  private readonly booking = computed(() => this.bookingType() ?? BookingType.MULTI_ITEM);

  constructor() {
    addIcons(ICONS);
    effect(() => {
      const key = this.keyOf(this.store.state());
      if (key && !this.find(key)) this.rollbar.warning('Unknown process step or step status', key);
    });
  }

  ngOnInit(): void {
    this.store.follow({
      response: this.startOrderResponse(),
      browser: this.inAppBrowser(),
      eventId: this.eventId(),
      performanceId: this.performanceId(),
      close: (result) => void this.dismiss(result),
    });
  }

  ngOnDestroy(): void {
    this.backButton.unsubscribe();
  }

  protected async cancelBluecodePayment(): Promise<void> {
    if (this.isCancelling) return;
    this.isCancelling = true;
    await this.loadingProvider.present();
    const { orderId } = this.startOrderResponse();
    try {
      const request$ = this.provider.cancelBluecodePayment$(orderId).pipe(timeout(CANCEL_TIMEOUT));
      const answer = await firstValueFrom(request$);
      await this.loadingProvider.dismiss();
      if (answer?.cancelled) {
        void this.paymentService.removeOrderReminder();
        this.store.abort('Bluecode', true);
      } else await this.overlays.tell({ message: 'payment.cancel.notpossible', buttons: ['OK'] });
    } catch (error) {
      await this.loadingProvider.dismiss();
      // The order may have ended meanwhile.
      if (this.store.isClosed) return;
      void this.errorProvider.presentErrorAlert(error, ErrorContext.GENERIC);
      this.store.abort('Bluecode', false);
    } finally {
      this.isCancelling = false;
    }
  }

  private async dismiss(result: OrderProgressResult): Promise<void> {
    await this.loadingProvider.dismiss();
    await this.host.closest('ion-modal')?.dismiss(result);
  }

  /** Undefined for what has no words of its own. */
  private keyOf(state?: OrderProcessState): string | undefined {
    if (!state || !isKnown(state) || hasFailed(state)) return undefined;
    const { currentProcessStep: step, currentProcessStepStatus: status } = state;
    return `payment.progress.${step}.${status}.${this.booking()}`;
  }

  private find(key: string): string | undefined {
    const text: string = this.translate.instant(key);
    return text === key ? undefined : text;
  }
}
