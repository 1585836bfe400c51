/*
 * Lets a logged-in customer put a package together step by step: guests or a number of persons, an
 * evening for a slot, seats and a price category. A step opens the draft of that user and offer,
 * changes it and answers with a description of the whole package. The bookable check describes the
 * last draft instead. Once that is judged BOOKABLE, the description is turned into booked evenings
 * and payment info, and a cart is opened whose stock comes from the same draft.
 */
import {
  PackageItemReservation,
  PackageReservation,
  SeatWithPrice,
} from '../../src/store/model/package';
import { ApprovalStatus, PackageReservationStatus } from '../../src/store/model/package.enums';
import { PaymentInfo } from '../../src/store/model/payment';
import { BookingType } from '../../src/store/model/payment.enums';
import { AssignedUser, SeatReservation } from '../../src/store/model/reservation';
import { TicketAssignmentRejectReason } from '../../src/store/model/seat.enums';
import { describePerson } from '../accounts/assigned-user';
import { openCredits } from '../accounts/credits';
import { BookedEvening, cartOf, openCart } from '../box-office/carts';
import {
  approvalOf,
  changeCategory,
  changePersons,
  ChosenSeat,
  chooseEvening,
  chooseSeats,
  confirmSeats,
  countPersons,
  Draft,
  empty,
  Filled,
  judge,
  keepSeats,
  lastDraft,
  openDraft,
  stockOf,
} from '../box-office/package-drafts';
import { paymentOptions } from '../box-office/payment-info';
import { categoryOf, toCategoryId, toPriceGroups } from '../box-office/prices';
import { findBooked } from '../box-office/tickets';
import { Address, ApiRequest } from '../contract';
import { Place } from '../halls/hall';
import { nameParts } from '../halls/names';
import { listEvenings } from '../season/package-events';
import { slotsOf, toPackage } from '../season/packages';
import { toDay } from '../season/wording';
import { Failure } from './failure';
import { findAskedOffer } from './packages';

const AT = '/reservation/package/{packageId}';
const AT_SLOT = `${AT}/packageitem/{packageItemId}`;

/** One thing that the app can do; it hears how the whole package stands after it. */
const step = (
  at: string,
  query: string,
  run: (draft: Draft, request: ApiRequest) => void,
  body?: string,
): Address => ({
  at,
  type: 'packagereservation',
  query: `${query} salesChannelKey`,
  body,
  // The order matters: seats are kept after the change, and the description comes last so that it
  // shows the result of both. A run that throws a Failure skips keepSeats and the description.
  answer: (request) => {
    const draft = openDraft(visitor(request), findAskedOffer(request));
    run(draft, request);
    keepSeats(draft);
    return describe(draft, request);
  },
});

