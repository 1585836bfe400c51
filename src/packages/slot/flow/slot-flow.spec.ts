/*
 * Runs SlotFlow, SlotDateChoice and PackagePrices together on a store with the cart and price
 * effects, while the tests play the server and mocks stand for the overlays. Each test calls open,
 * which builds the module, fills the store and opens the flow. It then answers the requests in the
 * order in which the code sends them and looks at the step, the messages and what the modal was
 * dismissed with. Requests left over are part of the checks: an empty list of paths proves that
 * nothing more was asked for.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ElementRef, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { LoadingProvider } from '../../../core/overlay/loading.provider';
import { Overlays } from '../../../core/overlay/overlays';
import { SCREEN_READER_PLUGIN } from '../../../device/plugins/screen-reader.plugin';
import { PricesEffects } from '../../../reservation/prices/prices.effects';
import { CartEffects } from '../../../seatplan/data/cart.effects';
import { EventsActions } from '../../../store/actions/events.actions';
import { PackageReservationActions } from '../../../store/actions/package-reservation.actions';
import { PackageActions } from '../../../store/actions/package.actions';
import { PricesActions } from '../../../store/actions/prices.actions';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { EventItem } from '../../../store/model/event';
import { Package, PackageItemReservation, PackageReservation } from '../../../store/model/package';
import {
  PackageItemReservationStatus,
  PackageReservationStatus,
  PackageStatus,
  PackageType,
  SelectionRestrictionType,
} from '../../../store/model/package.enums';
import { Performance } from '../../../store/model/performance';
import { SeatReservation } from '../../../store/model/reservation';
import { PricesSelectors } from '../../../store/selectors/prices.selectors';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { startStore } from '../../../testing/start-store';
import { SlotStep } from '../slot';
import { PackagePrices } from './package-prices';
import { SlotDateChoice } from './slot-date-choice';
import { SlotFlow } from './slot-flow';

/**
 * The event shared by most evenings here. Evenings '71' and '72' are two dates of it, which
 * matters wherever events are compared by id and not by performance.
 */
const FAUST = 7;
/**
 * The first is the slot being filled; the other two hold evenings that stand beside it.
 */
const [SLOT, OTHER_SLOT, THIRD_SLOT] = [51, 52, 53];
const SOURCE = { id: 9, title: 'Nord', queryUri: '/list', queryData: { region: 3 } };

/**
 * The first argument is the id of the performance, the second that of the event. The day has to be
 * a single digit, as it is put behind a zero: 5 gives 2031-05-05. The last argument overrides
 * fields of the performance, such as its state.
 */
const evening = (
  id: string,
  eventId = FAUST,
  day = 5,
  fields: Partial<Performance> = {},
): EventItem => ({
  id: eventId,
  basicEventInfo: { id: eventId, name: `Event ${eventId}`, timeZoneId: 'Europe/Berlin' },
  selectedPerformance: {
    id,
    date: `2031-05-0${day}T19:30:00+02:00`,
    presalesEnd: '2031-05-01',
    performanceState: 'OK',
    ...fields,
  },
});
/**
 * Without a number of seats the slot has its evening but an empty list of seats, which the date
 * choice treats as not finished. With 2 the seats get the ids '0' and '1'.
 */
const filled = (slot: number, performance: EventItem, seats = 0): PackageItemReservation => ({
  id: slot,
  packageItem: { id: slot },
  performance,
  seatsWithPrices: Array.from({ length: seats }, (_, id) => ({
    seat: { id: `${id}`, ticketCategoryId: 1 },
    price: 1,
    currency: 'EUR',
  })),
  status: PackageItemReservationStatus.DEFAULT,
});
/**
 * The two persons decide the outcomes below: two seats are taken for a single category, and any
 * other number keeps the sheet open.
 */
const reservation = (...selectedItems: PackageItemReservation[]): PackageReservation => ({
  id: 1,
  packageId: 5,
  status: PackageReservationStatus.INCOMPLETE,
  numberOfPersons: 2,
  selectedItems,
});
const price = (ticketCategoryId: number) => ({
  ticketCategoryId,
  ticketCategory: `Category ${ticketCategoryId}`,
  price: 30,
  currency: 'EUR',
});
const UPDATE = `/packageitem/${SLOT}/performance/update`;

