/*
 * Takes a login link from its token to a finished session. The request goes through LoginRequests,
 * which queues it behind other logins and dispatches the actions; if a different logged-in user
 * was replaced, SessionReset.handOver then takes over with the link's target.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { FollowedLink } from '../../device/links/followed-link';
import { AuthActions } from '../../store/actions/auth.actions';
import { User } from '../../store/model/user';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { AuthProvider } from './auth.provider';
import { LoginRequests } from './login-requests';
import { SessionReset } from './session-reset';

/** Logs in by the link of an e-mail, also while somebody else is logged in. */
@Injectable({ providedIn: 'root' })
export class LinkLogin {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly authProvider = inject(AuthProvider);
  private readonly loginRequests = inject(LoginRequests);
  private readonly sessionReset = inject(SessionReset);
  private readonly followedLink = inject(FollowedLink);

  async run({
    secureToken,
    clientToken,
    userEmail,
    target,
  }: ReturnType<typeof AuthActions.tokenLogin>): Promise<void> {
    // It opens its page again, but the server takes it only once.
    const isLoggedIn = readNow(this.store, AuthSelectors.authenticated);
    // Both conditions are needed: a visitor who isn't logged in may try the link again.
    if (isLoggedIn && (await this.followedLink.isFollowed(secureToken))) return;
    const change: { newUser?: User } = {};
    await this.loginRequests.send(
      this.authProvider.tokenLogin$(secureToken, clientToken, userEmail),
      (user) => {
        // Still the earlier user: this callback runs before LoginRequests dispatches persistLogin.
        // With user 7 logged in and 9 arriving, newUser is set; with 7 again, or nobody logged in,
        // it stays unset.
        const before = readNow(this.store, AuthSelectors.selectUser);
        if (before?.authenticated && before.id !== user.id) change.newUser = user;
        return [
          AuthActions.resetAfterAuth(),
          AuthActions.loginExistingUserSuccess({ user }),
          AuthActions.removeTokenData(),
        ];
      },
    );
    // Reached only when the login succeeded, since send() rejects otherwise; a failed link is not
    // marked as followed.
    await this.followedLink.remember(secureToken);
    const { newUser } = change;
    // Unless a newer login has taken over.
    if (newUser && newUser.id === readNow(this.store, AuthSelectors.selectUserId))
      await this.sessionReset.handOver(newUser, target);
  }
}