export const packageReservationAddresses: Address[] = [
  {
    at: `GET ${AT}`,
    type: 'packagereservation',
    query: 'salesChannelKey',
    // This read changes the draft: it raises the asked count of the guests before they are
    // described. Guests start at 0, so one that was just added stands at 1 after the next plain
    // read. Unlike the steps, it does not call keepSeats.
    answer: (request) => {
      const draft = openDraft(visitor(request), findAskedOffer(request));
      draft.guests.forEach((guest) => guest.asked++);
      return describe(draft, request);
    },
  },
  step(`GET ${AT}/user/add`, 'email', (draft, { query }) => addGuest(draft, query.get('email')!)),
  step(`GET ${AT}/user/remove`, 'email', (draft, { query }) =>
    changePersons(draft, () => {
      // An email that no guest has leaves everybody in place, and the change still goes through
      // changePersons.
      draft.guests = draft.guests.filter(({ email }) => email !== query.get('email'));
    }),
  ),
  step(`GET ${AT}/numberofpersons/update`, 'numberOfUsers', (draft, { query }) =>
    changePersons(draft, () => {
      // Only the limit is read from this package and none of its wording, so the language is
      // fixed. With a limit of 6, asking for 9 persons gives 6; without a limit Infinity lets the
      // number through.
      const { maxAmountOfPersons = Infinity } = toPackage(draft.offer, 'de');
      draft.persons = Math.min(Number(query.get('numberOfUsers')), maxAmountOfPersons);
    }),
  ),
  step(`GET ${AT_SLOT}/performance/update`, 'performanceId', (draft, { params, query }) => {
    const itemId = Number(params['packageItemId']);
    const slot = findSlot(draft, itemId);
    const performanceId = query.get('performanceId')!;
    // The slot was looked up first, so an unknown one has already ended in a 404. A 400 means that
    // the slot exists but chooseEvening did not accept this performance for it.
    if (!chooseEvening(draft, itemId, slot, performanceId))
      throw new Failure(400, { errorStatusLabel: 'ENTITYCONSTRAINTVIOLATION' });
  }),
  step(`GET ${AT}/seats/generate`, '', confirmSeats),
  step(
    `POST ${AT_SLOT}/seats/update`,
    '',
    (draft, { params, body }) => {
      // The map is keyed by number, so the text from the path has to be converted or it would
      // never match. Seats can be chosen only once the slot has an evening; before that there is
      // no entry and the answer is a 404.
      const filled = draft.filled.get(Number(params['packageItemId']));
      if (!filled) throw new Failure(404, { errorStatusLabel: 'ENTITYNOTFOUND' });
      chooseSeats(draft, filled, (body as { seats: ChosenSeat[] }).seats);
    },
    'seats',
  ),
  step(`GET ${AT_SLOT}/deselect`, '', (draft, { params }) =>
    empty(draft, Number(params['packageItemId'])),
  ),
  step(`GET ${AT}/ticketCategory/update`, 'priceRuleGroupId', (draft, { query }) =>
    changeCategory(draft, Number(query.get('priceRuleGroupId')) - 1),
  ),
  {
    at: `GET ${AT}/isBookable`,
    type: 'packagereservation',
    query: 'salesChannelKey',
    answer: checkBookable,
  },
];

/**
 * Returns the user, since a draft belongs to a person. The call stands as the first argument of
 * openDraft and lastDraft and is evaluated before findAskedOffer, so somebody who is not logged in
 * gets the 401 even for an unknown package.
 */
function visitor({ session: { user } }: ApiRequest) {
  if (!user.authenticated) throw new Failure(401, { errorStatusLabel: 'UNAUTHORIZED' });
  return user;
}

function findSlot({ offer }: Draft, itemId: number) {
  // slotsOf gives pairs of id and slot; the optional index turns a missing pair into undefined,
  // which becomes the 404 below.
  const slot = slotsOf(offer).find(([id]) => id === itemId)?.[1];
  if (!slot) throw new Failure(404, { errorStatusLabel: 'ENTITYNOTFOUND' });
  return slot;
}

function addGuest(draft: Draft, email: string): void {
  const { maxAmountOfPersons = Infinity } = toPackage(draft.offer, 'de');
  const isKnown = draft.guests.some((guest) => guest.email === email);
  // Neither case is an error: the step goes on and describes the draft with the guests it had.
  // With a limit of 4, a fifth email is passed over.
  if (isKnown || draft.guests.length >= maxAmountOfPersons) return;
  changePersons(draft, () => draft.guests.push({ email, asked: 0 }));
}

