import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { filter, firstValueFrom, timeout } from 'rxjs';
import { SessionRequest } from '../../../session/data/session-request';
import { OrdersActions } from '../../../store/actions/orders.actions';
import { OrdersSelectors } from '../../../store/selectors/orders.selectors';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';

const SESSION_TIMEOUT = 15_000;
/** How the request of a list can end: the failure first. */
const CURRENT: string[] = [
  OrdersActions.fetchCurrentError.type,
  OrdersActions.fetchCurrentSuccess.type,
];
const ARCHIVE: string[] = [
  OrdersActions.fetchArchiveError.type,
  OrdersActions.fetchArchiveSuccess.type,
  OrdersActions.fetchMoreArchiveSuccess.type,
];

/** Looks for an order that the device doesn't hold: a link from a calendar can be years old. */
@Injectable()
export class OrderSearch {
  readonly outcome = signal<'missing' | 'failed' | undefined>(undefined);
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly sessionRequest = inject(SessionRequest);
  private readonly destroyRef = inject(DestroyRef);
  private isRunning = false;

  async find(orderItemId: number): Promise<void> {
    if (this.isRunning) return;
    this.isRunning = true;
    this.outcome.set(undefined);
    try {
      this.outcome.set((await this.ask(orderItemId)) ? undefined : 'missing');
    } catch {
      this.outcome.set('failed');
    } finally {
      this.isRunning = false;
    }
  }

  private async ask(orderItemId: number): Promise<boolean> {
    const isHeld = () => !!readNow(this.store, OrdersSelectors.selectOrderItem(orderItemId));
    if (Number.isNaN(orderItemId)) return false;
    await firstValueFrom(this.sessionRequest.open$().pipe(timeout(SESSION_TIMEOUT)));
    await this.load(OrdersActions.fetchCurrent());
    if (isHeld()) return true;
    await this.load(OrdersActions.fetchArchive({ offset: 0, limit: 10 }));
    const count = () => readNow(this.store, OrdersSelectors.selectNumberOfTickets(true));
    // A page that brings nothing new is the last one, whatever the server says.
    for (let last = -1; !isHeld() && last < count();) {
      if (readNow(this.store, OrdersSelectors.fetchedAll(true))) break;
      last = count();
      await this.load(OrdersActions.fetchArchive());
    }
    return isHeld();
  }

  private async load(request: Action): Promise<void> {
    const [failure, ...successes] =
      request.type === OrdersActions.fetchCurrent.type ? CURRENT : ARCHIVE;
    const end = firstValueFrom(
      this.actions$.pipe(
        filter(({ type }) => type === failure || successes.includes(type)),
        takeUntilDestroyed(this.destroyRef),
      ),
    );
    this.store.dispatch(request);
    if ((await end).type === failure) throw new Error('The orders did not load.');
  }
}
