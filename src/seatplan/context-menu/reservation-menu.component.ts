/*
 * Puts the ticket options into an Ionic side menu and supplies them with the store's data for one
 * performance. The ids come in as inputs, and the data fields build their selectors from them.
 * Choices made in the menu come back to selectQuota and changeNumberOfPersons, which only dispatch
 * actions. After the first render the close method of the menu element is replaced, so that
 * closing a menu that isn't open does nothing.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonMenu } from '@ionic/angular/ion-menu';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { CartActions } from '../../store/actions/cart.actions';
import { QuotaActions } from '../../store/actions/quota.actions';
import { Id } from '../../store/model/key';
import { Performance } from '../../store/model/performance';
import { CartSelectors } from '../../store/selectors/cart.selectors';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { PerformanceSelectors } from '../../store/selectors/performance.selectors';
import { PricesSelectors } from '../../store/selectors/prices.selectors';
import { PromotionSelectors } from '../../store/selectors/promotion.selectors';
import { QuotaSelectors } from '../../store/selectors/quota.selectors';
import { follow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { ReservationContextMenuComponent } from './reservation-context-menu.component';

/** The side menu of a page on which tickets are chosen. It stands behind the page's content. */
@Component({
  selector: 'nv-reservation-menu',
  templateUrl: './reservation-menu.component.html',
  styleUrl: './reservation-menu.component.scss',
  imports: [
    IonContent,
    IonHeader,
    IonMenu,
    IonTitle,
    IonToolbar,
    ReservationContextMenuComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReservationMenuComponent {
  readonly contentId = input.required<string>();
  readonly eventId = input.required<Id>();
  readonly performanceId = input.required<Id>();
  private readonly store = inject<Store<RootState>>(Store);

  /**
   * The ids are read inside a function, here and in the fields below, because a required input
   * throws when it is read before it has been set, as it would be while the fields are
   * initialized.
   */
  protected readonly eventItem = follow(this.store, () =>
    EventItemsSelectors.selectEventItem(this.eventId()),
  );
  protected readonly performance = follow(this.store, () =>
    PerformanceSelectors.selectPerformance(this.eventId(), this.performanceId()),
  );
  private readonly quotasById = follow(this.store, () =>
    QuotaSelectors.selectQuotasPerPerformance(this.performanceId()),
  );
  /**
   * Being computed, the array stays the same until the map of quotas changes, so the options don't
   * get a new input without need.
   */
  protected readonly quotas = computed(() => [...this.quotasById().values()]);
  protected readonly promotions = follow(this.store, () =>
    PromotionSelectors.selectPromotionsForSeatplan(this.performanceId()),
  );
  protected readonly promotionsWithQuotas = follow(this.store, () =>
    PromotionSelectors.selectPromotionsWithQuotas(this.performanceId()),
  );
  protected readonly reservationState = follow(this.store, () =>
    PerformanceReservationSelectors.selectReservationByPerformanceId(this.performanceId()),
  );
  protected readonly priceGroups = follow(this.store, () =>
    PricesSelectors.selectPricesForPerformance(this.performanceId()),
  );
  /** The prices come last in the menu: with many of them it goes on below the edge. */
  protected readonly isLong = computed(() =>
    this.priceGroups().some(
      ({ defaultPriceGroup, ticketPrices }) => defaultPriceGroup && ticketPrices.length > 5,
    ),
  );
  /**
   * CartEffects reads the same preferences to find the seat from which a block is placed anew.
   */
  protected readonly preferences = follow(this.store, () =>
    CartSelectors.selectCartPreferences(this.performanceId()),
  );

  /**
   * Read as ElementRef, since a reference on a component's tag would otherwise give the component
   * and not the DOM element, whose method keepFocus replaces.
   */
  private readonly menu = viewChild.required<string, ElementRef<HTMLIonMenuElement>>('menu', {
    read: ElementRef,
  });

  constructor() {
    // The required query throws while the view doesn't exist, so the constructor can't read it
    // directly and waits for the first render.
    afterNextRender(() => keepFocus(this.menu().nativeElement));
  }

  protected selectQuota(choice: { quotaId: Id; eventId: Id; performance: Performance }): void {
    const { quotaId, eventId, performance } = choice;
    const performanceId = performance.id;
    // Only asks whether the quota may be used; no plan is loaded here. The performance's id comes
    // from the choice itself, not from the input.
    this.store.dispatch(QuotaActions.checkEligibility({ quotaId, eventId, performanceId }));
  }

  protected changeNumberOfPersons(change: { performanceId: Id; increment: boolean }): void {
    // Carries neither a set number nor a leaving seat. CartEffects therefore places the block anew
    // if a seed seat is known, and otherwise does nothing further.
    this.store.dispatch(CartActions.updateNumberOfTickets(change));
  }
}

/**
 * The kit closes a menu that leaves the document, open or not, and takes the focus away with it: by
 * then, that is on the next screen.
 */
function keepFocus(menu: HTMLIonMenuElement): void {
  // Bound before the method is replaced: looked up later, it would be the replacement, which would
  // then call itself without end.
  const close = menu.close.bind(menu);
  // A closed menu answers false and leaves the focus alone. An open one closes as before, with the
  // arguments passed on.
  menu.close = async (...how) => (await menu.isOpen()) && close(...how);
}
