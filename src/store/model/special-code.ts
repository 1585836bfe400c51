import { Credit } from './credit';
import { CartReservation } from './payment-cart';
import { PerformancePromotion } from './promotion';
import { ReceivedReservation } from './reservation';
import { SpecialCodeType } from './seat.enums';

/** What the server makes of a code. Each step answers with some of the fields. */
export interface SpecialCode {
  type?: SpecialCodeType;
  /** The code to redeem next. */
  specialCode?: string;
  promotionCode?: string;
  performancePromotion?: PerformancePromotion;
  performanceReservationWrapper?: ReceivedReservation;
  /** The checkout's cart with its new amounts. */
  reservation?: CartReservation;
  credit?: Credit;
  voucherCode?: string;
}
