import { SeatState } from '../../src/store/model/event.enums';
import {
  ApprovalStatus,
  PackageItemReservationStatus,
  PackageReservationStatus,
} from '../../src/store/model/package.enums';
import { AssignedUser } from '../../src/store/model/reservation';
import { SeatStatus } from '../../src/store/model/seat.enums';
import { User } from '../../src/store/model/user';
import { accountOf } from '../accounts/accounts';
import { personOf } from '../accounts/people';
import { mayBookFor } from '../accounts/permissions';
import { Place } from '../halls/hall';
import { listEvenings } from '../season/package-events';
import { Offer, Slot, slotsOf } from '../season/packages';
import { seatParties } from './best-places';
import {
  Evening,
  eveningOf,
  hasBegun,
  heldBy,
  hold,
  holdOn,
  release,
  statusesFor,
} from './evenings';
import { categoryOf, toCategoryId } from './prices';

/** A package that somebody puts together. It holds its seats like any other visitor. */
export interface Draft {
  id: number;
  offer: Offer;
  user: User;
  /** Of the price; undefined where each seat has its own. */
  category?: number;
  persons: number;
  guests: Guest[];
  /** By the id of the slot. */
  filled: Map<number, Filled>;
  isSold?: boolean;
}

export interface Guest {
  email: string;
  /** How often the app has asked for an answer; it comes with the third time. */
  asked: number;
}

export interface Filled {
  evening: Evening;
  status: PackageItemReservationStatus;
  places: Place[];
  /** A chosen seat was gone, and the best one left took its place. */
  isChanged?: boolean;
  /** Rounds of looking for seats. */
  tries: number;
}

/** A seat as the visitor chose it: on the plan, or only its category. */
export interface ChosenSeat {
  externalId: string;
  ticketCategoryId: number;
}

const {
  DEFAULT,
  NO_SEATS_SELECTED,
  NOTENOUGHSEATS,
  PERFORMANCENOTBOOKABLE,
  RESERVED_EXTERNAL,
  RESERVED_LM,
  SEATS_NOT_AVAILABLE,
} = PackageItemReservationStatus;
/** It has technical trouble all the time: what is reserved there is never confirmed. */
const SILENT_PARTNER = 1104;
/** So few seats has the package on an evening of this event. */
const SCARCE = { eventId: 904, seats: 2 };
const ANSWER_AFTER = 3;

const drafts = new Map<User, Map<Offer, Draft>>();
let lastId = 88_000;

/** The visitor's own, or a new one: also after the last one was paid. */
export function openDraft(user: User, offer: Offer): Draft {
  const own = drafts.get(user) ?? new Map<Offer, Draft>();
  drafts.set(user, own);
  const known = own.get(offer);
  if (known && !known.isSold) return dropLostSeats(known);
  const draft: Draft = {
    id: ++lastId,
    offer,
    user,
    category: offer.hasCategories ? 0 : undefined,
    persons: 0,
    guests: [],
    filled: new Map(),
  };
  own.set(offer, draft);
  return draft;
}

/** The one that was opened last, paid or not. */
export function lastDraft(user: User, offer: Offer): Draft {
  const known = drafts.get(user)?.get(offer);
  return known?.isSold ? known : openDraft(user, offer);
}

/** Seats are kept for some minutes after the last change. */
function dropLostSeats(draft: Draft): Draft {
  for (const filled of draft.filled.values())
    if (filled.places.length && !heldBy(filled.evening, draft)) {
      const status = draft.offer.picksSeats ? DEFAULT : SEATS_NOT_AVAILABLE;
      Object.assign(filled, { places: [], status });
    }
  return draft;
}

/** Whoever still chooses keeps what they have. */
export function keepSeats(draft: Draft): void {
  for (const { evening, places } of draft.filled.values())
    if (places.length) hold(evening, draft, places, {});
}

