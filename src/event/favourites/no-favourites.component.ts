/*
 * Draws the card that stands in for an empty wish list, in two variants that the login state in
 * the store switches between. Logged in, it shows a chip with a heart and a hint; otherwise it
 * shows a text about the login and the login button. The button at the bottom is there in both
 * cases and merely emits, so the host decides where it leads.
 */
import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCard } from '@ionic/angular/ion-card';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { heartOutline } from 'ionicons/icons';
import { LoginButtonComponent } from '../../session/login/login-button/login-button.component';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { RootState } from '../../store/state/root.state';
import { ModeDirective } from '../../ui/directives/mode.directive';
import { ForwardArrowComponent } from '../../ui/forward-arrow/forward-arrow.component';

/**
 * Somebody without wishes learns how to make one. What a stranger has a heart for only shows after
 * the login.
 */
@Component({
  selector: 'nv-no-favourites',
  template: `
    <ion-card nvMode="cardMode">
      @if (isLoggedIn()) {
        <span class="chip">
          <ion-icon name="heart-outline" color="primary" aria-hidden="true" />
          {{ 'favourites.noselected.chip' | translate }}
        </span>
      }
      <p>{{ (isLoggedIn() ? 'favourites.noselected.text' : 'favourites.login') | translate }}</p>
      <img src="assets/images/favourites/hearts.svg" alt="" />
      @if (!isLoggedIn()) {
        <nv-login-button />
      }
      <ion-button fill="outline" (click)="nvSearch.emit()">
        {{ 'favourites.noselected.button' | translate }}
        <nv-forward-arrow slot="end" />
      </ion-button>
    </ion-card>
  `,
  styleUrl: './no-favourites.component.scss',
  imports: [
    ForwardArrowComponent,
    IonButton,
    IonCard,
    IonIcon,
    LoginButtonComponent,
    ModeDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoFavouritesComponent {
  /**
   * Carries no value; the tap itself is the whole message.
   */
  readonly nvSearch = output();

  /**
   * A signal, so the card changes its variant in place when the visitor logs in or out.
   */
  protected readonly isLoggedIn = inject<Store<RootState>>(Store).selectSignal(
    AuthSelectors.authenticated,
  );

  constructor() {
    // Registers the icon under `heart-outline` as well, the name by which the template asks for
    // it.
    addIcons({ heartOutline });
  }
}
