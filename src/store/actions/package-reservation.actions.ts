/*
 * Defines the actions for the reservation of a package, which is loaded as a whole and changed
 * item by item. Apart from the tracking action, each one names the package by its id.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createAction, props } from '@ngrx/store';
import { Id } from '../model/key';
import { Package, PackageReservation } from '../model/package';
import { SeatReservation } from '../model/reservation';

/**
 * addItem brings a whole seat reservation, while removeItem needs only the seatId. clear is about
 * one item of the package, not about all of them. The tracking action accepts null for a package
 * without a reservation.
 */
export const PackageReservationActions = {
  fetch: createAction('[Package Reservation] Fetch', props<{ packageId: Id }>()),
  fetchSuccess: createAction(
    '[Package Reservation] Fetch Success',
    props<{ packageId: Id; packageReservation: PackageReservation }>(),
  ),
  fetchError: createAction(
    '[Package Reservation] Fetch Error',
    props<{ packageId: Id; error: HttpErrorResponse }>(),
  ),
  addItem: createAction(
    '[Package Reservation] Add Item',
    props<{ packageId: Id; packageItemId: Id; seatReservation: SeatReservation }>(),
  ),
  removeItem: createAction(
    '[Package Reservation] Remove Item',
    props<{ packageId: Id; packageItemId: Id; seatId: Id }>(),
  ),
  clear: createAction('[Package Reservation] clear', props<{ packageId: Id; packageItemId: Id }>()),
  trackIsBookable: createAction(
    '[Tracking] Package Reservation Is Bookable',
    props<{ reservation: PackageReservation | null; pkg: Package }>(),
  ),
};
