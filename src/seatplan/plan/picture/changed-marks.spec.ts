/*
 * Compares two small lists of seats that cover a seat kept, dropped, added, turned into a gap and
 * turned back from one.
 */
import { SeatReservation } from '../../../store/model/reservation';
import { findChangedMarks } from './changed-marks';

it('marks anew what changed, and what became or was a gap', () => {
  const seat = (externalId: string, gapSeat = false): SeatReservation => ({ externalId, gapSeat });
  const ids = (seats: SeatReservation[]) => seats.map(({ externalId }) => externalId);
  const { unmarked, marked } = findChangedMarks(
    [seat('same'), seat('gone'), seat('gap', true), seat('taken')],
    [seat('same'), seat('gap'), seat('taken', true), seat('new')],
  );
  // 'gap' and 'taken' appear in both results, since the old mark has to go before the new one is
  // drawn.
  expect(ids(unmarked)).toEqual(['gone', 'gap', 'taken']);
  expect(ids(marked)).toEqual(['gap', 'taken', 'new']);
});
