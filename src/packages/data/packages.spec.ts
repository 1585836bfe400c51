import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { PackageReservationActions } from '../../store/actions/package-reservation.actions';
import { PackageActions } from '../../store/actions/package.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { SeatState } from '../../store/model/event.enums';
import { Package, PackageReservation } from '../../store/model/package';
import { PackageReservationSelectors } from '../../store/selectors/package-reservation.selectors';
import { PackageSelectors } from '../../store/selectors/package.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { PackageReservationProvider } from './package-reservation.provider';
import { PackageEffects } from './package.effects';
import { PackageProvider } from './package.provider';

const AT = '/reservation/package/5';
const LISTED =
  'includeEvents=true&includePackageItemEvents=false&validAppVersion=true&salesChannelKey=lmapp';
const evening = (id: number, day: number, seatState = SeatState.LOW): EventItem => ({
  id,
  basicEventInfo: { id, name: `Event ${id}` },
  selectedPerformance: {
    id: `${id}-${day}`,
    date: `2031-05-0${day}T19:30:00Z`,
    performanceState: 'OK',
    seatState,
  },
});
const reservation = (numberOfPersons: number, chosen: number[] = []) =>
  ({
    packageId: 5,
    numberOfPersons,
    selectedItems: chosen.map((id) => ({ id, performance: evening(id, 1) })),
  }) as PackageReservation;

