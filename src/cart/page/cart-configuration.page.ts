import { Location } from '@angular/common';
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
import { Map } from 'immutable';
import { Subscription } from 'rxjs';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { SpecialCodeComponent } from '../../memberships/codes/special-code.component';
import {
  ReservationValidator,
  SeatValidationError,
} from '../../reservation/data/reservation-validator';
import { PaymentActions } from '../../store/actions/payment.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { FilterGapSeatsPipe } from '../../store/format/filter-gap-seats.pipe';
import { MoneyPipe } from '../../store/format/money.pipe';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { ReservationAlternative } from '../../store/model/reservation';
import { NavigationOptions } from '../../store/model/route';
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
  providers: [CartLoader, WayBack],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class CartConfigurationPage {
  readonly eventId = input.required({ transform: numberAttribute });
  readonly performanceId = input.required<string>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly loader = inject(CartLoader);
  private readonly wayBack = inject(WayBack);
  private readonly validator = inject(ReservationValidator);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly overlays = inject(Overlays);
  private readonly location = inject(Location);
  private readonly platform = inject(Platform);
  private backButton?: Subscription;

  protected readonly hidesCredits = inject(SALESCHANNEL_CONFIG)().APP_CONFIG.hideCreditRedemption;
  protected readonly placeholders = [1, 2, 3];
  protected readonly segment = signal<'tickets' | 'credits'>('tickets');
  protected readonly fromPayment = signal(false);
  private readonly isValidated = signal(false);

  private readonly reservation = follow(this.store, () =>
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
  /** Nobody is blamed before the first "Confirm"; from then on each remark goes as its ticket is mended. */
  protected readonly errors = computed(() => {
    const reservation = this.reservation();
    return this.isValidated() && reservation
      ? this.validator.validate(reservation, this.performanceId())
      : Map<string, SeatValidationError>();
  });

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
    this.isValidated.set(false);
    this.load();
    this.fromPayment.set(!!this.navigationState.fromPayment);
    this.backButton = this.platform.backButton.subscribeWithPriority(
      this.fromPayment() ? 5 : 3,
      () => this.goBack(),
    );
    void this.loadingProvider.dismiss();
  }

  ionViewWillLeave(): void {
    this.loader.leave();
  }

  ionViewDidLeave(): void {
    this.backButton?.unsubscribe();
  }

  protected goBack(): void {
    if (!this.isFetching()) void this.wayBack.goBack(this.eventId(), this.performanceId());
  }

  protected load(): void {
    this.loader.load(this.eventId(), this.performanceId());
  }

  protected updateReservation(offer: ReservationAlternative): void {
    this.loader.reserve(offer);
  }

  protected continueToPayment(): void {
    if (this.isFetching() || !this.ticketCount()) return;
    // The last change may not have reached the server: nobody pays another price than they see.
    if (this.hasFailed()) return this.loader.loadReservation(this.performanceId());
    this.isValidated.set(true);
    const errors = this.errors();
    if (errors.isEmpty()) return this.checkBookable();
    this.store.dispatch(PerformanceReservationActions.catchClientErrorCartConfig({ errors }));
    this.segment.set('tickets');
    const message = errors.get('toast')?.errorMessage;
    if (message) void this.overlays.tell({ message, duration: 3000 });
  }

  private checkBookable(): void {
    const [eventId, performanceId] = [this.eventId(), this.performanceId()];
    const { animationDirection } = this.navigationState;
    const navigationOptions: NavigationOptions = this.fromPayment() ? { animationDirection } : {};
    this.store.dispatch(
      PaymentActions.isBookable({
        eventId,
        performanceId,
        redirectUrl: ['payment', 'checkout', eventId, performanceId],
        navigationOptions,
      }),
    );
  }

  /** The checkout says whether it sent the visitor here, and how to return. */
  private get navigationState(): NavigationOptions & { fromPayment?: boolean } {
    return (this.location.getState() ?? {}) as NavigationOptions & { fromPayment?: boolean };
  }
}