function describe(draft: Draft, request: ApiRequest): PackageReservation {
  const { id, offer, user, category, persons, filled } = draft;
  // Guests are described before judge runs, because it is given these results and not the raw
  // guests. A guest whom describeGuest turns from approved to rejected therefore reaches it as
  // rejected.
  const people = draft.guests.map((guest) => describeGuest(draft, guest, request));
  const { priceRuleGroups = [] } = toPackage(offer, request.language);
  // The category is an index from 0, while the ticketCategory step takes 1 off the id it is sent:
  // priceRuleGroupId 3 selects index 2. Until one is chosen the first group stands. The package
  // needs at least one group, since destructuring undefined would throw.
  const { id: groupId, groupName } = priceRuleGroups[category ?? 0];
  return {
    id,
    packageId: offer.id,
    status: judge(draft, people),
    executingUserId: user.id,
    ...(offer.isNamed ? { ticketAssignedPersons: people } : { numberOfPersons: persons }),
    priceRuleGroup: { id: groupId, groupName },
    selectedItems: slotsOf(offer).flatMap(([itemId]) => {
      // A slot that is not filled yet gives an empty array, which flatMap drops. selectedItems
      // thus keeps the order of the slots, without gaps.
      const item = filled.get(itemId);
      return item ? describeSlot(draft, itemId, item, request) : [];
    }),
  };
}

function describeGuest(
  draft: Draft,
  guest: Draft['guests'][number],
  { session, language }: ApiRequest,
): AssignedUser {
  const person = describePerson(guest.email, session, language);
  const status = approvalOf(draft, guest);
  const isAgreed = status === ApprovalStatus.APPROVED;
  // Where an offer is not for friends, approval alone decides, and the subscriptions are emptied
  // in the reply.
  if (!draft.offer.isForFriends)
    return { ...person, status, hasPermission: isAgreed, subscriptions: [] };
  // Only the first subscription counts. An approved guest whose membership is not ACTIVE goes out
  // as REJECTED with SUBSCRIPTIONVALIDITY, while hasPermission stays true, because the permission
  // itself was given.
  const isFriend = person.subscriptions?.[0].subscriptionMembership?.subscriptionState === 'ACTIVE';
  return {
    ...person,
    hasPermission: isAgreed,
    status: isAgreed && !isFriend ? ApprovalStatus.REJECTED : status,
    rejectReason: isFriend ? undefined : TicketAssignmentRejectReason.SUBSCRIPTIONVALIDITY,
  };
}

function describeSlot(
  { offer }: Draft,
  itemId: number,
  filled: Filled,
  { language }: ApiRequest,
): PackageItemReservation {
  const { evening, status, places, isChanged } = filled;
  const slot = slotsOf(offer).find(([id]) => id === itemId)![1];
  // Evenings of the chosen event within this slot. One of them makes morePerformancesAvailable
  // false, two make it true.
  const evenings = listEvenings(slot, language).filter(({ id }) => id === evening.eventId);
  const { id, basicEventInfo, additionalEventInfo, selectedPerformance } = findBooked(
    evening.eventId,
    evening.performance.id,
    language,
  )!;
  return {
    id: itemId,
    packageItem: { id: itemId },
    performance: {
      id,
      basicEventInfo,
      additionalEventInfo,
      selectedPerformance,
      morePerformancesAvailable: evenings.length > 1,
    },
    status,
    freeSeating: evening.booking === 'freeSeating',
    seatsChanged: !!isChanged,
    seatsWithPrices: places.map((place) => describeSeat(place, filled, language)),
  };
}

function describeSeat(
  place: Place,
  { evening: { booking, prices } }: Filled,
  language: ApiRequest['language'],
): SeatWithPrice {
  // The category is an index into two lists, the prices and the ticketPrices of the first price
  // group, so both have to be in the same order. Free seating leaves out sector name, row and seat
  // number, as spreading false adds nothing.
  const category = categoryOf(place, prices);
  const [{ ticketPrices }] = toPriceGroups(prices, language);
  return {
    seat: {
      id: place.id,
      sectorId: place.sectorId,
      ticketCategoryId: toCategoryId(category),
      ticketCategoryName: ticketPrices[category].ticketCategory,
      ...(booking !== 'freeSeating' && {
        sectorName: nameParts(place.sector, language),
        row: place.row,
        seatNumber: `${place.seat}`,
      }),
    },
    price: prices[category],
    currency: 'EUR',
  };
}

