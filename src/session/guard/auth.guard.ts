import { inject, Injectable } from '@angular/core';
import { GuardResult, Route, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { defer, finalize, map, Observable, of, race, switchMap, take, timer } from 'rxjs';
import { INITIAL_HREF } from '../../core/navigation/initial-href';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { RootState } from '../../store/state/root.state';
import { SessionRequest } from '../data/session-request';
import { LoginService } from '../login/login.service';

/** After this the visitor sees that the app is at work. */
const PATIENCE = 500;
/** A session that never comes must not hold the visitor back for longer. */
const SESSION_TIMEOUT = 10_000;

/** Keeps the screens that need a user: a visitor logs in first, or stays where they are. */
@Injectable({ providedIn: 'root' })
export class AuthGuard {
  private readonly router = inject(Router);
  private readonly loginService = inject(LoginService);
  private readonly sessionRequest = inject(SessionRequest);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly isLoggedIn$ = inject<Store<RootState>>(Store)
    .select(AuthSelectors.authenticated)
    .pipe(
      take(1),
      map((isLoggedIn) => !!isLoggedIn),
    );

  /** The server may know the visitor, and its answer would undo a login that came before it. */
  private readonly askSession$ = defer(() => {
    const overlay = timer(PATIENCE).subscribe(() => void this.loadingProvider.present());
    return race(this.sessionRequest.ended$, timer(SESSION_TIMEOUT)).pipe(
      take(1),
      finalize(() => {
        // Who else shows the overlay keeps it.
        if (overlay.closed) void this.loadingProvider.dismiss();
        overlay.unsubscribe();
      }),
      switchMap(() => this.isLoggedIn$),
    );
  });

  canActivate(): Observable<GuardResult> {
    return this.isLoggedIn$.pipe(
      switchMap((isLoggedIn) => (isLoggedIn ? of(true) : this.askSession$)),
      switchMap((isLoggedIn) => (isLoggedIn ? of(true) : this.loginService.sheet$)),
      // The first address has no screen to stay on.
      map((isLoggedIn) =>
        isLoggedIn || this.router.navigated ? isLoggedIn : this.router.parseUrl(INITIAL_HREF),
      ),
    );
  }
}

/** For the route of a screen that needs a user. */
export const withLogin: Pick<Route, 'canActivate'> = {
  canActivate: [() => inject(AuthGuard).canActivate()],
};
