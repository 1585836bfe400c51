import { SeatReservation } from '../../../store/model/reservation';

interface ChangedMarks {
  unmarked: SeatReservation[];
  marked: SeatReservation[];
}

/** What differs on the plan. A seat that becomes a gap, or stops being one, is drawn anew. */
export function findChangedMarks(
  before: Iterable<SeatReservation>,
  now: Iterable<SeatReservation>,
): ChangedMarks {
  const [old, current] = [toMap(before), toMap(now)];
  const isStill = (seat: SeatReservation, other: SeatReservation | undefined) =>
    !!other && !seat.gapSeat && !other.gapSeat;
  return {
    unmarked: [...old.values()].filter((seat) => !isStill(seat, current.get(seat.externalId))),
    marked: [...current.values()].filter((seat) => !isStill(seat, old.get(seat.externalId))),
  };
}

const toMap = (seats: Iterable<SeatReservation>) =>
  new Map([...seats].map((seat) => [seat.externalId, seat]));