describe('packages', () => {
  let server: HttpTestingController;
  let store: Store<RootState>;
  let packages: PackageProvider;
  let reservations: PackageReservationProvider;

  beforeEach(() => {
    const config = { BASE_API_URL: '', SALESCHANNEL: 'lmapp', APP_CONFIG: { pages: {} } };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(PackageEffects),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject<Store<RootState>>(Store);
    packages = TestBed.inject(PackageProvider);
    reservations = TestBed.inject(PackageReservationProvider);
  });

  const sent = (path: string) => server.expectOne(({ urlWithParams }) => urlWithParams === path);
  const held = () => readNow(store, PackageReservationSelectors.selectPackageReservation(5));

  it('keep the events of their slots when a list comes in later without them', () => {
    const items = [{ id: 51, optional: true, events: [evening(7, 1)] }, { id: 52 }];
    const receive = (fields: object) =>
      store.dispatch(
        PackageActions.fetchSuccess({
          packages: [{ id: 5, ...fields } as Package],
          queryItemId: 3,
        }),
      );
    receive({ title: 'Autumn', events: [evening(7, 1)], packageItems: items });
    receive({ title: 'Winter', events: null, packageItems: [{ id: 52 }, { id: 51 }] });
    expect(readNow(store, PackageSelectors.selectPackage('5'))).toEqual({
      id: 5,
      title: 'Winter',
      events: [evening(7, 1)],
      packageItems: [items[1], items[0]],
    });
  });

  it('ask as the list says, or for their events', () => {
    packages.fetchPackages$(true, false, { queryData: { tag: ['a', 'b'] } }, 3).subscribe();
    packages.getPackagesByQueryItemId$(true, false, undefined, 3);
    sent('/package?tag=a&tag=b&validAppVersion=true&salesChannelKey=lmapp').flush([]);
    packages.getPackagesByQueryItemId$(true, false, {}, 4);
    sent(`/package?${LISTED}`);
    server.verify();
  });

  it('can do without their id on their own page, not in a list', () => {
    packages.fetchPackages$(true, false, {}, 4).subscribe();
    sent(`/package?${LISTED}`).flush([{ title: 'Nowhere' }, { id: 6, title: 'Winter' }]);
    packages.fetchPackage$('5').subscribe();
    sent(`/package/5?${LISTED.replace('Events=true', 'Events=false')}`).flush({ title: 'Autumn' });
    const list = readNow(store, PackageSelectors.selectPackageForQueryItem(4));
    expect([...list.values()].map(({ title }) => title)).toEqual(['Winter']);
    expect(readNow(store, PackageSelectors.selectPackage(5))?.title).toBe('Autumn');
  });

  it('show the newest answer for a slot', () => {
    const answers: unknown[] = [];
    packages.fetchEventsForPackageItem$(51).subscribe((events) => answers.push(events));
    packages.fetchEventsForPackageItem$(51, 7).subscribe((events) => answers.push(events));
    expect(sent('/package/item/51/event?salesChannelKey=lmapp').cancelled).toBe(true);
    sent('/package/item/51/event/7?salesChannelKey=lmapp').flush({ items: [evening(7, 1)] });
    expect(answers).toEqual([null, [evening(7, 1)]]);
    expect(readNow(store, PackageSelectors.selectEventsForPackageItem(51))).toHaveLength(1);
  });

  it('offer each event once, with its first free evening, and chosen ones last', () => {
    const offered = [evening(1, 3), evening(1, 1, SeatState.FULL), evening(1, 2), evening(2, 4)];
    const listed = (chosen: number[]) => {
      const packageReservation = reservation(2, chosen);
      store.dispatch(PackageReservationActions.fetchSuccess({ packageId: 5, packageReservation }));
      return reservations
        .filterEvents(5, offered)
        .map(({ selectedPerformance, alreadyChosen, morePerformancesAvailableRemapped }) => [
          selectedPerformance?.id,
          alreadyChosen,
          morePerformancesAvailableRemapped,
        ]);
    };
    expect(listed([])).toEqual([
      ['1-2', false, true],
      ['2-4', false, false],
    ]);
    expect(listed([1])).toEqual([
      ['2-4', false, false],
      ['1-2', true, true],
    ]);
  });

  it('are asked for once while the first answer is on its way', () => {
    reservations.getReservation$(5);
    reservations.getReservation$(5);
    sent(`${AT}?salesChannelKey=lmapp`).flush(reservation(2));
    expect(held()).toEqual(reservation(2));
  });

  it('lose no more of a reservation than the entries that say nothing', () => {
    const seatsWithPrices = [{ price: 9 }, { seat: { id: '1' }, price: 9 }];
    const selectedItems = [{ id: 1 }, { id: 2, packageItem: { id: 52 }, seatsWithPrices }];
    reservations.getReservation$(5);
    sent(`${AT}?salesChannelKey=lmapp`).flush({ ...reservation(2), selectedItems });
    expect(held()!.selectedItems).toEqual([
      { ...selectedItems[1], seatsWithPrices: [seatsWithPrices[1]] },
    ]);
  });

  it('never let a late look at the reservation undo a change', () => {
    const answers: unknown[] = [];
    reservations.fetchReservation$(5).subscribe((answer) => answers.push(answer));
    const look = sent(`${AT}?salesChannelKey=lmapp`);
    reservations.updateNumberOfPeople$(5).subscribe();
    sent(`${AT}/numberofpersons/update?numberOfUsers=1&salesChannelKey=lmapp`).flush(
      reservation(1),
    );
    look.flush(reservation(0));
    expect(answers).toEqual([reservation(1)]);
    expect(held()).toEqual(reservation(1));
  });

  it('stay as they were after a lost or empty answer, and below nobody there is nothing', () => {
    store.dispatch(
      PackageReservationActions.fetchSuccess({ packageId: 5, packageReservation: reservation(0) }),
    );
    const answers: unknown[] = [];
    for (const body of [null, 'lost']) {
      reservations.updateNumberOfPeople$(5, false).subscribe((answer) => answers.push(answer));
      const request = sent(`${AT}/numberofpersons/update?numberOfUsers=0&salesChannelKey=lmapp`);
      if (body) request.flush(null, { status: 500, statusText: body });
      else request.flush(null);
    }
    expect(answers).toEqual([null, null]);
    expect(held()).toEqual(reservation(0));
    expect(readNow(store, PackageReservationSelectors.isFetching)).toBe(false);
  });

  it('collect the seats of a slot, and forget them with the next answer', () => {
    const slot = { packageId: 5, packageItemId: '51' };
    const seats = () =>
      readNow(store, PackageReservationSelectors.selectSeatReservations(5, 51))
        .map(({ externalId }) => externalId)
        .toArray();
    const { addItem, clear, fetchSuccess, removeItem } = PackageReservationActions;
    const answer = fetchSuccess({ packageId: 5, packageReservation: reservation(2) });
    store.dispatch(addItem({ ...slot, seatReservation: { externalId: '1' } }));
    expect(seats()).toEqual([]);
    store.dispatch(answer);
    for (const externalId of ['1', '2', '1', '3'])
      store.dispatch(addItem({ ...slot, seatReservation: { externalId } }));
    store.dispatch(removeItem({ ...slot, seatId: 2 }));
    expect(seats()).toEqual(['1', '3']);
    store.dispatch(clear(slot));
    expect(seats()).toEqual([]);
    store.dispatch(addItem({ ...slot, seatReservation: { externalId: '1' } }));
    store.dispatch(answer);
    expect(seats()).toEqual([]);
  });
});
