/*
 * Draws a house front and a street map as SVG text from nothing but a seed. Choices between whole
 * variants come from the seed's remainders, the finer differences from `random`. Both drawings
 * list their parts from back to front, since later shapes cover earlier ones, and `svg` puts the
 * frame around them.
 */
import { between, disc, mix, randomFrom, rect, SIZE, sky, steps } from './posters';

const DUSKS = [
  ['#14213d', '#e8846b', '#0b1220', '#ffd98a'],
  ['#1d1a3a', '#d977a8', '#110e24', '#ffe3b0'],
  ['#0d2b3a', '#e9b072', '#081a24', '#fff0c2'],
] as const;

/** A house at dusk, with its windows lit and its doors open. */
export function facade(seed: number): string {
  // Draws are taken in the order of the code, so a new one in between would change the pictures of
  // existing seeds.
  const random = randomFrom(seed);
  // The fallback serves a seed whose remainder is no index, such as a negative one.
  const [night, glow, wall, light] = DUSKS[seed % DUSKS.length] ?? DUSKS[0];
  // Four to seven columns: seed 7 gives seven, a width of 472 and a left edge at 64. The 24 extra
  // units leave 28 free beside the outer windows on both sides.
  const columns = 4 + (seed % 4);
  const width = columns * 64 + 24;
  const left = 300 - width / 2;
  const roofs = [
    `M${left - 20} 262L300 ${168 + between(random, 0, 30)}L${left + width + 20} 262Z`,
    `M${left - 12} 262V226H${left + width + 12}V262Z`,
    `M${left} 262A${width / 2} ${between(random, 90, 120)} 0 0 1 ${left + width} 262Z`,
  ];
  const windows = steps(columns, (column) => {
    const x = left + 28 + column * 64;
    const shade = mix(glow, light, 0.4 + random() * 0.6);
    return (
      `<path fill="${shade}" d="M${x} 372V310A16 16 0 0 1 ${x + 32} 310V372Z"/>` +
      `<path fill="${light}" d="M${x} 490V420H${x + 32}V490Z"/>`
    );
  });
  return svg(
    rect('url(#sky)') +
      disc(between(random, 90, 510), 110, 26, light) +
      `<path fill="${wall}" d="M0 490H${SIZE}V${SIZE}H0ZM${left} 250H${left + width}V490H${left}Z${roofs[seed % roofs.length]}"/>` +
      `${windows}<path fill="${light}" opacity=".3" d="M${left + 28} 490H${left + width - 28}L${left + width + 60} ${SIZE}H${left - 60}Z"/>` +
      sky(night, glow),
  );
}

/** A few streets, a river, and a pin on the house. */
export function streetMap(seed: number): string {
  const random = randomFrom(seed);
  // No point of the river lies above 380, and its stroke adds 29 to either side, so it stays below
  // the pin's tip at 312.
  const bend = () => Math.round(between(random, 380, 580));
  // Each step draws two streets from one offset, one across and one down.
  const streets = steps(7, (street) => {
    const at = street * 100 + between(random, -30, 30);
    return `<path d="M0 ${at}L${SIZE} ${at + between(random, -60, 60)}M${at} 0L${at + between(random, -60, 60)} ${SIZE}"/>`;
  });
  return svg(
    rect('#e9ebef') +
      `<g fill="none" stroke="#fff" stroke-width="14">${streets}</g>` +
      `<path fill="none" stroke="#b9d3e6" stroke-width="58" d="M-40 ${bend()}C200 ${bend()} 380 ${bend()} 640 ${bend()}"/>` +
      `<path fill="#15181e" d="M300 312C262 262 252 246 252 222A48 48 0 0 1 348 222C348 246 338 262 300 312Z"/>${disc(300, 222, 18, '#fff')}`,
  );
}

const svg = (content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${SIZE} ${SIZE}" width="${SIZE}" height="${SIZE}">${content}</svg>`;
