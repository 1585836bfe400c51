/*
 * Checks how PaymentStore sends donation changes, with a real NgRx store and a fake HTTP backend.
 * The tests pick amounts, answer the requests by hand and then compare the donation in the state
 * with the loading flag. They cover quick picks, typed amounts, a failed removal and an answer
 * that arrives after the checkout is gone.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { Overlays } from '../../core/overlay/overlays';
import { PaymentActions } from '../../store/actions/payment.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { ContributionOption } from '../../store/model/contribution';
import { startStore } from '../../testing/start-store';
import { PaymentService } from '../data/payment.service';
import { PaymentStore } from './payment.store';

const URL = '/api/cart/contributions';
const contributionOption = {
  id: 3,
  amounts: [{ amount: 5 }, { amount: 10 }],
} as ContributionOption;
/**
 * The tickets cost 40 and the donation comes on top, so cart(5) totals 45 and cart(0) has no
 * contribution item. The item carries the id as the string '3' while the option has the number 3,
 * so the lookup has to match across both types.
 */
const cart = (amount: number) => ({
  executedTicketPriceAmount: 40,
  executedShoppingCartAmount: 40 + amount,
  contributionItems: amount
    ? [{ contributionOptionId: '3', executedSalesPriceBrutto: amount }]
    : [],
});

describe('a donation in the checkout', () => {
  let server: HttpTestingController;
  let checkout: PaymentStore;
  // Shared by all tests in this block, which is why its calls are cleared before each one.
  const ask = vi.fn().mockResolvedValue({});

  beforeEach(() => {
    ask.mockClear();
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', payment: {} };
    TestBed.configureTestingModule({
      providers: [
        PaymentStore,
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        startStore(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: Overlays, useValue: { ask } },
        {
          provide: ActivatedRoute,
          useValue: { snapshot: { paramMap: convertToParamMap({ eventId: '7' }) } },
        },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    checkout = TestBed.inject(PaymentStore);
    // Every test starts from a cart that already holds a donation of 5.
    const paymentInfo = { reservation: cart(5), contributionOption, paymentProcessingTypes: [] };
    TestBed.inject(Store).dispatch(
      PaymentActions.isBookableSuccess({ paymentInfo, redirectUrl: null }),
    );
  });

  afterEach(() => vi.useRealTimers());

  const pick = (selectedAmount: number) =>
    checkout.updateContribution({ selectedAmount, contributionOption });
  // A real timer fires after the pending promise callbacks, so sendChanges() has moved on by then.
  const settle = () => new Promise((resolve) => setTimeout(resolve));
  const donated = () => checkout.existingContribution()?.executedSalesPriceBrutto;

  it('is the newest amount, however quickly it was picked', async () => {
    // 10 goes out at once. While it is under way, 0 is replaced by 20, so no removal is ever
    // requested.
    [10, 0, 20].forEach(pick);
    const first = server.expectOne(URL);
    expect(first.request.body.amount).toBe(10);
    first.flush(cart(10));
    await settle();
    // 10 has been accepted, yet the state still says 5: the store is updated once the last change
    // is through.
    expect([donated(), checkout.loading()]).toEqual([5, true]);
    const last = server.expectOne(URL);
    expect(last.request.body.amount).toBe(20);
    last.flush(cart(20));
    await settle();
    expect([donated(), checkout.loading()]).toEqual([20, false]);
  });

  it('is sent once it is typed, and the order waits for it', async () => {
    vi.useFakeTimers();
    const waitFor = vi.spyOn(TestBed.inject(PaymentService), 'waitFor');
    // The amounts come at 0, 400 and 800 ms. The waits end at 500 and 1000 ms, each finding a
    // newer amount, and the one for 15 ends at 1500 ms. So nothing has been sent at 1200 ms, and
    // one request is there at 1800 ms.
    for (const selectedAmount of [null, 1, 15]) {
      checkout.updateContribution({ selectedAmount, contributionOption, isTyped: true });
      await vi.advanceTimersByTimeAsync(400);
    }
    server.expectNone(URL);
    await vi.advanceTimersByTimeAsync(600);
    const request = server.expectOne(URL);
    expect(request.request.body.amount).toBe(15);
    request.flush(cart(15));
    vi.useRealTimers();
    expect(await waitFor.mock.calls[0][0]).toBe(true);
    expect([donated(), waitFor.mock.calls.length]).toEqual([15, 1]);
  });

  it('stays in the total when it could not be removed, and the visitor hears of it', async () => {
    pick(0);
    server.expectOne(`${URL}?salesChannelKey=lmapp`).flush(null, { status: 503, statusText: 'No' });
    await settle();
    expect([donated(), checkout.loading(), ask.mock.calls.length]).toEqual([5, false, 1]);
    // The failure has ended the loading state, so a new pick starts a request of its own.
    pick(0);
    server.expectOne(`${URL}?salesChannelKey=lmapp`).flush(cart(0));
    await settle();
    expect(donated()).toBeUndefined();
  });

  it('changes nothing in the next cart when its answer comes too late', async () => {
    pick(10);
    const request = server.expectOne(URL);
    const store = TestBed.inject(Store);
    // Watched from here on, so that dispatches of the setup do not count.
    const dispatch = vi.spyOn(store, 'dispatch');
    // Destroys the PaymentStore while its request is still open, as leaving the checkout would.
    TestBed.resetTestingModule();
    request.flush(cart(10));
    await settle();
    expect(dispatch).not.toHaveBeenCalled();
  });
});
