import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { Overlays } from '../../core/overlay/overlays';
import { PaymentService } from '../../payment/data/payment.service';
import { OrderProgressProvider } from '../../payment/progress/order-progress.provider';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { BookingType } from '../../store/model/payment.enums';
import { startStore } from '../../testing/start-store';
import { InterruptedOrder } from './interrupted-order.service';

it.each([
  ['COMPLETED', 'COMPLETED', 'interrupted-order.success.message'],
  ['COMPLETED', 'FAILED', 'interrupted-order.failure.header'],
  ['PREAUTHORIZEPAYMENT', 'CANCELLED', 'interrupted-order.failure.header'],
  // Only the mail: nobody has to buy again.
  ['SENDTICKETS', 'FAILED', 'interrupted-order.success.message'],
  ['ORDERPARTNER', 'PROCESSING', undefined],
])('an interrupted order at %s %s says %s', async (step, status, header) => {
  const removeOrderReminder = vi.fn();
  const ask = vi.fn();
  const reminder = {
    date: new Date().toISOString(),
    response: { orderId: 5 },
    paymentInfo: { reservation: { bookingType: BookingType.MULTI_ITEM } },
  };
  const currentProcessState = { currentProcessStep: step, currentProcessStepStatus: status };
  TestBed.configureTestingModule({
    providers: [
      startStore(),
      provideTranslateService(),
      { provide: SALESCHANNEL_CONFIG, useValue: signal({}) },
      { provide: Overlays, useValue: { ask } },
      {
        provide: PaymentService,
        useValue: { getOrderReminder: () => Promise.resolve(reminder), removeOrderReminder },
      },
      {
        provide: OrderProgressProvider,
        useValue: { refreshPaymentStatus$: () => of({ currentProcessState }) },
      },
    ],
  });
  await TestBed.inject(InterruptedOrder).checkForUnfinishedOrder([]);
  expect(ask.mock.calls[0]?.[0].header).toBe(header);
  expect(removeOrderReminder).toHaveBeenCalledTimes(header ? 1 : 0);
});
