import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ErrorHandler,
  inject,
  input,
} from '@angular/core';
import { Store } from '@ngrx/store';
import { Map } from 'immutable';
import { SeatValidationError } from '../../reservation/data/reservation-validator';
import { SubscriptionActions } from '../../store/actions/subscription.actions';
import { FilterGapSeatsPipe } from '../../store/format/filter-gap-seats.pipe';
import { OrderSeatReservationsPipe } from '../../store/format/order-seat-reservations.pipe';
import {
  AssignedUser,
  ReservationAlternative,
  SeatReservation,
} from '../../store/model/reservation';
import { Subscription } from '../../store/model/subscription';
import { User } from '../../store/model/user';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { RootState } from '../../store/state/root.state';
import { CartConfigElementComponent } from '../ticket/cart-config-element.component';
import { TicketEdit } from '../ticket/price/ticket-price.component';
import { PersonRefresh } from './person-refresh';
import { TicketContacts } from './ticket-contacts';
import { TicketDiscounts } from './ticket-discounts';
import { TicketPersons } from './ticket-persons';

/** The tickets of a cart, and what becomes of a tap on them. */
@Component({
  selector: 'nv-cart-tickets',
  templateUrl: './cart-tickets.component.html',
  styleUrl: './cart-tickets.component.scss',
  imports: [CartConfigElementComponent],
  providers: [PersonRefresh, TicketContacts, TicketDiscounts, TicketPersons],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CartTicketsComponent {
  readonly performanceId = input.required<string>();
  readonly selected = input.required<ReservationAlternative>();
  readonly errors = input.required<Map<string, SeatValidationError>>();
  readonly isFetching = input.required<boolean>();
  readonly fromPayment = input.required<boolean>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly discounts = inject(TicketDiscounts);
  private readonly persons = inject(TicketPersons);
  private readonly contacts = inject(TicketContacts);
  private readonly personRefresh = inject(PersonRefresh);
  protected readonly currentUserMail = this.store.selectSignal(AuthSelectors.selectUserEmail);
  private isBusy = false;

  /** The newest choice first; among them those whose person is known. */
  protected readonly tickets = computed(() => {
    const sold = new FilterGapSeatsPipe().transform(this.selected().seatReservations);
    return new OrderSeatReservationsPipe().transform(sold.reverse());
  });
  protected readonly canAddCurrentUser = computed(
    () =>
      !this.selected().seatReservations.some(
        ({ assignedUser }) => !!assignedUser && assignedUser.userEmail === this.currentUserMail(),
      ),
  );

  protected readonly editSeatReservation = this.once((ticket: TicketEdit) =>
    this.discounts.editSeatReservation(this.performanceId(), ticket),
  );
  protected readonly removeTicket = this.once((seatId: string) =>
    this.discounts.removeTicket(this.performanceId(), seatId),
  );
  protected readonly addUser = this.once((seat: SeatReservation) =>
    this.persons.addUser(this.performanceId(), seat, this.canAddCurrentUser()),
  );
  protected readonly addCurrentUser = this.once((seatId: string) =>
    this.persons.addCurrentUser(this.performanceId(), seatId),
  );
  protected readonly addContact = this.once((seat: SeatReservation) =>
    this.contacts.addContact(this.performanceId(), seat),
  );
  protected readonly refresh = this.once((person: AssignedUser) =>
    this.personRefresh.refresh(this.performanceId(), person),
  );

  protected removeUser({ seatId }: { seatId: string }): void {
    this.persons.removeUser(this.performanceId(), seatId);
  }

  protected signUpUser(membership: { subscription: Subscription; user?: User }): void {
    this.store.dispatch(SubscriptionActions.signUpUser(membership));
  }

  /** One question at a time: a second tap would ask it again. */
  private once<Subject>(ask: (subject: Subject) => Promise<unknown>) {
    return async (subject: Subject): Promise<void> => {
      if (this.isBusy) return;
      this.isBusy = true;
      try {
        await ask(subject);
      } catch (error) {
        this.errorHandler.handleError(error);
      } finally {
        this.isBusy = false;
      }
    };
  }
}
