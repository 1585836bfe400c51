import { Hall, Place } from './hall';
import { name, stage, toSvg } from './pictures';
import { PITCH, range, round, ROW, seatRow } from './rows';

const WIDTH = 4240;
const HEIGHT = 3560;
/** The rings run around this point and leave room for the stage above it. */
const CENTRE = { x: WIDTH / 2, y: 1400 };
const HALF_RING = 2.2;
const SECTORS_IN_RING = 16;
const MARGIN = 26;

interface Sector {
  id: number;
  rank: number;
  outline: string;
  middle: { x: number; y: number };
  places: Place[];
}

/** 12,000 seats in 40 sectors: eight blocks in front of the stage, and two rings. */
export function buildArena(): Hall {
  const sectors = [
    // The middle of the last row belongs to the mixing desk.
    ...[0, 1, 2, 3, 4, 5, 6, 8].map(buildBlock),
    ...range(SECTORS_IN_RING).map((index) => buildWedge(101 + index, index, 880, 22, 1)),
    ...range(SECTORS_IN_RING).map((index) => buildWedge(201 + index, index, 1520, 19, 3)),
  ];
  const picture = `${stage(CENTRE.x, 40, 1100, 330)}</g>${sectors.map(draw).join('')}<g>`;
  return {
    width: WIDTH,
    height: HEIGHT,
    picture: toSvg(WIDTH, HEIGHT, picture),
    places: sectors.flatMap(({ places }) => places),
    isLayered: true,
  };
}

/** The white name disappears on the white floor when seats take the place of the coloured area. */
const draw = ({ id, rank, outline, middle }: Sector): string =>
  `<g><path data-type="sectorFull" data-sectionid="${id}" d="${outline}" fill="#fff"/>` +
  `<path data-type="category" data-sectionid="${id}" d="${outline}" fill="rank${rank}"/>` +
  name(`${id}`, middle.x, middle.y + 42, 120, 'style="fill:#fff" pointer-events="none"') +
  '</g>';

function buildBlock(place: number, index: number): Sector {
  const id = index + 1;
  const [width, height] = [18 * PITCH + MARGIN, 12 * ROW + MARGIN];
  const left = CENTRE.x + ((place % 3) - 1.5) * (width + MARGIN) + MARGIN / 2;
  const top = 490 + Math.floor(place / 3) * (height + MARGIN);
  const middle = { x: left + width / 2, y: top + height / 2 };
  return {
    id,
    rank: 0,
    middle,
    outline: `M${left} ${top}h${width}v${height}h${-width}Z`,
    places: range(12).flatMap((row) =>
      seatRow({ x: middle.x, y: top + MARGIN + row * ROW, bend: 1e6 }, [18], {
        sectorId: id,
        sector: `Block ${id}`,
        row: `${row + 1}`,
        rank: 0,
      }),
    ),
  };
}

/** One sector of a ring. The further from the stage's axis, the cheaper. */
function buildWedge(id: number, index: number, inner: number, rows: number, rank: number): Sector {
  const span = (2 * HALF_RING) / SECTORS_IN_RING;
  const turn = (index + 0.5) * span - HALF_RING;
  const outer = inner + rows * ROW + MARGIN;
  const sectorRank = rank + (Math.abs(turn) > 1.1 ? 1 : 0);
  const point = (radius: number, side: number) => {
    const { x, y } = onRing(radius, turn + side * (span / 2 - MARGIN / 2 / radius));
    return `${round(x)} ${round(y)}`;
  };
  return {
    id,
    rank: sectorRank,
    middle: onRing((inner + outer) / 2, turn),
    outline:
      `M${point(inner, -1)}A${inner} ${inner} 0 0 0 ${point(inner, 1)}` +
      `L${point(outer, 1)}A${outer} ${outer} 0 0 1 ${point(outer, -1)}Z`,
    places: range(rows).flatMap((row) => {
      const bend = inner + MARGIN + row * ROW;
      const seats = Math.floor((bend * span - 2 * MARGIN) / PITCH) + 1;
      return seatRow({ ...onRing(bend, turn), bend, turn }, [seats], {
        sectorId: id,
        sector: `Block ${id}`,
        row: `${row + 1}`,
        rank: sectorRank,
      });
    }),
  };
}

const onRing = (radius: number, angle: number) => ({
  x: CENTRE.x + radius * Math.sin(angle),
  y: CENTRE.y + radius * Math.cos(angle),
});
