import { SeatState } from '../../src/store/model/event.enums';
import { Place } from '../halls/hall';
import { randomFrom } from '../pictures/posters';

const SOLD = { ENOUGH: 0.4, LOW: 0.9, FULL: 1, IRRELEVANT: 0.4 };
/** People come alone, in pairs, and as families. */
const PARTIES = [1, 2, 2, 2, 2, 3, 4, 4];

/** What is gone before anybody opens the plan. The same evening gives the same places. */
export function sellPlaces(places: Place[], seatState: SeatState, seed: number): Set<string> {
  const random = randomFrom(seed);
  const sold = new Set<string>();
  for (let first = 0; first < places.length;) {
    const party = PARTIES[Math.floor(random() * PARTIES.length)];
    const { rank } = places[first];
    // The best places go first, and the cheapest.
    const demand = rank === 0 || rank === 4 ? 0.15 : 0;
    const isSold = random() < SOLD[seatState] + demand;
    for (const { id, type } of places.slice(first, first + party)) {
      if (isSold && (!type || seatState === SeatState.FULL)) sold.add(id);
    }
    first += party;
  }
  return sold;
}
