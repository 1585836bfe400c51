/*
 * Plays through a booking that is held up by missing customer data, with the sheet, the loading
 * indicator and the error alert replaced by mocks. Each row sets what the sheet returns and how
 * the server answers, and says whether the waiting action is dispatched in the end.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { ErrorProvider } from '../../core/errors/error.provider';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { PaymentActions } from '../../store/actions/payment.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { startStore } from '../../testing/start-store';
import { CustomerFormEffects } from './customer-form.effects';

it.each([
  ['goes on once the data are saved', { canContinue: true }, 200, true],
  ['ends when the form is closed', undefined, 200, false],
  ['ends with a word when there is no form to be had', { canContinue: true }, 500, false],
])('a booking that lacks data %s', async (_, data, status, isResumed) => {
  const loading = { dismiss: vi.fn().mockResolvedValue(undefined) };
  const presentErrorAlert = vi.fn();
  const openSheet = vi.fn().mockResolvedValue({ data });
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      startStore(CustomerFormEffects),
      { provide: LoadingProvider, useValue: loading },
      provideRouter([]),
      { provide: ErrorProvider, useValue: { presentErrorAlert } },
      { provide: Overlays, useValue: { openSheet } },
      {
        provide: SALESCHANNEL_CONFIG,
        useValue: signal({ BASE_API_URL: '/api', SALESCHANNEL: 'lmapp' }),
      },
    ],
  });
  const actions: Action[] = [];
  TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  const continueAction = PaymentActions.clearPaymentInfo();
  const missing = ProfileActions.updateRequiredCustomerValues({ partnerId: 12, continueAction });
  TestBed.inject(Store).dispatch(missing);
  // The second request arrives while the first is open and has to be ignored. Were it sent too,
  // expectOne would find two matching requests and fail.
  TestBed.inject(Store).dispatch(missing);
  TestBed.inject(HttpTestingController)
    .expectOne('/api/customer/requiredinfo/12?salesChannelKey=lmapp')
    .flush({ form: '[]' }, { status, statusText: '-' });
  // With status 200 the indicator is dismissed twice, before the sheet opens and at the end of the
  // stream; with 500 just at the end. That last dismissal comes after the waiting action is
  // dispatched, so the checks below can follow at once.
  await vi.waitFor(() => expect(loading.dismiss).toHaveBeenCalledTimes(status === 200 ? 2 : 1));
  // Skips the two actions the test dispatched itself, leaving those that the effect added.
  expect(actions.slice(2)).toEqual(isResumed ? [continueAction] : []);
  expect(presentErrorAlert).toHaveBeenCalledTimes(status === 200 ? 0 : 1);
});
