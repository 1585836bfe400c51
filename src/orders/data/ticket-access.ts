import { computed, inject, Injectable } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Route } from '@angular/router';
import { Store } from '@ngrx/store';
import { filter, race } from 'rxjs';
import { ServerReach } from '../../core/server/server-reach';
import { LoginRequests } from '../../session/data/login-requests';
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
  private readonly isLoggingIn = inject(LoginRequests).isPending;
  /** A login that only takes its time can be somebody else's. */
  private readonly isLoginInVain = computed(
    () => this.isServerAway() && !this.isLoggingIn() && (this.hasCurrent() || this.hasArchive()),
  );
  readonly isOpen = computed(() => !!this.isLoggedIn() || this.isLoginInVain());
  /** Emits when it turns out that there is nobody to log in to, also while the visitor tries. */
  readonly opens$ = toObservable(this.isLoginInVain).pipe(filter(Boolean));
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
