import { Place } from './hall';

/** From one seat to the next, from one row to the next, and what an aisle adds. */
export const PITCH = 23;
export const ROW = 26;
const AISLE = 26;

export type Seating = Omit<Place, 'id' | 'x' | 'y' | 'seat'>;

/** The middle of a row, the radius of its arc, and how far it is turned away from the stage. */
interface Arc {
  x: number;
  y: number;
  bend: number;
  turn?: number;
}

/** One row, numbered from the left. Aisles part its blocks; a block may be a sector of its own. */
export function seatRow(
  { x, y, bend, turn = 0 }: Arc,
  blocks: number[],
  seating: Seating,
  blockSeating: Partial<Seating>[] = [],
): Place[] {
  const seats = blocks.flatMap((count, block) => Array<number>(count).fill(block));
  const middle = ((seats.length - 1) * PITCH + (blocks.length - 1) * AISLE) / 2;
  return seats.map((block, index) => {
    const angle = turn + (index * PITCH + block * AISLE - middle) / bend;
    return toPlace({ ...seating, ...blockSeating[block] }, index + 1, {
      x: x + bend * (Math.sin(angle) - Math.sin(turn)),
      y: y + bend * (Math.cos(angle) - Math.cos(turn)),
    });
  });
}

/** Seats along a wall, from the stage backwards. */
export const seatColumn = (
  x: number,
  y: number,
  count: number,
  seating: Seating,
  firstSeat = 1,
): Place[] =>
  range(count).map((index) => toPlace(seating, firstSeat + index, { x, y: y + index * PITCH }));

const toPlace = (seating: Seating, seat: number, { x, y }: { x: number; y: number }): Place => ({
  ...seating,
  id: `${seating.sectorId}-${seating.row}-${seat}`,
  x: round(x),
  y: round(y),
  seat,
});

export const round = (value: number): number => Math.round(value * 10) / 10;

/** 0, 1, 2 … */
export const range = (count: number): number[] => [...Array(count).keys()];