export const countPersons = ({ offer, guests, persons }: Draft): number =>
  offer.isNamed ? guests.length : persons;

export function changePersons(draft: Draft, change: () => void): void {
  change();
  const count = countPersons(draft);
  for (const [itemId, filled] of [...draft.filled]) {
    if (filled.status === PERFORMANCENOTBOOKABLE || filled.places.length === count) continue;
    if (draft.offer.picksSeats) fill(draft, itemId, filled.evening);
    else if (filled.places.length > count) takePlaces(draft, filled, filled.places.slice(0, count));
    else filled.status = NO_SEATS_SELECTED;
  }
}

/** Seats of another category are other seats. */
export function changeCategory(draft: Draft, category: number): void {
  if (draft.category === undefined || draft.category === category) return;
  draft.category = category;
  for (const [itemId, { evening }] of [...draft.filled]) fill(draft, itemId, evening);
}

/** Another evening in the slot; undefined when the package doesn't have it there. */
export function chooseEvening(
  draft: Draft,
  itemId: number,
  slot: Slot,
  performanceId: string,
): Filled | undefined {
  const isOffered = listEvenings(slot, 'de').some(
    ({ selectedPerformance }) => selectedPerformance?.id === performanceId,
  );
  const isTaken = [...draft.filled].some(
    ([id, { evening }]) => id !== itemId && evening.performance.id === performanceId,
  );
  const evening = isOffered && !isTaken && eveningOf(performanceId);
  return evening ? fill(draft, itemId, evening) : undefined;
}

export function empty(draft: Draft, itemId: number): void {
  const filled = draft.filled.get(itemId);
  if (filled) release(filled.evening, draft);
  draft.filled.delete(itemId);
}

function fill(draft: Draft, itemId: number, evening: Evening): Filled {
  empty(draft, itemId);
  const isFull = evening.performance.seatState === SeatState.FULL;
  const status = isFull ? PERFORMANCENOTBOOKABLE : DEFAULT;
  const filled: Filled = { evening: inPackage(draft.offer, evening), status, places: [], tries: 0 };
  draft.filled.set(itemId, filled);
  return filled;
}

/** The same evening with the prices of the package; nothing is set aside for others. */
export const inPackage = ({ prices }: Offer, evening: Evening): Evening => ({
  ...evening,
  prices,
  booking: evening.booking === 'freeSeating' ? 'freeSeating' : undefined,
});

/** Only the category that was paid for, no galleries, and no places that somebody needs. */
export const isInPackage = (draft: Draft, { hall, prices }: Evening, place: Place): boolean =>
  !place.type &&
  (!hall.levels || place.level === hall.levels[0].id) &&
  (draft.category === undefined || draft.category === categoryOf(place, prices));

export function chooseSeats(draft: Draft, filled: Filled, seats: ChosenSeat[]): void {
  const { evening } = filled;
  const open = openPlaces(draft, evening);
  const places = seatParties(
    seats,
    seats.map(({ externalId }) => open.find(({ id }) => id === externalId)),
    open,
    (place) => toCategoryId(categoryOf(place, evening.prices)),
  );
  const isKnown = ({ externalId }: ChosenSeat) =>
    evening.hall.places.some(({ id }) => id === externalId);
  filled.isChanged = seats.some(
    (seat, index) => isKnown(seat) && places[index]?.id !== seat.externalId,
  );
  if (places.length < seats.length) takePlaces(draft, filled, [], SEATS_NOT_AVAILABLE);
  else
    takePlaces(
      draft,
      filled,
      places,
      seats.length === countPersons(draft) ? RESERVED_LM : NO_SEATS_SELECTED,
    );
}

const openPlaces = (draft: Draft, evening: Evening): Place[] => {
  const statusOf = statusesFor(evening, draft);
  return evening.hall.places.filter(
    (place) => statusOf(place.id) !== SeatStatus.OCCUPIED && isInPackage(draft, evening, place),
  );
};

