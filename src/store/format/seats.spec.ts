import { List } from 'immutable';
import { SeatReservation } from '../model/reservation';
import { FilterGapSeatsPipe } from './filter-gap-seats.pipe';
import { OrderSeatReservationsPipe } from './order-seat-reservations.pipe';

const seat = (externalId: string, more: Partial<SeatReservation> = {}): SeatReservation => ({
  externalId,
  ...more,
});
const friend = { userEmail: 'friend@example.org' };
const self = { userEmail: 'me@example.org', assignmentDuplicationOfExecutingUser: true };

it('lists the tickets of others first, then the own ones, then those without a name', () => {
  const seats = List([
    seat('free 1'),
    seat('mine', { assignedUser: self }),
    seat('gap', { gapSeat: true }),
    seat('friend 1', { assignedUser: friend }),
    seat('free 2'),
    seat('friend 2', { assignedUser: friend }),
  ]);
  const sold = new FilterGapSeatsPipe().transform(seats);
  const ordered = new OrderSeatReservationsPipe().transform(sold);
  expect(ordered.map(({ externalId }) => externalId)).toEqual([
    'friend 1',
    'friend 2',
    'mine',
    'free 1',
    'free 2',
  ]);
});
