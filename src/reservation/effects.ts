/*
 * Gathers the effects classes of the reservation area into one array, so that they can be
 * registered together; it holds the classes themselves, and nothing listens to an action until
 * NgRx instantiates them.
 */
import { PerformanceReservationEffects } from './data/performance-reservation.effects';
import { RefusalsAndQuestionsEffects } from './data/refusals-and-questions.effects';
import { TicketHoldersEffects } from './data/ticket-holders.effects';
import { ReservationHooksEffects } from './hooks/reservation-hooks.effects';
import { PricesEffects } from './prices/prices.effects';
import { PromotionEffects } from './promotions/promotion.effects';

export const reservationEffects = [
  PerformanceReservationEffects,
  PricesEffects,
  PromotionEffects,
  RefusalsAndQuestionsEffects,
  ReservationHooksEffects,
  TicketHoldersEffects,
];
