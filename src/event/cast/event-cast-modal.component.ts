/*
 * Lists the cast of an event from the store and lets the visitor mark members as favourite
 * artists. The event is followed by its id. A tap on a star first makes sure of a login, asking
 * for one if needed, and then dispatches the action that adds or removes the artist. While that
 * question is open, further taps are dropped.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { star, starOutline } from 'ionicons/icons';
import { LoginService } from '../../session/login/login.service';
import { ProfileActions } from '../../store/actions/profile.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { CastMember } from '../../store/model/event';
import { Id } from '../../store/model/key';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { follow, readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { CloseButtonComponent } from '../../ui/close-button/close-button.component';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { TitleComponent } from '../../ui/title/title.component';

/** The whole cast. Where an edition offers favourite artists, a tap makes somebody one. */
@Component({
  selector: 'nv-event-cast-modal',
  templateUrl: './event-cast-modal.component.html',
  styleUrl: './event-cast-modal.component.scss',
  imports: [
    CloseButtonComponent,
    DynamicHeaderDirective,
    IonButtons,
    IonContent,
    IonHeader,
    IonIcon,
    IonTitle,
    IonToolbar,
    TitleComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventCastModalComponent {
  readonly eventId = input.required<Id>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly loginService = inject(LoginService);
  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  /**
   * Read once at creation, so it stays fixed while the modal is open.
   */
  protected readonly canLike = inject(SALESCHANNEL_CONFIG)().APP_CONFIG.favouriteArtists;
  /**
   * Passed as a function because the required id can't be read yet at this point.
   */
  protected readonly eventItem = follow(this.store, () =>
    EventItemsSelectors.selectEventItem(this.eventId()),
  );
  /**
   * True from the moment the login is requested until it settles, whatever the outcome.
   */
  private isAsking = false;

  constructor() {
    addIcons({ star, starOutline });
  }

  /** The star that the visitor saw decides, whatever the login brings along. */
  protected async toggle({ name, liked }: CastMember): Promise<void> {
    // The order matters: the flag is checked first, so a second tap opens no second login. No tap
    // can slip in between, since the code up to the login call runs without a pause. A refused
    // login ends here, with nothing dispatched.
    if (this.isAsking || !(await this.isLoggedIn())) return;
    // Artists are added and removed by name, not by the id of the cast member.
    this.store.dispatch(
      liked ? ProfileActions.removeArtist({ name }) : ProfileActions.addArtist({ name }),
    );
  }

  protected dismiss(): void {
    // The component holds no reference to its overlay and looks for the one around it. Outside an
    // ion-modal this does nothing.
    void this.host.nativeElement.closest('ion-modal')?.dismiss();
  }

  /**
   * Answers at once for a visitor who is logged in; otherwise the answer is that of the login
   * modal.
   */
  private async isLoggedIn(): Promise<boolean> {
    if (readNow(this.store, AuthSelectors.authenticated)) return true;
    this.isAsking = true;
    // With finally the flag is also cleared if the login fails with an error. Without that, one
    // failure would block the stars for as long as the modal lives. The result itself passes
    // through unchanged.
    return this.loginService.loginWithModal().finally(() => (this.isAsking = false));
  }
}
