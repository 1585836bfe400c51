import { List, Map, OrderedMap, Set } from 'immutable';
import { SeatplanType } from '../model/event.enums';
import { Id } from '../model/key';
import { AppTicketPrice } from '../model/price';
import { Promotion, PromotionRelation } from '../model/promotion';
import { Quota } from '../model/quota';
import { PerformanceReservation, SeatReservation } from '../model/reservation';
import { Seat, SeatplanLevel, SeatplanLevelOptions } from '../model/seatplan';

export interface SeatplanState {
  initialized: boolean;
  fetching: boolean;
  /** Nothing is left in the quota, and the server sends no plan for it. */
  isFull?: boolean;
  seats: Map<string, Seat>;
  eventId?: Id;
  performanceId?: Id;
  quotaId?: Id;
  levels: OrderedMap<string, SeatplanLevel>;
  selectedLevel?: SeatplanLevel;
  sectors: OrderedMap<string, SectorState>;
  /** The oldest first. */
  visibleSectors: List<string>;
  seatplanLevelOptions: Map<string, SeatplanLevelOptions>;
  svg?: string;
  radius?: number;
  xOffset?: number;
  yOffset?: number;
  seatPlanType?: SeatplanType;
}
export interface SectorState {
  fetching: boolean;
  loaded: boolean;
  visible: boolean;
  seats: Map<string, Seat>;
  /** The visitor's own seats. */
  reservations: List<string>;
}
export const initialSeatplanState: SeatplanState = {
  initialized: false,
  fetching: false,
  seats: Map(),
  levels: OrderedMap(),
  sectors: OrderedMap(),
  visibleSectors: List(),
  seatplanLevelOptions: Map(),
};

export interface CartState {
  collapsed: boolean;
  cartPreferences: Map<string, CartPreferences>;
}
export interface CartPreferences {
  /** The tapped seat from which a block of seats was found. */
  seedSeatId?: Id;
  numberOfTickets?: number;
  maxTicketsInCart?: number;
  /** The tickets of a party that has lost its seats, until it has others. */
  party?: readonly SeatReservation[];
  highlightSeatsWithPromotionId?: Id;
}
export const initialCartState: CartState = { collapsed: true, cartPreferences: Map() };

export interface PricesState {
  pricesPerPerformance: Map<string, PerformancePrices>;
}
export interface PerformancePrices {
  ticketpriceGroups: AppTicketPrice[];
  fetching: boolean;
  loaded: boolean;
}
export const initialPricesState: PricesState = { pricesPerPerformance: Map() };

export interface PromotionState {
  /** As they came: a plain map mixes them once there are more than eight. */
  promotions: OrderedMap<string, Promotion>;
  performancePromotionEvent: Set<PromotionRelation>;
  performancePromotionTicketCategory: Set<PromotionRelation>;
  performancePromotionQuota: Set<PromotionRelation>;
}
export const initialPromotionState: PromotionState = {
  promotions: OrderedMap(),
  performancePromotionEvent: Set(),
  performancePromotionTicketCategory: Set(),
  performancePromotionQuota: Set(),
};

export interface QuotaState {
  quotas: Map<string, Quota>;
  quotasPerPerformance: Map<string, PerformanceQuotas>;
}
export interface PerformanceQuotas {
  eventId?: Id;
  performanceId?: Id;
  availableQuotaIds: Id[];
  fetching: boolean;
  /** -1 means regular tickets; absent until something was chosen. */
  selectedQuotaId?: Id;
}
export const initialQuotaState: QuotaState = { quotas: Map(), quotasPerPerformance: Map() };

export interface PerformanceReservationState {
  fetching: boolean;
  reservations: Map<string, PerformanceReservation>;
  error?: unknown;
}
export const initialPerformanceReservationState: PerformanceReservationState = {
  fetching: false,
  reservations: Map(),
};

export const allSectorsHaveReservations = (sectors: Iterable<SectorState>): boolean =>
  List(sectors).every(({ reservations }) => !reservations.isEmpty());
