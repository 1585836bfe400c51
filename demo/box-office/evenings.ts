import { Performance } from '../../src/store/model/performance';
import { ReceivedAlternative } from '../../src/store/model/reservation';
import { SeatStatus } from '../../src/store/model/seat.enums';
import { Hall, Place } from '../halls/hall';
import { hallOf } from '../halls/halls';
import { houses } from '../season/houses';
import { Booking } from '../season/programme';
import { season } from '../season/season';
import { sellPlaces } from './sales';

/** How long nobody else gets what is in a cart. */
export const HOLD = 15 * 60_000;

/** One performance in its hall. */
export interface Evening {
  eventId: number;
  performance: Performance;
  hall: Hall;
  booking?: Booking;
  /** The dearest first. */
  prices: number[];
  sold: Set<string>;
  held: Map<Holder, Held>;
}

/** A visitor, or a package that somebody puts together. */
type Holder = object;

/** What a visitor has on hold; for everybody else it is sold until then. */
export interface Held {
  until: number;
  places: Place[];
  selected: ReceivedAlternative;
}

const evenings = new Map<string, Evening>();

export function eveningOf(performanceId: string): Evening | undefined {
  const evening = evenings.get(performanceId) ?? openSale(performanceId);
  if (evening) evenings.set(performanceId, evening);
  return evening;
}

function openSale(performanceId: string): Evening | undefined {
  const performance = season.de.events
    .flatMap(({ relevantPerformances = [] }) => relevantPerformances)
    .find(({ id }) => id === performanceId);
  if (!performance) return undefined;
  // Its last two digits count the evenings of the run.
  const eventId = Math.floor(Number(performanceId) / 100);
  const isPlayed = ({ id }: { id: number }) => id === eventId;
  const house = houses.find(({ productions }) => productions.some(isPlayed))!;
  const { prices, booking } = { ...house, ...house.productions.find(isPlayed) };
  const hall = hallOf(house.id);
  return {
    eventId,
    performance,
    hall,
    booking,
    prices,
    sold: sellPlaces(hall.places, performance.seatState!, Number(performanceId)),
    held: new Map(),
  };
}

export const hasBegun = ({ performance }: Evening): boolean =>
  Date.parse(performance.date) <= Date.now();

export function heldBy({ held }: Evening, holder: Holder): Held | undefined {
  const own = held.get(holder);
  return own && own.until > Date.now() ? own : undefined;
}

/** How a place looks to this visitor: held ones are theirs or gone. */
export function statusesFor(evening: Evening, holder: Holder): (id: string) => SeatStatus {
  const own = new Set(heldBy(evening, holder)?.places.map(({ id }) => id));
  const gone = new Set(evening.sold);
  for (const other of evening.held.keys())
    if (other !== holder) heldBy(evening, other)?.places.forEach(({ id }) => gone.add(id));
  return (id) =>
    gone.has(id) ? SeatStatus.OCCUPIED : own.has(id) ? SeatStatus.RESERVED : SeatStatus.FREE;
}

/** Replaces what the visitor held before. */
export const hold = (
  { held }: Evening,
  holder: Holder,
  places: Place[],
  selected: ReceivedAlternative,
): unknown => held.set(holder, { until: Date.now() + HOLD, places, selected });

/** For as long again. False when these places are on sale by now: after too long a wait, or for others. */
export function holdOn(evening: Evening, holder: Holder, places: Place[]): boolean {
  const own = heldBy(evening, holder);
  const isHeld =
    own?.places.length === places.length && own.places.every((place) => places.includes(place));
  if (isHeld) own.until = Date.now() + HOLD;
  return isHeld;
}

export const release = ({ held }: Evening, holder: Holder): boolean => held.delete(holder);

export function sellHeld({ held, sold }: Evening, holder: Holder): void {
  held.get(holder)?.places.forEach(({ id }) => sold.add(id));
  held.delete(holder);
}
