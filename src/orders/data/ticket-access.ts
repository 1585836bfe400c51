import { computed, inject, Injectable } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Route } from '@angular/router';
import { Store } from '@ngrx/store';
import { filter, race } from 'rxjs';
import { ServerReach } from '../../core/server/server-reach';
import { AuthGuard } from '../../session/guard/auth.guard';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { OrdersSelectors } from '../../store/selectors/orders.selectors';
import { RootState } from '../../store/state/root.state';

/**
 * Who sees the tickets on this device. The server can end a session at any time; whoever stands at
 * the door without a network could not log in again.
 */
@Injectable({ providedIn: 'root' })
export class TicketAccess {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly isLoggedIn = this.store.selectSignal(AuthSelectors.authenticated);
  private readonly hasCurrent = this.store.selectSignal(OrdersSelectors.hasOrders(false));
  private readonly hasArchive = this.store.selectSignal(OrdersSelectors.hasOrders(true));
  private readonly isServerAway = inject(ServerReach).isAway;
  readonly isOpen = computed(
    () => !!this.isLoggedIn() || (this.isServerAway() && (this.hasCurrent() || this.hasArchive())),
  );
  /** Emits as soon as they are, also while the visitor tries to log in. */
  readonly opens$ = toObservable(this.isOpen).pipe(filter(Boolean));
}

/** For the routes of tickets. */
export const withTickets: Pick<Route, 'canActivate'> = {
  canActivate: [
    () => {
      const access = inject(TicketAccess);
      return access.isOpen() || race(access.opens$, inject(AuthGuard).canActivate());
    },
  ],
};
