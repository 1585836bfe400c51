import { computed, inject, Injectable, signal } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { defer, finalize, firstValueFrom, Observable, switchMap, timeout } from 'rxjs';
import { filterNonNull } from '../../core/pages/stream';
import { ANSWER_TIMEOUT } from '../../core/server/answer-timeout';
import { AuthActions } from '../../store/actions/auth.actions';
import { User } from '../../store/model/user';
import { SessionRequest } from './session-request';

/**
 * Sends one login after another, whichever sheet or link they come from: the server acts for the
 * user who came last, and the app has to show the same one.
 */
@Injectable({ providedIn: 'root' })
export class LoginRequests {
  private readonly store = inject(Store);
  private readonly sessionRequest = inject(SessionRequest);
  private last: Promise<unknown> = Promise.resolve();
  private newest = 0;
  private readonly pending = signal(0);
  /** Somebody is on their way in. */
  readonly isPending = computed(() => this.pending() > 0);
  private readonly arrival: Action[] = [];

  /** For what a sheet asks first: whoever has entered an address is on their way in, too. */
  ask$<Answer>(request$: Observable<Answer>): Observable<Answer> {
    return defer(() => {
      this.count(1);
      return request$.pipe(finalize(() => this.count(-1)));
    });
  }

  /** Goes on when whoever asked has left: the server may have logged the visitor in already. */
  async send(request$: Observable<User>, followUps: (user: User) => Action[]): Promise<void> {
    const number = ++this.newest;
    this.count(1);
    const answer = this.last.then(() =>
      firstValueFrom(
        this.sessionRequest
          .open$()
          .pipe(switchMap(() => request$.pipe(filterNonNull(), timeout(ANSWER_TIMEOUT)))),
      ),
    );
    this.last = answer.catch(() => undefined);
    try {
      const found = await answer;
      // Whom the server lets in is logged in, unless it says that they are not.
      const user = { ...found, authenticated: found.authenticated ?? true };
      this.arrival.splice(0, Infinity, AuthActions.persistLogin({ user }), ...followUps(user));
    } finally {
      // The newest login counts. Should it fail, the server still acts for the one before.
      if (number === this.newest)
        this.arrival.splice(0).forEach((action) => this.store.dispatch(action));
      this.count(-1);
    }
  }

  private count(change: number): void {
    this.pending.update((pending) => pending + change);
  }
}
