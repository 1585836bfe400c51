/*
 * Builds a hall of three storeys that lie over each other in one coordinate system. Each builder
 * makes its rows with `seatRow` and passes them to `toStorey`, which draws the stage and row
 * numbers and flattens the rows. Boxes and side benches join the places only after that, so they
 * get no numbers from `rowNumbers`. `buildTheatre` then collects the places of all storeys into
 * one list.
 */
import { SpecialSeatType } from '../../src/store/model/seat.enums';
import { Hall, Level, Place } from './hall';
import { name, rowNumbers, shape, stage, toSvg } from './pictures';
import { PITCH, range, ROW, seatColumn, seatRow } from './rows';

const WIDTH = 860;
const HEIGHT = 915;
const MIDDLE = WIDTH / 2;
const BEND = 1900;

type Storey = Level & { places: Place[] };

/** 1,200 seats: the stalls, a circle with boxes at its sides, and a gallery above it. */
export function buildTheatre(): Hall {
  // The order counts: `levels` runs from the lowest up, and the first one's picture also stands
  // for the whole hall.
  const levels = [buildStalls(), buildCircle(), buildGallery()];
  const places = levels.flatMap((level) => level.places);
  return { width: WIDTH, height: HEIGHT, picture: levels[0].picture, places, levels };
}

function buildStalls(): Storey {
  // One entry for each block of a row. The empty one in the middle leaves the row's own seating as
  // it is, while the outer two replace sector and rank.
  const wings = (rank: number) => [
    { sectorId: 1, sector: 'Parkett links', rank },
    {},
    { sectorId: 3, sector: 'Parkett rechts', rank },
  ];
  // Each entry stands for `count` equal rows, 22 in all, and they widen from 22 seats to 30.
  // `ranks` names the centre first, then the wings.
  const rows = [
    { count: 3, blocks: [6, 10, 6], ranks: [0, 1] },
    { count: 5, blocks: [7, 12, 7], ranks: [1, 2] },
    { count: 7, blocks: [8, 12, 8], ranks: [2, 2] },
    { count: 7, blocks: [8, 14, 8], ranks: [3, 3] },
  ]
    .flatMap(({ count, ...row }) => Array<typeof row>(count).fill(row))
    .map(({ blocks, ranks: [centre, wing] }, index) =>
      seatRow(
        { x: MIDDLE, y: 225 + index * ROW, bend: BEND },
        blocks,
        { sectorId: 2, sector: 'Parkett Mitte', row: `${index + 1}`, rank: centre, level: 'L0' },
        wings(wing),
      ),
    );
  // Of the 22 rows this is the one numbered 21. It has 30 seats, so seats 1, 2, 29 and 30 are
  // marked.
  markSpaces(rows[rows.length - 2]);
  return toStorey('L0', 'Parkett', '', rows);
}

/** Wheelchairs stand at the ends of the last row but one, beside the lift. */
function markSpaces(row: Place[]): void {
  const { Wheelchair, WheelchairCompanion, WheelchairOrCompanion } = SpecialSeatType;
  row[0].type = Wheelchair;
  row[1].type = WheelchairCompanion;
  row[row.length - 1].type = WheelchairOrCompanion;
  row[row.length - 2].type = WheelchairOrCompanion;
}

function buildCircle(): Storey {
  const boxes = range(12).map((index) => {
    const isLeft = index < 6;
    // Six boxes on either side, one every 78 units down the wall. The walls drawn below reach from
    // `top - 16` to `top + 62`, also 78, so neighbours share an edge.
    const top = 170 + (index % 6) * 78;
    const inwards = isLeft ? 1 : -1;
    const wall = isLeft ? 60 : WIDTH - 60;
    // The rank falls with the distance from the stage: the first two boxes of a side get 3, the
    // next two 2, the last two 1. Sector 11 keeps the ids of box seats apart from those of the
    // arcs, which are sector 12 and use the same row numbers.
    const seating = {
      sectorId: 11,
      sector: '1. Rang',
      row: `${index + 1}`,
      rank: 1 + Math.floor((5 - (index % 6)) / 2),
      level: 'L1',
      isBox: true,
    };
    const front = seatColumn(wall + inwards * 26, top, 3, seating);
    // Half a seat further down, so that these two look between the three in front, and numbered 4
    // and 5 to continue them.
    const back = seatColumn(wall, top + PITCH / 2, 2, seating, 4);
    // From the first boxes one has to lean forward.
    if (index % 6 === 0) for (const place of back) place.type = SpecialSeatType.PartialView;
    return { places: [...front, ...back], wall, top, inwards };
  });
  const walls = boxes.map(({ wall, top, inwards, places }) => {
    // `inwards` mirrors the right side: the outer wall lies away from the middle of the hall, the
    // inner one towards it.
    const [outer, inner] = [wall - inwards * 18, wall + inwards * 44];
    return (
      shape(`M${outer} ${top - 16}H${inner}V${top + 62}H${outer}Z`) +
      name(places[0].row, inner + inwards * 14, top + 28, 12)
    );
  });
  const storey = toStorey('L1', '1. Rang', walls.join(''), buildArcs('1. Rang', 12, 'L1', 2));
  return { ...storey, places: [...storey.places, ...boxes.flatMap(({ places }) => places)] };
}

function buildGallery(): Storey {
  const benches = [50, WIDTH - 50].map((x, index) =>
    seatColumn(x, 165, 17, {
      sectorId: 21 + index,
      sector: ['Seite links', 'Seite rechts'][index],
      row: '1',
      rank: 4,
      level: 'L2',
    }),
  );
  // Rank 3 for the first four rows and 4 for the other five.
  const storey = toStorey('L2', '2. Rang', '', buildArcs('2. Rang', 23, 'L2', 3));
  return { ...storey, places: [...storey.places, ...benches.flat()] };
}

const buildArcs = (sector: string, sectorId: number, level: string, rank: number): Place[][] =>
  range(9).map((index) =>
    seatRow({ x: MIDDLE, y: 682 + index * ROW, bend: BEND }, [7, 14, 7], {
      sectorId,
      sector,
      row: `${index + 1}`,
      rank: index < 4 ? rank : Math.min(rank + 1, 4),
      level,
    }),
  );

function toStorey(id: string, title: string, walls: string, rows: Place[][]): Storey {
  const picture = stage(MIDDLE, 20, 540, 120) + walls + rows.map(rowNumbers).join('');
  return { id, name: title, picture: toSvg(WIDTH, HEIGHT, picture), places: rows.flat() };
}
