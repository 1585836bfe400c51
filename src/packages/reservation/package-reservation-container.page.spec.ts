import { Location } from '@angular/common';
import { HttpErrorResponse, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { firstValueFrom, Subject } from 'rxjs';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { LEGAL_TEXT } from '../../core/ports/legal-text';
import { BookabilityEffects } from '../../payment/data/bookability.effects';
import { AuthActions } from '../../store/actions/auth.actions';
import { PackageReservationActions } from '../../store/actions/package-reservation.actions';
import { PackageActions } from '../../store/actions/package.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { Package, PackageItemReservation, PackageReservation } from '../../store/model/package';
import {
  ApprovalStatus,
  PackageItemReservationStatus,
  PackageReservationStatus,
  PackageStatus,
  PackageType,
} from '../../store/model/package.enums';
import { BookingType, EPaymentProcessingType } from '../../store/model/payment.enums';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import PackageReservationContainerPage from './package-reservation-container.page';

const AT = '/reservation/package/5';
const TEXTS = 'package.select-slots.booking-state';
const FAUST: EventItem = {
  id: 7,
  basicEventInfo: { id: 7, name: 'Faust', partnerId: 3 },
  selectedPerformance: { id: '71', date: '2031-05-01T19:30:00Z', seatPlanActive: true },
};
const PACKAGE: Package = {
  id: 5,
  type: PackageType.EVENTSELECTABLE,
  status: PackageStatus.AVAILABLE,
  packageItems: [
    { id: 51, queryItems: [{ id: 1 }] },
    { id: 52, events: [FAUST] },
  ],
};
const faust = (status: PackageItemReservationStatus, seats = ['1']): PackageItemReservation => ({
  id: 1,
  packageItem: { id: 51 },
  performance: FAUST,
  status,
  seatsWithPrices: seats.map((id) => ({ seat: { id }, price: 36, currency: 'EUR' })),
});
const { NO_SEATS_SELECTED, RESERVED_EXTERNAL, RESERVED_LM } = PackageItemReservationStatus;
const { BOOKABLE, BROKEN, COMPLETED, INCOMPLETE } = PackageReservationStatus;
const person = (status: ApprovalStatus) => ({ userEmail: 'ida@demo.test', status });

describe('the reservation of a package', () => {
  let server: HttpTestingController;
  let store: Store<RootState>;
  let fixture: ComponentFixture<PackageReservationContainerPage>;
  let actions: Action[];
  let reservation: PackageReservation;
  const loading = { isLoading: false, present: vi.fn(), dismiss: vi.fn() };
  const overlays = { ask: vi.fn(), tell: vi.fn(), openSheet: vi.fn() };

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
        startStore(BookabilityEffects),
        { provide: Overlays, useValue: overlays },
        { provide: LoadingProvider, useValue: loading },
        { provide: LEGAL_TEXT, useValue: vi.fn() },
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({
            BASE_API_URL: '',
            SALESCHANNEL: 'lmapp',
            payment: {},
            APP_CONFIG: { pages: { paymentPage: { explicitTermsAndConditionsApproval: true } } },
          }),
        },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject<Store<RootState>>(Store);
    actions = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
    store.dispatch(
      AuthActions.persistLogin({ user: { id: 1, authenticated: true, email: 'me@demo.test' } }),
    );
  });
  afterEach(async () => {
    fixture.destroy();
    vi.restoreAllMocks();
    vi.useRealTimers();
    // Sheets that were asked for are still loading.
    await Promise.all(overlays.openSheet.mock.calls.map(([{ component }]) => component));
  });

  const settle = async (milliseconds = 0) => {
    fixture.detectChanges();
    await vi.advanceTimersByTimeAsync(milliseconds);
    fixture.detectChanges();
  };
  const pending = (path: string) => server.match(({ url }) => url === path);
  /** The answer of the server, with what has changed since the last one. */
  const answer = async (path: string, change: Partial<PackageReservation> | null = {}) => {
    const [request] = pending(AT + path);
    expect([path, !!request]).toEqual([path, true]);
    if (change) reservation = { ...reservation, ...change };
    request.flush(change && reservation);
    await settle();
    return request.request;
  };
  const open = async (
    fields: Partial<PackageReservation> = {},
    packageFields: Partial<Package> = {},
  ) => {
    reservation = { id: 9, packageId: 5, status: INCOMPLETE, numberOfPersons: 2, ...fields };
    fixture = TestBed.createComponent(PackageReservationContainerPage);
    fixture.componentRef.setInput('id', '5');
    fixture.componentInstance.ionViewWillEnter();
    await settle();
    pending('/package/5')[0].flush({ ...PACKAGE, ...packageFields });
    await answer('');
  };
  const page = () => fixture.nativeElement as HTMLElement;
  const tap = async (selector: string) => {
    page().querySelector<HTMLElement>(selector)?.click();
    await settle();
  };
  const goOn = () => tap('nv-footer ion-button');
  const step = () =>
    page().querySelector('nv-progress-indicator [aria-current]')?.textContent?.trim();
  const openedSlots = () =>
    overlays.openSheet.mock.calls.map(([{ componentProps }]) => componentProps.packageItemId);

  it('takes over the chosen price category, once', async () => {
    TestBed.inject(Location).replaceState('', '', { priceRuleGroupId: '12' });
    await open();
    const { params } = await answer('/ticketCategory/update');
    expect(params.get('priceRuleGroupId')).toBe('12');
    fixture.componentInstance.ionViewWillEnter();
    await settle();
    await answer('');
    server.verify();

    // The browser keeps its history over a reload.
    fixture.destroy();
    await open();
    server.verify();
  });

  it('goes nowhere without people, and no further than the events in one step', async () => {
    await open({ numberOfPersons: 0 });
    await tap('[data-index="2"] button');
    expect(overlays.tell.mock.calls[0][0].message).toBe('package.select-people.toast.atleastone');
    expect(step()).toBe('package.progress.persons');
    await tap('.counter ion-button:last-child');
    await answer('/numberofpersons/update', { numberOfPersons: 1 });
    await tap('[data-index="2"] button');
    expect(step()).toBe('package.progress.events');
  });

  it.each([
    ['does not come', null, { status: 500, statusText: 'Busy' }],
    ['has no slots', { ...PACKAGE, packageItems: undefined }, {}],
  ])('says so when the package %s, and tries again', async (_, pkg, options) => {
    fixture = TestBed.createComponent(PackageReservationContainerPage);
    fixture.componentRef.setInput('id', '5');
    fixture.componentInstance.ionViewWillEnter();
    await settle();
    pending('/package/5')[0].flush(pkg, options);
    pending(AT)[0].flush({ id: 9, packageId: 5 });
    await settle();
    await tap('nv-failed-note ion-button');
    expect([pending('/package/5').length, pending(AT).length]).toEqual([1, 1]);
  });

  it('begins again with the people when the events of a listed package fail to come', async () => {
    const listed = { ...PACKAGE, packageItems: [{ id: 51 }] };
    store.dispatch(PackageActions.fetchSuccess({ packages: [listed] }));
    reservation = { id: 9, packageId: 5, status: INCOMPLETE, numberOfPersons: 2 };
    fixture = TestBed.createComponent(PackageReservationContainerPage);
    fixture.componentRef.setInput('id', '5');
    fixture.componentInstance.ionViewWillEnter();
    await settle();
    await answer('');
    await goOn();
    expect(step()).toBe('package.progress.events');
    pending('/package/5')[0].flush(null, { status: 500, statusText: 'Busy' });
    await settle();
    await tap('nv-failed-note ion-button');
    expect(step()).toBe('package.progress.persons');
  });

  it('opens the first empty slot once for each visit of the events', async () => {
    await open();
    await goOn();
    expect(openedSlots()).toEqual([51]);
    expect(page().querySelectorAll('nv-package-select-events-item')).toHaveLength(2);
    fixture.componentInstance.ionViewWillEnter();
    await settle();
    await answer('');
    expect(openedSlots()).toEqual([51]);
    await tap('nv-back-button ion-button');
    await goOn();
    expect(openedSlots()).toEqual([51, 51]);
  });

  it('has the server hold the seats four times in a row, and not while others are picked', async () => {
    await open({ selectedItems: [faust(RESERVED_LM)] });
    await goOn();
    for (let tries = 0; tries < 4; tries++) await answer('/seats/generate');
    server.verify();
    expect(page().textContent).toContain('package.select-slots.error.RESERVED_LM');

    const sheet = new Subject<object>();
    overlays.openSheet.mockReturnValue(firstValueFrom(sheet));
    await tap('nv-package-select-events-item:last-child .choose');
    fixture.componentInstance.ionViewWillEnter();
    await settle();
    await answer('');
    server.verify();
    sheet.next({});
    await settle();
    expect(pending(`${AT}/seats/generate`)).toHaveLength(1);
  });

  it('sends the picked seats, and frees the slot when that fails', async () => {
    await open({ selectedItems: [faust(RESERVED_EXTERNAL)] });
    await goOn();
    overlays.openSheet.mockImplementation(async () => {
      const chosen = { ...faust(NO_SEATS_SELECTED, []), packageItem: { id: 52 } };
      const packageReservation = { ...reservation, selectedItems: [chosen] };
      store.dispatch(PackageReservationActions.fetchSuccess({ packageId: 5, packageReservation }));
      return { data: [{ externalId: '2', sectorId: 4 }] };
    });
    await tap('li:last-child .choose');
    expect(page().textContent).toContain('package.select-slots.labels.reserving-seats');
    const { body } = await answer('/packageitem/52/seats/update', null);
    expect(body).toEqual({ seats: [{ externalId: '2', sectorId: 4 }] });
    expect(overlays.tell).toHaveBeenCalledTimes(1);
    expect(page().textContent).not.toContain('package.select-slots.labels.reserving-seats');
  });

  it.each<[PackageReservationStatus | null, string]>([
    [null, 'BROKEN'],
    [BROKEN, 'BROKEN'],
    [INCOMPLETE, 'INCOMPLETE'],
  ])('explains the verdict %s before the payment', async (status, text) => {
    await open({ selectedItems: [faust(RESERVED_EXTERNAL)] });
    await goOn();
    await goOn();
    await answer('/isBookable', status && { status });
    expect(overlays.ask.mock.calls[0][0].header).toBe(`${TEXTS}.${text}.title`);
    expect(step()).toBe('package.progress.events');
  });

  it('begins anew with the people after one that is paid already', async () => {
    await open({ selectedItems: [faust(RESERVED_EXTERNAL)] });
    await goOn();
    await goOn();
    await answer('/isBookable', { status: COMPLETED });
    expect(overlays.ask.mock.calls[0][0].header).toBe(`${TEXTS}.COMPLETED.title`);
    await answer('', { id: 10, status: INCOMPLETE, selectedItems: [] });
    expect([step(), openedSlots()]).toEqual(['package.progress.persons', []]);
  });

  it.each([BOOKABLE, INCOMPLETE])('drops the verdict %s after a step back', async (status) => {
    await open({ selectedItems: [faust(RESERVED_EXTERNAL)] });
    await goOn();
    await goOn();
    await tap('nv-back-button ion-button');
    await answer('/isBookable', { status });
    expect([pending('/payment'), overlays.ask.mock.calls]).toEqual([[], []]);
    expect(step()).toBe('package.progress.persons');
  });

  it('says that there is no cart, and asks for none after a step back', async () => {
    await open({ selectedItems: [faust(RESERVED_EXTERNAL)] });
    await goOn();
    await goOn();
    await answer('/isBookable', { status: BOOKABLE });
    pending('/payment')[0].flush(null);
    await settle();
    expect(overlays.ask.mock.calls[0][0].header).toBe(`${TEXTS}.BROKEN.title`);

    await goOn();
    await answer('/isBookable');
    const [cart] = pending('/payment');
    await tap('nv-back-button ion-button');
    expect(cart.cancelled).toBe(true);
  });

  it('leads back to the people when the server has forgotten them', async () => {
    await open();
    await goOn();
    fixture.componentInstance.ionViewWillEnter();
    await settle();
    await answer('', { numberOfPersons: 0 });
    expect(step()).toBe('package.progress.persons');
  });

  it('leads back to the people while somebody has not agreed', async () => {
    const ticketAssignedPersons = [person(ApprovalStatus.PENDING)];
    await open(
      { ticketAssignedPersons, selectedItems: [faust(RESERVED_EXTERNAL)] },
      { namedTicketAssignments: true },
    );
    await goOn();
    await goOn();
    await answer('/isBookable');
    expect(step()).toBe('package.progress.persons');
  });

  const sendCart = async (executedShoppingCartAmount: number) => {
    const { PayoneBluecode, Sofort } = EPaymentProcessingType;
    const [request, ...others] = pending('/payment');
    expect(others).toEqual([]);
    request.flush({
      reservation: { bookingType: BookingType.PACKAGE, executedShoppingCartAmount },
      paymentProcessingTypes: [PayoneBluecode, Sofort].map((type) => ({ type })),
      existingCredits: null,
      selectedCredits: null,
    });
    await settle();
  };
  const goToPayment = async () => {
    // The test DOM removes by way of the parent, where the kit calls it again.
    for (const kind of [Element.prototype, CharacterData.prototype])
      vi.spyOn(kind, 'remove').mockImplementation(function (this: ChildNode) {
        if (this.parentNode) Node.prototype.removeChild.call(this.parentNode, this);
      });
    await open({ selectedItems: [faust(RESERVED_EXTERNAL)] });
    await goOn();
    await goOn();
    await answer('/isBookable', { status: BOOKABLE });
    await sendCart(72);
  };
  const cartChecks = () => actions.filter(({ type }) => type === PaymentActions.isBookable.type);

  it('shows the checkout with its own footer, and no empty one', async () => {
    await goToPayment();
    const { type } = PaymentActions.updatePaymentMethod;
    expect(actions).toContainEqual(expect.objectContaining({ type }));
    expect(step()).toBe('package.progress.payment');
    expect(page().querySelector('ion-footer')?.textContent).toContain('payment.legal.accept-tos');

    // An order is on its way.
    loading.isLoading = true;
    await tap('nv-back-button ion-button');
    loading.isLoading = false;
    expect(step()).toBe('package.progress.payment');

    store.dispatch(PaymentActions.clearPaymentInfo());
    await settle();
    expect(step()).toBe('package.progress.events');
    // With the cart the seats may have gone, too.
    await answer('');
  });

  it('asks for the cart again after another total, and once its page is back', async () => {
    await goToPayment();
    const label = { errorStatusLabel: 'invalid_amount' };
    const error = new HttpErrorResponse({ error: label, status: 400 });
    store.dispatch(PaymentActions.handleError({ error }));
    await settle();
    await sendCart(80);
    expect(page().querySelector<HTMLIonButtonElement>('ion-footer ion-button')!.disabled).toBe(
      false,
    );

    fixture.componentInstance.ionViewDidLeave();
    await settle();
    store.dispatch(PaymentActions.handleError({ error }));
    await settle();
    expect(pending('/payment')).toEqual([]);
    fixture.componentInstance.ionViewWillEnter();
    await settle();
    await sendCart(90);
    const check = expect.objectContaining({ partnerId: 3, redirectUrl: null });
    expect(cartChecks()).toEqual([check, check, check]);
  });

  it('keeps what was chosen in the checkout for who looks at the events again', async () => {
    await goToPayment();
    const paymentMethod = EPaymentProcessingType.Sofort;
    store.dispatch(PaymentActions.updatePaymentMethod({ paymentMethod }));
    const terms = page().querySelector('#termsAndConditionCheckbox ion-checkbox');
    terms?.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: true } }));
    await tap('nv-back-button ion-button');
    expect(step()).toBe('package.progress.events');
    await goOn();
    await answer('/isBookable');
    // Sooner than the cart comes.
    expect(pending('/payment')).toHaveLength(1);
    await tap('nv-back-button ion-button');
    await goOn();
    await goOn();
    await answer('/isBookable');
    await sendCart(90);
    expect(page().querySelector('ion-footer')?.textContent).toContain('button.purchase');
    expect(readNow(store, PaymentSelectors.selectPaymentMethod)).toBe(paymentMethod);
    expect(cartChecks()).toHaveLength(3);
  });

  it('looks ten times whether those who were asked along have agreed', async () => {
    const ticketAssignedPersons = [person(ApprovalStatus.PENDING)];
    await open({ ticketAssignedPersons }, { namedTicketAssignments: true });
    for (let polls = 0; polls < 10; polls++) {
      await settle(29_000);
      server.verify();
      await settle(1_000);
      await answer('');
    }
    await settle(120_000);
    server.verify();
    // Somebody else was asked.
    fixture.componentInstance.ionViewWillEnter();
    await settle();
    await answer('');
    await settle(30_000);
    await answer('', { ticketAssignedPersons: [person(ApprovalStatus.APPROVED)] });
    await settle(60_000);
    server.verify();
  });
});
