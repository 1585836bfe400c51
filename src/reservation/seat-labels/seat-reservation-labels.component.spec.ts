import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { SeatReservation } from '../../store/model/reservation';
import texts from '../texts/de.json';
import { SeatReservationLabelsComponent } from './seat-reservation-labels.component';

const hall = { ticketCategoryName: 'Klassik', sectorName: 'Parkett' };

it.each<[string, Partial<SeatReservation>, boolean, string]>([
  ['a seat', { ...hall, row: '7', number: '10' }, false, 'Klassik | Parkett | Reihe 7 | Platz 10'],
  ['a box', { row: '2', rowTicketLabelType: 'BOX', number: '1' }, false, 'Loge 2 | Platz 1'],
  ['a new kind of row', { row: '2', rowTicketLabelType: 'SOFA' }, false, 'Reihe 2'],
  ['words of the house', { row: 'Reihe 7', number: 'Platz 1' }, false, 'Reihe 7 | Platz 1'],
  ['nothing but a number', { number: '12' }, false, '| Platz 12'],
  ['no seat of its own', { ...hall, number: '10' }, true, 'Klassik | Parkett | Freie Platzwahl'],
  ['a remark', { number: '1', comment: 'Säule' }, false, '| Platz 1 | Säule'],
])('names %s in one line', (_, place, freeSeating, expected) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('de', texts);
  translate.use('de');
  const fixture = TestBed.createComponent(SeatReservationLabelsComponent);
  fixture.componentRef.setInput('seatReservation', { externalId: 'A', ...place });
  fixture.componentRef.setInput('freeSeating', freeSeating);
  fixture.detectChanges();
  const line = (fixture.nativeElement as HTMLElement).textContent.replace(/\s+/g, ' ').trim();
  expect(line).toBe(expected);
});
