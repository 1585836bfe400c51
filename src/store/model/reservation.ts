import { List } from 'immutable';
import { Id } from './key';
import { ApprovalStatus } from './package.enums';
import { LineItem } from './payment-cart';
import { AppTicketPrice } from './price';
import { Promotion } from './promotion';
import {
  EPromotionInfoPosition,
  PromotionPosition,
  ReservationError,
  SpecialSeatType,
  TicketAssignmentRejectReason,
} from './seat.enums';
import { Subscription } from './subscription';
import { User } from './user';

/** The seats of one performance that a visitor chose, and what else the server offers for them. */
export interface PerformanceReservation {
  selected?: ReservationAlternative;
  alternatives: List<ReservationAlternative>;
  /** The last selection that was fine; the server gets it back with every request. */
  previous?: ReservationAlternative;
  /** Tells a late answer from the newest one. */
  uuid?: string;
  requiredSubscriptionOptions?: Subscription[];
}

export interface ReservationAlternative {
  performanceId?: Id;
  eventId?: Id;
  seatReservations: List<SeatReservation>;
  executedPriceBrutto?: number;
  currency?: string;
  promotionId?: Id;
  promotionLabel?: string;
  promotionPosition?: PromotionPosition;
  /** Every ticket must carry one of them. */
  requiredPromotions?: Promotion[];
  applicabilityFailReasons?: string[];
  errors?: ReservationError[];
  needsConfiguration?: boolean;
  contactForm?: ContactForm;
  quotaId?: Id;
  seatGapConfiguration?: SeatGapConfiguration;
  freeSeating?: boolean;
  priceDifference?: number;
  showPriceDifference?: boolean;
  lineItems?: LineItem[];
  refusedContact?: boolean;
}

export interface SeatReservation {
  /** The seat, or a running number for a best-seat ticket. */
  externalId: string;
  sectorId?: number;
  sectorName?: string;
  number?: string;
  row?: string;
  comment?: string;
  rowTicketLabelType?: string;
  ticketCategoryId?: number;
  ticketCategoryName?: string;
  priceRuleGroupId?: number;
  defaultPriceRuleGroupId?: number;
  priceRuleGroupLabel?: string;
  validPriceRuleGroups?: AppTicketPrice[];
  executedPriceBrutto?: number;
  defaultPriceBrutto?: number;
  fee?: number;
  feeInclusive?: boolean;
  currency?: string;
  color?: string;
  specialSeatType?: SpecialSeatType;
  promotionId?: Id;
  promotionLabel?: string;
  promotionPosition?: PromotionPosition;
  promotionSelectionInfoPosition?: EPromotionInfoPosition;
  promotionSelectionInfoLabel?: string;
  applicabilityFailReasons?: string[];
  assignedUser?: AssignedUser;
  contact?: Contact;
  refusedContact?: boolean;
  /** Kept free beside the visitor's seats, and not sold. */
  gapSeat?: boolean;
}

/** The person a ticket is for. */
export interface AssignedUser {
  userEmail: string;
  user?: User;
  hasPermission?: boolean;
  status?: ApprovalStatus;
  rejectReason?: TicketAssignmentRejectReason;
  subscriptions?: Subscription[];
  assignmentDuplicationOfExecutingUser?: boolean;
}

/** Personal data that a booking needs. `form` is the JSON text of the fields. */
export interface ContactForm {
  title?: string;
  description?: string;
  form: string;
  perTicket?: boolean;
  optional?: boolean;
}

export interface Contact {
  id?: number;
  userId?: number;
  firstname?: string;
  lastname?: string;
  email?: string;
  phone?: string;
  [formKey: string]: unknown;
}

export interface SeatGapConfiguration {
  userDecidesTicketAmount: boolean;
  seatSelectionValidation: string;
}

/** An alternative as the server sends it: a plain list of seats. */
export type ReceivedAlternative = Omit<ReservationAlternative, 'seatReservations'> & {
  seatReservations?: Iterable<SeatReservation>;
};

export type ReceivedReservation = Omit<
  PerformanceReservation,
  'selected' | 'alternatives' | 'previous'
> & {
  selected?: ReceivedAlternative;
  alternatives?: Iterable<ReceivedAlternative>;
  previous?: ReceivedAlternative;
};

const toAlternative = (received: ReceivedAlternative): ReservationAlternative => ({
  ...received,
  seatReservations: List(received.seatReservations),
});

/** Every answer with a reservation passes here before anybody reads it. */
export function toPerformanceReservation(received: ReceivedReservation): PerformanceReservation {
  return {
    ...received,
    selected: received.selected ? toAlternative(received.selected) : undefined,
    alternatives: List(received.alternatives).map(toAlternative),
    previous: received.previous ? toAlternative(received.previous) : undefined,
  };
}

/** What the seats cost. Gap seats are not sold. */
export const sumExecutedPrice = (seats: Iterable<SeatReservation>): number =>
  List(seats)
    .filter(({ gapSeat }) => !gapSeat)
    .reduce((sum, { executedPriceBrutto = 0 }) => sum + executedPriceBrutto, 0);

export const isSameReservation = (
  a: Pick<PerformanceReservation, 'uuid'> | undefined,
  b: Pick<PerformanceReservation, 'uuid'> | undefined,
): boolean => a?.uuid === b?.uuid;

/** What is wrong with the tickets of a cart: a list, or a map with a seat's id or "toast" as key. */
export interface ClientErrors {
  forEach(visit: (error: { errorMessage: string }, key: string | number) => void): void;
}
