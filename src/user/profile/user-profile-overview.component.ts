/*
 * Gives its view the current user, the login state and the profile picture, and leads on to the
 * profile and search screens. State comes from the store and the configuration as signals, so the
 * view follows a login, a changed user or a running picture update by itself. The methods keep
 * nothing here: they navigate or dispatch an action.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { cameraOutline, person, search } from 'ionicons/icons';
import { LoginButtonComponent } from '../../session/login/login-button/login-button.component';
import { ProfileActions } from '../../store/actions/profile.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { UserSelectors } from '../../store/selectors/user.selectors';
import { RootState } from '../../store/state/root.state';
import { ImageComponent } from '../../ui/image/image.component';
import { ProfilePicture } from '../picture/profile-picture';

/** Who one is here, or the way in. */
@Component({
  selector: 'nv-user-profile-overview',
  templateUrl: './user-profile-overview.component.html',
  styleUrl: './user-profile-overview.component.scss',
  imports: [ImageComponent, IonButton, IonIcon, IonSpinner, LoginButtonComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserProfileOverviewComponent {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  protected readonly profilePicture = inject(ProfilePicture);
  protected readonly isLoggedIn = this.store.selectSignal(AuthSelectors.authenticated);
  protected readonly user = this.store.selectSignal(AuthSelectors.selectUser);
  protected readonly isConfirmationRequired = this.store.selectSignal(
    UserSelectors.verifiedEmailRequired,
  );
  protected readonly isUpdatingPicture = this.store.selectSignal(
    UserSelectors.updatingProfilePicture,
  );
  /**
   * Each step from the components on is optional, so a configuration without a tabbarHeader gives
   * undefined, which counts as no in a condition.
   */
  protected readonly showSearch = computed(
    () => this.saleschannelConfig().APP_CONFIG.components?.tabbarHeader?.showSearch,
  );

  constructor() {
    // An ion-icon finds these by name once they are registered, so it is done before the view is
    // first drawn.
    addIcons({ cameraOutline, person, search });
  }

  protected open(screen: 'profile' | 'search'): void {
    // Relative to the current route: from one at /user, 'profile' leads to /user/profile. The
    // component therefore needs no knowledge of where its route is mounted.
    void this.router.navigate([screen], { relativeTo: this.route });
  }

  protected sendVerificationMail(): void {
    this.store.dispatch(ProfileActions.sendVerificationMail());
  }
}
