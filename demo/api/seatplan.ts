import { SeatplanType, SeatState } from '../../src/store/model/event.enums';
import { AppTicketPrice } from '../../src/store/model/price';
import { Quota } from '../../src/store/model/quota';
import { SeatStatus } from '../../src/store/model/seat.enums';
import { Seat, Seatplan, SeatplanLevel } from '../../src/store/model/seatplan';
import { Evening, eveningOf, statusesFor } from '../box-office/evenings';
import { categoryOf, COLOURS, toCategoryId, toPriceGroups } from '../box-office/prices';
import { isInContingent, quotasOf } from '../box-office/quotas';
import { Address, ApiRequest } from '../contract';
import { Hall, Place, RADIUS } from '../halls/hall';
import { nameParts } from '../halls/names';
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
    answer: (request) => ({ items: listPrices(request).map(markSoldOut(request)) }),
  },
];

export function findEvening({ params }: Pick<ApiRequest, 'params'>): Evening {
  const evening = eveningOf(params['performanceId']);
  if (!evening) throw new Failure(404, { errorStatusLabel: 'ENTITYNOTFOUND' });
  return evening;
}

const listPrices = (request: ApiRequest) =>
  toPriceGroups(findEvening(request).prices, request.language, readQuotaId(request));

/** Who books without a plan sees it here. */
function markSoldOut(request: ApiRequest): (group: AppTicketPrice) => AppTicketPrice {
  const evening = findEvening(request);
  const statusOf = statusesFor(evening, request.session);
  const free = evening.hall.places.filter(
    (place) =>
      !place.type &&
      statusOf(place.id) !== SeatStatus.OCCUPIED &&
      isInContingent(evening.booking, place, readQuotaId(request)),
  );
  const left = new Set(free.map((place) => toCategoryId(categoryOf(place, evening.prices))));
  return (group) => ({
    ...group,
    ticketPrices: group.ticketPrices.map((price) => ({
      ...price,
      seatState: left.has(price.ticketCategoryId) ? SeatState.ENOUGH : SeatState.FULL,
    })),
  });
}

const readQuotaId = ({ query }: ApiRequest): number => Number(query.get('quotaId'));

/** The whole hall, or of one too large for that the picture, and later a sector at a time. */
function sendPlan(request: ApiRequest): Seatplan {
  const evening = findEvening(request);
  const { hall, prices } = evening;
  const section = request.query.get('section');
  const places = hall.places.filter(({ sectorId }) =>
    hall.isLayered ? sectorId === Number(section) : true,
  );
  return {
    seatPlanType: hall.isLayered ? SeatplanType.COMPLEX : SeatplanType.SIMPLE,
    radius: RADIUS,
    xOffset: 0,
    yOffset: 0,
    backgroundSVG: nameParts(paint(hall.picture, prices), request.language),
    seatPlanLevelsByExternalIds: hall.levels && toLevels(hall, request.language),
    seats: toSeats(places, evening, request),
    ticketpriceGroups: listPrices(request),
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

function toSeats(places: Place[], evening: Evening, request: ApiRequest): Seat[] {
  const statusOf = statusesFor(evening, request.session);
  const quotaId = readQuotaId(request);
  const [{ ticketPrices }] = listPrices(request);
  return places.map((place) => {
    const category = categoryOf(place, evening.prices);
    const isOpen = isInContingent(evening.booking, place, quotaId);
    return {
      id: place.id,
      trueExternalId: `hall-${place.id}`,
      posX: place.x,
      posY: place.y,
      status: isOpen ? statusOf(place.id) : SeatStatus.BLOCKED,
      color: COLOURS[category],
      specialSeatType: place.type,
      sectorId: place.sectorId,
      sectorName: nameParts(place.sector, request.language),
      row: place.row,
      rowTicketLabelType: place.isBox ? 'BOX' : 'ROW',
      seatNumber: `${place.seat}`,
      ticketCategoryId: toCategoryId(category),
      ticketCategoryName: ticketPrices[category].ticketCategory,
      priceGroupId: 1,
      seatplanLevelExternalId: place.level,
    };
  });
}
