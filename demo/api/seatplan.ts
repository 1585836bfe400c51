import { SeatplanType, SeatState } from '../../src/store/model/event.enums';
import { AppTicketPrice } from '../../src/store/model/price';
import { Quota } from '../../src/store/model/quota';
import { SeatStatus } from '../../src/store/model/seat.enums';
import { Seat, Seatplan, SeatplanLevel } from '../../src/store/model/seatplan';
import { Evening, eveningOf, statusesFor } from '../box-office/evenings';
import { Draft, inPackage, isInPackage, openDraft } from '../box-office/package-drafts';
import { CATEGORIES, categoryOf, COLOURS, toCategoryId, toPriceGroups } from '../box-office/prices';
import { isInContingent, quotasOf } from '../box-office/quotas';
import { Address, ApiRequest } from '../contract';
import { Hall, Place, RADIUS } from '../halls/hall';
import { nameParts } from '../halls/names';
import { findOffer } from '../season/packages';
import { Language } from '../season/programme';
import { Failure } from './failure';
import { isFriend } from './memberships';

export const seatplanAddresses: Address[] = [
  {
    at: 'GET /seatplan/new/{performanceId}',
    query: 'packageId? enforceRefresh? quotaId? salesChannelKey',
    answer: sendPlan,
  },
  {
    at: 'GET /seatplan/new/{performanceId}',
    query: 'section seatplanType packageId? salesChannelKey',
    answer: sendPlan,
  },
  {
    at: 'GET /seatplan/new/async/{performanceId}',
    query: 'seatplanType salesChannelKey',
    answer: () => undefined,
  },
  {
    at: 'GET /performances/{performanceId}/quotas',
    query: 'salesChannelKey',
    answer: (request): { items: Quota[] } => ({
      items: quotasOf(findEvening(request).booking, request.language, isFriend(request.session)),
    }),
  },
  {
    at: 'GET /pricing/clientpricelist/{performanceId}',
    type: 'appticketprice',
    query: 'packageId? quotaId? salesChannelKey',
    answer: (request) => ({ items: listPrices(openSale(request)) }),
  },
];

export function findEvening({ params }: Pick<ApiRequest, 'params'>): Evening {
  const evening = eveningOf(params['performanceId']);
  if (!evening) throw new Failure(404, { errorStatusLabel: 'ENTITYNOTFOUND' });
  return evening;
}

/** An evening as it is sold here: in a package it has other prices, and only some of its seats. */
interface Sale {
  evening: Evening;
  statusOf: (place: Place) => SeatStatus;
  groups: AppTicketPrice[];
}

function openSale(request: ApiRequest): Sale {
  const { session, language, query } = request;
  const evening = findEvening(request);
  const offer = findOffer(Number(query.get('packageId')));
  if (offer) return openPackageSale(openDraft(session.user, offer), evening, language);
  const quotaId = readQuotaId(request);
  const statusOf = statusesFor(evening, session);
  return {
    evening,
    statusOf: (place) =>
      isInContingent(evening.booking, place, quotaId) ? statusOf(place.id) : SeatStatus.BLOCKED,
    groups: toPriceGroups(evening.prices, language, quotaId),
  };
}

function openPackageSale(draft: Draft, sold: Evening, language: Language): Sale {
  const evening = inPackage(draft.offer, sold);
  const statusOf = statusesFor(evening, draft);
  return {
    evening,
    statusOf: (place) =>
      isInPackage(draft, evening, place) ? statusOf(place.id) : SeatStatus.BLOCKED,
    groups: toPriceGroups(evening.prices, language)
      .filter(({ defaultPriceGroup }) => defaultPriceGroup)
      .map((group) => ({
        ...group,
        ticketPrices: group.ticketPrices.filter(
          ({ ticketCategoryId }) =>
            draft.category === undefined || ticketCategoryId === toCategoryId(draft.category),
        ),
      })),
  };
}

/** Who books without a plan sees here what is sold out. */
function listPrices({ evening, statusOf, groups }: Sale): AppTicketPrice[] {
  const isFree = (place: Place) =>
    !place.type && [SeatStatus.FREE, SeatStatus.RESERVED].includes(statusOf(place));
  const free = evening.hall.places.filter(isFree);
  const left = new Set(free.map((place) => toCategoryId(categoryOf(place, evening.prices))));
  return groups.map((group) => ({
    ...group,
    ticketPrices: group.ticketPrices.map((price) => ({
      ...price,
      seatState: left.has(price.ticketCategoryId) ? SeatState.ENOUGH : SeatState.FULL,
    })),
  }));
}

const readQuotaId = ({ query }: ApiRequest): number => Number(query.get('quotaId'));

/** The whole hall, or of one too large for that the picture, and later a sector at a time. */
function sendPlan(request: ApiRequest): Seatplan {
  const sale = openSale(request);
  const { hall, prices } = sale.evening;
  const section = request.query.get('section');
  const isPackage = request.query.has('packageId');
  const places = hall.places.filter(
    ({ sectorId, level }) =>
      (!hall.isLayered || sectorId === Number(section)) &&
      // A package has no seats on the galleries.
      (!isPackage || !hall.levels || level === hall.levels[0].id),
  );
  return {
    seatPlanType: hall.isLayered ? SeatplanType.COMPLEX : SeatplanType.SIMPLE,
    radius: RADIUS,
    xOffset: 0,
    yOffset: 0,
    backgroundSVG: nameParts(paint(hall.picture, prices), request.language),
    seatPlanLevelsByExternalIds:
      hall.levels && !isPackage ? toLevels(hall, request.language) : undefined,
    seats: places.map((place) => toSeat(place, sale, request.language)),
    ticketpriceGroups: sale.groups,
  };
}

/** The areas of a layered plan have the colour of their price. */
const paint = (picture: string, prices: number[]): string =>
  picture.replace(
    /"rank(\d)"/g,
    (_, rank: string) => `"${COLOURS[categoryOf({ rank: Number(rank) }, prices)]}"`,
  );

const toLevels = ({ levels = [] }: Hall, language: Language): Record<string, SeatplanLevel> =>
  Object.fromEntries(
    levels.map(({ id, name, picture }, index) => [
      id,
      {
        id: 70 + index,
        externalId: id,
        name: nameParts(name, language),
        zlevel: index,
        backgroundSVG: nameParts(picture, language),
      },
    ]),
  );

function toSeat(place: Place, { evening, statusOf }: Sale, language: Language): Seat {
  const category = categoryOf(place, evening.prices);
  return {
    id: place.id,
    trueExternalId: `hall-${place.id}`,
    posX: place.x,
    posY: place.y,
    status: statusOf(place),
    color: COLOURS[category],
    specialSeatType: place.type,
    sectorId: place.sectorId,
    sectorName: nameParts(place.sector, language),
    row: place.row,
    rowTicketLabelType: place.isBox ? 'BOX' : 'ROW',
    seatNumber: `${place.seat}`,
    ticketCategoryId: toCategoryId(category),
    ticketCategoryName: CATEGORIES[language][category],
    priceGroupId: 1,
    seatplanLevelExternalId: place.level,
  };
}
