import { Location } from '@angular/common';
import { HttpErrorResponse, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { PerformanceReservationEffects } from '../../reservation/data/performance-reservation.effects';
import { RefusalsAndQuestionsEffects } from '../../reservation/data/refusals-and-questions.effects';
import { TicketHoldersEffects } from '../../reservation/data/ticket-holders.effects';
import { CartEffects } from '../../seatplan/data/cart.effects';
import { AuthActions } from '../../store/actions/auth.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { PermissionsActions } from '../../store/actions/permissions.actions';
import { PricesActions } from '../../store/actions/prices.actions';
import { PromotionActions } from '../../store/actions/promotion.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Promotion } from '../../store/model/promotion';
import {
  ReceivedReservation,
  SeatReservation,
  toPerformanceReservation,
} from '../../store/model/reservation';
import { PermissionStatus } from '../../store/model/seat.enums';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import CartConfigurationPage from './cart-configuration.page';

const AT = '/v2/reservation/performance';
const MEMBERS: Promotion = { id: 5, promotionLabel: 'Members', checksAssignedUser: true };
const GROUPS = [2, 1].map((id) => ({
  id,
  groupName: ['Full price', 'Students'][id - 1],
  defaultPriceGroup: id === 1,
  ticketPrices: [{ ticketCategoryId: 11, price: 40 / id, currency: 'EUR' }],
}));
const seat = (externalId: string, more: Partial<SeatReservation> = {}): SeatReservation => ({
  externalId,
  ticketCategoryId: 11,
  priceRuleGroupId: 1,
  defaultPriceRuleGroupId: 1,
  validPriceRuleGroups: GROUPS,
  executedPriceBrutto: 40,
  defaultPriceBrutto: 40,
  currency: 'EUR',
  ...more,
});
const me = { id: 1, authenticated: true, email: 'me@demo.test' };
const jonas = { id: 2, email: 'jonas@demo.test', firstname: 'Jonas', lastname: 'Winter' };

describe('the cart', () => {
  let server: HttpTestingController;
  let store: Store<RootState>;
  let fixture: ComponentFixture<CartConfigurationPage>;
  let actions: Action[];
  const overlays = { ask: vi.fn(), tell: vi.fn(), openSheet: vi.fn(), openPopover: vi.fn() };

  beforeEach(() => {
    vi.useFakeTimers();
    for (const mock of Object.values(overlays)) mock.mockReset().mockResolvedValue({});
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([]),
        provideTranslateService(),
        startStore(
          CartEffects,
          PerformanceReservationEffects,
          RefusalsAndQuestionsEffects,
          TicketHoldersEffects,
        ),
        { provide: Overlays, useValue: overlays },
        { provide: LoadingProvider, useValue: { present: vi.fn(), dismiss: vi.fn() } },
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({
            BASE_API_URL: '',
            SALESCHANNEL: 'lmapp',
            APP_CONFIG: { pages: {} },
          }),
        },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject<Store<RootState>>(Store);
    actions = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
    store.dispatch(AuthActions.persistLogin({ user: me }));
    store.dispatch(PricesActions.fetchSuccess({ performanceId: '9', ticketpriceGroups: GROUPS }));
    store.dispatch(
      PromotionActions.fetchPerformancePromotionSuccess({
        performancePromotion: {
          promotions: { 5: MEMBERS },
          performancePromotionEvent: [{ a: '9', b: 5, c: 3 }],
          performancePromotionTicketCategory: [{ a: '9', b: 5, c: 11 }],
        },
      }),
    );
  });
  afterEach(async () => {
    vi.useRealTimers();
    // Sheets that were asked for are still loading.
    await Promise.all(overlays.openSheet.mock.calls.map(([{ component }]) => component));
  });

  const settle = async (milliseconds = 0) => {
    await vi.advanceTimersByTimeAsync(milliseconds);
    fixture.detectChanges();
  };
  /** The server holds these seats, and the page has just opened. */
  async function open(seats: SeatReservation[], more: ReceivedReservation['selected'] = {}) {
    const selected = { performanceId: 9, eventId: 3, currency: 'EUR', seatReservations: seats };
    const held = { selected: { ...selected, ...more }, alternatives: [] };
    store.dispatch(
      PerformanceReservationActions.fetchSuccess({
        performanceId: '9',
        performanceReservation: toPerformanceReservation(held),
        checkForAlternatives: false,
      }),
    );
    fixture = TestBed.createComponent(CartConfigurationPage);
    fixture.componentRef.setInput('eventId', '3');
    fixture.componentRef.setInput('performanceId', '9');
    fixture.detectChanges();
    fixture.componentInstance.ionViewWillEnter();
    await refresh(held);
    return held;
  }
  const refresh = async (held: ReceivedReservation) => {
    server.expectOne(({ url }) => url === `${AT}/9`).flush(held);
    await settle();
  };
  const reserved = async (change: (seat: SeatReservation) => SeatReservation = (same) => same) => {
    await settle(1000);
    const call = server.expectOne(`${AT}/reserve`);
    const body = JSON.parse(JSON.stringify(call.request.body)) as ReceivedReservation;
    const seatReservations = [...body.selected!.seatReservations!];
    call.flush({
      ...body,
      selected: { ...body.selected, seatReservations: seatReservations.map(change) },
    });
    await settle();
    return seatReservations;
  };
  const tap = async (selector: string, words = '') => {
    const found = [...fixture.nativeElement.querySelectorAll(selector)] as HTMLElement[];
    found.find(({ textContent }) => textContent.trim().endsWith(words))!.click();
    await settle();
  };
  const confirm = () => tap('nv-footer ion-button');
  const sent = ({ type }: { type: string }) => actions.filter((action) => action.type === type);

  it('finds the seats of a quota again, and their prices', async () => {
    await open([seat('A')], { quotaId: 31 });
    store.dispatch(PricesActions.clear({ performanceId: '9' }));
    fixture.componentInstance.ionViewWillEnter();
    const again = server.expectOne(({ url }) => url === `${AT}/9`);
    expect(again.request.params.get('quotaId')).toBe('31');
    expect(sent(PricesActions.fetch)).toMatchObject([{ quotaId: 31 }]);
  });

  it('tells a cart that is empty from one that could not be loaded', async () => {
    await open([seat('A')]);
    const shown = (selector: string) => fixture.nativeElement.querySelector(selector);
    store.dispatch(PerformanceReservationActions.reset({ performanceId: '9' }));
    server.expectOne(({ url }) => url === `${AT}/9`).error(new ProgressEvent('offline'));
    await settle();
    expect([shown('nv-failed-note'), shown('nv-empty')]).toEqual([expect.anything(), null]);
    await tap('nv-failed-note ion-button');
    await refresh({});
    expect([shown('nv-failed-note'), shown('nv-empty')]).toEqual([null, expect.anything()]);
  });

  it('keeps its tickets when the seat plan that it came from is closed', async () => {
    const held = await open([seat('A')]);
    store.dispatch(PerformanceReservationActions.reset({ performanceId: '9' }));
    await refresh(held);
    expect(fixture.nativeElement.querySelectorAll('nv-cart-config-element')).toHaveLength(1);
  });

  type Ticket = Partial<SeatReservation>;
  it.each<[string, Ticket, number, Ticket?]>([
    ['another price', {}, 1, { priceRuleGroupId: 2 }],
    ['a promotion, on top of the full price', { priceRuleGroupId: 2 }, 2, { promotionId: 5 }],
    ['the full price again', { promotionId: 5 }, 0, { priceRuleGroupId: 1 }],
    ['what it has already', { promotionId: 5, priceRuleGroupId: 2 }, 2],
  ])('gives a ticket %s', async (_, ticket, choice, expected) => {
    await open([seat('A', ticket)]);
    overlays.openPopover.mockResolvedValue({ data: { edit: true } });
    overlays.ask.mockImplementation(async ({ inputs }) => {
      expect(inputs.map(({ label }: { label: string }) => label)).toEqual([
        'Full price',
        'Students',
        'Members',
      ]);
      return { role: 'choose', values: inputs[choice].value };
    });
    await tap('.head');
    if (!expected) return expect(sent(PerformanceReservationActions.reserve)).toEqual([]);
    const [changed] = await reserved();
    expect(changed).toMatchObject(expected);
    expect(changed.promotionId).toBe(expected.promotionId);
  });

  it('names what a ticket lacks until it has it, and only then leads to the checkout', async () => {
    await open([seat('A', { promotionId: 5 })]);
    expect(fixture.nativeElement.querySelector('.error')).toBeNull();
    await confirm();
    expect(fixture.nativeElement.querySelector('.error').textContent).toContain('assigneduser');
    expect(sent(PaymentActions.isBookable)).toEqual([]);

    await tap('ion-button', 'addmyself');
    await reserved((ticket) => ({
      ...ticket,
      assignedUser: { ...ticket.assignedUser!, hasPermission: true },
    }));
    expect(fixture.nativeElement.querySelector('.error')).toBeNull();
    await confirm();
    await confirm();
    expect(sent(PaymentActions.isBookable)).toHaveLength(1);
  });

  it('shows what the server holds after a change that failed', async () => {
    const held = await open([seat('A')]);
    overlays.openPopover.mockResolvedValue({ data: { edit: true } });
    overlays.ask.mockImplementation(async ({ inputs = [] }) => ({
      role: 'choose',
      values: inputs[1]?.value,
    }));
    await tap('.head');
    expect(fixture.nativeElement.querySelector('.price').textContent).toContain('20');
    await settle(1000);
    server.expectOne(`${AT}/reserve`).error(new ProgressEvent('offline'));
    await settle();
    await refresh(held);
    expect(fixture.nativeElement.querySelector('.price').textContent).toContain('40');
  });

  it('leads on after a failure once the server holds the price shown, and says when it is silent', async () => {
    const held = await open([seat('A')], { executedPriceBrutto: 40 });
    const error = new HttpErrorResponse({ status: 0 });
    store.dispatch(PerformanceReservationActions.fetchError({ performanceId: '9', error }));
    const ask = () => server.expectOne(({ url }) => url === `${AT}/9`);
    await confirm();
    ask().error(new ProgressEvent('offline'));
    await settle();
    expect(overlays.ask).toHaveBeenCalledOnce();
    await confirm();
    ask().flush({ ...held, selected: { ...held.selected, executedPriceBrutto: 50 } });
    await settle();
    expect(sent(PaymentActions.isBookable)).toEqual([]);

    store.dispatch(PerformanceReservationActions.fetchError({ performanceId: '9', error }));
    await confirm();
    ask().flush({ ...held, selected: { ...held.selected, executedPriceBrutto: 50 } });
    await settle();
    expect(sent(PaymentActions.isBookable)).toHaveLength(1);
    // Whoever leaves meanwhile must not meet the checkout elsewhere.
    fixture.componentInstance.ionViewWillLeave();
    expect(sent(PaymentActions.clearPaymentInfo)).toHaveLength(1);
  });

  it('holds a block of seats that was found anew, at the best price there is', async () => {
    await open([seat('A')]);
    const block = [seat('B'), seat('C')];
    const { addItem } = PerformanceReservationActions;
    store.dispatch(addItem({ performanceId: '9', seatReservations: block, reset: true }));
    for (const offers of [[{ seatReservations: [seat('B', { promotionId: 5 })] }], []]) {
      await settle(1000);
      const call = server.expectOne(`${AT}/simulateprice`);
      const { selected, uuid } = JSON.parse(JSON.stringify(call.request.body));
      const alternatives = offers.map((offer) => ({ ...selected, ...offer }));
      call.flush({ selected, uuid, alternatives });
      await settle();
    }
    expect(await reserved()).toMatchObject([{ externalId: 'B', promotionId: 5 }]);
  });

  it('holds such a block, too, when the browser leads back to the checkout before its price is known', async () => {
    await open([seat('A')]);
    const { addItem, reset } = PerformanceReservationActions;
    store.dispatch(addItem({ performanceId: '9', seatReservations: [seat('B')], reset: true }));
    await settle(1000);
    vi.spyOn(TestBed.inject(Location), 'path').mockReturnValue('/payment/checkout/3/9');
    fixture.componentInstance.ionViewWillLeave();
    const call = server.expectOne(`${AT}/simulateprice`);
    call.flush({ ...JSON.parse(JSON.stringify(call.request.body)), alternatives: [] });
    expect(await reserved()).toMatchObject([{ externalId: 'B' }]);

    // Once it is paid, nothing is held again.
    store.dispatch(reset({ performanceId: '9' }));
    await settle(1000);
    server.verify();
  });

  it('asks for the data of a person once the ticket is theirs', async () => {
    const contactForm = { form: '[]', perTicket: true };
    await open([seat('A', { promotionId: 5 })], { contactForm });
    store.dispatch(
      PermissionsActions.fetchSuccess({
        permissions: [
          { id: 1, permitter: jonas, permittee: me, permissionState: PermissionStatus.APPROVED },
        ],
      }),
    );
    overlays.ask.mockImplementation(async ({ inputs }) => ({
      role: 'choose',
      values: inputs[0].value,
    }));
    const contact = { id: 4, firstname: 'Jonas' };
    overlays.openSheet.mockResolvedValue({ data: { model: contact } });
    await tap('ion-button', 'user.add');
    expect(overlays.openSheet).not.toHaveBeenCalled();
    await reserved();
    expect(overlays.openSheet.mock.lastCall![0].componentProps.user).toEqual(jonas);
    expect(await reserved()).toMatchObject([{ assignedUser: { userEmail: jonas.email }, contact }]);
  });

  it('gives nobody two tickets', async () => {
    const assignedUser = { userEmail: jonas.email, hasPermission: true };
    await open([seat('A', { promotionId: 5, assignedUser }), seat('B', { promotionId: 5 })]);
    overlays.openSheet.mockResolvedValue({ data: { email: jonas.email } });
    await tap('ion-button', 'user.add');
    expect(overlays.tell.mock.lastCall![0].message).toBe('subscription.reservation.alreadyadded');
    expect(sent(PerformanceReservationActions.addUser)).toEqual([]);
  });
});
