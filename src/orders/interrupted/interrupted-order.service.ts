import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, timeout } from 'rxjs';
import { LinkService } from '../../core/navigation/link.service';
import { Overlays } from '../../core/overlay/overlays';
import { PaymentService } from '../../payment/data/payment.service';
import { OrderProgressProvider } from '../../payment/progress/order-progress.provider';
import { RouterActions } from '../../store/actions/router.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { OrderItem } from '../../store/model/order';
import {
  OrderProcessState,
  PaymentInfo,
  ProcessStep,
  ProcessStepStatus,
} from '../../store/model/payment';
import { BookingType } from '../../store/model/payment.enums';
import { RouteCommands } from '../../store/model/route';

type Outcome = 'success' | 'failure' | 'underWay';

/** After that nobody wants to hear of it. */
const REMINDER_LIFE = 3 * 86_400_000;
const STATUS_TIMEOUT = 15_000;

/** Tells visitors who lost the app while they paid how their order ended. */
@Injectable({ providedIn: 'root' })
export class InterruptedOrder {
  private readonly paymentService = inject(PaymentService);
  private readonly progressProvider = inject(OrderProgressProvider);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly links = inject(LinkService);
  private readonly store = inject(Store);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  /** An order that is still under way keeps its reminder: the next list of orders asks again. */
  async checkForUnfinishedOrder(orders: readonly OrderItem[]): Promise<void> {
    const reminder = await this.paymentService.getOrderReminder();
    if (!reminder) return;
    const { date, response, paymentInfo } = reminder;
    const orderId = Number(response?.orderId);
    const isRecent = Date.now() - Date.parse(date) < REMINDER_LIFE;
    const outcome = isRecent && orderId ? await this.findOutcome(orderId, orders) : undefined;
    if (outcome === 'underWay') return;
    await this.paymentService.removeOrderReminder();
    if (outcome) void this.tell(outcome, paymentInfo);
  }

  /** The list may be older than the order, or wait for the payment: only the server knows. */
  private async findOutcome(orderId: number, orders: readonly OrderItem[]): Promise<Outcome> {
    if (orders.some((order) => Number(order.orderId) === orderId)) return 'success';
    try {
      const answer$ = this.progressProvider
        .refreshPaymentStatus$(orderId)
        .pipe(timeout(STATUS_TIMEOUT));
      return toOutcome((await firstValueFrom(answer$))?.currentProcessState);
    } catch {
      return 'underWay';
    }
  }

  private tell(outcome: Outcome, paymentInfo?: PaymentInfo): Promise<unknown> | undefined {
    switch (paymentInfo?.reservation?.bookingType) {
      case BookingType.VOUCHER:
        return this.overlays.ask({
          header: 'interrupted-order.voucher.header',
          subHeader: 'interrupted-order.voucher.message',
          buttons: ['Ok'],
          outlastsPage: true,
        });
      case BookingType.MULTI_ITEM:
      case BookingType.PACKAGE:
        return outcome === 'success' ? this.tellSuccess() : this.tellFailure(paymentInfo);
      default:
        return undefined;
    }
  }

  private tellSuccess(): Promise<unknown> {
    return this.overlays.ask({
      header: 'interrupted-order.success.message',
      buttons: [
        { text: 'button.cancel', role: 'cancel' },
        this.link('interrupted-order.success.cta', ['app', 'user', 'order-overview']),
      ],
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
