/*
 * Follows the tab of current orders through an unreadable answer, a retry, an empty answer and a
 * payment whose tickets are still to come. The real orders effects run against a simulated server,
 * so the path from action to request to store to page is covered. The steps build on one another
 * and cannot be reordered.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { OrderReminders } from '../../payment/data/order-reminders';
import { AuthActions } from '../../store/actions/auth.actions';
import { OrdersActions } from '../../store/actions/orders.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { PaymentInfo } from '../../store/model/payment';
import { BookingType, EPaymentProcessingType } from '../../store/model/payment.enums';
import { startStore } from '../../testing/start-store';
import { OrdersEffects } from '../data/orders.effects';
import { OrdersTabComponent } from './orders-tab.component';

it('says that there are no tickets only when the server said so', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ animated: false }),
      provideHttpClient(),
      provideHttpClientTesting(),
      provideRouter([]),
      provideTranslateService(),
      startStore(OrdersEffects),
      { provide: SALESCHANNEL_CONFIG, useValue: signal({ APP_CONFIG: {} }) },
    ],
  });
  const fixture = TestBed.createComponent(OrdersTabComponent);
  const page = fixture.nativeElement as HTMLElement;
  // expectOne throws unless exactly one matching request is open, so a request must have been sent
  // before each call. The result names which of the two notes is on the page, which also shows
  // that the other one is absent.
  const answer = async (body: object | null) => {
    const server = TestBed.inject(HttpTestingController);
    server.expectOne(({ url }) => url.endsWith('/order/mytickets')).flush(body);
    await fixture.whenStable();
    return ['nv-failed-note', 'nv-no-orders'].filter((name) => page.querySelector(name));
  };

  // The login goes into the store before the first fetch, so the orders are asked for on behalf of
  // a known visitor.
  const user = { id: 7, authenticated: true };
  TestBed.inject(Store).dispatch(AuthActions.persistLogin({ user }));
  TestBed.inject(Store).dispatch(OrdersActions.fetchCurrent());
  // A body of null is no list of orders, and must be shown as a failure, not as "no tickets".
  expect(await answer(null)).toEqual(['nv-failed-note']);
  // The click has to send a second request by itself; without it the next expectOne would throw.
  page.querySelector<HTMLElement>('nv-failed-note ion-button')!.click();
  expect(await answer({ items: [], resultsCount: 0 })).toEqual(['nv-no-orders']);

  // Whoever has just paid would buy again.
  TestBed.inject(OrderReminders).remember({
    response: { orderId: 0 },
    paymentInfo: { reservation: { bookingType: BookingType.PACKAGE } } as PaymentInfo,
    paymentProcessingType: { type: EPaymentProcessingType.CC },
  });
  await fixture.whenStable();
  // The server's answer is still an empty list, so it is the remembered payment alone that
  // replaces the note.
  expect(page.querySelector('nv-no-orders')).toBeNull();
  expect(page.querySelector('[role=status]')?.textContent).toBe('order-overview.awaited');
});
