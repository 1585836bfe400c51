/*
 * Shows the current orders of the user, with signals beside them that tell whether they are being
 * fetched, have failed or are complete. Creating the section loads nothing; load() dispatches a
 * fetch when it is called, and the outcome arrives through the same signals. Cancelled orders are
 * taken out before the template gets the list.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { isCancelled } from '../../../orders/cards/is-cancelled';
import { OrderItemMiniComponent } from '../../../orders/cards/order-item-mini.component';
import { OrderReminders } from '../../../payment/data/order-reminders';
import { OrdersActions } from '../../../store/actions/orders.actions';
import { OrdersSelectors } from '../../../store/selectors/orders.selectors';
import { RootState } from '../../../store/state/root.state';
import { FailedNoteComponent } from '../../../ui/failed-note/failed-note.component';

/** The next evenings. The session loads them, not this section. */
@Component({
  selector: 'nv-user-tickets-overview',
  templateUrl: './user-tickets-overview.component.html',
  styleUrls: ['../section.scss', './user-tickets-overview.component.scss'],
  imports: [FailedNoteComponent, IonItem, IonList, OrderItemMiniComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserTicketsOverviewComponent {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  /**
   * The same false goes to all four selectors. They have to agree, or the flags would speak of
   * another list than the one shown.
   */
  private readonly current = this.store.selectSignal(OrdersSelectors.selectOrders(false));
  protected readonly isFetching = this.store.selectSignal(OrdersSelectors.isFetching(false));
  protected readonly hasFailed = this.store.selectSignal(OrdersSelectors.hasFailed(false));
  /**
   * Speaks of the list as it was fetched, not of the filtered orders below, which may be fewer.
   */
  protected readonly hasAll = this.store.selectSignal(OrdersSelectors.fetchedAll(false));
  protected readonly areAwaited = inject(OrderReminders).areTicketsAwaited;
  /** Whoever can't come with one of four friends still goes out with the others. */
  protected readonly orders = computed(() => this.current().filter((order) => !isCancelled(order)));

  protected toTickets(): void {
    // Relative to the current route, so the path that leads to the user page stays in front.
    void this.router.navigate(['order-overview'], { relativeTo: this.route });
  }

  /**
   * Returns at once and reports nothing; whoever calls it learns from isFetching and hasFailed how
   * it went.
   */
  protected load(): void {
    this.store.dispatch(OrdersActions.fetchCurrent());
  }
}
