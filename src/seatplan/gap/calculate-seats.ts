import { SeatStatus } from '../../store/model/seat.enums';
import { Seat } from '../../store/model/seatplan';

/*
 * Finds seats beside each other for a party that keeps its distance from strangers.
 *
 * 1. A party sits in one row, without an aisle between its members.
 * 2. On each side that the house names, EAST to the right and WEST to the left of the plan, the seat
 *    beside the party stays empty. It is held with the others and marked as a gap.
 * 3. Where a row or a block ends, nobody can sit, so no gap is needed.
 * 4. A seat that can't be had counts as a stranger's, whatever the reason. So does a wheelchair space or
 *    another special seat, unless the tapped one is of the same kind: nobody gets it without being asked.
 * 5. The tapped seat is the party's. Beside a stranger it becomes the gap, and the party sits next to it.
 * 6. When there is no room for all, the party gets as many seats as fit. Without room for one the
 *    answer is "notenoughspace".
 * 7. Of several places the one is taken that wastes the fewest seats: gaps, and free ones left over in
 *    too small a number for anybody else. After that, the tapped seat is as close to the middle as can be.
 */

export interface GapRequest {
  /** The tapped seat. */
  trueExternalId?: string;
  numberOfSeats?: number;
  seats: readonly Seat[];
}

export interface GapAnswer {
  /** The beginning of a text's key. */
  errorMessage?: string;
  seats?: { seat: Seat; gapSeat: boolean }[];
}

/** A possible place: the party sits from `first` to `last`; with the gaps it reaches further. */
interface Place {
  first: number;
  last: number;
  from: number;
  to: number;
}

export function calculateSeats(
  { trueExternalId, numberOfSeats = 1, seats }: GapRequest,
  seatSelectionValidation: string,
): GapAnswer {
  const tapped = seats.find((seat) => seat.trueExternalId === trueExternalId);
  const neighbours = tapped && isFree(tapped) ? findNeighbours(tapped, seats) : [];
  const row = neighbours.map((seat) =>
    seat.specialSeatType && seat.specialSeatType !== tapped?.specialSeatType
      ? { ...seat, status: SeatStatus.BLOCKED }
      : seat,
  );
  const at = row.findIndex((seat) => seat === tapped);
  const gaps = {
    west: seatSelectionValidation.includes('WEST') ? 1 : 0,
    east: seatSelectionValidation.includes('EAST') ? 1 : 0,
  };
  for (let size = Math.min(numberOfSeats, row.length); size > 0; size--) {
    const place = findPlace(row, at, size, gaps);
    if (place) {
      const { first, last, from, to } = place;
      const held = row.slice(from, to + 1).map((seat, index) => ({
        seat,
        gapSeat: from + index < first || from + index > last,
      }));
      return { seats: held };
    }
  }
  return { errorMessage: 'seatplan.algorithms.error.notenoughspace' };
}

function findPlace(
  row: Seat[],
  at: number,
  size: number,
  gaps: { west: number; east: number },
): Place | undefined {
  const places: Place[] = [];
  for (let first = Math.max(at - size + 1 - gaps.east, 0); first <= at + gaps.west; first++) {
    const last = first + size - 1;
    const from = Math.max(first - gaps.west, 0);
    const to = Math.min(last + gaps.east, row.length - 1);
    if (last < row.length && row.slice(from, to + 1).every(isFree))
      places.push({ first, last, from, to });
  }
  const needed = 1 + gaps.west + gaps.east;
  const compare = (a: Place, b: Place) =>
    Number(isOutside(at, a)) - Number(isOutside(at, b)) ||
    countWaste(row, a, needed) - countWaste(row, b, needed) ||
    Math.abs(2 * at - a.first - a.last) - Math.abs(2 * at - b.first - b.last);
  return places.sort(compare)[0];
}

const isOutside = (at: number, { first, last }: Place): boolean => at < first || at > last;

/** Seats that nobody can use any more: the gaps, and free ones left over in too small a number. */
function countWaste(row: Seat[], { first, last, from, to }: Place, needed: number): number {
  const [before, after] = [row.slice(0, from).reverse(), row.slice(to + 1)].map((side) => {
    const end = side.findIndex((seat) => !isFree(seat));
    const free = end < 0 ? side.length : end;
    return free < needed ? free : 0;
  });
  return first - from + (to - last) + before + after;
}

/** The seats from one end or aisle to the next, from west to east. */
function findNeighbours(tapped: Seat, seats: readonly Seat[]): Seat[] {
  const row = seats.filter(
    ({ row: name, sectorId, seatplanLevelExternalId }) =>
      name === tapped.row &&
      sectorId === tapped.sectorId &&
      seatplanLevelExternalId === tapped.seatplanLevelExternalId,
  );
  const spread = (axis: 'posX' | 'posY') =>
    Math.max(...row.map((seat) => seat[axis])) - Math.min(...row.map((seat) => seat[axis]));
  // Along a side wall a row runs from the stage backwards.
  const axis = spread('posX') >= spread('posY') ? 'posX' : 'posY';
  row.sort((a, b) => a[axis] - b[axis]);
  const steps = row.slice(1).map((seat, index) => distance(seat, row[index]));
  const aisle = 1.5 * Math.min(...steps);
  const at = row.indexOf(tapped);
  let [first, last] = [at, at];
  while (steps[first - 1] <= aisle) first--;
  while (steps[last] <= aisle) last++;
  return row.slice(first, last + 1);
}

const distance = (a: Seat, b: Seat): number => Math.hypot(a.posX - b.posX, a.posY - b.posY);

const isFree = ({ status }: Seat): boolean =>
  status === SeatStatus.FREE || status === SeatStatus.RESERVED;
