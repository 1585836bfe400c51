import { EPreOrderStatus, SeatplanType, SeatState } from './event.enums';
import { Id } from './key';
import { Promotion, PromotionAlert } from './promotion';
import { Subscription } from './subscription';
import { CategoryTag } from './tag';

/** One evening of an event. Dates are ISO texts. */
export interface Performance {
  id: string;
  date: string;
  durationInMs?: number;
  seatState?: SeatState;
  /** Only "OK" can be booked. */
  performanceState?: string;
  presalesStart?: string;
  presalesEnd?: string;
  /** Subscription id to the start of its early presale. */
  specialPresaleStarts?: Record<string, string>;
  specialPresaleStartSubscriptions?: Subscription[];
  requiredSubscriptionOptionRests?: { subscription: Subscription }[];
  seatPlanActive?: boolean;
  seatplanType?: SeatplanType;
  packageOnlySale?: boolean;
  quotas?: { id: Id }[];
  quotaSeatStates?: { quotaId: Id; seatState: SeatState }[];
  nonQuotaSeatState?: SeatState;
  promotedPerformance?: boolean;
  promotions?: Promotion[];
  promotionAlerts?: PromotionAlert[];
  tags?: CategoryTag[];
  /** Who plays that evening. "OTHER" are groups. */
  persons?: { name: string; type?: string }[];
  lowestPrice?: { price: number; currency: string };
  performanceComment?: string;
  performanceCommentTag?: string;
  activePreOrder?: ActivePreOrder;
  preOrderAvailableForCustomer?: boolean;
  preOrderNotAvailableError?: string;
  preOrderPresalesStart?: string;
  preOrderProcessingDate?: string;
}

/** One of these memberships is needed for it. */
export const requiredSubscriptions = ({
  requiredSubscriptionOptionRests = [],
}: Pick<Performance, 'requiredSubscriptionOptionRests'>): Subscription[] =>
  requiredSubscriptionOptionRests.flatMap(({ subscription }) => subscription ?? []);

/** The visitor's own lottery entry for a performance. */
export interface ActivePreOrder {
  id: number;
  status: EPreOrderStatus;
  paymentDueDate?: string;
  order?: { orderItems: { id: number }[] };
}

export interface PerformanceDay {
  id: number;
  performances: DatedPerformance[];
  timeZoneId?: string;
}

export interface DatedPerformance extends Performance {
  isFull: boolean;
  isAlmostFull: boolean;
  isBookable: boolean;
}
