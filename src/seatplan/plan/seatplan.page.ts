/*
 * The page for choosing seats of a single performance, from the loading of the plan to the
 * handover to booking. The base class loads and closes the plan; this class adds what a page in a
 * navigation stack needs, where it stays alive under others. Entering subscribes to the back
 * button and, from the second time on, opens the plan again; having left ends that subscription.
 * The template draws from signals on the store, several of which have to agree before the page
 * counts as ready. Destroying it closes the plan if it still owns it, and resets the reservation
 * state of this performance.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  numberAttribute,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { Platform } from '@ionic/angular/platform';
import { Actions, ofType } from '@ngrx/effects';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, Subscription } from 'rxjs';
import { RouterService } from '../../core/navigation/router.service';
import { CheckoutFooterComponent } from '../../reservation/checkout-footer/checkout-footer.component';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { isSameId } from '../../store/model/key';
import { SeatplanLevel } from '../../store/model/seatplan';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { PerformanceSelectors } from '../../store/selectors/performance.selectors';
import { QuotaSelectors } from '../../store/selectors/quota.selectors';
import { SeatplanSelectors } from '../../store/selectors/seatplan.selectors';
import { follow } from '../../store/state/access';
import { EmptyComponent } from '../../ui/empty/empty.component';
import { ReservationMenuComponent } from '../context-menu/reservation-menu.component';
import { BookingHeaderComponent } from '../header/booking-header.component';
import { QuotaSwitcherComponent } from '../quota/switcher/quota-switcher.component';
import { TicketContainerComponent } from '../selected-seats/ticket-container.component';
import { ContinueBooking } from './continue-booking';
import { SeatplanControlComponent } from './control/seatplan-control.component';
import { SeatplanLevelSelectComponent } from './levels/seatplan-level-select.component';
import { LoadingComponent } from './loading/loading.component';
import { OverPlanDirective } from './over-plan.directive';
import { SeatplanSvgComponent } from './picture/seatplan-svg.component';
import { SeatplanBaseDirective } from './seatplan-base.directive';

/** The hall of one performance, with its free seats. */
@Component({
  selector: 'nv-seatplan',
  templateUrl: './seatplan.page.html',
  styleUrl: './seatplan.page.scss',
  imports: [
    BookingHeaderComponent,
    CheckoutFooterComponent,
    EmptyComponent,
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    LoadingComponent,
    OverPlanDirective,
    QuotaSwitcherComponent,
    ReservationMenuComponent,
    RouterLink,
    SeatplanControlComponent,
    SeatplanLevelSelectComponent,
    SeatplanSvgComponent,
    TicketContainerComponent,
    TranslatePipe,
  ],
  providers: [ContinueBooking],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class SeatplanPage extends SeatplanBaseDirective {
  /**
   * The route delivers text, and ids are compared and passed on as numbers here: '5' becomes 5.
   */
  readonly eventId = input.required({ transform: numberAttribute });
  readonly performanceId = input.required<string>();
  private readonly routerService = inject(RouterService);
  /**
   * Null when the page is created outside an outlet; going back then gets no outlet to work with.
   */
  private readonly routerOutlet = inject(IonRouterOutlet, { optional: true });
  private readonly platform = inject(Platform);
  private readonly continueBooking = inject(ContinueBooking);
  /**
   * Stays true after the first entry, so it also tells a return from a first visit.
   */
  private readonly hasEntered = signal(false);
  /**
   * Open from entering until the page has left. Its `closed` flag therefore doubles as the sign
   * that this page is in front.
   */
  private backButton?: Subscription;

  protected readonly eventItem = follow(this.store, () =>
    EventItemsSelectors.selectEventItem(this.eventId()),
  );
  protected readonly performance = follow(this.store, () =>
    PerformanceSelectors.selectPerformance(this.eventId(), this.performanceId()),
  );
  protected readonly selected = follow(this.store, () =>
    PerformanceReservationSelectors.selectSelected(this.performanceId()),
  );
  private readonly svg = follow(this.store, () => SeatplanSelectors.selectSVG);
  /**
   * A plain array for the template. `allLevels` is declared further down, which is fine because a
   * computed runs when it is first read.
   */
  protected readonly levels = computed(() => [...this.allLevels().values()]);
  protected readonly level = follow(this.store, () => SeatplanSelectors.selectLevel);
  /**
   * The background of the selected level wins. Without a level, or with an empty background, the
   * picture of the whole plan is used.
   */
  protected readonly picture = computed(() => this.level()?.backgroundSVG || this.svg());
  protected readonly isSoldOut = follow(this.store, () =>
    QuotaSelectors.selectSoldOutHintSeatplan(this.eventId(), this.performanceId()),
  );
  private readonly allLevels = follow(this.store, () => SeatplanSelectors.selectLevels);
  private readonly planOf = follow(this.store, () => SeatplanSelectors.selectPerformanceId);
  private readonly isPlanFetching = follow(this.store, () => SeatplanSelectors.isFetching);
  private readonly allQuotas = follow(this.store, () =>
    QuotaSelectors.selectQuotasPerPerformance(this.performanceId()),
  );
  protected readonly quotas = computed(() => [...this.allQuotas().values()]);
  protected readonly selectedQuota = follow(this.store, () =>
    QuotaSelectors.selectSelectedQuota(this.performanceId()),
  );
  protected readonly areQuotasFetching = follow(this.store, () =>
    QuotaSelectors.selectQuotasFetching(this.performanceId()),
  );
  private readonly isReserving = follow(
    this.store,
    () => PerformanceReservationSelectors.isFetching,
  );
  private readonly isPaying = follow(this.store, () => PaymentSelectors.isFetching);

  /**
   * All of these have to hold together. With performance 71 here and the plan of 72 in the store,
   * the page waits, even if nothing is being fetched. Waiting for the entry keeps the drawing out
   * of the page transition, and a missing selection means that the reservation state is not there
   * yet.
   */
  protected readonly isReady = computed(
    () =>
      this.hasEntered() &&
      isSameId(this.planOf(), this.performanceId()) &&
      !this.isPlanFetching() &&
      !this.areQuotasFetching() &&
      !!this.selected(),
  );
  /**
   * Reserving and paying count as one, so the page is busy until both have finished.
   */
  protected readonly isFetching = computed(() => this.isReserving() || this.isPaying());
  /**
   * For event 5 and performance 71 this gives app/home/performances/5/71, the address handed along
   * when the page is left.
   */
  protected readonly eventAddress = computed(
    () => `app/home/performances/${this.eventId()}/${this.performanceId()}`,
  );

  constructor() {
    super();
    // The best seats of the same evening take the reservation along when they close.
    inject(Actions)
      .pipe(
        ofType(PerformanceReservationActions.reset),
        filter(({ performanceId }) => isSameId(performanceId, this.performanceId())),
        filter(() => this.backButton?.closed === false),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        // The reset comes first, because opening keeps a plan that is already loaded. A page that
        // is not in front skips this and catches up when it is entered again.
        this.store.dispatch(SeatplanActions.reset());
        this.open();
      });
  }

  ionViewWillEnter(): void {
    // Subscribed on each entry, as having left ends the subscription. Otherwise a page lying under
    // others would go on answering the back button.
    this.backButton = this.platform.backButton.subscribeWithPriority(3, () => this.leave());
    // On the first visit the base class opens the plan by itself, once there are a region and a
    // session. Opening it here as well could come too early.
    if (!this.hasEntered()) return;
    // What was held here has been bought meanwhile, and the plan shows it as free.
    if (!this.selected()) this.store.dispatch(SeatplanActions.reset());
    // The plan may also have been closed by another one that lay on top.
    this.open();
  }

  ionViewDidEnter(): void {
    // Ionic calls this after the transition has ended, which lets `isReady` become true.
    this.hasEntered.set(true);
  }

  ionViewDidLeave(): void {
    this.backButton?.unsubscribe();
  }

  override ngOnDestroy(): void {
    // The base class closes the plan unless another view has taken it over. An override without
    // this call would leave the plan open in the store.
    super.ngOnDestroy();
    const performanceId = this.performanceId();
    this.store.dispatch(PerformanceReservationActions.reset({ performanceId }));
    // Covers a page that is destroyed without having left before. Unsubscribing a second time does
    // nothing.
    this.backButton?.unsubscribe();
  }

  protected override cancelInitSeatplan(): void {
    // A plan that can't be shown leaves nothing to do here, so the page goes the same way as with
    // the back button.
    this.leave();
  }

  protected selectLevel(level: SeatplanLevel): void {
    // The choice goes through the store: `level` changes there, and `picture` follows from it.
    this.store.dispatch(SeatplanActions.selectLevel({ level }));
  }

  protected continueWithReservation(): void {
    // Until the event item has arrived there is nothing to book with, and the tap has no effect.
    const eventItem = this.eventItem();
    if (eventItem)
      this.continueBooking.run(this.performanceId(), eventItem, 'seatplan.toast.notickets');
  }

  private leave(): void {
    // Shared by the back button and a cancelled plan. The result is not awaited, so callers must
    // not count on the page being gone afterwards.
    void this.routerService.goBack(this.routerOutlet, this.eventAddress());
  }
}
