/*
 * Writes the pieces of SVG from which the halls put their pictures together. Builders join the
 * strings in painting order and wrap them with `toSvg`. Rows must have at least one seat, as
 * `rowNumbers` reads the first and the last.
 */
import { Place } from './hall';
import { round } from './rows';

const INK = '#565c68';
const LINE = '#d5d8de';

/**
 * The arena closes this group and opens another within its content, so the two have to change
 * together.
 */
export const toSvg = (width: number, height: number, content: string): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}"><g>${content}</g></svg>`;

export const name = (text: string, x: number, y: number, size = 26, more = ''): string =>
  `<text x="${round(x)}" y="${round(y)}" font-size="${size}" font-weight="600" fill="${INK}" text-anchor="middle" ${more}>${text}</text>`;

export const shape = (path: string, fill = '#fff'): string =>
  `<path d="${path}" fill="${fill}" stroke="${LINE}" stroke-width="2" stroke-linejoin="round"/>`;

/** It narrows towards the audience and bulges into it. */
export function stage(x: number, y: number, width: number, depth: number): string {
  // The curve's control point lies at 1.18 of the depth and its ends at 0.82, so the middle of the
  // bulge reaches exactly `y + depth`.
  const [back, front, edge] = [width / 2, width * 0.42, y + depth * 0.82];
  return (
    shape(
      `M${x - back} ${y}H${x + back}L${x + front} ${edge}Q${x} ${y + depth * 1.18} ${x - front} ${edge}Z`,
    ) + name('BÜHNE', x, y + depth * 0.62, depth * 0.3, 'data-stage="text"')
  );
}

/** The number of a row beside both of its ends. */
export const rowNumbers = (row: Place[]): string =>
  [[row[0], -28] as const, [row[row.length - 1], 28] as const]
    .map(([place, offset]) => name(place.row, place.x + offset, place.y + 4, 12))
    .join('');
