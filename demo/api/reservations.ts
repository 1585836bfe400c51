import {
  ReceivedAlternative,
  ReceivedReservation,
  SeatReservation,
  sumExecutedPrice,
} from '../../src/store/model/reservation';
import { ReservationError, SeatStatus } from '../../src/store/model/seat.enums';
import { Subscription } from '../../src/store/model/subscription';
import { describePerson } from '../accounts/assigned-user';
import { withPreOrder } from '../accounts/pre-orders';
import { seatParties } from '../box-office/best-places';
import { openCart, toBookedEvening } from '../box-office/carts';
import {
  Evening,
  eveningOf,
  heldBy,
  hold,
  holdOn,
  sellHeld,
  statusesFor,
} from '../box-office/evenings';
import { findSale } from '../box-office/on-sale';
import { isOrdering } from '../box-office/orders';
import { toPaymentInfo } from '../box-office/payment-info';
import { categoryOf, FULL_PRICE, toCategoryId, toPriceGroups } from '../box-office/prices';
import { isInContingent } from '../box-office/quotas';
import { Address, ApiRequest } from '../contract';
import { Place } from '../halls/hall';
import { nameParts } from '../halls/names';
import { contactFormFor } from '../season/contact-forms';
import { Language } from '../season/programme';
import { OFFERS } from '../season/promotions';
import { Failure } from './failure';
import { sellMembership } from './membership-sales';
import { checkPassenger } from './payment';
import { findEvening } from './seatplan';

const AT = '/v2/reservation/performance';
const type = 'performancereservation';
const body = 'selected alternatives previous? uuid requiredSubscriptionOptions?';

type Request = ApiRequest<ReceivedReservation>;

export const reservationAddresses: Address[] = [
  {
    at: `GET ${AT}/{performanceId}`,
    type,
    query: 'salesChannelKey quotaId? bestSeat?',
    answer: findReservation,
  },
  { at: `POST ${AT}/simulateprice`, type, body, answer: simulate },
  { at: `POST ${AT}/reserve`, type, body, answer: reserve },
  {
    at: `GET ${AT}/{performanceId}/isbookable`,
    type,
    query: 'salesChannelKey',
    answer: checkBookable,
  },
  { at: `GET ${AT}/simple/{performanceId}`, type, query: 'salesChannelKey', answer: checkBookable },
];

/** What the visitor holds, or an empty selection. */
function findReservation(request: Request): ReceivedReservation {
  const evening = findEvening(request);
  const quotaId = Number(request.query.get('quotaId')) || undefined;
  const hasPlan = request.query.get('bestSeat') !== 'true';
  const held = heldBy(evening, request.session)?.selected;
  const selected =
    held && held.quotaId === quotaId
      ? // Whoever a ticket is for may have become a member in the meantime.
        price(evening, held, request)
      : openSelection(evening, hasPlan, quotaId);
  return { selected, alternatives: proposeOffers(evening, selected, request) };
}

const openSelection = (
  { performance, eventId, booking }: Evening,
  hasPlan: boolean,
  quotaId?: number,
): ReceivedAlternative => ({
  performanceId: Number(performance.id),
  eventId,
  quotaId,
  seatReservations: [],
  executedPriceBrutto: 0,
  currency: 'EUR',
  freeSeating: booking === 'freeSeating',
  needsConfiguration: false,
  errors: [],
  applicabilityFailReasons: [],
  requiredPromotions: [],
  // Without a plan nobody looks for a gap.
  ...(booking === 'blocks' &&
    hasPlan && {
      seatGapConfiguration: { userDecidesTicketAmount: true, seatSelectionValidation: 'EAST_WEST' },
    }),
});

function simulate(request: Request): ReceivedReservation {
  const { evening, selected } = readSelection(request);
  findPlaces(evening, selected, request);
  // Offers come with the reservation: the visitor sees them in the cart.
  return { ...request.body, selected: price(evening, selected, request), alternatives: [] };
}

function reserve(request: Request): ReceivedReservation {
  const { evening, selected } = readSelection(request);
  const refuse = (
    error: ReservationError,
    requiredSubscriptionOptions?: Subscription[],
  ): ReceivedReservation => ({
    ...request.body,
    selected: { ...selected, errors: [error] },
    requiredSubscriptionOptions,
  });
  const { session } = request;
  const { isOnSale, lacking } = findSale(evening, session, request.language);
  if (!isOnSale) return refuse(ReservationError.PERFORMANCENOTBOOKABLE);
  if (lacking.length) return refuse(ReservationError.SUBSCRIPTION_REQUIRED, lacking);
  const seats = [...(selected.seatReservations ?? [])];
  const places = findPlaces(evening, selected, request);
  // While some are being paid, there are no others.
  if (isOrdering(session, evening.performance.id) && !holdOn(evening, session, places))
    throw new Failure(400, { errorStatusLabel: 'ConcurrentBookingException' });
  if (places.length < seats.length) return refuse(ReservationError.NOTENOUGHSEATS);
  const seated = selected.freeSeating
    ? selected
    : {
        ...selected,
        seatReservations: seats.map((seat, index) => sit(seat, places[index], request)),
      };
  const priced = price(evening, seated, request);
  hold(evening, session, places, priced);
  return {
    ...request.body,
    selected: priced,
    alternatives: proposeOffers(evening, priced, request),
  };
}

