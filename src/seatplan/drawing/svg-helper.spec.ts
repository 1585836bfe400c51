/*
 * Checks how a chosen seat looks: which image lies on it, and which fill and class it has while
 * chosen and after it is given back. Each test first calls draw, which writes the container into
 * the document and then creates the service with one house's settings. The results are read back
 * from the DOM by element ids that contain the seat's id.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { AppConfig, SALESCHANNEL_CONFIG } from '../../store/model/config';
import { SeatReservation } from '../../store/model/reservation';
import { SeatStatus } from '../../store/model/seat.enums';
import { Seat } from '../../store/model/seatplan';
import { editions } from '../../testing/editions';
import { SeatplanProvider } from '../data/seatplan.provider';
import { SvgHelperService } from './svg-helper.service';

const { icons, pages } = editions.lmapp.APP_CONFIG;

const seatA = { id: 'A-1', posX: 0, posY: 0, color: 'green', status: SeatStatus.FREE } as Seat;

/** An empty plan of a house that has these settings. */
function draw(changes: Partial<AppConfig>): SvgHelperService {
  // Replaces the whole body, so no seat or mark of an earlier test is left to be found.
  document.body.innerHTML =
    '<div id="seatplanSvgContainer"><svg><g id="zoomLayer"></g></svg></div>';
  // The spread is shallow: a given icons or pages object replaces the edition's whole one. That is
  // why the callers spread the edition's own entries into theirs.
  const APP_CONFIG = { ...editions.lmapp.APP_CONFIG, ...changes };
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: SALESCHANNEL_CONFIG, useValue: signal({ ...editions.lmapp, APP_CONFIG }) },
      { provide: SeatplanProvider, useValue: {} },
    ],
  });
  return TestBed.inject(SvgHelperService);
}

it.each<[string, Partial<AppConfig>, Partial<Seat>, string]>([
  ['the mark that all share', {}, {}, 'assets/images/seatplan/miniticket.png'],
  ['a mark of its own', { icons: { ...icons, 'SEAT-selected': 'own.svg' } }, {}, 'own.svg'],
  [
    'what a special seat is',
    { icons: { ...icons, 'SEAT-selected': 'own.svg', 'WHEELCHAIR-selected': 'wheels.svg' } },
    { specialSeatType: 'WHEELCHAIR' as Seat['specialSeatType'] },
    'wheels.svg',
  ],
])('a house puts on a chosen seat %s', (_, changes, special, href) => {
  draw(changes).selectSeat({ ...seatA, ...special }, { gapSeat: false } as never, { radius: 10 });
  expect(document.querySelector('#miniticket_seat_A-1')?.getAttribute('href')).toBe(href);
});

it('a chosen seat keeps its colour while a promotion dims the others', () => {
  // Black differs from the seat's own green, so the fill alone tells which of the two colours won.
  const plan = draw({ pages: { ...pages, seatplan: { seatColorSelected: 'black' } } });
  const seats = [seatA, { ...seatA, id: 'A-2' }];
  const [chosen] = [{ externalId: 'A-1', gapSeat: false }] as SeatReservation[];
  plan.drawSeats(document.querySelector('#zoomLayer'), seats, { radius: 10 }, () => undefined);
  // A function, since the DOM has to be read anew after each step.
  const look = () =>
    seats.map(({ id }) => {
      const seat = document.querySelector(`#seat_${id}`)!;
      return [seat.getAttribute('fill'), seat.classList.contains('chosen')];
    });
  plan.selectSeat(seatA, chosen, { radius: 10 });
  plan.filterQuotaSeats([7], seats, [chosen]);
  expect(look()).toEqual([
    ['black', true],
    ['green', false],
  ]);
  // Given back, the seat returns to the green of its own data and loses the class.
  plan.deselectSeat(seatA);
  expect(look()[0]).toEqual(['green', false]);
});