function takePlaces(draft: Draft, filled: Filled, places: Place[], status = filled.status): void {
  release(filled.evening, draft);
  if (places.length) hold(filled.evening, draft, places, {});
  Object.assign(filled, { places, status });
}

/** Asks the houses: they confirm chosen seats, and find the best ones in the second round. */
export function confirmSeats(draft: Draft): void {
  for (const filled of draft.filled.values()) {
    const { evening, status } = filled;
    if (status === RESERVED_LM && evening.eventId !== SILENT_PARTNER)
      filled.status = RESERVED_EXTERNAL;
    if (draft.offer.picksSeats && status === DEFAULT && ++filled.tries > 1)
      findSeats(draft, filled);
  }
}

function findSeats(draft: Draft, filled: Filled): void {
  const { evening } = filled;
  const count = countPersons(draft);
  const wanted = Array.from({ length: count }, () => ({ ticketCategoryId: toCategoryId(0) }));
  const places = seatParties(wanted, [], openPlaces(draft, evening), () => toCategoryId(0));
  const isScarce = evening.eventId === SCARCE.eventId && count > SCARCE.seats;
  if (places.length < count || isScarce) filled.status = NOTENOUGHSEATS;
  else takePlaces(draft, filled, places, RESERVED_EXTERNAL);
}

export function approvalOf({ user }: Draft, { email, asked }: Guest): ApprovalStatus {
  const account = accountOf(email);
  if (account.user === user || mayBookFor(user, account.user)) return ApprovalStatus.APPROVED;
  const answer = personOf(email)?.answer;
  const isKnown = answer === 'APPROVED' || answer === 'REJECTED';
  return isKnown && asked >= ANSWER_AFTER ? ApprovalStatus[answer] : ApprovalStatus.PENDING;
}

/** What is still missing, as of now. */
export function judge(draft: Draft, people: AssignedUser[]): PackageReservationStatus {
  const { offer, filled, isSold } = draft;
  if (isSold) return PackageReservationStatus.COMPLETED;
  const chosen = [...filled.values()];
  if (chosen.some(({ evening }) => hasBegun(evening))) return PackageReservationStatus.BROKEN;
  const days = new Set(chosen.map(({ evening }) => evening.performance.date.slice(0, 10)));
  if (offer.isOnOneDay && days.size > 1) return PackageReservationStatus.INVALID_DUE_TO_RESTRICTION;
  const isFilled =
    countPersons(draft) > 0 &&
    slotsOf(offer).every(([itemId, { optional }]) => optional || filled.has(itemId)) &&
    chosen.every(({ status }) => status === RESERVED_EXTERNAL);
  if (!isFilled) return PackageReservationStatus.INCOMPLETE;
  return people.every(({ status }) => status === ApprovalStatus.APPROVED)
    ? PackageReservationStatus.BOOKABLE
    : PackageReservationStatus.READYFORRESERVATION;
}

/** The seats as they are now: the draft may have others by the time that these are paid. */
export function stockOf(draft: Draft) {
  const chosen = [...draft.filled.values()].map(({ evening, places }) => ({ evening, places }));
  return {
    keep: () => chosen.every(({ evening, places }) => holdOn(evening, draft, places)),
    sell() {
      for (const { evening, places } of chosen) places.forEach(({ id }) => evening.sold.add(id));
      const evenings = new Set(chosen.map(({ evening }) => evening.performance.id));
      const filled = [...draft.filled];
      draft.isSold = filled.every(([, { evening }]) => evenings.has(evening.performance.id));
      for (const [itemId, { evening }] of filled) {
        if (draft.isSold) release(evening, draft);
        // Whoever goes there once more needs other seats.
        else if (evenings.has(evening.performance.id)) {
          const again = fill(draft, itemId, evening);
          if (draft.offer.picksSeats) findSeats(draft, again);
        }
      }
    },
  };
}
