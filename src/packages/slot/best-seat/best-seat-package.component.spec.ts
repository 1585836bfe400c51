import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { Overlays } from '../../../core/overlay/overlays';
import { PricesEffects } from '../../../reservation/prices/prices.effects';
import { CartEffects } from '../../../seatplan/data/cart.effects';
import { PackageReservationActions } from '../../../store/actions/package-reservation.actions';
import { PricesActions } from '../../../store/actions/prices.actions';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { PackageReservation } from '../../../store/model/package';
import {
  PackageItemReservationStatus,
  PackageReservationStatus,
} from '../../../store/model/package.enums';
import { PackageReservationSelectors } from '../../../store/selectors/package-reservation.selectors';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { startStore } from '../../../testing/start-store';
import { BestSeatPackageComponent } from './best-seat-package.component';

const seat = (ticketCategoryId: number) => ({
  seat: { id: `held-${ticketCategoryId}`, ticketCategoryId },
  price: 30,
  currency: 'EUR',
});
const RESERVATION: PackageReservation = {
  id: 1,
  packageId: 5,
  status: PackageReservationStatus.INCOMPLETE,
  selectedItems: [
    {
      id: 1,
      packageItem: { id: 51 },
      status: PackageItemReservationStatus.RESERVED_EXTERNAL,
      seatsWithPrices: [seat(2)],
    },
  ],
};
const PRICES = {
  items: [
    { id: 2, ticketPrices: [{ ticketPriceId: 9, ticketCategoryId: 9, price: 5, currency: 'EUR' }] },
    {
      id: 1,
      defaultPriceGroup: true,
      ticketPrices: [1, 2].map((id) => ({
        ticketPriceId: id,
        ticketCategoryId: id,
        price: 30,
        currency: 'EUR',
      })),
    },
  ],
};

describe('the categories for a slot', () => {
  const tell = vi.fn();

  const open = async () => {
    tell.mockReset();
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', APP_CONFIG: { pages: {} } };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(CartEffects, PricesEffects),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: Overlays, useValue: { tell } },
      ],
    });
    const store = TestBed.inject<Store<RootState>>(Store);
    const packageReservation = RESERVATION;
    store.dispatch(PackageReservationActions.fetchSuccess({ packageId: 5, packageReservation }));
    const fixture = TestBed.createComponent(BestSeatPackageComponent);
    const inputs = { packageId: 5, packageItemId: 51, performanceId: '71', eventId: 7 };
    Object.entries({ ...inputs, packageReservation, maxTicketsInCart: 2 }).forEach(
      ([name, value]) => fixture.componentRef.setInput(name, value),
    );
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    const server = TestBed.inject(HttpTestingController);
    return {
      store,
      element,
      answer: async (body: object | null, status = 200) => {
        server
          .expectOne(({ url }) => url.endsWith('/clientpricelist/71'))
          .flush(body, { status, statusText: '' });
        await fixture.whenStable();
      },
      rows: () => [...element.querySelectorAll<HTMLElement>('nv-ticket-category-item button')],
      picked: () =>
        readNow(store, PackageReservationSelectors.selectSeatReservations(5, 51))
          .toArray()
          .map(({ externalId, ticketCategoryId }) => `${externalId}: ${ticketCategoryId}`),
    };
  };

  it('add a ticket to those that are held, up to one for each person', async () => {
    const { answer, rows, picked } = await open();
    await answer(PRICES);
    expect(picked()).toEqual(['0: 2']);
    rows()[0].click();
    rows()[1].click();
    expect(picked()).toEqual(['0: 2', '1: 1']);
    expect(tell).toHaveBeenCalledOnce();
  });

  it('wait for their own prices, and can be asked for again', async () => {
    const { store, element, answer, rows, picked } = await open();
    store.dispatch(PricesActions.fetchSuccess({ performanceId: '99', ticketpriceGroups: [] }));
    expect(picked()).toEqual([]);
    await answer(null, 500);
    expect(picked()).toEqual([]);
    element.querySelector<HTMLElement>('nv-failed-note ion-button')!.click();
    await answer(PRICES);
    expect([rows().length, picked()]).toEqual([2, ['0: 2']]);
  });
});
