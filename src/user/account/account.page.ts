/*
 * Shows a header and below it one of two things: the account overview for a user who is logged in,
 * the login button for anyone else. The choice hangs on a single signal from the store, so a login
 * or logout swaps the content in place, without navigation.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { LoginButtonComponent } from '../../session/login/login-button/login-button.component';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { RootState } from '../../store/state/root.state';
import { TabbarHeaderComponent } from '../../ui/tabbar-header/tabbar-header.component';
import { UserAccountOverviewComponent } from './user-account-overview.component';

/** The first screen of the user tab: the way in, or the way out. */
@Component({
  selector: 'nv-account-page',
  template: `
    <ion-header>
      <nv-tabbar-header [title]="'menu.profile' | translate" />
    </ion-header>
    <ion-content>
      @if (isLoggedIn()) {
        <nv-user-account-overview />
      } @else {
        <nv-login-button />
      }
    </ion-content>
  `,
  styles: `
    nv-login-button {
      margin: 0 var(--nv-space-4);
    }
  `,
  imports: [
    IonContent,
    IonHeader,
    LoginButtonComponent,
    TabbarHeaderComponent,
    TranslatePipe,
    UserAccountOverviewComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class AccountPage {
  /**
   * When this flips, Angular destroys one branch and builds the other. The overview therefore
   * starts afresh after each login and keeps no component state from the session before.
   */
  protected readonly isLoggedIn = inject<Store<RootState>>(Store).selectSignal(
    AuthSelectors.authenticated,
  );
}
