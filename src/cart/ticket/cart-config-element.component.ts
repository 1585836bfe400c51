import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCard } from '@ionic/angular/ion-card';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AssignedUserComponent } from '../../people/person/assigned-user.component';
import { SeatValidationError } from '../../reservation/data/reservation-validator';
import { Id, toKey } from '../../store/model/key';
import { AssignedUser, SeatReservation } from '../../store/model/reservation';
import { Subscription } from '../../store/model/subscription';
import { User } from '../../store/model/user';
import { PromotionSelectors } from '../../store/selectors/promotion.selectors';
import { follow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { ModeDirective } from '../../ui/directives/mode.directive';
import { TicketEdit, TicketPriceComponent } from './price/ticket-price.component';

/** One ticket of the cart: its price, its seat, and whose it is. */
@Component({
  selector: 'nv-cart-config-element',
  templateUrl: './cart-config-element.component.html',
  styleUrl: './cart-config-element.component.scss',
  imports: [
    AssignedUserComponent,
    IonButton,
    IonCard,
    ModeDirective,
    TicketPriceComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CartConfigElementComponent {
  readonly seatReservation = input.required<SeatReservation>();
  readonly performanceId = input.required<Id>();
  readonly quotaId = input<Id>();
  readonly isFetching = input(false);
  readonly canAddCurrentUser = input(false);
  readonly currentUserMail = input<string>();
  readonly needsContactInfoPerTicket = input(false);
  /** The checkout holds the seats: none of them goes back from here. */
  readonly fromPayment = input(false);
  readonly freeSeating = input(false);
  readonly error = input<SeatValidationError>();
  readonly nvEditSeat = output<TicketEdit>();
  readonly nvRemoveTicket = output<string>();
  readonly nvAddUser = output<SeatReservation>();
  readonly nvAddCurrentUser = output<string>();
  readonly nvRemoveUser = output<{ seatId: string }>();
  readonly nvRefresh = output<AssignedUser>();
  readonly nvSignUpUser = output<{ subscription: Subscription; user?: User }>();
  readonly nvAddContact = output<SeatReservation>();

  private readonly store = inject<Store<RootState>>(Store);

  protected readonly promotions = follow(this.store, () =>
    PromotionSelectors.selectPromotionsForPerformanceWithTicketCategoryId(
      toKey(this.performanceId()),
      this.seatReservation().ticketCategoryId ?? '',
      this.quotaId(),
    ),
  );
  /** Only where the price depends on the person. */
  protected readonly checksAssignedUser = computed(() => {
    const { promotionId } = this.seatReservation();
    return !!promotionId && !!this.promotions().get(toKey(promotionId))?.checksAssignedUser;
  });
  protected readonly canBuyForMyself = computed(
    () => !this.seatReservation().assignedUser && this.canAddCurrentUser(),
  );
  protected readonly personLabel = computed(() => {
    const { assignedUser } = this.seatReservation();
    if (!assignedUser) return 'cart-configuration.user.add';
    return assignedUser.userEmail === this.currentUserMail()
      ? 'cart-configuration.user.foranother'
      : 'cart-configuration.user.change';
  });
  /** A person's own data stands in for a contact, unless the visitor took the ticket for more than one. */
  protected readonly shownContact = computed(() => {
    const { contact, assignedUser } = this.seatReservation();
    const isNeeded =
      !this.checksAssignedUser() ||
      !assignedUser ||
      assignedUser.assignmentDuplicationOfExecutingUser;
    return this.needsContactInfoPerTicket() && isNeeded ? contact : undefined;
  });
}
