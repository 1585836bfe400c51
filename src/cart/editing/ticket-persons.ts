import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { injectMovingOn } from '../../core/navigation/moving-on';
import { Overlays } from '../../core/overlay/overlays';
import { findPerson } from '../../people/find/find-person';
import { toName } from '../../people/person/to-name';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { Id } from '../../store/model/key';
import { SeatReservation } from '../../store/model/reservation';
import { User } from '../../store/model/user';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { PermissionSelectors } from '../../store/selectors/permission.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { TicketContacts } from './ticket-contacts';

/** Says whose a ticket is. */
@Injectable()
export class TicketPersons {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly contacts = inject(TicketContacts);
  private readonly movingOn$ = injectMovingOn();

  /** Somebody who has given leave, the visitor, or a new person. */
  async addUser(performanceId: Id, seat: SeatReservation, canAddCurrentUser: boolean) {
    const permissions = readNow(this.store, PermissionSelectors.selectPermissionsAsPermittee);
    if (permissions.isEmpty()) return this.openAddUserModal(performanceId, seat, canAddCurrentUser);
    const { role, values: person } = await this.overlays.ask<Partial<User>>({
      header: 'cart-configuration.user.popup.title',
      subHeader: 'cart-configuration.user.popup.subtitle',
      inputs: [
        ...Array.from(permissions.values(), ({ permitter }) => ({
          type: 'radio' as const,
          label: toName(permitter),
          value: permitter,
        })),
        ...(canAddCurrentUser
          ? [
              {
                type: 'radio' as const,
                label: this.translate.instant('cart-configuration.user.addmyself'),
                value: readNow(this.store, AuthSelectors.selectUser),
              },
            ]
          : []),
      ],
      buttons: [
        { text: 'cart-configuration.user.popup.new', role: 'new' },
        { text: 'cart-configuration.user.popup.choose', role: 'choose' },
      ],
      until$: this.movingOn$,
    });
    if (role === 'new' || (role === 'choose' && !person))
      await this.openAddUserModal(performanceId, seat, canAddCurrentUser);
    else if (role === 'choose' && person) await this.assign(performanceId, seat.externalId, person);
  }

  async openAddUserModal(performanceId: Id, seat: SeatReservation, canAddCurrentUser: boolean) {
    const data = await findPerson(this.overlays, { canAddCurrentUser }, this.movingOn$);
    if (data?.addCurrentUser) return this.addCurrentUser(performanceId, seat.externalId);
    if (data?.email || data?.user)
      await this.assign(performanceId, seat.externalId, {
        email: data.email,
        ...(data.user ?? data.permitter),
      });
  }

  async addCurrentUser(performanceId: Id, seatId: string): Promise<void> {
    const user = readNow(this.store, AuthSelectors.selectUser);
    if (user) await this.assign(performanceId, seatId, user);
  }

  removeUser(performanceId: Id, seatId: string): void {
    this.store.dispatch(PerformanceReservationActions.removeUser({ performanceId, seatId }));
  }

  private async assign(performanceId: Id, seatId: string, person: Partial<User>): Promise<void> {
    const { email } = person;
    if (!email || this.isAlreadyAdded(performanceId, email)) return;
    const form = this.contacts.checkPersonalisation(performanceId, seatId, person);
    this.store.dispatch(PerformanceReservationActions.addUser({ performanceId, seatId, email }));
    await form;
  }

  /** One ticket for each person. */
  private isAlreadyAdded(performanceId: Id, email: string): boolean {
    const select = PerformanceReservationSelectors.selectSeatReservations(performanceId);
    const isAdded = !!readNow(this.store, select)?.some(
      ({ assignedUser }) => assignedUser?.userEmail === email,
    );
    if (isAdded)
      void this.overlays.tell({
        message: 'subscription.reservation.alreadyadded',
        duration: 4000,
      });
    return isAdded;
  }
}
