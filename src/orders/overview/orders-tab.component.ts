/*
 * Lists either the current or the archived orders, as the archive input says, and keeps apart the
 * cases of loading, failed, empty and still awaited. What is shown comes from the store through
 * signals, and the methods send actions back to it. Pulling to refresh also listens to the stream
 * of actions, because the gesture has to be told when an answer has come.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { map, take, timer } from 'rxjs';
import { INITIAL_HREF } from '../../core/navigation/initial-href';
import { OrderReminders } from '../../payment/data/order-reminders';
import { OrdersActions } from '../../store/actions/orders.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { ETicketWalletType } from '../../store/model/payment.enums';
import { OrdersSelectors } from '../../store/selectors/orders.selectors';
import { follow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { AppearDirective } from '../../ui/directives/appear.directive';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';
import { SessionWaitComponent } from '../../ui/session-wait/session-wait.component';
import { ContentOrderItemComponent } from '../cards/content-order-item.component';
import { TrueTicketButtonComponent } from '../external/true-ticket-button.component';
import { NoOrdersComponent } from './no-orders.component';

/** For how long the list waits for a session that would load it. */
const PATIENCE = 15_000;

/** Coming or past orders: as many as there are, and a way to get the newest. */
@Component({
  selector: 'nv-orders-tab',
  templateUrl: './orders-tab.component.html',
  styleUrl: './orders-tab.component.scss',
  imports: [
    AppearDirective,
    ContentOrderItemComponent,
    IonButton,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    IonSpinner,
    FailedNoteComponent,
    NoOrdersComponent,
    SessionWaitComponent,
    TranslatePipe,
    TrueTicketButtonComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrdersTabComponent {
  readonly archive = input(false, { transform: booleanAttribute });
  private readonly store = inject<Store<RootState>>(Store);
  private readonly actions$ = inject(Actions);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * Taken once when the component is created. A channel without an external wallet leaves this
   * undefined, and isInOtherWallet is then false.
   */
  protected readonly wallet = inject(SALESCHANNEL_CONFIG)().APP_CONFIG.externalTicketWallet;
  protected readonly isInOtherWallet = this.wallet?.type === ETicketWalletType.TrueTicket;

  /**
   * The input is read inside the function on purpose of timing: while the fields are set up,
   * archive() still has its default, and an archive tab would be tied to the current orders. The
   * same goes for the selectors below.
   */
  protected readonly orders = follow(this.store, () =>
    OrdersSelectors.selectOrders(this.archive()),
  );
  protected readonly hasOrders = follow(this.store, () =>
    OrdersSelectors.hasOrders(this.archive()),
  );
  protected readonly isFetching = follow(this.store, () =>
    OrdersSelectors.isFetching(this.archive()),
  );
  protected readonly hasAll = follow(this.store, () => OrdersSelectors.fetchedAll(this.archive()));
  private readonly hasFailed = follow(this.store, () => OrdersSelectors.hasFailed(this.archive()));
  /**
   * Undefined until the timer fires, then true for good; the time runs from the creation of the
   * component and not from a request. If nothing is being fetched after 15 seconds and the list is
   * not complete, isMissing turns true, and a new fetch turns it false again while it runs.
   */
  private readonly isLate = toSignal(timer(PATIENCE).pipe(map(() => true)));
  /** That nothing came doesn't mean that there is nothing. */
  protected readonly isMissing = computed(
    () => !this.isFetching() && (this.hasFailed() || (this.isLate() && !this.hasAll())),
  );
  private readonly reminders = inject(OrderReminders);
  /** Whoever has just paid must not read that there is nothing, and buy again. */
  protected readonly isAwaited = computed(
    () => !this.archive() && this.reminders.areTicketsAwaited(),
  );
  protected readonly isRefreshing = signal(false);

  /**
   * For the archive this sends no range, unlike load, which names one. For current orders both
   * send the same action.
   */
  protected loadMore(): void {
    const { fetchArchive, fetchCurrent } = OrdersActions;
    this.store.dispatch(this.archive() ? fetchArchive() : fetchCurrent());
  }

  /**
   * Starts the archive from the beginning, with offset 0 and a limit of 10.
   */
  protected load(): void {
    const { fetchArchive, fetchCurrent } = OrdersActions;
    this.store.dispatch(this.archive() ? fetchArchive({ offset: 0, limit: 10 }) : fetchCurrent());
  }

  /** The gesture ends with the answer, whatever it says. */
  protected refresh(refresher: HTMLIonRefresherElement): void {
    // Errors are in both lists, since a failed request would otherwise leave the spinner turning.
    // The archive has two kinds of success, and either one ends the gesture.
    const answers = this.archive()
      ? [
          OrdersActions.fetchArchiveSuccess,
          OrdersActions.fetchMoreArchiveSuccess,
          OrdersActions.fetchArchiveError,
        ]
      : [OrdersActions.fetchCurrentSuccess, OrdersActions.fetchCurrentError];
    this.isRefreshing.set(true);
    // Listens before load() sends the request, because the stream does not repeat past actions and
    // a quick answer would be missed. The first matching action counts, even if it belongs to a
    // request that was already under way. The DestroyRef is passed in because this runs outside an
    // injection context.
    this.actions$
      .pipe(ofType(...answers), take(1), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        this.isRefreshing.set(false);
        void refresher.complete();
      });
    this.load();
  }

  protected toEvents(): void {
    void this.router.navigateByUrl(`/${INITIAL_HREF}`);
  }
}
