import { SeatStatus, SpecialSeatType } from '../../store/model/seat.enums';
import { Seat } from '../../store/model/seatplan';
import { calculateSeats } from './calculate-seats';

/** "." is free, "w" is free for a wheelchair, "x" is taken, "|" is an aisle. */
const toSeats = (row: string, name = '1'): Seat[] =>
  [...row].flatMap((place, index) =>
    place === '|'
      ? []
      : {
          id: `${name}-${index}`,
          trueExternalId: `${name}-${index}`,
          posX: index * 20,
          posY: 100,
          row: name,
          sectorId: 1,
          status: place === 'x' ? SeatStatus.OCCUPIED : SeatStatus.FREE,
          specialSeatType: place === 'w' ? SpecialSeatType.Wheelchair : undefined,
        },
  );

/** "O" for the seats that are held, "-" for those between the party and strangers. */
function draw(row: string, tapped: number, numberOfSeats: number, rule: string): string {
  const request = { trueExternalId: `1-${tapped}`, numberOfSeats };
  const seats = [...toSeats('.'.repeat(row.length), '2'), ...toSeats(row)];
  const { seats: held, errorMessage } = calculateSeats({ ...request, seats }, rule);
  if (!held) return errorMessage!.split('.').at(-1)!;
  const drawn = [...row];
  for (const { seat, gapSeat } of held) drawn[seat.posX / 20] = gapSeat ? '-' : 'O';
  return drawn.join('');
}

describe('seats with a distance', () => {
  it.each([
    // In an empty row the tapped seat is in the middle, as far as nobody loses by it.
    ['EAST_WEST', '..........', 5, 1, '....-O-...'],
    ['EAST_WEST', '...........', 5, 3, '...-OOO-...'],
    ['EAST', '..........', 5, 2, '....OO-...'],
    ['WEST', '..........', 5, 2, '...-OO....'],
    // Without a rule the seats are only beside each other.
    ['NONE', '.xx.....', 4, 2, '.xxOO...'],
    // At the end of a row and at an aisle nobody can sit.
    ['EAST_WEST', '.....', 0, 2, 'OO-..'],
    ['EAST_WEST', '....|....', 5, 4, '....|OOOO'],
    ['EAST_WEST', '..|..', 1, 3, 'OO|..'],
    // Beside a stranger the tapped seat stays empty.
    ['EAST_WEST', '.....x....', 4, 2, '.-OO-x....'],
    ['EAST', 'x...x', 1, 2, 'xOO-x'],
    ['WEST', 'x...x', 1, 2, 'x-OOx'],
    ['EAST_WEST', 'x......x', 6, 2, 'x..-OO-x'],
    // Fewer when there is no room for all.
    ['EAST_WEST', 'x....x', 2, 4, 'x-OO-x'],
    ['EAST_WEST', 'x..x', 1, 1, 'notenoughspace'],
    // No seat is left over that nobody could take.
    ['EAST_WEST', '.....x', 1, 2, 'OO-..x'],
    ['EAST_WEST', 'x....', 2, 1, 'x-O-.'],
    ['EAST_WEST', 'x.x', 0, 1, 'notenoughspace'],
    // Nobody gets a wheelchair space without being asked.
    ['NONE', 'ww...', 2, 3, 'wwOOO'],
    ['NONE', 'ww...', 1, 3, 'OOO..'],
  ])('%s: %s, tap on %i for %i', (rule, row, tapped, amount, expected) => {
    expect(draw(row, tapped, amount, rule)).toBe(expected);
  });
});
