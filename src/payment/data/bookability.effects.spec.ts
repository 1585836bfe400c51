/*
 * Checks that clearing the payment info cancels a running bookability check for a donation, so
 * that a late answer cannot lead to the checkout.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { PaymentActions } from '../../store/actions/payment.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { startStore } from '../../testing/start-store';
import { BookabilityEffects } from './bookability.effects';

it('opens no checkout for a donation once its page was left', () => {
  const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', payment: {} };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideHttpClient(),
      provideHttpClientTesting(),
      provideTranslateService(),
      startStore(BookabilityEffects),
      { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
    ],
  });
  const store = TestBed.inject(Store);
  // There is no performanceId, so the effect asks for the payment info of the cart instead of
  // checking a performance.
  store.dispatch(PaymentActions.isBookable({ partnerId: 8, redirectUrl: ['payment', 'checkout'] }));
  const request = TestBed.inject(HttpTestingController).expectOne(
    '/api/payment?salesChannelKey=lmapp',
  );
  store.dispatch(PaymentActions.clearPaymentInfo());
  // The action reaches takeUntil synchronously and ends the HTTP subscription, so the cancellation
  // can be checked without waiting.
  expect(request.cancelled).toBe(true);
});