/** Opens the cart as soon as nothing is missing. */
function checkBookable(request: ApiRequest): PackageReservation {
  const draft = lastDraft(visitor(request), findAskedOffer(request));
  const reservation = describe(draft, request);
  // Any other status goes back to the app in the same reservation, and no cart is opened.
  if (reservation.status === PackageReservationStatus.BOOKABLE) {
    keepSeats(draft);
    const evenings = toBookedEvenings(reservation);
    const info = toPaymentInfo(draft, reservation, evenings, request);
    const { keep, sell } = stockOf(draft);
    const { session } = request;
    openCart(
      session,
      { info, evenings },
      {
        keep,
        // After the draft's own sell, the whole check runs again if the session's cart is for the
        // same package, so that its content is built from the draft as it is now. The user is
        // compared because checkBookable works for whoever is in the session at that moment, who
        // may have changed since the cart was opened.
        sell() {
          sell();
          // Another one of the same package may wait to be paid, with seats that have just changed.
          const next = cartOf(session)?.info.reservation;
          if (next?.packageId === draft.offer.id && session.user === draft.user)
            checkBookable(request);
        },
      },
    );
  }
  return reservation;
}

/**
 * Seats and persons are matched by position: in each evening the first seat goes to the first
 * person, the second to the second. Packages that only count persons have no such list, so
 * assignedUser stays undefined.
 */
const toBookedEvenings = ({
  selectedItems = [],
  ticketAssignedPersons = [],
}: PackageReservation): BookedEvening[] =>
  selectedItems.map(({ performance, seatsWithPrices = [] }) => ({
    eventId: performance!.id,
    performanceId: performance!.selectedPerformance!.id,
    seats: seatsWithPrices.map(({ seat, price }, index): SeatReservation => ({
      ...seat,
      externalId: seat.id,
      number: seat.seatNumber,
      executedPriceBrutto: price,
      assignedUser: ticketAssignedPersons[index],
    })),
  }));

function toPaymentInfo(
  draft: Draft,
  { selectedItems = [] }: PackageReservation,
  evenings: BookedEvening[],
  { session, language }: ApiRequest,
): PaymentInfo {
  // One sum for each evening, in the order of selectedItems, because the line items below read
  // totals by the same index. Two seats at 40 and two at 25 give 80 and 50, and a total of 130.
  const totals = evenings.map(({ seats }) =>
    seats.reduce((total, { executedPriceBrutto = 0 }) => total + executedPriceBrutto, 0),
  );
  const total = totals.reduce((sum, next) => sum + next, 0);
  // Everybody gets a ticket for every evening: 2 persons and 3 evenings make 6 tickets. At least
  // one item must be selected, since eventInfo is taken from the first.
  const count = countPersons(draft);
  return {
    title: draft.offer[language].title,
    currency: 'EUR',
    newsletterSend: false,
    numberOfTickets: count * evenings.length,
    eventInfo: selectedItems[0].performance,
    reservation: {
      bookingType: BookingType.PACKAGE,
      packageId: draft.offer.id,
      executedShoppingCartAmount: total,
      executedTicketPriceAmount: total,
      currency: 'EUR',
      showPriceDifference: false,
      lineItems: selectedItems.map(({ performance }, index) => ({
        text1: `${count} × ${performance!.basicEventInfo.name}`,
        text2: toDay(
          performance!.selectedPerformance!.date,
          language,
          performance!.basicEventInfo.timeZoneId,
          { weekday: 'short', hour: 'numeric', minute: 'numeric' },
        ),
        executedSalesPriceBruttoTotal: totals[index],
        showExecuted: true,
        currency: 'EUR',
      })),
    },
    ...paymentOptions(session),
    existingCredits: openCredits(session.user, language),
    selectedCredits: [],
  };
}
