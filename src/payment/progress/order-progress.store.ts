import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, exhaustMap, filter, map, of, Subscription, timeout, timer } from 'rxjs';
import { Overlays } from '../../core/overlay/overlays';
import { AppStateActions } from '../../store/actions/app-state.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { InAppBrowser } from '../../store/model/browser-window';
import { Id } from '../../store/model/key';
import {
  OrderProcessState,
  OrderProgressResult,
  PaymentProcessingTypeOption,
  ProcessStep,
  ProcessStepStatus,
  StartOrderResponse,
} from '../../store/model/payment';
import { OrderReminders } from '../data/order-reminders';
import { OrderProgressProvider } from './order-progress.provider';
import { hasFailed, isBeforePayment, isKnown, isWaitingOutside } from './process-steps';
import { ProviderPage } from './provider-page';

const INTERVAL = 1000;
const STATUS_TIMEOUT = 10_000;
/** So long without an answer, and nobody knows how the order goes on. */
const PATIENCE = 30_000;

interface FollowedOrder {
  response: StartOrderResponse;
  browser?: InAppBrowser;
  eventId?: Id;
  performanceId?: Id;
  /** The order has ended, or the visitor's part in it. */
  close(result: OrderProgressResult): void;
}

/** Asks how an order goes on, until it has ended or nobody answers any more. */
@Injectable()
export class OrderProgressStore {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly provider = inject(OrderProgressProvider);
  private readonly reminders = inject(OrderReminders);
  private readonly overlays = inject(Overlays);
  private readonly page = inject(ProviderPage);
  private readonly listeners = new Subscription();
  private polling?: Subscription;
  private order?: FollowedOrder;
  /** Where the visitor closed the page of the payment provider. */
  private closedAt?: string;
  isClosed = false;

  readonly state = signal<OrderProcessState | undefined>(undefined);
  readonly isUnknown = signal(false);
  readonly hasEnded = computed(() => {
    const state = this.state();
    return this.isUnknown() || (!!state && hasFailed(state));
  });

  constructor() {
    inject(DestroyRef).onDestroy(() => this.cancelSubscription());
  }

  follow(order: FollowedOrder): void {
    this.order = order;
    this.state.set(order.response.state);
    this.page.prepare(order.response.redirectUrl ?? '', order.browser);
    this.listeners.add(this.page.exit$.subscribe((url) => this.onPageClosed(url)));
    this.listeners.add(
      this.actions$
        .pipe(
          ofType(AppStateActions.appStateChange),
          filter(({ appState }) => appState.isActive),
        )
        .subscribe(() => this.resfreshPaymentStatus()),
    );
    this.listeners.add(
      this.actions$.pipe(ofType(PaymentActions.stopPolling)).subscribe(() => this.giveUp()),
    );
    this.resfreshPaymentStatus();
  }

  /** Begins to ask anew: what is still on its way comes from before. */
  resfreshPaymentStatus(): void {
    this.polling?.unsubscribe();
    const orderId = this.order?.response.orderId;
    if (!orderId) return this.giveUp();
    this.isUnknown.set(false);
    let lastAnswer = Date.now();
    this.polling = timer(0, INTERVAL)
      .pipe(
        exhaustMap(() =>
          this.provider.refreshPaymentStatus$(orderId).pipe(
            timeout(STATUS_TIMEOUT),
            map((answer) => answer?.currentProcessState),
            catchError(() => of(undefined)),
          ),
        ),
      )
      .subscribe((state) => {
        // A step that only a newer app knows says no more than silence.
        if (state && (isKnown(state) || hasFailed(state))) {
          lastAnswer = Date.now();
          this.isUnknown.set(false);
          // Somebody may be paying just now: the page of the provider stays.
        } else if (Date.now() - lastAnswer >= PATIENCE && !this.page.browser())
          this.isUnknown.set(true);
        if (state) this.receive(state);
      });
  }

  /** The visitor has given up on the payment. */
  abort(url: string, retry: boolean): void {
    if (this.isClosed) return;
    const { response, eventId, performanceId } = this.order!;
    const orderProcessState = this.state() ?? null;
    this.store.dispatch(PaymentActions.aborted({ orderProcessState, url, eventId, performanceId }));
    this.reminders.giveUp(response.orderId);
    this.end({ retry, finished: false });
  }

  /** Who has closed it by mistake may still pay. */
  openPage(option?: PaymentProcessingTypeOption): void {
    this.closedAt = undefined;
    this.page.openAgain(option);
  }

  /** Goes where the visitor can go on from an order that has ended here. */
  leave(canRetry: boolean): void {
    this.end({
      retry: !this.isUnknown() && canRetry,
      finished: false,
      isUnknown: this.isUnknown(),
    });
  }

  private receive(state: OrderProcessState): void {
    const last = this.state();
    this.state.set(state);
    if (isWaitingOutside(state)) {
      // Asked once more, and still not paid.
      if (this.closedAt !== undefined) this.abort(this.closedAt, true);
      return;
    }
    // At first the server is still on its way there: the page has only just opened.
    if (isWaitingOutside(last) || !isBeforePayment(state)) this.page.close();
    const { currentProcessStep: step, currentProcessStepStatus: status } = state;
    if (step === ProcessStep.SendTickets && status === ProcessStepStatus.Failed) {
      void this.overlays.tell({ message: 'payment.progress.withoutmail', duration: 8000 });
      this.end({ retry: false, finished: true });
    } else if (hasFailed(state)) this.fail(state);
    else if (step === ProcessStep.Completed) this.end({ retry: false, finished: true });
  }

  private fail(orderProcessState: OrderProcessState): void {
    const { response, eventId, performanceId } = this.order!;
    if (orderProcessState.currentProcessStepStatus === ProcessStepStatus.Failed)
      this.store.dispatch(PaymentActions.error({ orderProcessState, eventId, performanceId }));
    this.cancelSubscription();
    // The visitor sees it now, and need not hear of it again at the next start.
    this.reminders.forgetOrder(response.orderId);
  }

  /** The order may go on without us. */
  private giveUp(): void {
    this.polling?.unsubscribe();
    this.page.close();
    this.isUnknown.set(true);
  }

  /** Who closes the page may have paid: the next answer tells. */
  private onPageClosed(url: string): void {
    // Tokens stand behind the address.
    this.closedAt = url.split(/[?#]/)[0];
    this.resfreshPaymentStatus();
  }

  private end(result: OrderProgressResult): void {
    this.isClosed = true;
    this.cancelSubscription();
    this.order!.close(result);
  }

  private cancelSubscription(): void {
    this.polling?.unsubscribe();
    this.listeners.unsubscribe();
  }
}
