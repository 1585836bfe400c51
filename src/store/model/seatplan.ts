import { SeatplanType } from './event.enums';
import { Id } from './key';
import { AppTicketPrice } from './price';
import { SeatStatus, SpecialSeatType } from './seat.enums';

export interface Seatplan {
  backgroundSVG?: string;
  radius?: number;
  xOffset?: number;
  yOffset?: number;
  seatPlanType?: SeatplanType;
  seats?: Seat[];
  seatPlanLevelsByExternalIds?: Record<string, SeatplanLevel>;
  ticketpriceGroups?: AppTicketPrice[];
}

export interface Seat {
  id: Id;
  posX: number;
  posY: number;
  status: SeatStatus;
  color?: string;
  specialSeatType?: SpecialSeatType;
  sectorId?: number;
  sectorName?: string;
  row?: string;
  seatNumber?: string;
  rowTicketLabelType?: string;
  comment?: string;
  ticketCategoryId?: number;
  ticketCategoryName?: string;
  priceGroupId?: number;
  seatplanLevelExternalId?: string;
  trueExternalId?: string;
}

/** A gallery or tier with a picture of its own. */
export interface SeatplanLevel {
  id: Id;
  externalId: string;
  name: string;
  /** The highest lies on top. */
  zlevel: number;
  backgroundSVG?: string;
}

/** How a drawn level zooms. The behaviour belongs to the drawing library. */
export interface SeatplanLevelOptions {
  levelId?: Id;
  zoomRef: object;
  maxZoom: number;
  dimensions: { width: number; height: number };
}

/** Names the plan to load. */
export interface SeatplanQuery {
  eventId?: Id;
  performanceId?: Id;
  packageId?: Id;
  packageItemId?: Id;
  quotaId?: Id;
}

const OPENING_TAG = /<svg\s(?:"[^"]*"|'[^']*'|[^>"'])*>/g;

/** Wraps the picture into the group that zooms, and lifts the greys that would hide seats. */
export function preprocessSeatplanSvg(picture?: string | null): string {
  // Where each level has its own, the hall has none.
  const svg = picture ?? '';
  const wrapped = svg.includes('id="zoomLayer"')
    ? svg
    : svg
        .replace(OPENING_TAG, (tag) => `${tag}<g id="zoomLayer">`)
        .replaceAll('</svg>', '</g></svg>');
  return wrapped.replace(/c8c8c8|c8c8cf|c0c0c0/g, 'e0e0e0');
}

/** What opens a seat plan. */
export interface SeatplanStart {
  eventId: Id;
  performanceId: Id;
  quotaId?: Id;
  packageId?: Id;
  packageItemId?: Id;
  /** Set on the repeat, so that there is one only. */
  refetch?: boolean;
}
