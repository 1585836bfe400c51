import { SeatStatus } from '../../src/store/model/seat.enums';
import { Place } from '../halls/hall';

/** Free places beside each other, the front rows first; apart from each other when there are none. */
export function findBestPlaces(
  places: Place[],
  statusOf: (id: string) => SeatStatus,
  count: number,
): Place[] {
  const free = places.filter(({ id, type }) => !type && statusOf(id) !== SeatStatus.OCCUPIED);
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
