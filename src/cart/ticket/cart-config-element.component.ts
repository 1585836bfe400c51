import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCard } from '@ionic/angular/ion-card';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { createOutline } from 'ionicons/icons';
import { Map } from 'immutable';
import { injectMovingOn } from '../../core/navigation/moving-on';
import { Overlays } from '../../core/overlay/overlays';
import { AssignedUserComponent } from '../../people/person/assigned-user.component';
import { SeatValidationError } from '../../reservation/data/reservation-validator';
import { SeatReservationLabelsComponent } from '../../reservation/seat-labels/seat-reservation-labels.component';
import { MoneyPipe } from '../../store/format/money.pipe';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Id, toKey } from '../../store/model/key';
import { AppTicketPrice } from '../../store/model/price';
import { Promotion } from '../../store/model/promotion';
import { AssignedUser, SeatReservation } from '../../store/model/reservation';
import { Subscription } from '../../store/model/subscription';
import { User } from '../../store/model/user';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { PromotionSelectors } from '../../store/selectors/promotion.selectors';
import { follow, readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import {
  CartConfigElementPopoverComponent,
  TicketChoice,
} from './cart-config-element-popover.component';

/** A ticket, and what its buyer can make of it. */
export interface TicketEdit {
  seatReservation: SeatReservation;
  validPriceRuleGroups: AppTicketPrice[];
  promotions: Map<string, Promotion>;
}

/** One ticket of the cart: its price, its seat, and whose it is. */
@Component({
  selector: 'nv-cart-config-element',
  templateUrl: './cart-config-element.component.html',
  styleUrl: './cart-config-element.component.scss',
  imports: [
    AssignedUserComponent,
    IonButton,
    IonCard,
    IonIcon,
    MoneyPipe,
    NgTemplateOutlet,
    SeatReservationLabelsComponent,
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
  private readonly overlays = inject(Overlays);
  private readonly movingOn$ = injectMovingOn();
  private readonly mode = inject(SALESCHANNEL_CONFIG)().APP_CONFIG.mode;
  protected readonly cardMode = this.mode?.cardMode;
  private isOpen = false;

  private readonly promotions = follow(this.store, () =>
    PromotionSelectors.selectPromotionsForPerformanceWithTicketCategoryId(
      toKey(this.performanceId()),
      this.seatReservation().ticketCategoryId ?? '',
      this.quotaId(),
    ),
  );
  private readonly hasDiscounts = computed(
    () =>
      !this.promotions().isEmpty() ||
      (this.seatReservation().validPriceRuleGroups?.length ?? 0) > 1,
  );
  protected readonly isEditable = computed(() => this.hasDiscounts() || !this.fromPayment());

  protected readonly title = computed(() => {
    const seat = this.seatReservation();
    if (seat.promotionId) return seat.promotionLabel;
    return seat.priceRuleGroupId === seat.defaultPriceRuleGroupId
      ? undefined
      : seat.priceRuleGroupLabel;
  });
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

  constructor() {
    addIcons({ createOutline });
  }

  protected async open(event: Event): Promise<void> {
    if (this.isOpen) return;
    this.isOpen = true;
    const { data = {} } = await this.overlays
      .openPopover<TicketChoice>({
        component: CartConfigElementPopoverComponent,
        componentProps: { canBeEdited: this.hasDiscounts(), fromPayment: this.fromPayment() },
        event,
        cssClass: 'cart-config-popover',
        mode: this.mode?.popoverMode,
        until$: this.movingOn$,
      })
      .finally(() => (this.isOpen = false));
    if (data.remove) this.nvRemoveTicket.emit(this.seatReservation().externalId);
    if (data.edit && !this.isFetching() && this.hasDiscounts()) this.edit();
  }

  /** A cart that requires some promotions takes no others, and no plain prices. */
  private edit(): void {
    const select = PerformanceReservationSelectors.selectSelected(this.performanceId());
    const required = readNow(this.store, select)?.requiredPromotions ?? [];
    const seatReservation = this.seatReservation();
    const requiredKeys = required.map(({ id }) => toKey(id));
    this.nvEditSeat.emit({
      seatReservation,
      validPriceRuleGroups: required.length ? [] : (seatReservation.validPriceRuleGroups ?? []),
      promotions: required.length
        ? this.promotions().filter(({ id }) => requiredKeys.includes(toKey(id)))
        : this.promotions(),
    });
  }
}
