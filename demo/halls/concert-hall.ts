/*
 * Builds the large hall from a table of curved blocks and two straight sides. Each entry of
 * `BLOCKS` becomes rows through `buildRows`, and the same rows serve twice: for the numbers in the
 * picture and, flattened, for the places. `buildSides` adds its places directly, so the side rows
 * get no numbers in the picture.
 */
import { Hall, Place } from './hall';
import { name, rowNumbers, shape, toSvg } from './pictures';
import { range, ROW, seatColumn, seatRow } from './rows';

const WIDTH = 1320;
const HEIGHT = 1850;
const MIDDLE = WIDTH / 2;

/** Rows behind each other. `ranks` are shared out from the first row to the last. */
interface Block {
  sector: string;
  sectorId: number;
  rows: number;
  blocks: number[];
  y: number;
  /**
   * A positive bend lifts the ends of a row in the picture, a negative one lowers them. Seats run
   * from left to right either way, since the angle changes its sign too.
   */
  bend: number;
  ranks: number[];
}

const BLOCKS: Block[] = [
  { sector: 'Chor', sectorId: 1, rows: 5, blocks: [16, 16], y: 50, bend: -1500, ranks: [3] },
  {
    sector: 'Parkett',
    sectorId: 2,
    rows: 24,
    blocks: [11, 18, 11],
    y: 470,
    bend: 2400,
    ranks: [0, 0, 1, 1, 2],
  },
  {
    sector: '1. Rang',
    sectorId: 5,
    rows: 10,
    blocks: [14, 22, 14],
    y: 1175,
    bend: 2400,
    ranks: [1, 2, 3],
  },
  {
    sector: '2. Rang',
    sectorId: 6,
    rows: 12,
    blocks: [13, 22, 13],
    y: 1520,
    bend: 2400,
    ranks: [3, 4, 4],
  },
];

/** 2,500 seats around the orchestra. */
export function buildConcertHall(): Hall {
  // Kept row by row, because `rowNumbers` needs the first and last seat of each; `flat()` comes
  // afterwards.
  const rows = BLOCKS.flatMap(buildRows);
  const platform =
    shape(
      `M${MIDDLE - 330} 225H${MIDDLE + 330}L${MIDDLE + 270} 380Q${MIDDLE} 430 ${MIDDLE - 270} 380Z`,
    ) + name('BÜHNE', MIDDLE, 325, 40, 'data-stage="text"');
  const names = [name('1. Rang', MIDDLE, 1140, 32), name('2. Rang', MIDDLE, 1485, 32)];
  return {
    width: WIDTH,
    height: HEIGHT,
    picture: toSvg(WIDTH, HEIGHT, platform + names.join('') + rows.map(rowNumbers).join('')),
    places: [...rows.flat(), ...buildSides()],
  };
}

/**
 * With 24 rows and five ranks the index steps on after every five rows at first: ten rows get rank
 * 0, ten rank 1, the last four rank 2.
 */
const buildRows = ({ rows, blocks, y, bend, ranks, sector, sectorId }: Block): Place[][] =>
  range(rows).map((index) =>
    seatRow({ x: MIDDLE, y: y + index * ROW, bend }, blocks, {
      sector,
      sectorId,
      row: `${index + 1}`,
      rank: ranks[Math.floor((index * ranks.length) / rows)],
    }),
  );

/** Four rows along each of the long walls. */
const buildSides = (): Place[] =>
  range(8).flatMap((index) => {
    // Indexes 0 to 3 are the left rows, 4 to 7 the right ones. Both sides number their rows from
    // 1, so only the sector's id keeps the ids of their seats apart.
    const [isLeft, row] = [index < 4, index % 4];
    const distance = 535 + row * ROW;
    return seatColumn(isLeft ? MIDDLE - distance : MIDDLE + distance, 205, 38, {
      sector: isLeft ? 'Balkon links' : 'Balkon rechts',
      sectorId: isLeft ? 3 : 4,
      row: `${row + 1}`,
      rank: 2 + Math.floor(row / 2),
    });
  });
