import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, timeout } from 'rxjs';
import { LinkService } from '../../core/navigation/link.service';
import { Overlays } from '../../core/overlay/overlays';
import { OrderReminders } from '../../payment/data/order-reminders';
import { OrderName } from '../../payment/order/order-name';
import { isOrderOf, purchaseOf, readOpenCart } from '../../payment/order/purchase';
import { UnknownOutcome } from '../../payment/order/unknown-outcome';
import { OrderProgressProvider } from '../../payment/progress/order-progress.provider';
import { PaymentActions } from '../../store/actions/payment.actions';
import { RouterActions } from '../../store/actions/router.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Id, isSameId } from '../../store/model/key';
import { OrderItem } from '../../store/model/order';
import {
  bringsTickets,
  OrderProcessState,
  OrderReminder,
  PaymentInfo,
  ProcessStep,
  ProcessStepStatus,
} from '../../store/model/payment';
import { RouteCommands } from '../../store/model/route';
import { RootState } from '../../store/state/root.state';
import { NewTickets } from '../data/new-tickets';

type Outcome = 'success' | 'failure' | 'underWay' | 'unknown';

/** After that nobody wants to hear of it. */
const REMINDER_LIFE = 3 * 86_400_000;
const STATUS_TIMEOUT = 15_000;
const NOT_FOUND = 404;
/** So long it takes at most until the tickets of an order are in the list. */
const PATIENCE = 180_000;

/** Finds out how an order ended that the visitor has lost sight of, and tells. */
@Injectable({ providedIn: 'root' })
export class InterruptedOrder {
  private readonly reminders = inject(OrderReminders);
  private readonly newTickets = inject(NewTickets);
  private readonly progressProvider = inject(OrderProgressProvider);
  private readonly unknownOutcome = inject(UnknownOutcome);
  private readonly orderName = inject(OrderName);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly links = inject(LinkService);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  /** An order that is still under way keeps its reminder: the next list of orders asks again. */
  async checkForUnfinishedOrder(orders: readonly OrderItem[]): Promise<void> {
    for (const reminder of await this.reminders.get()) {
      const tickets = this.findTickets(reminder, orders);
      const outcome = await this.findOutcome(reminder, tickets.length > 0);
      // The visitor may have seen it meanwhile.
      if (outcome === 'underWay' || !this.reminders.open().includes(reminder)) continue;
      if (outcome === 'success')
        this.reminders.settle(reminder, tickets[0]?.orderId ?? reminder.response.orderId);
      else this.reminders.forget(reminder);
      // One after another: two that went through may be told in the same words.
      if (outcome === 'success' || (outcome && !reminder.isGivenUp))
        await this.tell(outcome, reminder, tickets);
    }
  }

  /** Without a number it is a new one for the same, maybe from another device. */
  private findTickets(
    { response, paymentInfo, otherOrders }: OrderReminder,
    orders: readonly OrderItem[],
  ): OrderItem[] {
    const linesOf = (id: Id) => orders.filter(({ orderId }) => isSameId(orderId, id));
    const number = Number(response?.orderId);
    if (number) return linesOf(number);
    const order = orders.find(
      ({ orderId }) =>
        !otherOrders?.some((id) => isSameId(id, orderId)) &&
        isOrderOf(paymentInfo, linesOf(orderId)),
    );
    return order ? linesOf(order.orderId) : [];
  }

  private async findOutcome(
    { response, paymentInfo, date, otherOrders, isGivenUp }: OrderReminder,
    hasTickets: boolean,
  ): Promise<Outcome | undefined> {
    const orderId = Number(response?.orderId);
    const age = Date.now() - Date.parse(date);
    if (!(age < REMINDER_LIFE) || Number.isNaN(orderId)) return undefined;
    if (orderId) return hasTickets ? 'success' : this.askFor(orderId);
    if (!bringsTickets(paymentInfo)) return 'unknown';
    // Where the others are not known, it may be one of them.
    if (hasTickets) return otherOrders ? 'success' : 'unknown';
    // The clock may have been put back since.
    return isGivenUp || Math.abs(age) > PATIENCE ? 'unknown' : 'underWay';
  }

