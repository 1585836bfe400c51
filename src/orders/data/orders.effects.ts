/*
 * Turns requests for current and past orders into server calls, and writes the resulting lists to
 * the device. Throttled actions and tab changes lead to the plain fetch actions, whose answers
 * become success or error actions for the reducer. The storing effects then read the lists back
 * from the store, so they keep what the reducer merged and not the bare answer. A change of user
 * ends running requests.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import {
  catchError,
  defaultIfEmpty,
  distinctUntilChanged,
  filter,
  map,
  Observable,
  of,
  switchMap,
  takeUntil,
  throttleTime,
  throwError,
} from 'rxjs';
import { carryOut } from '../../core/errors/carry-out';
import { AuthActions } from '../../store/actions/auth.actions';
import { OrdersActions } from '../../store/actions/orders.actions';
import { OrderItem, OrderItemList } from '../../store/model/order';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { OrdersSelectors } from '../../store/selectors/orders.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { OrderProvider } from './order.provider';

/** Screens ask each time they open. */
const REST = 5000;

/** Brings the visitor's orders, and keeps them on the device for the door without a network. */
@Injectable()
export class OrdersEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly orderProvider = inject(OrderProvider);
  /** What was asked for them must not arrive for the next one, nor on a device they have left. */
  private readonly userLeaves$ = this.actions$.pipe(
    ofType(AuthActions.resetAfterAuth, AuthActions.logout, AuthActions.resetAndReloadApp),
  );

  /**
   * The first request passes at once, and those of the next five seconds are dropped, not
   * postponed.
   */
  readonly fetchCurrentThrottled$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OrdersActions.fetchCurrentThrottled),
      throttleTime(REST),
      map(() => OrdersActions.fetchCurrent()),
    ),
  );

  /**
   * The pause applies whatever page is asked for: a second request within five seconds is dropped
   * even if its offset differs.
   */
  readonly fetchArchiveThrottled$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OrdersActions.fetchArchiveThrottled),
      throttleTime(REST),
      map(({ offset, limit }) => OrdersActions.fetchArchive({ offset, limit })),
    ),
  );

  /**
   * The order of the operators matters. When the user leaves, takeUntil completes the request
   * without a value, and defaultIfEmpty turns that into the error action, which ends the fetching
   * state. The error is caught inside switchMap, so one failure does not end the effect for later
   * requests.
   */
  readonly fetchCurrent$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OrdersActions.fetchCurrent),
      switchMap(() =>
        this.fetch$({ archive: false }).pipe(
          map((result) => OrdersActions.fetchCurrentSuccess({ result })),
          takeUntil(this.userLeaves$),
          defaultIfEmpty(OrdersActions.fetchCurrentError()),
          catchError(() => of(OrdersActions.fetchCurrentError())),
        ),
      ),
    ),
  );

  readonly fetchArchive$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OrdersActions.fetchArchive),
      switchMap(({ offset, limit }) => {
        // Read as the request starts, so the comparison below uses the orders held before the
        // answer.
        const held = readNow(this.store, OrdersSelectors.selectArchive);
        // Without arguments the next page follows: after ten held orders, offset 10 with the limit
        // in the state.
        const page = { offset: offset ?? held.offset, limit: limit ?? held.limit };
        // A refresh names its page explicitly while past orders are already held. Everything else
        // counts as loading a further page.
        const isRefresh = held.offset > 0 && Number.isFinite(offset) && Number.isFinite(limit);
        return this.fetch$({ archive: true, ...page }).pipe(
          map((result) => {
            if (!isRefresh) return OrdersActions.fetchMoreArchiveSuccess({ result });
            const ids = new Set(held.orderList.map(({ id }) => id));
            // Between an answer of new orders only and those we hold there may be more.
            const hasGap =
              result.items.length >= page.limit && !result.items.some(({ id }) => ids.has(id));
            // A full page without a known id is asked for again from the start at twice the size,
            // 10, then 20, then 40. The loop ends when an answer contains a held order or is
            // shorter than its limit.
            return hasGap
              ? OrdersActions.fetchArchive({ offset: 0, limit: page.limit * 2 })
              : OrdersActions.fetchArchiveSuccess({ result });
          }),
          takeUntil(this.userLeaves$),
          defaultIfEmpty(OrdersActions.fetchArchiveError()),
          catchError(() => of(OrdersActions.fetchArchiveError())),
        );
      }),
    ),
  );

  /**
   * Reducers run before effects see an action, so the store already holds the merged list here.
   */
  readonly fetchCurrentSuccess$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(OrdersActions.fetchCurrentSuccess),
        map(() => readNow(this.store, OrdersSelectors.selectOrders(false))),
        carryOut((orderItems) => this.keep(orderItems, false)),
      ),
    { dispatch: false },
  );

  /** A current list can send orders to the past ones, too. */
  readonly fetchArchiveSuccess$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          OrdersActions.fetchArchiveSuccess,
          OrdersActions.fetchMoreArchiveSuccess,
          OrdersActions.fetchCurrentSuccess,
        ),
        map(() => readNow(this.store, OrdersSelectors.selectOrders(true))),
        distinctUntilChanged(),
        carryOut((orderItems) => this.keep(orderItems, true)),
      ),
    { dispatch: false },
  );

  /**
   * Relies on the login having reached the reducer first, which empties both lists for another
   * user. If the same person logs in again, the lists are still there and the stored ones stay.
   */
  readonly authChange$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthActions.resetAfterAuth),
        filter(() => !this.holds(false) && !this.holds(true)),
        carryOut(() => this.orderProvider.removeOrderListsFromStorage()),
      ),
    { dispatch: false },
  );

  /**
   * The past tab asks for the newest ten. With past orders already held this is a refresh,
   * otherwise a first page.
   */
  readonly tabChange$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OrdersActions.tabChanged),
      filter(() => readNow(this.store, AuthSelectors.selectInitialized)),
      map(({ isArchived }) =>
        isArchived
          ? OrdersActions.fetchArchiveThrottled({ offset: 0, limit: 10 })
          : OrdersActions.fetchCurrentThrottled(),
      ),
    ),
  );

  /** To a stranger the server answers that there are none, which would empty the owner's lists. */
  private fetch$(page: Parameters<OrderProvider['fetchOrderList$']>[0]): Observable<OrderItemList> {
    // The error ends in the error action of the calling effect, and the reducer leaves the lists
    // untouched on that.
    return readNow(this.store, AuthSelectors.authenticated)
      ? this.orderProvider.fetchOrderList$(page)
      : throwError(() => new Error('Nobody is logged in.'));
  }

  private keep(orderItems: readonly OrderItem[], archive: boolean): Promise<void> {
    // The owner is written with the list, so that a later start can tell whose orders these are.
    const owner = readNow(this.store, OrdersSelectors.selectOwner);
    return this.orderProvider.writeOrderListToStorage({ orderItems, archive, owner });
  }

  private holds(archive: boolean): boolean {
    return readNow(this.store, OrdersSelectors.hasOrders(archive));
  }
}
