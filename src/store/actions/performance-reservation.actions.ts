import { HttpErrorResponse } from '@angular/common/http';
import { NavigationExtras } from '@angular/router';
import { createAction, props } from '@ngrx/store';
import { EventItem } from '../model/event';
import { Id } from '../model/key';
import { Promotion } from '../model/promotion';
import {
  ClientErrors,
  Contact,
  PerformanceReservation,
  ReservationAlternative,
  SeatReservation,
} from '../model/reservation';
import { RouteCommands } from '../model/route';

export const PerformanceReservationActions = {
  updateSelected: createAction(
    '[Performance Reservation] Update Selected',
    props<{ performanceId: Id; alternative: ReservationAlternative }>(),
  ),
  addItem: createAction(
    '[Performance Reservation] Add Item',
    props<{
      performanceId: Id;
      seatReservations: Iterable<SeatReservation>;
      reset?: boolean;
      seedSeatId?: Id;
    }>(),
  ),
  updateItem: createAction(
    '[Performance Reservation] Update Item',
    props<{
      performanceId: Id;
      seatReservation: SeatReservation;
      reserve: boolean;
      isBookable: boolean;
    }>(),
  ),
  removeItem: createAction(
    '[Performance Reservation] Remove Item',
    props<{ performanceId: Id; seatId: Id; reserve: boolean; isBookable: boolean }>(),
  ),
  fetchThrottled: createAction(
    '[Performance Reservation] Fetch Throttled',
    props<{ performanceId: Id; bestSeat?: boolean; quotaId?: Id; forceRefresh?: boolean }>(),
  ),
  fetch: createAction(
    '[Performance Reservation] Fetch',
    props<{ performanceId: Id; bestSeat?: boolean; quotaId?: Id }>(),
  ),
  fetchSuccess: createAction(
    '[Performance Reservation] Fetch Success',
    props<{
      performanceId: Id;
      performanceReservation: PerformanceReservation;
      checkForAlternatives: boolean;
    }>(),
  ),
  fetchCancel: createAction('[Performance Reservation] Fetch Cancel'),
  fetchError: createAction(
    '[Performance Reservation] Fetch Error',
    props<{ performanceId: Id; error: HttpErrorResponse }>(),
  ),
  simulatePrice: createAction(
    '[Performance Reservation] Simulate Price',
    props<{
      performanceId: Id;
      performanceReservation: ReservationAlternative;
      checkForAlternatives: boolean;
      /** The selection is the last good one, taken up again. */
      isFallback?: boolean;
      uuid: string;
    }>(),
  ),
  simulatePriceSuccess: createAction(
    '[Performance Reservation] Simulate Price Success',
    props<{
      performanceId: Id;
      performanceReservation: PerformanceReservation;
      checkForAlternatives: boolean;
      isFallback?: boolean;
    }>(),
  ),
  reserve: createAction(
    '[Performance Reservation] Reserve',
    props<{
      performanceId: Id;
      performanceReservation: ReservationAlternative;
      checkForAlternatives: boolean;
      isFallback?: boolean;
      uuid: string;
      isBookable: boolean;
      redirectUrl: RouteCommands | null;
      navigationOptions?: NavigationExtras;
    }>(),
  ),
  reserveSuccess: createAction(
    '[Performance Reservation] Reserve Success',
    props<{
      performanceId: Id;
      performanceReservation: PerformanceReservation;
      checkForAlternatives: boolean;
      isFallback?: boolean;
      isBookable: boolean;
      redirectUrl: RouteCommands | null;
      navigationOptions?: NavigationExtras;
    }>(),
  ),
  reset: createAction('[Performance Reservation] Reset', props<{ performanceId?: Id }>()),
  addContact: createAction(
    '[Performance Reservation] Add Contact',
    props<{
      performanceId: Id;
      seatReservation: SeatReservation;
      contact?: Contact;
      refuse?: boolean;
    }>(),
  ),
  removeContact: createAction(
    '[Performance Reservation] Remove Contact',
    props<{ performanceId: Id; contactId: Id }>(),
  ),
  removeAllSeats: createAction(
    '[Performance Reservation] Remove All Seats',
    // The tickets that wait for other seats.
    props<{ performanceId: Id; party: readonly SeatReservation[] }>(),
  ),
  startSimplePurchaseFlow: createAction(
    '[Performance Reservation] Start Simple Purchase Flow',
    props<{
      eventId: Id;
      performanceId: Id;
      redirectUrl: RouteCommands | null;
      navigationOptions?: NavigationExtras;
    }>(),
  ),
  setPreviousReservation: createAction(
    '[Performance Reservation] Set Previous Reservation',
    props<{ performanceId: Id; performanceReservation: ReservationAlternative }>(),
  ),
  clearPreviousReservation: createAction(
    '[Performance Reservation] Clear Previous Reservation',
    props<{ performanceId: Id }>(),
  ),
  continueWithReservationHooks: createAction(
    '[Performance Reservation] Continue With Reservation Hooks',
    props<{ performanceId: Id; eventItem: EventItem }>(),
  ),
  handleError: createAction(
    '[Performance Reservation] Handle Error',
    props<{ error: HttpErrorResponse; performanceReservation?: PerformanceReservation }>(),
  ),
  askUserForTicketAmount: createAction(
    '[Performance Reservation] Ask User For Ticket Amount',
    props<{ performanceId: Id }>(),
  ),
  addUser: createAction(
    '[Performance Reservation] Add User',
    props<{ performanceId: Id; seatId: Id; email: string }>(),
  ),
  removeUser: createAction(
    '[Performance Reservation] Remove User',
    props<{ performanceId: Id; seatId: Id }>(),
  ),
  openCartConfig: createAction(
    '[Tracking] Open Cart Config',
    props<{
      fromPayment: boolean;
      reservationState: PerformanceReservation;
      promotions: Promotion[];
    }>(),
  ),
  catchClientErrorCartConfig: createAction(
    '[Tracking] Client Errors Cart Config',
    props<{ errors: ClientErrors }>(),
  ),
};
