import { ChangeDetectionStrategy, Component, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { Platform } from '@ionic/angular/platform';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Subscription } from 'rxjs';
import { RouterService } from '../../core/navigation/router.service';
import { CheckoutFooterComponent } from '../../reservation/checkout-footer/checkout-footer.component';
import { TicketCategoryItemComponent } from '../../reservation/ticket-category-item/ticket-category-item.component';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { QuotaActions } from '../../store/actions/quota.actions';
import { ToastActions } from '../../store/actions/toast.actions';
import { MoneyPipe } from '../../store/format/money.pipe';
import { translateNumber } from '../../store/format/text';
import { maxTicketsInCart } from '../../store/model/constants';
import { Id } from '../../store/model/key';
import { Performance } from '../../store/model/performance';
import { EmptyComponent } from '../../ui/empty/empty.component';
import { SessionWaitComponent } from '../../ui/session-wait/session-wait.component';
import { ReservationMenuComponent } from '../context-menu/reservation-menu.component';
import { BookingHeaderComponent } from '../header/booking-header.component';
import { ContinueBooking } from '../plan/continue-booking';
import { QuotaSwitcherComponent } from '../quota/switcher/quota-switcher.component';
import { TicketContainerComponent } from '../selected-seats/ticket-container.component';
import { BestSeatStore } from './best-seat.store';
import { TicketSale } from './ticket-sale';

/** Tickets by category, without a seat plan: the server finds the best seats. */
@Component({
  selector: 'nv-best-seat-page',
  templateUrl: './best-seat.page.html',
  styleUrl: './best-seat.page.scss',
  imports: [
    BookingHeaderComponent,
    CheckoutFooterComponent,
    EmptyComponent,
    IonContent,
    IonFooter,
    IonHeader,
    MoneyPipe,
    QuotaSwitcherComponent,
    ReservationMenuComponent,
    SessionWaitComponent,
    TicketCategoryItemComponent,
    TicketContainerComponent,
    TranslatePipe,
  ],
  providers: [BestSeatStore, ContinueBooking, TicketSale],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class BestSeatPage implements OnDestroy {
  private readonly shared = inject(Store);
  private readonly sale = inject(TicketSale);
  private readonly continueBooking = inject(ContinueBooking);
  private readonly routerService = inject(RouterService);
  private readonly routerOutlet = inject(IonRouterOutlet, { optional: true });
  private readonly platform = inject(Platform);
  private readonly translate = inject(TranslateService);
  private backButton?: Subscription;

  protected readonly store = inject(BestSeatStore);
  protected readonly eventAddress = `app/home/performances/${this.store.eventId}/${this.store.performanceId}`;
  protected readonly placeholders = [1, 2, 3, 4, 5];

  constructor() {
    this.sale
      .findPerformance$()
      .pipe(takeUntilDestroyed())
      .subscribe((isFound) => {
        if (isFound) this.sale.open();
        else this.leave();
      });
  }

  ionViewWillEnter(): void {
    this.backButton = this.platform.backButton.subscribeWithPriority(3, () => this.leave());
    this.sale.askAgain();
  }

  ionViewDidLeave(): void {
    this.backButton?.unsubscribe();
  }

  ngOnDestroy(): void {
    const { performanceId } = this.store;
    this.shared.dispatch(PerformanceReservationActions.fetchCancel());
    this.shared.dispatch(PerformanceReservationActions.reset({ performanceId }));
    this.backButton?.unsubscribe();
  }

  protected addToCart(ticketCategoryId: Id): void {
    if (!this.sale.addTicket(ticketCategoryId)) this.presentToast();
  }

  protected continueWithReservation(): void {
    const eventItem = this.store.eventItem();
    if (eventItem)
      this.continueBooking.run(this.store.performanceId, eventItem, 'best-seat.toast.notickets');
  }

  protected selectQuota(choice: { quotaId: Id; eventId: Id; performance: Performance }): void {
    const { quotaId, eventId, performance } = choice;
    const performanceId = performance.id;
    this.shared.dispatch(QuotaActions.checkEligibility({ quotaId, eventId, performanceId }));
  }

  private presentToast(): void {
    const key = 'seatplan.toast.toomanytickets.message';
    const message = translateNumber(key, maxTicketsInCart, this.translate);
    const options = { message, duration: 2000, position: 'top' as const };
    this.shared.dispatch(ToastActions.create({ options }));
  }

  private leave(): void {
    void this.routerService.goBack(this.routerOutlet, this.eventAddress);
  }
}