describe('filling a slot', () => {
  let server: HttpTestingController;
  let store: Store<RootState>;
  let flow: SlotFlow;
  let choice: SlotDateChoice;
  // Shared by the tests of this block, so calls would add up if open didn't reset them.
  const dismiss = vi.fn();
  const tell = vi.fn();
  const ask = vi.fn();
  const overlay = { present: vi.fn(), dismiss: vi.fn() };
  const isEnabled = vi.fn();

  const open = (
    held: PackageReservation,
    pkg: Partial<Package> = {},
    page?: SlotStep,
    eventItem?: EventItem,
  ) => {
    // A reset also drops what a mock returns. The promise of ask has to be set again, because
    // confirmSeats calls finally on it.
    for (const mock of [dismiss, tell, ask, overlay.present, overlay.dismiss]) mock.mockReset();
    ask.mockResolvedValue({});
    // No screen reader unless a test turns it on after open.
    isEnabled.mockReset().mockResolvedValue(false);
    // The flow looks for the closest ion-modal above its host element, so the host has to sit
    // inside one. The dismiss mock is put right on that element.
    const modal = document.createElement('ion-modal');
    const host = document.createElement('div');
    Object.assign(modal, { dismiss }).append(host);
    // The base address appears in the requests: the source with '/list' is asked for at
    // '/api/list'.
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', APP_CONFIG: { pages: {} } };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(CartEffects, PricesEffects),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: ElementRef, useValue: new ElementRef(host) },
        { provide: Overlays, useValue: { tell, ask } },
        { provide: LoadingProvider, useValue: overlay },
        { provide: SCREEN_READER_PLUGIN, useValue: { isEnabled } },
        SlotDateChoice,
        PackagePrices,
        SlotFlow,
      ],
    });
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject<Store<RootState>>(Store);
    flow = TestBed.inject(SlotFlow);
    choice = TestBed.inject(SlotDateChoice);
    // A slot without events or sources of its own, so opening at the events sends a request. Tests
    // with sources replace this list through pkg, which is spread last.
    const packageItems = [SLOT, OTHER_SLOT, THIRD_SLOT].map((id) => ({ id }));
    const packages: Package[] = [
      {
        id: 5,
        type: PackageType.EVENTSELECTABLE,
        status: PackageStatus.AVAILABLE,
        packageItems,
        ...pkg,
      },
    ];
    // Both have to be in the store before flow.open, which looks at the slot at once to decide
    // whether its events are needed. Without the package, a slot with sources only would send a
    // request for events.
    store.dispatch(PackageActions.fetchSuccess({ packages }));
    store.dispatch(
      PackageReservationActions.fetchSuccess({ packageId: 5, packageReservation: held }),
    );
    flow.open({ index: 1, packageId: 5, packageItemId: SLOT, page, eventItem });
  };
  // Answers the request that opening the flow has sent. It fails unless there is exactly one.
  const offer = (...items: EventItem[]) =>
    server.expectOne(({ url }) => url.includes(`/package/item/${SLOT}/event`)).flush({ items });
  // For requests that are sent after some awaited step: expectOne throws until the request is
  // there, and waitFor tries again.
  const answer = (path: string, body: object | null) =>
    vi.waitFor(() => server.expectOne(({ url }) => url.endsWith(path)).flush(body));
  // Takes the open requests out of the list as it returns them, so a second call shows only newer
  // ones.
  const paths = () => server.match(() => true).map(({ request }) => request.url);
  const step = () => flow.currentStep().step;

  describe('with a date', () => {
    it.each<[string, EventItem, PackageItemReservation[], string]>([
      ['of another slot', evening('71'), [filled(OTHER_SLOT, evening('71'))], 'alreadyinres'],
      [
        'that can not be booked',
        evening('71', FAUST, 5, { performanceState: 'CANCELLED' }),
        [],
        'notbookable',
      ],
    ])('refuses one %s', async (_, event, items, text) => {
      open(reservation(...items));
      offer();
      // The second call comes while the first is at work and has to be ignored, hence a single
      // alert below.
      await Promise.all([choice.selectDate(event), choice.selectDate(event)]);
      const subHeader = `package.select-performances.alert.${text}.subtitle`;
      expect(ask).toHaveBeenCalledExactlyOnceWith({ subHeader, buttons: ['OK'] });
      expect(paths()).toEqual([]);
    });

    it('closes without a request when the slot has it, with seats', async () => {
      // Two seats for the same evening in the slot itself: the choice ends before any update is
      // sent.
      open(reservation(filled(SLOT, evening('71'), 2)));
      offer();
      await choice.selectDate(evening('71'));
      expect(dismiss).toHaveBeenCalledExactlyOnceWith(undefined);
      expect(paths()).toEqual([]);
    });

    it('stays, says so and empties nothing when the server refuses it', async () => {
      const restriction = { type: SelectionRestrictionType.SAME_DAY };
      // This evening is on day 4, the chosen one on day 5. It would be emptied if the update had
      // gone through.
      open(reservation(filled(OTHER_SLOT, evening('81', 8, 4))), {
        packageItemSelectionRestrictions: [restriction],
      });
      offer();
      const chosen = choice.selectDate(evening('71'));
      // An empty answer stands for the refusal.
      await answer(UPDATE, null);
      await chosen;
      expect(tell.mock.calls[0][0].message).toBe('package.select-performances.toast.failed');
      // The overlay has to go even though the update failed.
      expect(overlay.dismiss).toHaveBeenCalledOnce();
      expect(step()).toBe(SlotStep.EVENTS);
      expect(paths()).toEqual([]);
    });

    // The sheet closes right after the update. A request for prices would be left without an
    // answer here, and the choice would not settle.
    it('leaves the seats to the server where it chooses them', async () => {
      open(reservation(), { useBestSeatReservation: true });
      offer();
      const chosen = choice.selectDate(evening('71'));
      await answer(UPDATE, reservation());
      await chosen;
      expect(dismiss).toHaveBeenCalledExactlyOnceWith(undefined);
    });

    it('opens the plan once the slots on other days are empty', async () => {
      const restriction = { type: SelectionRestrictionType.SAME_DAY };
      // All three are on day 4 and the new evening is on day 5, yet one request is due. The first
      // is the slot being filled, and the third is another date of the same event, which may stay.
      // Only the second has to be emptied.
      const held = reservation(
        filled(SLOT, evening('81', 8, 4)),
        filled(OTHER_SLOT, evening('91', 9, 4)),
        filled(THIRD_SLOT, evening('72', FAUST, 4)),
      );
      open(held, { packageItemSelectionRestrictions: [restriction] });
      offer();
      const chosen = choice.selectDate(evening('71', FAUST, 5, { seatPlanActive: true }));
      await answer(UPDATE, held);
      const deselection = await vi.waitFor(() =>
        server.expectOne(({ url }) => url.endsWith(`/packageitem/${OTHER_SLOT}/deselect`)),
      );
      // The deselection is still open, so the plan must not be there yet: a late answer would
      // empty seats picked in the meantime.
      expect(step()).toBe(SlotStep.EVENTS);
      deselection.flush(held);
      await chosen;
      expect(step()).toBe(SlotStep.SEATPLAN);
      // No request for the first or the third slot is left over.
      expect(paths()).toEqual([]);
    });

    it('offers categories to those who hear the screen, whatever other prices come first', async () => {
      open(reservation());
      offer();
      // The evening has an active seat plan, as in the test before. The screen reader alone makes
      // the difference.
      isEnabled.mockResolvedValue(true);
      const chosen = choice.selectDate(evening('71', FAUST, 5, { seatPlanActive: true }));
      await answer(UPDATE, reservation());
      const prices = await vi.waitFor(() =>
        server.expectOne(({ url }) => url.endsWith('/clientpricelist/71')),
      );
      // An answer for another evening, while the one for '71' is still open. It must not end the
      // wait, or the list would be read as empty.
      store.dispatch(PricesActions.fetchError({ performanceId: '99' }));
      await Promise.resolve();
      // Two categories, so that there is something to choose. With one the sheet would close by
      // itself.
      const ticketPrices = [price(1), price(2)];
      prices.flush({ items: [{ id: 1, defaultPriceGroup: true, ticketPrices }] });
      await chosen;
      expect(flow.currentStep()).toMatchObject({
        step: SlotStep.BEST_SEAT,
        previous: SlotStep.EVENTS,
      });
    });

    it('takes the only category for everybody', async () => {
      open(reservation());
      offer();
      const chosen = choice.selectDate(evening('71'));
      await answer(UPDATE, reservation());
      // A single category for two persons: the sheet closes with the seats '0' and '1', both in
      // category 4.
      const group = { id: 1, defaultPriceGroup: true, ticketPrices: [price(4)] };
      await answer('/clientpricelist/71', { items: [group] });
      await chosen;
      expect(
        dismiss.mock.calls[0][0].map((seat: SeatReservation) => [
          seat.externalId,
          seat.ticketCategoryId,
          seat.ticketCategoryName,
        ]),
      ).toEqual([
        ['0', 4, 'Category 4'],
        ['1', 4, 'Category 4'],
      ]);
    });

    it('says so when the prices do not come', async () => {
      open(reservation());
      offer();
      const chosen = choice.selectDate(evening('71'));
      await answer(UPDATE, reservation());
      // The price request is answered, but without a list. The visitor gets a message and stays at
      // the events.
      await answer('/clientpricelist/71', null);
      await chosen;
      expect(tell.mock.calls[0][0].message).toBe('package.select-performances.toast.no-prices');
      expect(step()).toBe(SlotStep.EVENTS);
    });
  });

  // The picks add up in the store: one seat is too few, and after 'b' and 'c' three are too many,
  // so both attempts ask and neither closes. In a fresh module two seats are right.
  it('takes as many seats as persons, and keeps none once it is closed', async () => {
    open(reservation(), {}, SlotStep.SEATPLAN, evening('71'));
    const pick = (externalId: string) =>
      store.dispatch(
        PackageReservationActions.addItem({
          packageId: 5,
          packageItemId: SLOT,
          seatReservation: { externalId },
        }),
      );
    pick('a');
    await flow.confirmSeats();
    ['b', 'c'].forEach(pick);
    await flow.confirmSeats();
    expect(ask).toHaveBeenCalledTimes(2);
    expect(dismiss).not.toHaveBeenCalled();
    // Starts over with a new store and flow; open also resets the mocks, so the counts below begin
    // at zero.
    TestBed.resetTestingModule();
    open(reservation(), {}, SlotStep.SEATPLAN, evening('71'));
    ['a', 'b'].forEach(pick);
    await flow.confirmSeats();
    expect(dismiss.mock.calls[0][0]).toHaveLength(2);
    // Destroying the flow takes the seats out of the store. The confirmation after it finds none
    // for two persons and can't close the sheet a second time.
    flow.ngOnDestroy();
    await flow.confirmSeats();
    expect(dismiss).toHaveBeenCalledOnce();
  });

  it('leads from a source to its events, back to the sources, and out', () => {
    // The slot has sources and no events of its own, so opening it sends nothing.
    open(reservation(filled(OTHER_SLOT, evening('71'))), {
      packageItems: [{ id: SLOT, queryItems: [SOURCE] }],
    });
    expect(paths()).toEqual([]);
    flow.selectFilter(SOURCE);
    // A second tap on the same source is ignored while the first is on its way; expectOne below
    // would fail on two requests.
    flow.selectFilter(SOURCE);
    const request = server.expectOne(({ url }) => url === '/api/list');
    expect(request.request.params.get('region')).toBe('3');
    request.flush({ items: [evening('71')] });
    expect(flow.events()).toHaveLength(1);
    // The first step back hides the events of the source but keeps the sheet open. The second has
    // nowhere left to go and closes it.
    flow.goBack();
    expect(flow.events()).toEqual([]);
    expect(dismiss).not.toHaveBeenCalled();
    flow.goBack();
    expect(dismiss).toHaveBeenCalledOnce();
  });

  it('lists the dates of what a search has found, and leads back to the sources', () => {
    open(reservation(), { packageItems: [{ id: SLOT, queryItems: [SOURCE] }] });
    const items = [evening('71'), evening('72', FAUST, 6)];
    const eventsResult = { items, resultsCount: 2, totalCount: 2 };
    // Puts two dates of one event among the results of a search. The slot lists no events at this
    // point, so datesOf has to fall back on them.
    store.dispatch(EventsActions.fetchOtherSuccess({ eventsResult, reset: true }));
    // Needs no await: with several dates the step changes before the method first waits.
    void choice.selectEvent(evening('71'));
    expect([step(), flow.datesOf(evening('71')).length]).toEqual([SlotStep.DATE, 2]);
    // All that the events step has to show are the sources, and that is enough to go back to it.
    flow.goBack();
    expect(step()).toBe(SlotStep.EVENTS);
    expect(dismiss).not.toHaveBeenCalled();
  });

  // The prices have to go at both ends: when the flow opens on an evening, and when PackagePrices
  // is destroyed.
  it('never mixes the prices of the package with those of single tickets', () => {
    open(reservation(), {}, SlotStep.BEST_SEAT, evening('71'));
    const areLoaded = () => readNow(store, PricesSelectors.isLoaded('71'));
    const load = () =>
      store.dispatch(PricesActions.fetchSuccess({ performanceId: '71', ticketpriceGroups: [] }));
    load();
    // Opening once more claims the evening again, which clears the list that was just loaded.
    flow.open(flow.request());
    expect(areLoaded()).toBe(false);
    load();
    void TestBed.inject(PackagePrices).fetch('71', 5);
    // Still without an answer when PackagePrices is destroyed. It has to be cancelled, or package
    // prices would reach the store after the clearing.
    const late = server.expectOne(({ url }) => url.endsWith('/clientpricelist/71'));
    TestBed.inject(PackagePrices).ngOnDestroy();
    expect([areLoaded(), late.cancelled]).toEqual([false, true]);
  });

  it('lists the dates of an event, goes back one step, then closes', () => {
    open(reservation());
    // Two dates of the same event, so choosing it leads to the dates and not straight to an
    // update.
    offer(evening('71'), evening('72', FAUST, 6));
    void choice.selectEvent(evening('71'));
    expect(step()).toBe(SlotStep.DATE);
    flow.goBack();
    expect(step()).toBe(SlotStep.EVENTS);
    expect(dismiss).not.toHaveBeenCalled();
    // The way back has been used up, so this one closes the sheet.
    flow.goBack();
    expect(dismiss).toHaveBeenCalledOnce();
  });

  it('says when the events could not be loaded, and asks again', () => {
    // Opened at the dates of an event, the flow asks for that event alone, which is why its id
    // ends the path.
    open(reservation(), {}, SlotStep.DATE, evening('71'));
    const path = `/api/package/item/${SLOT}/event/${FAUST}`;
    const failure = { status: 500, statusText: '' };
    server.expectOne(({ url }) => url === path).flush(null, failure);
    expect(flow.hasFailed()).toBe(true);
    // The second attempt clears the failure and sends the same request again.
    flow.loadEvents();
    server.expectOne(({ url }) => url === path).flush({ items: [evening('71')] });
    expect([flow.hasFailed(), flow.events().length]).toEqual([false, 1]);
  });

  // The chosen evening is on day 5. Of the two offered, '71' is on that day and '72' a day later,
  // so a different event leaves '71'. If the chosen evening belongs to the offered event itself,
  // nothing is suggested.
  it.each([
    ['what else is on that day', 8, ['71']],
    ['nothing when the package has that event', FAUST, []],
  ])('offers %s', (_, eventId, ids) => {
    const restriction = { type: SelectionRestrictionType.SAME_DAY };
    open(reservation(filled(OTHER_SLOT, evening('81', eventId))), {
      packageItemSelectionRestrictions: [restriction],
    });
    offer(evening('71'), evening('72', FAUST, 6));
    expect(flow.matchingEvents().map((event) => event.selectedPerformance?.id)).toEqual(ids);
  });
});
