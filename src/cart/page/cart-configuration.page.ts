import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  numberAttribute,
  signal,
} from '@angular/core';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Platform } from '@ionic/angular/platform';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { SpecialCodeComponent } from '../../memberships/codes/special-code.component';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { FilterGapSeatsPipe } from '../../store/format/filter-gap-seats.pipe';
import { MoneyPipe } from '../../store/format/money.pipe';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { ReservationAlternative } from '../../store/model/reservation';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { PromotionSelectors } from '../../store/selectors/promotion.selectors';
import { follow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { EmptyComponent } from '../../ui/empty/empty.component';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';
import { FooterComponent } from '../../ui/footer/footer.component';
import { CartTicketsComponent } from '../editing/cart-tickets.component';
import { CartBillComponent } from './bill/cart-bill.component';
import { CartLoader } from './cart-loader';
import { CartOffersComponent } from './offers/cart-offers.component';
import { WayBack } from './way-back';
import { WayToCheckout } from './way-to-checkout';

const { isFetching, selectError, selectReservationByPerformanceId } =
  PerformanceReservationSelectors;

/** Between the seats and the checkout: what each ticket costs, whose it is, and what credits pay. */
@Component({
  selector: 'nv-page-cart-configuration',
  templateUrl: './cart-configuration.page.html',
  styleUrl: './cart-configuration.page.scss',
  imports: [
    BackButtonComponent,
    CartBillComponent,
    CartOffersComponent,
    CartTicketsComponent,
    EmptyComponent,
    FailedNoteComponent,
    FooterComponent,
    IonButtons,
    IonContent,
    IonFooter,
    IonHeader,
    IonLabel,
    IonSegment,
    IonSegmentButton,
    IonToolbar,
    MoneyPipe,
    SpecialCodeComponent,
    TranslatePipe,
  ],
  providers: [CartLoader, WayBack, WayToCheckout],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class CartConfigurationPage {
  readonly eventId = input.required({ transform: numberAttribute });
  readonly performanceId = input.required<string>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly loader = inject(CartLoader);
  private readonly wayBack = inject(WayBack);
  private readonly wayToCheckout = inject(WayToCheckout);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly platform = inject(Platform);
  private backButton?: Subscription;

  protected readonly hidesCredits = inject(SALESCHANNEL_CONFIG)().APP_CONFIG.hideCreditRedemption;
  protected readonly placeholders = [1, 2, 3];
  protected readonly segment = signal<'tickets' | 'credits'>('tickets');
  protected readonly fromPayment = this.wayToCheckout.fromPayment;

  protected readonly reservation = follow(this.store, () =>
    selectReservationByPerformanceId(this.performanceId()),
  );
  private readonly promotions = follow(this.store, () =>
    PromotionSelectors.selectPromotionsForPerformance(this.performanceId()),
  );
  protected readonly isReserving = this.store.selectSignal(isFetching);
  protected readonly hasFailed = this.store.selectSignal(selectError);
  private readonly isPaying = this.store.selectSignal(PaymentSelectors.isFetching);
  protected readonly isFetching = computed(() => this.isReserving() || this.isPaying());
  protected readonly selected = computed(() => this.reservation()?.selected);
  protected readonly offers = computed(() => this.reservation()?.alternatives);
  protected readonly hasPromotions = computed(() => !this.promotions().isEmpty());
  protected readonly ticketCount = computed(
    () => new FilterGapSeatsPipe().transform(this.selected()?.seatReservations).length,
  );
  protected readonly errors = computed(() =>
    this.wayToCheckout.findErrors(this.reservation(), this.performanceId()),
  );

  constructor() {
    const tracking = effect(() => {
      const reservationState = this.reservation();
      if (!reservationState || !this.hasPromotions()) return;
      const promotions = [...this.promotions().values()];
      const fromPayment = this.fromPayment();
      tracking.destroy();
      this.store.dispatch(
        PerformanceReservationActions.openCartConfig({ fromPayment, reservationState, promotions }),
      );
    });
  }

  ionViewWillEnter(): void {
    this.wayToCheckout.enter();
    this.load();
    this.backButton = this.platform.backButton.subscribeWithPriority(
      this.fromPayment() ? 5 : 3,
      () => this.goBack(),
    );
    void this.loadingProvider.dismiss();
  }

  ionViewWillLeave(): void {
    this.loader.leave();
    this.wayToCheckout.leave(this.eventId(), this.performanceId());
  }

  ionViewDidLeave(): void {
    this.backButton?.unsubscribe();
  }

  protected goBack(): void {
    if (this.isReserving()) return;
    const skipsCheckout = this.fromPayment() && !!this.reservation() && !this.ticketCount();
    void this.wayBack.goBack(this.eventId(), this.performanceId(), skipsCheckout);
  }

  protected load(): void {
    this.loader.load(this.eventId(), this.performanceId());
  }

  protected updateReservation(offer: ReservationAlternative): void {
    this.loader.reserve(offer);
  }

  protected async continueToPayment(): Promise<void> {
    const shown = this.reservation();
    if (!shown || !this.ticketCount() || this.isFetching()) return;
    // The last change may not have reached the server: nobody pays another price than they see.
    if (this.hasFailed() && !(await this.loader.isPriceHeld(shown))) return;
    const reservation = this.reservation() ?? shown;
    if (!this.wayToCheckout.confirm(reservation, this.eventId(), this.performanceId()))
      this.segment.set('tickets');
  }
}
