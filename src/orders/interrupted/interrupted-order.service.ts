import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { LinkService } from '../../core/navigation/link.service';
import { Overlays } from '../../core/overlay/overlays';
import { StorageService } from '../../core/storage/storage.service';
import { RouterActions } from '../../store/actions/router.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { OrderItem } from '../../store/model/order';
import {
  OrderProcessState,
  PaymentInfo,
  ProcessStep,
  ProcessStepStatus,
  StartOrderResponse,
} from '../../store/model/payment';
import { BookingType } from '../../store/model/payment.enums';
import { RouteCommands } from '../../store/model/route';
import { StorageKeys } from '../../store/model/storage-keys';
import { isRecord, readStored } from '../../store/model/stored';
import { OrderProvider } from '../data/order.provider';

/** The last order that was started, until somebody hears how it ended. */
interface OrderReminder {
  date?: string;
  response?: Partial<StartOrderResponse>;
  paymentInfo?: Partial<PaymentInfo>;
}

type Outcome = 'success' | 'failure' | 'underWay';

/** After that nobody wants to hear of it. */
const REMINDER_LIFE = 3 * 86_400_000;

/** Tells visitors who lost the app while they paid how their order ended. */
@Injectable({ providedIn: 'root' })
export class InterruptedOrder {
  private readonly storage = inject(StorageService);
  private readonly orderProvider = inject(OrderProvider);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly links = inject(LinkService);
  private readonly store = inject(Store);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  /** An order that is still under way keeps its reminder: the next list of orders asks again. */
  async checkForUnfinishedOrder(orders: readonly OrderItem[]): Promise<void> {
    const reminder = await this.getOrderReminder();
    if (!reminder) return;
    const { date, response, paymentInfo = {} } = reminder;
    const orderId = Number(response?.orderId);
    const isRecent = Date.now() - Date.parse(date ?? '') < REMINDER_LIFE;
    const outcome = isRecent && orderId ? await this.findOutcome(orderId, orders) : undefined;
    if (outcome === 'underWay') return;
    await this.storage.remove(StorageKeys.KEY_ORDER_REMINDER);
    if (outcome) void this.tell(outcome, paymentInfo);
  }

  private async getOrderReminder(): Promise<OrderReminder | undefined> {
    const stored = await this.storage.get(StorageKeys.KEY_ORDER_REMINDER);
    return isRecord(stored) ? stored : readStored<OrderReminder>(stored, isRecord);
  }

  /** The list may be older than the order, or wait for the payment: only the server knows. */
  private async findOutcome(orderId: number, orders: readonly OrderItem[]): Promise<Outcome> {
    if (orders.some((order) => Number(order.orderId) === orderId)) return 'success';
    try {
      return toOutcome(await firstValueFrom(this.orderProvider.fetchOrderState$(orderId)));
    } catch {
      return 'underWay';
    }
  }

  private tell(outcome: Outcome, paymentInfo: Partial<PaymentInfo>): Promise<unknown> | undefined {
    switch (paymentInfo.reservation?.bookingType) {
      case BookingType.VOUCHER:
        return this.overlays.ask({
          header: 'interrupted-order.voucher.header',
          subHeader: 'interrupted-order.voucher.message',
          buttons: ['Ok'],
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
    });
  }

  private tellFailure({ reservation, eventInfo }: Partial<PaymentInfo>): Promise<unknown> {
    const packageId = reservation?.packageId;
    const eventId = eventInfo?.id;
    const performanceId = eventInfo?.selectedPerformance?.id;
    const sentences = ['interrupted-order.failure.message'];
    if (packageId || eventId) sentences.push('interrupted-order.failure.tryagain');
    const event = [
      'app',
      'home',
      'performances',
      eventId!,
      ...(performanceId ? [performanceId] : []),
    ];
    return this.overlays.ask({
      header: 'interrupted-order.failure.header',
      subHeader: sentences.map((key) => this.translate.instant(key)).join(' '),
      buttons: [
        { text: 'button.cancel', role: 'cancel' },
        {
          text: 'interrupted-order.failure.ctaContact',
          handler: () => void this.links.open(`mailto:${this.saleschannelConfig().SUPPORT_MAIL}`),
        },
        packageId
          ? this.link('interrupted-order.failure.ctaPackage', ['app', 'home', 'package', packageId])
          : eventId
            ? this.link('interrupted-order.failure.ctaEvent', event)
            : 'Ok',
      ],
    });
  }

  private link(text: string, commands: RouteCommands) {
    return { text, handler: () => this.store.dispatch(RouterActions.navigate(commands)) };
  }
}

function toOutcome({ currentProcessStep, currentProcessStepStatus }: OrderProcessState): Outcome {
  if (currentProcessStep === ProcessStep.Completed) return 'success';
  const { Failed, Cancelled } = ProcessStepStatus;
  return [Failed, Cancelled].includes(currentProcessStepStatus) ? 'failure' : 'underWay';
}