  /** The list may be older than the order, or wait for the payment: only the server knows. */
  private async askFor(orderId: number): Promise<Outcome> {
    try {
      const answer$ = this.progressProvider
        .refreshPaymentStatus$(orderId)
        .pipe(timeout(STATUS_TIMEOUT));
      return toOutcome((await firstValueFrom(answer$))?.currentProcessState);
    } catch (error) {
      const isGone = error instanceof HttpErrorResponse && error.status === NOT_FOUND;
      return isGone ? 'unknown' : 'underWay';
    }
  }

  private tell(
    outcome: Outcome,
    { response, paymentInfo }: OrderReminder,
    tickets: OrderItem[],
  ): Promise<unknown> {
    if (outcome === 'success')
      return this.tellSuccess(
        paymentInfo,
        // Without a number they may have other seats than the cart had.
        response.orderId ? this.orderName.of(paymentInfo) : this.orderName.ofTickets(tickets),
      );
    if (outcome === 'failure') return this.tellFailure(paymentInfo);
    return this.unknownOutcome.tell(paymentInfo, false);
  }

  private tellSuccess(paymentInfo: PaymentInfo, message: string): Promise<unknown> {
    // Its checkout may still be open, and would invite to buy again.
    const open = readOpenCart(this.store);
    if (open && purchaseOf(open) === purchaseOf(paymentInfo))
      this.store.dispatch(PaymentActions.clearPaymentInfo());
    if (bringsTickets(paymentInfo)) this.newTickets.announce();
    const toTickets = [
      { text: 'button.close', role: 'cancel' },
      this.link('interrupted-order.success.cta', ['app', 'user', 'order-overview']),
    ];
    return this.overlays.ask({
      header: 'interrupted-order.success.message',
      message,
      buttons: bringsTickets(paymentInfo) ? toTickets : ['Ok'],
      outlastsPage: true,
    });
  }

  private tellFailure(paymentInfo: PaymentInfo): Promise<unknown> {
    const wayBack = this.findWayBack(paymentInfo);
    const sentences = ['interrupted-order.failure.message'];
    if (wayBack) sentences.push('interrupted-order.failure.tryagain');
    return this.overlays.ask({
      header: 'interrupted-order.failure.header',
      subHeader: sentences.map((key) => this.translate.instant(key)).join(' '),
      message: this.orderName.of(paymentInfo),
      buttons: [
        { text: 'button.cancel', role: 'cancel' },
        {
          text: 'interrupted-order.failure.ctaContact',
          handler: () => void this.links.open(`mailto:${this.saleschannelConfig().SUPPORT_MAIL}`),
        },
        wayBack ?? 'Ok',
      ],
      outlastsPage: true,
    });
  }

  /** To what they wanted to book. */
  private findWayBack({ reservation, eventInfo }: PaymentInfo) {
    const packageId = reservation.packageId;
    if (packageId)
      return this.link('interrupted-order.failure.ctaPackage', [
        'app',
        'home',
        'package',
        packageId,
      ]);
    if (!eventInfo?.id) return undefined;
    const ids = [eventInfo.id, eventInfo.selectedPerformance?.id].filter((id) => id !== undefined);
    return this.link('interrupted-order.failure.ctaEvent', ['app', 'home', 'performances', ...ids]);
  }

  private link(text: string, commands: RouteCommands) {
    return { text, handler: () => this.store.dispatch(RouterActions.navigate(commands)) };
  }
}

function toOutcome(state?: OrderProcessState): Outcome {
  const { Failed, Cancelled } = ProcessStepStatus;
  const { currentProcessStep: step, currentProcessStepStatus: status } = state ?? {};
  // The mail alone got lost: the tickets are in the app.
  if (step === ProcessStep.SendTickets && status === Failed) return 'success';
  if (status === Failed || status === Cancelled) return 'failure';
  return step === ProcessStep.Completed ? 'success' : 'underWay';
}
