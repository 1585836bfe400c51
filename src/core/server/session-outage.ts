import { computed, inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { AuthActions } from '../../store/actions/auth.actions';
import { CookiesSelectors } from '../../store/selectors/cookies.selectors';
import { RootState } from '../../store/state/root.state';

/** The server opens no session: until it does, no page has anything to show. */
@Injectable({ providedIn: 'root' })
export class SessionOutage {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly hasSession = this.store.selectSignal(CookiesSelectors.cookiesInitialized);
  private readonly isReported = signal(false);
  /** Stays while the app asks again by itself: a page that flickers helps nobody. */
  readonly isOn = computed(() => this.isReported() && !this.hasSession());

  report(): void {
    this.isReported.set(true);
  }

  retry(): void {
    this.isReported.set(false);
    this.store.dispatch(AuthActions.requestCookies());
  }
}
