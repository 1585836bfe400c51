import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { PerformanceReservationEffects } from '../../reservation/data/performance-reservation.effects';
import { PricesEffects } from '../../reservation/prices/prices.effects';
import { AuthActions } from '../../store/actions/auth.actions';
import { EventsActions } from '../../store/actions/events.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { QuotaActions } from '../../store/actions/quota.actions';
import { RegionActions } from '../../store/actions/region.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { toPerformanceReservation } from '../../store/model/reservation';
import { startStore } from '../../testing/start-store';
import { CartEffects } from '../data/cart.effects';
import { QuotaEffects } from '../quota/quota.effects';
import { BestSeatStore } from './best-seat.store';
import { TicketSale } from './ticket-sale';

const performanceId = '71';
const withEvenings = (...ids: string[]): EventItem => ({
  id: 7,
  basicEventInfo: { id: 7, name: 'Faust' },
  relevantPerformances: ids.map((id) => ({ id, date: '2031-05-03T19:30', quotas: [{ id: 1 }] })),
});

describe('tickets without a seat plan', () => {
  let server: HttpTestingController;
  let store: Store;
  let sale: TicketSale;

  beforeEach(() => {
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', APP_CONFIG: { pages: {} } };
    const paramMap = convertToParamMap({ eventId: '7', performanceId });
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(CartEffects, PerformanceReservationEffects, PricesEffects, QuotaEffects),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: ActivatedRoute, useValue: { snapshot: { paramMap } } },
        BestSeatStore,
        TicketSale,
      ],
    });
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject(Store);
    sale = TestBed.inject(TicketSale);
  });

  const requests = () =>
    server.match(() => true).map(({ request }) => request.urlWithParams.replace('/api', ''));

  it.each([
    ['the server says nothing', null, false],
    ['the event is without it', withEvenings('72'), false],
    ['the server knows it', withEvenings('71'), true],
  ])('are on sale if %s', (_, event, isFound) => {
    const found: boolean[] = [];
    sale.findPerformance$().subscribe((is) => found.push(is));
    store.dispatch(AuthActions.requestCookiesSuccess({}));
    expect(requests()).toEqual([]);
    const selectedRegion = { id: 1, label: 'Nord' };
    store.dispatch(RegionActions.hasBeenChanged({ selectedRegion, userChangedRegion: true }));
    const request = server.expectOne(({ url }) => url === '/api/events/7');
    if (event) request.flush(event);
    else request.flush(null, { status: 503, statusText: 'Busy' });
    expect(found).toEqual([isFound]);
  });

  it('wait for a quota, and change with it', () => {
    store.dispatch(EventsActions.fetchSuccess({ eventItem: withEvenings('71'), performanceId }));
    sale.open();
    expect(requests()).toEqual(['/performances/71/quotas?salesChannelKey=lmapp']);
    const reservation = '/v2/reservation/performance/71';
    store.dispatch(QuotaActions.select({ eventId: 7, performanceId, quotaId: -1 }));
    expect(requests()).toEqual([
      '/pricing/clientpricelist/71?salesChannelKey=lmapp',
      `${reservation}?bestSeat=true&salesChannelKey=lmapp`,
    ]);
    store.dispatch(QuotaActions.select({ eventId: 7, performanceId, quotaId: 1 }));
    expect(requests()).toEqual([
      '/pricing/clientpricelist/71?quotaId=1&salesChannelKey=lmapp',
      `${reservation}?quotaId=1&bestSeat=true&salesChannelKey=lmapp`,
    ]);
  });

  const receive = (...numbers: string[]) => {
    const seatReservations = numbers.map((externalId) => ({ externalId }));
    const selected = { performanceId: Number(performanceId), seatReservations };
    store.dispatch(
      PerformanceReservationActions.fetchSuccess({
        performanceId,
        performanceReservation: toPerformanceReservation({ selected }),
        checkForAlternatives: false,
      }),
    );
  };
  const numbers = () =>
    [...TestBed.inject(BestSeatStore).selected()!.seatReservations].map((seat) => seat.externalId);

  it('are those that the platform still holds, once somebody else has one of the places', async () => {
    vi.useFakeTimers();
    const at = '/api/v2/reservation/performance';
    receive('0', '1');
    sale.addTicket(11);
    await vi.advanceTimersByTimeAsync(1000);
    const gone = { errorStatusLabel: 'SEATNOTAVAILABLE' };
    server.expectOne(`${at}/simulateprice`).flush(gone, { status: 400, statusText: 'Gone' });
    await vi.advanceTimersByTimeAsync(0);
    const seatReservations = [{ externalId: '1' }];
    server
      .expectOne(({ url }) => url === `${at}/${performanceId}`)
      .flush({ selected: { seatReservations } });
    expect(numbers()).toEqual(['1']);
    vi.useRealTimers();
  });

  it('get numbers that no held ticket has, until there are six', () => {
    receive('0', '4', '12-7-3');
    expect(sale.addTicket(11)).toBe(true);
    store.dispatch(
      PerformanceReservationActions.removeItem({
        performanceId,
        seatId: '5',
        reserve: false,
        isBookable: false,
      }),
    );
    expect([1, 2, 3, 4].map(() => sale.addTicket(11))).toEqual([true, true, true, false]);
    expect(numbers()).toEqual(['0', '4', '12-7-3', '6', '7', '8']);
  });
});
