import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { AppConfig, SALESCHANNEL_CONFIG } from '../../store/model/config';
import { SeatStatus } from '../../store/model/seat.enums';
import { Seat } from '../../store/model/seatplan';
import { editions } from '../../testing/editions';
import { SeatplanProvider } from '../data/seatplan.provider';
import { SvgHelperService } from './svg-helper.service';

const { icons } = editions.lmapp.APP_CONFIG;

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
  document.body.innerHTML =
    '<div id="seatplanSvgContainer"><svg><g id="zoomLayer"></g></svg></div>';
  const APP_CONFIG = { ...editions.lmapp.APP_CONFIG, ...changes };
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: SALESCHANNEL_CONFIG, useValue: signal({ ...editions.lmapp, APP_CONFIG }) },
      { provide: SeatplanProvider, useValue: {} },
    ],
  });
  const seat = { id: 'A-1', posX: 0, posY: 0, status: SeatStatus.FREE, ...special } as Seat;
  TestBed.inject(SvgHelperService).selectSeat(seat, { gapSeat: false } as never, { radius: 10 });
  expect(document.querySelector('#miniticket_seat_A-1')?.getAttribute('href')).toBe(href);
});
