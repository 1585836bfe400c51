/*
 * Shows the visitor's privacy settings and lets the account be deleted. What the page knows comes
 * from the store as signals, and what the visitor does goes back as dispatched actions, so no copy
 * of the settings is kept here. Deletion first passes through a dialog, and its action goes out
 * only when the typed address matches the one from the store.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Overlays } from '../../core/overlay/overlays';
import { AuthActions } from '../../store/actions/auth.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { escapeHtml } from '../../store/format/escape-html';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { UserSelectors } from '../../store/selectors/user.selectors';
import { RootState } from '../../store/state/root.state';
import { AsyncToggleComponent } from '../../ui/async-toggle/async-toggle.component';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { ForwardArrowComponent } from '../../ui/forward-arrow/forward-arrow.component';

/** What the app may know about the visitor, and the way to end the account. */
@Component({
  selector: 'nv-user-privacy-settings',
  templateUrl: './privacy-settings.page.html',
  styleUrls: ['../settings.scss', './privacy-settings.page.scss'],
  imports: [
    AsyncToggleComponent,
    BackButtonComponent,
    ForwardArrowComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonTitle,
    IonToolbar,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class UserPrivacySettingsPage {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  /**
   * Read once, when the page is created: unlike the store signals below, it does not follow a
   * later change of the configuration. It is undefined when the configuration has no settings
   * pages.
   */
  protected readonly hidden = inject(SALESCHANNEL_CONFIG)().APP_CONFIG.pages.settings?.privacy;
  protected readonly authenticated = this.store.selectSignal(AuthSelectors.authenticated);
  protected readonly privacy = this.store.selectSignal(UserSelectors.selectPrivacySettings);
  private readonly email = this.store.selectSignal(AuthSelectors.selectUserEmail);

  protected updateTracking(allowTracking: boolean): void {
    this.store.dispatch(ProfileActions.updateTracking({ allowTracking }));
  }

  /** The question stays until the visitor has typed the account's address, or gives up. */
  protected deleteUserAccount(): void {
    // The address is taken when the dialog opens, and the handler compares with this value even if
    // the store changes meanwhile.
    const email = this.email() ?? '';
    const popup = 'user.user-account.delete.popup.';
    void this.overlays.ask({
      header: `${popup}title`,
      subHeader: `${popup}subHeader`,
      message: this.translate.instant(`${popup}message`, { email: escapeHtml(email) }),
      inputs: [{ name: 'email', type: 'email', placeholder: this.translate.instant('auth.email') }],
      buttons: [
        { text: `${popup}no`, role: 'cancel' },
        {
          text: `${popup}yes`,
          // An Ionic alert stays open when its handler returns false, so a wrong address leaves
          // room for another try.
          handler: (values: { email?: string }) => {
            // An empty input does not count: without that check, an account that has no address
            // would be confirmed by typing nothing, as '' equals ''.
            const isConfirmed = !!values.email && isSame(values.email, email);
            if (isConfirmed) this.store.dispatch(AuthActions.deleteUserAccount());
            return isConfirmed;
          },
        },
      ],
    });
  }
}

const isSame = (typed: string, email: string) => typed.toLowerCase() === email.toLowerCase();
