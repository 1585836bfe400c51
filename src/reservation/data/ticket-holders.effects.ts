import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { mergeMap } from 'rxjs';
import { AlertActions } from '../../store/actions/alert.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { Id, isSameId } from '../../store/model/key';
import { ReservationAlternative, SeatReservation } from '../../store/model/reservation';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

const { addContact, removeContact, addUser, removeUser, fetch, reserve } =
  PerformanceReservationActions;

/** Who the tickets are for. Each change is reserved at once. */
@Injectable()
export class TicketHoldersEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);

  readonly addContact$ = createEffect(() =>
    this.actions$.pipe(
      ofType(addContact),
      mergeMap(({ performanceId, seatReservation, contact, refuse = false }) => {
        const selected = this.selectionOf(performanceId);
        return selected
          ? reserveWith(performanceId, selected, (seat) =>
              seat.externalId === seatReservation.externalId
                ? { ...seatReservation, contact, refusedContact: refuse }
                : seat,
            )
          : startAgain(performanceId);
      }),
    ),
  );

  readonly removeContact$ = createEffect(() =>
    this.actions$.pipe(
      ofType(removeContact),
      mergeMap(({ performanceId, contactId }) => {
        const selected = this.selectionOf(performanceId);
        if (!selected) return startAgain(performanceId);
        const isWanted = ({ contact }: SeatReservation) => contact?.id === Number(contactId);
        return selected.seatReservations.some(isWanted)
          ? reserveWith(performanceId, selected, (seat) =>
              isWanted(seat) ? { ...seat, contact: undefined } : seat,
            )
          : [];
      }),
    ),
  );

  readonly addUser$ = createEffect(() =>
    this.actions$.pipe(
      ofType(addUser),
      mergeMap(({ performanceId, seatId, email }) => {
        const selected = this.selectionOf(performanceId);
        if (!selected) return [];
        return reserveWith(performanceId, selected, (seat) =>
          isSameId(seat.externalId, seatId)
            ? { ...seat, assignedUser: { userEmail: email }, contact: undefined }
            : seat,
        );
      }),
    ),
  );

  readonly removeUser$ = createEffect(() =>
    this.actions$.pipe(
      ofType(removeUser),
      mergeMap(({ performanceId, seatId }) => {
        const selected = this.selectionOf(performanceId);
        const isWanted = ({ externalId }: SeatReservation) => isSameId(externalId, seatId);
        if (!selected?.seatReservations.some(isWanted)) return [];
        return reserveWith(performanceId, selected, (seat) =>
          isWanted(seat) ? { ...seat, assignedUser: undefined } : seat,
        );
      }),
    ),
  );

  private selectionOf(performanceId: Id): ReservationAlternative | undefined {
    return readNow(this.store, PerformanceReservationSelectors.selectSelected(performanceId));
  }
}

const reserveWith = (
  performanceId: Id,
  selected: ReservationAlternative,
  change: (seat: SeatReservation) => SeatReservation,
): Action[] => [
  reserve({
    performanceId,
    performanceReservation: {
      ...selected,
      seatReservations: selected.seatReservations.map(change),
    },
    checkForAlternatives: false,
    uuid: crypto.randomUUID(),
    isBookable: false,
    redirectUrl: null,
  }),
];

const startAgain = (performanceId: Id): Action[] => [
  AlertActions.create({
    options: { message: 'contact.error.reservationnotfound', buttons: ['Ok'] },
  }),
  fetch({ performanceId }),
];
