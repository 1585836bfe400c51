/*
 * Lays out a hall as one sector of equal, slightly curved rows below a stage and returns it as a
 * `Hall`, numbers beside the rows included.
 */
import { Hall } from './hall';
import { rowNumbers, stage, toSvg } from './pictures';
import { PITCH, range, ROW, seatRow } from './rows';

/** A plain room with one block of rows; wide ones have two aisles. */
export function buildAuditorium(rows: number, seats: number): Hall {
  // With 22 seats a wing has 5 and the middle takes the other 12, so the remainder of the division
  // stays in the middle.
  const wing = Math.floor(seats / 4);
  const blocks = seats < 16 ? [seats] : [wing, seats - 2 * wing, wing];
  const width = Math.max((seats + 6) * PITCH, 420);
  const height = 210 + rows * ROW;
  const places = range(rows).map((index) =>
    seatRow({ x: width / 2, y: 190 + index * ROW, bend: 2000 }, blocks, {
      sectorId: 1,
      sector: 'Parkett',
      row: `${index + 1}`,
      rank: Math.floor((index * 5) / rows),
    }),
  );
  const picture = stage(width / 2, 16, width * 0.7, 110) + places.map(rowNumbers).join('');
  return { width, height, picture: toSvg(width, height, picture), places: places.flat() };
}
