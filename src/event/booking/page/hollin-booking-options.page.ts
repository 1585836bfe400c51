import {
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  computed,
  effect,
  inject,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronForward, informationCircleOutline } from 'ionicons/icons';
import { interval } from 'rxjs';
import { Overlays } from '../../../core/overlay/overlays';
import { CLOCK_STEP } from '../../../core/pages/clock';
import { INFO_PAGE } from '../../../core/ports/info-page';
import { someSubscriptionStateHasChanged } from '../../../memberships/data/membership-rules';
import { EventsActions } from '../../../store/actions/events.actions';
import { RouterActions } from '../../../store/actions/router.actions';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { EventItem } from '../../../store/model/event';
import { Performance } from '../../../store/model/performance';
import { EventItemsSelectors } from '../../../store/selectors/event-items.selectors';
import { RootState } from '../../../store/state/root.state';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { EmptyComponent } from '../../../ui/empty/empty.component';
import { FailedNoteComponent } from '../../../ui/failed-note/failed-note.component';
import { EventService } from '../../data/event.service';
import { LotteryDateHeaderComponent } from '../../lottery/lottery-date-header.component';
import { PreOrderAvailablePipe } from '../../lottery/pre-order-available.pipe';
import { groupOf } from '../../lottery/pre-order-group';
import { TicketIconComponent } from '../../lottery/ticket-icon.component';
import { injectFailure } from '../../page/failure';
import { EventLoadingComponent } from '../../page/loading/event-loading.component';
import { BookingOptionsStore } from '../booking-options.store';
import { BookingProgressComponent } from '../booking-progress.component';

/** The page that explains the lottery. */
const LOTTERY_INFO = 1310;

/** Two ways to the same evening: buying its tickets, or entering the lottery for them. */
@Component({
  selector: 'nv-booking-options',
  templateUrl: './hollin-booking-options.page.html',
  styleUrl: './hollin-booking-options.page.scss',
  providers: [BookingOptionsStore],
  imports: [
    BackButtonComponent,
    BookingProgressComponent,
    EmptyComponent,
    EventLoadingComponent,
    FailedNoteComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonIcon,
    IonTitle,
    IonToolbar,
    LotteryDateHeaderComponent,
    PreOrderAvailablePipe,
    SafeHtmlPipe,
    TicketIconComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HollinBookingOptionsPage {
  private readonly shared = inject<Store<RootState>>(Store);
  private readonly eventService = inject(EventService);
  private readonly overlays = inject(Overlays);
  private readonly loadInfoPage = inject(INFO_PAGE);
  protected readonly store = inject(BookingOptionsStore);
  protected readonly failure = injectFailure(this.store.eventId);
  protected readonly address = computed(
    () => `performances/${this.store.eventId()}/${this.store.performanceId()}`,
  );
  private readonly fetching = this.shared.selectSignal(EventItemsSelectors.selectFetching);
  /** A known event may have no such evening. */
  protected readonly isUnknown = computed(() =>
    this.failure() ? this.failure() === 'unknown' : !!this.store.eventItem() && !this.fetching(),
  );
  protected readonly entry = computed(() => {
    const { status } = this.store.performance()?.activePreOrder ?? {};
    if (!status) return undefined;
    const group = groupOf(status);
    return { status, label: LABELS[group], isOver: group === 'failed' };
  });

  constructor() {
    addIcons({ chevronForward, informationCircleOutline });
    // A lottery may open or close while the visitor looks on.
    const changes = inject(ChangeDetectorRef);
    interval(CLOCK_STEP)
      .pipe(takeUntilDestroyed())
      .subscribe(() => changes.markForCheck());
    const { userSubscriptions } = this.store;
    let seen: { id?: string; mine?: ReturnType<typeof userSubscriptions> } = {};
    effect(() => {
      const id = this.store.performance()?.id;
      const mine = userSubscriptions();
      if (!id) return;
      const isNews = id !== seen.id || someSubscriptionStateHasChanged(seen.mine, mine);
      seen = { id, mine };
      if (isNews) untracked(() => this.store.setPresaleTrigger());
    });
  }

  ionViewWillEnter(): void {
    this.load();
  }

  ionViewWillLeave(): void {
    this.store.leave();
  }

  protected load(): void {
    this.failure.set(undefined);
    const [eventId, performanceId] = [this.store.eventId(), this.store.performanceId()];
    const queryData = this.eventService.getPerformanceQueryData({ eventId, performanceId });
    this.shared.dispatch(EventsActions.fetch({ queryData }));
  }

  protected goToNormalBooking({ id }: EventItem, performance: Performance): void {
    this.store.checkBookingPreConditions({ eventId: id, performance });
  }

  protected goToLottery(): void {
    this.store.openLottery();
  }

  protected goToEvent(): void {
    this.shared.dispatch(RouterActions.navigate(this.address().split('/')));
  }

  protected openTicketInfo(): void {
    void this.overlays.openSheet({
      component: this.loadInfoPage(),
      componentProps: { queryItemId: LOTTERY_INFO, isModal: true },
    });
  }
}

const LABELS = {
  new: 'performance.lottery.active',
  waiting: 'performance.lottery.waiting',
  completed: 'performance.lottery.completed',
  failed: 'performance.lottery.error',
};
