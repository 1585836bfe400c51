/*
 * Checks when the way from chosen seats to the login opens. The store and the reservation effects
 * are real; the server, the login sheet, the overlays and the clock are replaced. Before each test
 * a reservation with one seat is loaded for performance 9. The tests then tap and watch two signs:
 * whether somebody listens to the sheet, and whether the loading overlay is up.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { PerformanceReservationEffects } from '../../reservation/data/performance-reservation.effects';
import { ReservationHooksEffects } from '../../reservation/hooks/reservation-hooks.effects';
import { LoginService } from '../../session/login/login.service';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { startStore } from '../../testing/start-store';
import { ContinueBooking } from './continue-booking';

const API = '/api/v2/reservation/performance';
const event: EventItem = { id: 5, basicEventInfo: { id: 5, name: 'Evening' } };
const seat = { externalId: 'A-1', priceRuleGroupId: 1, defaultPriceRuleGroupId: 1 };

describe('the way on from chosen seats', () => {
  let server: HttpTestingController;
  let store: Store;
  // Being observed means that the login has been asked for; a value sent through it is the login's
  // answer.
  let sheet: Subject<boolean>;
  let isHeldBack: boolean;

  beforeEach(() => {
    // Comes before the store and its effects are created, so that their timers run on the fake
    // clock.
    vi.useFakeTimers();
    sheet = new Subject();
    // The flag changes at the call itself, before the promise resolves, so a test can read it
    // right after a tap.
    const loading = {
      present: () => Promise.resolve((isHeldBack = true)),
      dismiss: () => Promise.resolve((isHeldBack = false)),
    };
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', APP_CONFIG: { pages: {} } };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(PerformanceReservationEffects, ReservationHooksEffects),
        provideTranslateService(),
        { provide: LoginService, useValue: { sheet$: sheet } },
        { provide: LoadingProvider, useValue: loading },
        { provide: Overlays, useValue: { tell: () => Promise.resolve({ dismiss: vi.fn() }) } },
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        ContinueBooking,
      ],
    });
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject(Store);
    store.dispatch(PerformanceReservationActions.fetch({ performanceId: 9 }));
    const selected = { performanceId: 9, eventId: 5, seatReservations: [seat] };
    // Matching on url alone leaves query parameters out of the comparison. The answer puts the
    // seat into the store before a test begins.
    server.expectOne(({ url }) => url === `${API}/9`).flush({ selected });
  });
  afterEach(() => vi.useRealTimers());

  const tap = () => TestBed.inject(ContinueBooking).run(9, event, 'seatplan.toast.notickets');
  // The async variant also lets pending promises settle, so even zero milliseconds moves a run
  // forward.
  const later = (milliseconds = 0) => vi.advanceTimersByTimeAsync(milliseconds);

  // Two taps come at once and a third while the sheet is open; none of them may leave the overlay
  // lying over the login. After the answer false, a new tap raises the overlay again, so the
  // finished run doesn't block the next.
  it('leaves the login free, however often the button is tapped', async () => {
    tap();
    tap();
    await later();
    tap();
    expect(sheet.observed).toBe(true);
    expect(isHeldBack).toBe(false);
    sheet.next(false);
    await later();
    tap();
    expect(isHeldBack).toBe(true);
  });

  // The first price answer still offers an alternative with promotion 7, which leads to a second
  // request. Only the empty list settles the price. In both rounds the login must still be closed
  // before the answer arrives, and expectOne fails unless exactly one request is waiting.
  it('waits for the price that the seats end up with', async () => {
    const seatReservations = [{ ...seat, externalId: 'A-2' }];
    store.dispatch(PerformanceReservationActions.addItem({ performanceId: 9, seatReservations }));
    tap();
    for (const alternatives of [[{ performanceId: 9, promotionId: 7, seatReservations }], []]) {
      await later(1000);
      expect(sheet.observed).toBe(false);
      const call = server.expectOne(`${API}/simulateprice`);
      call.flush({ ...call.request.body, alternatives });
    }
    await later();
    expect(sheet.observed).toBe(true);
  });
});
