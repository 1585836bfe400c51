import { createReducer, on } from '@ngrx/store';
import { CartActions } from '../../store/actions/cart.actions';
import { EventsActions } from '../../store/actions/events.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { maxTicketsInCart as defaultMaximum } from '../../store/model/constants';
import { Id, toKey } from '../../store/model/key';
import { CartPreferences, CartState, initialCartState } from '../../store/state/booking.state';
import { findHighlighted } from '../promotions/highlighted-promotion';

export const cartReducer = createReducer(
  initialCartState,
  on(CartActions.toggle, (state) => ({ ...state, collapsed: !state.collapsed })),
  on(CartActions.setMaxTicketInCart, (state, { performanceId, maxTicketsInCart }) =>
    update(state, performanceId, () => ({ maxTicketsInCart })),
  ),
  on(CartActions.updateNumberOfTickets, (state, { performanceId, ...change }) =>
    update(state, performanceId, (preferences) => ({
      numberOfTickets: count(preferences, change),
    })),
  ),
  on(PerformanceReservationActions.addItem, (state, { performanceId, seedSeatId }) =>
    update(state, performanceId, () => ({ seedSeatId, party: undefined })),
  ),
  on(PerformanceReservationActions.removeAllSeats, (state, { performanceId, party }) =>
    update(state, performanceId, () => ({ party })),
  ),
  on(
    PerformanceReservationActions.fetchSuccess,
    (state, { performanceId, performanceReservation }) => {
      const { selected } = performanceReservation;
      if (!selected?.seatGapConfiguration) return state;
      const seats = selected.seatReservations.filter(({ gapSeat }) => !gapSeat);
      return update(state, performanceId, () => ({
        seedSeatId: seats.first()?.externalId,
        numberOfTickets: seats.size || undefined,
        party: undefined,
      }));
    },
  ),
  on(
    EventsActions.fetchSuccess,
    SeatplanActions.refetchPerformanceSuccess,
    SeatplanActions.handleError,
    (state, { eventItem, performanceId }) => {
      const { quotas = [], promotions } = eventItem.selectedPerformance ?? {};
      // Those of a quota stand out once it is chosen.
      const highlighted = quotas.length ? undefined : findHighlighted(promotions);
      return performanceId === undefined
        ? state
        : update(state, performanceId, () => ({ highlightSeatsWithPromotionId: highlighted?.id }));
    },
  ),
  on(
    SeatplanActions.filterQuotaSeats,
    SeatplanActions.setHighlightSeatsWithPromotionId,
    (state, { performanceId, promotionId }) =>
      update(state, performanceId, () => ({ highlightSeatsWithPromotionId: promotionId })),
  ),
);

const update = (
  state: CartState,
  performanceId: Id,
  change: (preferences: CartPreferences) => CartPreferences,
): CartState => ({
  ...state,
  cartPreferences: state.cartPreferences.update(toKey(performanceId), {}, (preferences) => ({
    ...preferences,
    ...change(preferences),
  })),
});

function count(
  { numberOfTickets = 0, maxTicketsInCart = defaultMaximum }: CartPreferences,
  { set, increment }: { set?: number; increment?: boolean },
): number {
  if (set) return set;
  return increment
    ? Math.min(numberOfTickets + 1, maxTicketsInCart)
    : Math.max(numberOfTickets - 1, 1);
}
