import { Place } from '../halls/hall';

/** Free places beside each other, the front rows first; apart from each other when there are none. */
export function findBestPlaces(free: Place[], count: number): Place[] {
  const start = free.findIndex((first, index) => {
    const last = free[index + count - 1];
    return (
      last?.row === first.row &&
      last.sectorId === first.sectorId &&
      last.seat === first.seat + count - 1
    );
  });
  return free.slice(Math.max(start, 0)).slice(0, count);
}

/**
 * One place for each seat, in their order: the one that was chosen, or the best that is left of its
 * category. Fewer when there are not enough.
 */
export function seatParties(
  seats: { ticketCategoryId?: number }[],
  chosen: (Place | undefined)[],
  free: Place[],
  categoryIdOf: (place: Place) => number,
): Place[] {
  const open = new Map<number, Place[]>();
  for (const categoryId of new Set(seats.map((seat) => seat.ticketCategoryId!))) {
    const places = free.filter(
      (place) => !chosen.includes(place) && categoryIdOf(place) === categoryId,
    );
    const count = seats.filter(
      (seat, index) => !chosen[index] && seat.ticketCategoryId === categoryId,
    ).length;
    open.set(categoryId, findBestPlaces(places, count));
  }
  return seats.flatMap(
    (seat, index) => chosen[index] ?? open.get(seat.ticketCategoryId!)?.shift() ?? [],
  );
}
