import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import {
  BehaviorSubject,
  catchError,
  defer,
  EMPTY,
  filter,
  finalize,
  mergeMap,
  Observable,
  of,
  Subject,
  switchMap,
  take,
  takeUntil,
  tap,
  timeout,
  TimeoutError,
  timer,
} from 'rxjs';
import { SessionOutage } from '../../core/server/session-outage';
import { NETWORK_PLUGIN } from '../../device/plugins/network.plugin';
import { AuthActions } from '../../store/actions/auth.actions';
import { CookiesActions } from '../../store/actions/cookies.actions';
import { MessagesActions, RecommendationsActions } from '../../store/actions/inbox.actions';
import { hasCookies } from '../../store/model/session';
import { User } from '../../store/model/user';
import { CookiesSelectors } from '../../store/selectors/cookies.selectors';
import { RegionsSelectors } from '../../store/selectors/regions.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { AuthProvider } from './auth.provider';

const MINUTE = 60_000;
/** From a failed request to the next one; after these, once a minute. */
const FIRST_WAITS = [10_000, 30_000];

/** After this the app goes on with the session that it has stored. */
const SESSION_TIMEOUT = 20_000;

/** Opens the session with the server, without which the app stays empty. */
@Injectable({ providedIn: 'root' })
export class SessionRequest {
  private readonly authProvider = inject(AuthProvider);
  private readonly network = inject(NETWORK_PLUGIN);
  private readonly outage = inject(SessionOutage);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly cookies = this.store.selectSignal(CookiesSelectors.selectCookies);
  private readonly failed$ = new Subject<void>();
  private readonly isPending$ = new BehaviorSubject(true);

  /** Emits once no answer is on its way any more: it would replace whoever logs in meanwhile. */
  readonly ended$ = this.isPending$.pipe(
    filter((isPending) => !isPending),
    take(1),
  );

  /** Emits when it is time to ask again. */
  readonly due$ = this.failed$.pipe(
    switchMap((_, failures) =>
      timer(FIRST_WAITS[failures] ?? MINUTE, MINUTE).pipe(
        takeUntil(this.store.select(CookiesSelectors.cookiesInitialized).pipe(filter(Boolean))),
        switchMap(() => this.network.isConnected().catch(() => true)),
        filter(Boolean),
        take(1),
      ),
    ),
  );

  /** Passes once there is a session: without one, a login is lost with the next request. */
  open$(): Observable<unknown> {
    const hasSession = () => !!readNow(this.store, CookiesSelectors.cookiesInitialized);
    return this.ended$.pipe(
      tap(() => {
        if (!hasSession()) this.store.dispatch(AuthActions.requestCookies());
      }),
      switchMap(() => this.ended$),
      tap(() => {
        if (!hasSession()) throw new Error('There is no session.');
      }),
    );
  }

  /** Answers what follows on the session; after a failure nothing. */
  send$(): Observable<Action> {
    return defer(() => {
      this.isPending$.next(true);
      return this.authProvider.collectContextInfo();
    }).pipe(
      switchMap((contextInfos) => this.authProvider.requestCookies$(contextInfos, this.cookies())),
      timeout(SESSION_TIMEOUT),
      mergeMap((response) => [
        AuthActions.requestCookiesSuccess(response),
        AuthActions.persistLogin({ user: this.withNewerRegion(response.user) }),
        MessagesActions.startPolling(),
        RecommendationsActions.startPolling(),
      ]),
      catchError((error: HttpErrorResponse) => {
        const cookies = this.cookies();
        const isLost = error instanceof TimeoutError || error.error instanceof Error;
        // Nobody has said anything against the stored session: go on with it.
        if (isLost && hasCookies(cookies)) return of(CookiesActions.setCookies({ cookies }));
        this.outage.report();
        this.failed$.next();
        return EMPTY;
      }),
      finalize(() => this.isPending$.next(false)),
    );
  }

  private withNewerRegion(user?: User): User | undefined {
    const region = readNow(this.store, RegionsSelectors.selectSelectedRegion);
    return user && region?.isUnreported ? { ...user, regionId: region.id } : user;
  }
}
