/*
 * Pins down judgeSeats, which gives the slots of a reservation their statuses and decides whether
 * to ask for seats, and isUnchanged, which tells whether the picked seats are already held. Small
 * factories build the slots, and the tables give one case per row with its title first.
 */
import { PackageItemReservation } from '../../../store/model/package';
import { PackageItemReservationStatus } from '../../../store/model/package.enums';
import { isUnchanged, judgeSeats } from './seat-rules';

const S = PackageItemReservationStatus;
const seat = (id: string, ticketCategoryId = 1) => ({
  seat: { id, ticketCategoryId },
  price: 36,
  currency: 'EUR',
});
/**
 * Without seats, seatsWithPrices stays undefined, which differs from an empty list. The arrow
 * function in map keeps the index from becoming the ticketCategoryId.
 */
const slot = (
  id: number,
  status: PackageItemReservationStatus,
  seats?: string[],
): PackageItemReservation => ({
  id,
  packageItem: { id },
  status,
  seatsWithPrices: seats?.map((seatId) => seat(seatId)),
});

describe('the seats of a package', () => {
  it.each<[string, PackageItemReservation[], boolean, number, string[], boolean]>([
    ['are held once more', [slot(1, S.RESERVED_LM, [])], false, 3, ['reserving'], true],
    ['are given up after four tries', [slot(1, S.RESERVED_LM, ['a'])], false, 4, ['idle'], false],
    ['are looked for by the server', [slot(1, S.DEFAULT)], true, 0, ['generating'], true],
    ['are left to the visitor', [slot(1, S.DEFAULT)], false, 0, ['idle'], false],
    ['are asked for anew', [slot(1, S.SEATS_NOT_AVAILABLE)], true, 0, ['idle'], false],
    [
      'wait for a slot that failed',
      [slot(1, S.NOTENOUGHSEATS), slot(2, S.RESERVED_LM, ['a']), slot(3, S.DEFAULT)],
      true,
      0,
      ['idle', 'waiting', 'waiting'],
      false,
    ],
    [
      'need one search for all slots',
      [slot(1, S.RESERVED_EXTERNAL, ['a']), slot(2, S.DEFAULT, [])],
      true,
      0,
      ['idle', 'generating'],
      true,
    ],
  ])('%s', (_, slots, useBestSeatReservation, tries, states, needsSeats) => {
    const verdict = judgeSeats(slots, { useBestSeatReservation }, tries);
    // Reserving wins over generating and generating over waiting, so each slot gives one word. The
    // keys are whole numbers, which objects list in ascending order: the words stand in the order
    // of the ids 1, 2, 3.
    const found = Object.values(verdict.statuses).map(({ isGenerating, isReserving, isWaiting }) =>
      isReserving ? 'reserving' : isGenerating ? 'generating' : isWaiting ? 'waiting' : 'idle',
    );
    expect([found, verdict.needsSeats]).toEqual([states, needsSeats]);
  });

  it('that the server never found are told as missing', () => {
    // Four tries are used up, so DEFAULT is turned into NOTENOUGHSEATS.
    const { statuses } = judgeSeats([slot(1, S.DEFAULT)], { useBestSeatReservation: true }, 4);
    expect(statuses[1].status).toBe(S.NOTENOUGHSEATS);
  });

  it.each<[string, string[], Partial<PackageItemReservation>, boolean]>([
    ['the same ones', ['2', '1'], {}, true],
    ['one of two', ['1'], {}, false],
    ['the same one twice', ['1', '1'], {}, false],
    ['the same ones after a fault', ['1', '2'], { status: S.SEATS_NOT_AVAILABLE }, false],
    ['others of the same categories', ['0', '1'], { freeSeating: true }, true],
  ])('%s, picked again, are unchanged or sent', (_, picked, fields, unchanged) => {
    // Held are the seats 1 and 2. Picking 1 twice has the right length but lacks seat 2; with
    // freeSeating, 0 and 1 count as unchanged because both are in category 1, as are the held
    // ones.
    const held = { ...slot(1, S.RESERVED_EXTERNAL, ['1', '2']), ...fields };
    const seats = picked.map((externalId) => ({ externalId, ticketCategoryId: 1 }));
    expect(isUnchanged(held, seats)).toBe(unchanged);
  });
});
