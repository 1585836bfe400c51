/*
 * Reacts when the app becomes active: first it has BranchProvider take the opening link, then, for
 * a visitor who is logged in, it asks for the profile, the subscriptions and the pre-orders anew.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { concatMap, filter, tap } from 'rxjs';
import { AppStateActions } from '../../store/actions/app-state.actions';
import { PreOrdersActions } from '../../store/actions/pre-orders.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { SubscriptionActions } from '../../store/actions/subscription.actions';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { BranchProvider } from './branch.provider';

/** Back in front: a link may have brought the visitor, and the server may know something new. */
@Injectable()
export class AppStateEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly branchProvider = inject(BranchProvider);

  /**
   * The link is taken before the login is checked, so that guests get to their page too. The login
   * is read once at that moment: logging in later fetches nothing through this effect.
   */
  readonly appStateChange$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppStateActions.appStateChange),
      filter(({ appState }) => appState.isActive),
      tap(() => this.branchProvider.init()),
      filter(() => !!readNow(this.store, AuthSelectors.authenticated)),
      concatMap(() => [
        ProfileActions.fetchProfile(),
        SubscriptionActions.fetchMy(),
        PreOrdersActions.initPreOrders(),
      ]),
    ),
  );
}