/** The same tickets for less, when nobody has chosen a discount yet. */
function proposeOffers(
  evening: Evening,
  selected: ReceivedAlternative,
  request: ApiRequest,
): ReceivedAlternative[] {
  const seats = [...(selected.seatReservations ?? [])];
  const isPlain = seats.every(
    ({ promotionId, priceRuleGroupId }) => !promotionId && priceRuleGroupId === FULL_PRICE,
  );
  return OFFERS.filter(
    ({ eventId, partySize = Infinity }) =>
      eventId === evening.eventId && isPlain && countTickets(seats) >= partySize,
  ).map(({ id: promotionId }) =>
    price(
      evening,
      { ...selected, seatReservations: seats.map((seat) => ({ ...seat, promotionId })) },
      request,
    ),
  );
}

const countTickets = (seats: SeatReservation[]): number =>
  seats.filter(({ gapSeat }) => !gapSeat).length;

function readSelection({ body: { selected = {} } }: Request) {
  const evening = eveningOf(String(selected.performanceId));
  if (!evening) throw new Failure(404, { errorStatusLabel: 'ENTITYNOTFOUND' });
  return { evening, selected };
}

/** One place for each seat, in their order: the one on the plan, or the best that is left. */
function findPlaces(
  evening: Evening,
  selected: ReceivedAlternative,
  { session }: Request,
): Place[] {
  const statusOf = statusesFor(evening, session);
  const seats = [...(selected.seatReservations ?? [])];
  const chosen = seats.map((seat) => evening.hall.places.find((place) => isAt(place, seat)));
  const taken = seats.filter(
    (_, index) => chosen[index] && statusOf(chosen[index].id) === SeatStatus.OCCUPIED,
  );
  if (taken.length)
    throw new Failure(400, {
      errorStatusLabel: 'SEATNOTAVAILABLE',
      attachedObject: { SEATNOTAVAILABLE: taken.map(({ externalId }) => externalId) },
    });
  const open = evening.hall.places.filter(
    (place) =>
      !place.type &&
      statusOf(place.id) !== SeatStatus.OCCUPIED &&
      isInContingent(evening.booking, place, Number(selected.quotaId ?? 0)),
  );
  return seatParties(seats, chosen, open, (place) =>
    toCategoryId(categoryOf(place, evening.prices)),
  );
}

/** A best-seat ticket keeps its running number, so its place is known by what is written on it. */
const isAt = (place: Place, { externalId, sectorName, row, number }: SeatReservation): boolean =>
  place.id === externalId ||
  (place.row === row &&
    `${place.seat}` === number &&
    [place.sector, nameParts(place.sector, 'en')].includes(sectorName ?? ''));

const sit = (
  seat: SeatReservation,
  { sectorId, sector, row, seat: number }: Place,
  { language }: Request,
) => ({
  ...seat,
  sectorId,
  sectorName: nameParts(sector, language),
  row,
  number: `${number}`,
});

export function price(
  { prices, eventId }: Evening,
  selected: ReceivedAlternative,
  { language, session }: ApiRequest,
): ReceivedAlternative {
  const tickets = countTickets([...(selected.seatReservations ?? [])]);
  const groups = toPriceGroups(prices, language, Number(selected.quotaId));
  const seatReservations = [...(selected.seatReservations ?? [])].map((seat): SeatReservation => {
    const group = groups.find(({ id }) => id === seat.priceRuleGroupId) ?? groups[0];
    const [ticket, full] = [group, groups[0]].map(({ ticketPrices }) =>
      ticketPrices.find(({ ticketCategoryId }) => ticketCategoryId === seat.ticketCategoryId)!,
    );
    return {
      ...seat,
      ticketCategoryName: ticket.ticketCategory,
      ...discount(seat, ticket.price, language, tickets),
      defaultPriceBrutto: full.price,
      fee: ticket.fee,
      feeInclusive: true,
      currency: 'EUR',
      priceRuleGroupLabel: group === groups[0] ? undefined : group.groupName,
      applicabilityFailReasons: [],
      assignedUser:
        seat.assignedUser && describePerson(seat.assignedUser.userEmail, session, language),
    };
  });
  const contactForm = contactFormFor(selected, session.user, language);
  return {
    ...selected,
    seatReservations,
    contactForm,
    // Whose a ticket is, is said in the cart.
    needsConfiguration:
      !!contactForm?.perTicket ||
      OFFERS.some((offer) => offer.eventId === eventId && offer.subscriptionIds),
    executedPriceBrutto: sumExecutedPrice(seatReservations),
    currency: 'EUR',
    errors: [],
    applicabilityFailReasons: [],
  };
}

/** A party that has become too small pays the full price again. */
function discount(
  { promotionId }: SeatReservation,
  fullPrice: number,
  language: Language,
  tickets: number,
) {
  const offer = OFFERS.find(({ id }) => id === promotionId);
  return offer && tickets >= (offer.partySize ?? 0)
    ? {
        promotionId,
        promotionLabel: offer[language][0],
        executedPriceBrutto: Math.round(fullPrice * offer.share * 100) / 100,
      }
    : { promotionId: undefined, promotionLabel: undefined, executedPriceBrutto: fullPrice };
}

function checkBookable(request: Request) {
  const membership = sellMembership(request);
  if (membership) return membership;
  const evening = findEvening(request);
  const held = heldBy(evening, request.session);
  if (!held) throw new Failure(400, { errorStatusLabel: 'INVALIDRESERVATION' });
  const { session, language } = request;
  checkPassenger(session.user, [evening.eventId]);
  const cart = toPaymentInfo(evening, held.selected, language, session);
  const info = withPreOrder(cart, request);
  return openCart(
    session,
    { info, evenings: [toBookedEvening(evening, held.selected)] },
    { keep: () => holdOn(evening, session, held.places), sell: () => sellHeld(evening, session) },
  );
}
