import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, firstValueFrom, map, merge, timer } from 'rxjs';
import { injectMovingOn } from '../../core/navigation/moving-on';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { ANSWER_TIMEOUT } from '../../core/server/answer-timeout';
import { openPersonalInformationForm } from '../../people/form/open-personal-information-form';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { Id, isSameId } from '../../store/model/key';
import { SeatReservation } from '../../store/model/reservation';
import { User } from '../../store/model/user';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

const { reserveSuccess, fetchError, addContact } = PerformanceReservationActions;

/** Asks for the data that a house wants to have of everybody with a ticket. */
@Injectable()
export class TicketContacts {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly overlays = inject(Overlays);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly movingOn$ = injectMovingOn();

  /** Begin before the change is sent: the form opens with what the server made of it. */
  async checkPersonalisation(
    performanceId: Id,
    seatId: string,
    person: Partial<User>,
  ): Promise<void> {
    if (!this.selectionOf(performanceId)?.contactForm?.perTicket) return;
    const answer$ = this.actions$.pipe(
      ofType(reserveSuccess, fetchError),
      filter((answer) => isSameId(answer.performanceId, performanceId)),
      map((answer) =>
        answer.type === reserveSuccess.type ? answer.performanceReservation.selected : undefined,
      ),
    );
    const none$ = merge(timer(ANSWER_TIMEOUT), this.movingOn$).pipe(map(() => undefined));
    void this.loadingProvider.present();
    const selected = await firstValueFrom(merge(answer$, none$));
    await this.loadingProvider.dismiss();
    const seat = selected?.seatReservations.find(({ externalId }) => externalId === seatId);
    if (seat) await this.addContact(performanceId, seat, person);
  }

  async addContact(
    performanceId: Id,
    seatReservation: SeatReservation,
    person?: Partial<User>,
  ): Promise<void> {
    const selected = this.selectionOf(performanceId);
    if (!selected?.contactForm) return;
    const { contactForm, seatReservations } = selected;
    const { user, assignmentDuplicationOfExecutingUser } = seatReservation.assignedUser ?? {};
    const form = {
      contactForm,
      user: person ?? (assignmentDuplicationOfExecutingUser ? undefined : user),
      performanceId,
      seatReservation,
      seatReservations,
    };
    const data = await openPersonalInformationForm(this.overlays, form, this.movingOn$);
    const contact = data?.model;
    const isTaken = this.selectionOf(performanceId)?.seatReservations.some(
      (other) =>
        other.externalId !== seatReservation.externalId &&
        contact?.id !== undefined &&
        other.contact?.id === contact.id,
    );
    if (contact && isTaken)
      await this.overlays.ask({ message: 'contact.error.alreadyinuse', buttons: ['Ok'] });
    else if (contact) this.store.dispatch(addContact({ performanceId, seatReservation, contact }));
    else if (data?.refuse)
      this.store.dispatch(addContact({ performanceId, seatReservation, refuse: true }));
  }

  private selectionOf(performanceId: Id) {
    return readNow(this.store, PerformanceReservationSelectors.selectSelected(performanceId));
  }
}
