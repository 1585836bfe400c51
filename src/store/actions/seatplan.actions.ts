import { HttpErrorResponse } from '@angular/common/http';
import { createAction, props } from '@ngrx/store';
import { EventItem } from '../model/event';
import { PerformanceRequest } from '../model/event-query';
import { SeatplanType } from '../model/event.enums';
import { Id } from '../model/key';
import { SeatReservation } from '../model/reservation';
import { SpecialSeatType } from '../model/seat.enums';
import {
  Seat,
  Seatplan,
  SeatplanLevel,
  SeatplanLevelOptions,
  SeatplanQuery,
  SeatplanStart,
} from '../model/seatplan';

export const SeatplanActions = {
  initialize: createAction('[Seatplan] Initialize', props<SeatplanStart>()),
  fetch: createAction('[Seatplan] Fetch', props<{ queryData: SeatplanQuery }>()),
  fetchSuccess: createAction(
    '[Seatplan] Fetch Success',
    props<{ eventId: Id; performanceId: Id; seatplan: Seatplan; timing: number }>(),
  ),
  fetchError: createAction(
    '[Seatplan] Fetch Error',
    props<{
      eventId: Id;
      performanceId: Id;
      packageId?: Id;
      timing: number;
      error?: HttpErrorResponse;
    }>(),
  ),
  handleError: createAction(
    '[Seatplan] Handle Error',
    props<{
      performanceId: Id;
      packageId?: Id;
      eventItem: EventItem;
      selectedQuotaId?: Id;
      error?: HttpErrorResponse;
    }>(),
  ),
  fetchSector: createAction('[Seatplan] Fetch Sector', props<{ sectorId: Id }>()),
  fetchSectorSuccess: createAction(
    '[Seatplan] Fetch Sector Success',
    props<{ sectorId: Id; seats: Seat[] }>(),
  ),
  fetchSectorError: createAction('[Seatplan] Fetch Sector Error', props<{ sectorId: Id }>()),
  /** Seats that changed since the plan came: a block must not be made of taken ones. */
  updateSeats: createAction('[Seatplan] Update Seats', props<{ seats: Seat[] }>()),
  showSector: createAction(
    '[Seatplan] Show Sector',
    props<{ sectorId: Id; performanceId: Id; packageId?: Id; packageItemId?: Id }>(),
  ),
  addReservationToSector: createAction(
    '[Seatplan] Add Reservation To Sector',
    props<{ seatId: Id; sectorId: Id }>(),
  ),
  removeReservationFromSector: createAction(
    '[Seatplan] Remove Reservation From Sector',
    props<{ seatId: Id; sectorId: Id }>(),
  ),
  show: createAction('[Seatplan] Show', props<{ eventItem: EventItem; performanceId: Id }>()),
  reset: createAction('[Seatplan] Reset'),
  selectedTickets: createAction(
    '[Tracking] Selected Tickets',
    props<{ eventItems: EventItem[]; performanceId?: Id; ticketCount: number }>(),
  ),
  filterQuotaSeats: createAction(
    '[Seatplan] Filter Quota Seats',
    props<{
      enable: boolean;
      promotionId?: Id;
      performanceId: Id;
      seatReservations: Iterable<SeatReservation>;
    }>(),
  ),
  selectSeatForSinglePerformance: createAction(
    '[Seatplan] Select seat for single performance',
    props<{ seatId: Id; performanceId: Id; specialSeatType?: SpecialSeatType }>(),
  ),
  confirmSpecialSeatType: createAction(
    '[Seatplan] Confirm Special Seat Type',
    props<{ seatId: Id; performanceId: Id; specialSeatType: SpecialSeatType; clickEvent: Event }>(),
  ),
  selectSeatForPackage: createAction(
    '[Seatplan] Select seat for package',
    props<{ seatId: Id; performanceId: Id; packageId: Id; packageItemId: Id }>(),
  ),
  preloadSeatplan: createAction(
    '[Seatplan] Preload seatplan',
    props<{ performanceId: Id; seatplanType: SeatplanType }>(),
  ),
  disableErrorReporting: createAction('[Seatplan] Disable Error Reporting'),
  enableErrorReporting: createAction('[Seatplan] Enable Error Reporting'),
  closeSeatplanPage: createAction('[Seatplan] Close Seatplan Page'),
  enableEffects: createAction('[Seatplan] Enable Effects'),
  disableEffects: createAction('[Seatplan] Disable Effects'),
  setupSVG: createAction(
    '[Seatplan] Setup SVG',
    props<{ eventId: Id; performanceId: Id; packageId?: Id; packageItemId?: Id; levelId?: Id }>(),
  ),
  setupSVGSuccess: createAction(
    '[Seatplan] Setup SVG Success',
    props<{
      eventId: Id;
      performanceId: Id;
      packageId?: Id;
      packageItemId?: Id;
      seatplanLevelOptions: SeatplanLevelOptions;
      levelId?: Id;
    }>(),
  ),
  zoomIn: createAction('[Seatplan] Zoom In'),
  zoomOut: createAction('[Seatplan] Zoom Out'),
  resetZoom: createAction('[Seatplan] Reset Zoom'),
  removeAllClickListener: createAction('[Seatplan] Remove All Click Listener'),
  restoreReservation: createAction(
    '[Seatplan] Restore Reservation',
    props<{ eventId: Id; performanceId: Id; packageId?: Id; packageItemId?: Id; levelId?: Id }>(),
  ),
  restoreReservationPackage: createAction(
    '[Seatplan] Restore Reservation Package',
    props<{ performanceId: Id; packageId: Id; packageItemId: Id }>(),
  ),
  restoreReservationPerformance: createAction(
    '[Seatplan] Restore Reservation Performance',
    props<{ eventId: Id; performanceId: Id; levelId?: Id }>(),
  ),
  markOnSeatplan: createAction(
    '[Seatplan] Mark On Seatplan',
    props<{ seatReservations: Iterable<SeatReservation> }>(),
  ),
  unmarkOnSeatplan: createAction(
    '[Seatplan] Unmark On Seatplan',
    props<{ seat: Pick<Seat, 'id'> & Partial<Seat>; gapSeat: boolean }>(),
  ),
  cancelSeatplan: createAction('[Seatplan] Cancel Seatplan'),
  setHighlightSeatsWithPromotionId: createAction(
    '[Seatplan] Set Highlight Seats With PromotionId',
    props<{ promotionId?: Id; performanceId: Id }>(),
  ),
  refetchPerformance: createAction(
    '[Seatplan] Refetch Performance',
    props<{ queryData: PerformanceRequest; initPayload: SeatplanStart }>(),
  ),
  refetchPerformanceSuccess: createAction(
    '[Seatplan] Refetch Performance Success',
    props<{ eventItem: EventItem; performanceId: Id; initPayload: SeatplanStart }>(),
  ),
  refetchPerformanceError: createAction(
    '[Seatplan] Refetch Performance Error',
    props<{ eventId: Id; performanceId: Id }>(),
  ),
  selectLevel: createAction('[Seatplan] Select Level', props<{ level: SeatplanLevel }>()),
};
