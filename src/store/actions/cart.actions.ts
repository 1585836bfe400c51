/*
 * Defines what can happen to the cart: seats come in, change or go, and the number of tickets
 * moves. Apart from toggle, each action names its performance.
 */
import { createAction, props } from '@ngrx/store';
import { Id } from '../model/key';
import { SpecialSeatType } from '../model/seat.enums';

/**
 * updateNumberOfTickets takes a step or a fixed number. `{ increment: false }` and `{ set: 0 }`
 * are both valid, so a handler must ask which key is present, not whether its value is truthy.
 */
export const CartActions = {
  toggle: createAction('[Cart] Toggle'),
  addFromSeatplan: createAction(
    '[Cart] Add Item Seatplan',
    props<{
      performanceId: Id;
      seatId: Id;
      packageId?: Id;
      packageItemId?: Id;
      reset?: boolean;
      specialSeatType?: SpecialSeatType;
      /** Whose ticket goes when there are fewer of them; without it the last one's. */
      leavingSeatId?: Id;
    }>(),
  ),
  addFromBestseat: createAction(
    '[Cart] Add Item Bestseat',
    props<{
      /**
       * A string stands here in place of the seatId that the seat plan gives.
       */
      sequentialSeatId: string;
      ticketCategoryId: Id;
      performanceId: Id;
      packageId?: Id;
      packageItemId?: Id;
    }>(),
  ),
  remove: createAction(
    '[Cart] Remove Item',
    props<{
      performanceId: Id;
      seatId: Id;
      reserve: boolean;
      isBookable: boolean;
      packageId?: Id;
      packageItemId?: Id;
    }>(),
  ),
  update: createAction(
    '[Cart] Update Item',
    props<{
      performanceId: Id;
      seatId: Id;
      /**
       * Null and a missing id are different values here; a truthiness check would merge them.
       */
      discounts: { priceRuleGroupId?: Id | null; promotionId?: Id | null };
      reserve: boolean;
      isBookable: boolean;
    }>(),
  ),
  updateNumberOfTickets: createAction(
    '[Cart] Update Number of People',
    props<{ performanceId: Id } & ({ increment: boolean; leavingSeatId?: Id } | { set: number })>(),
  ),
  setMaxTicketInCart: createAction(
    '[Cart] Set Max Ticket Number',
    props<{ performanceId: Id; maxTicketsInCart: number }>(),
  ),
};
