/*
 * Lists the favourite artists from the store and lets the visitor remove one or open a sheet to
 * search for more. The component keeps no list of its own: a tap dispatches an action, and the
 * signal brings back what the store makes of it. The search sheet shares that store, so nothing
 * has to be handed over between the two.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { closeOutline, search } from 'ionicons/icons';
import { Overlays } from '../../core/overlay/overlays';
import { ProfileActions } from '../../store/actions/profile.actions';
import { UserSelectors } from '../../store/selectors/user.selectors';
import { RootState } from '../../store/state/root.state';

/** Whom the visitor likes to see on a stage, and the way to find others. */
@Component({
  selector: 'nv-favourite-artists',
  template: `
    <h2>{{ 'favourite-artists.title' | translate }}</h2>
    <p>{{ 'favourite-artists.explainer' | translate }}</p>
    <button type="button" class="search" (click)="openSearch()">
      <ion-icon name="search" aria-hidden="true" />
      {{ 'favourite-artists.search' | translate }}
    </button>
    <ul>
      @for (name of artists(); track name) {
        <li>
          {{ name }}
          <button
            type="button"
            [attr.aria-label]="'favourite-artists.remove' | translate: { name }"
            (click)="removeArtist(name)"
          >
            <ion-icon name="close-outline" aria-hidden="true" />
          </button>
        </li>
      }
    </ul>
  `,
  styleUrl: './favourite-artists.component.scss',
  imports: [IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavouriteArtistsComponent {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  /**
   * The name is both the tracking key in the template and all that removeArtist is given, so two
   * entries with the same name could not be told apart.
   */
  protected readonly artists = this.store.selectSignal(UserSelectors.selectFavouriteArtists);

  constructor() {
    // Has to register the icons before the template asks for them by name; closeOutline is found
    // there as close-outline.
    addIcons({ closeOutline, search });
  }

  protected async openSearch(): Promise<void> {
    // The code of the sheet is loaded with the tap, not with this component. It opens at 80
    // percent of the height, and the breakpoint 0 lets it be dragged shut.
    await this.overlays.openSheet({
      component: import('./search-artist-modal.component').then(
        ({ SearchArtistModalComponent }) => SearchArtistModalComponent,
      ),
      breakpoints: [0, 0.8],
      initialBreakpoint: 0.8,
      htmlAttributes: { 'aria-label': this.translate.instant('favourite-artists.search') },
    });
    // Reached only when the promise of openSheet is fulfilled; a rejection skips it.
    this.store.dispatch(ProfileActions.clearArtistSearch());
  }

  protected removeArtist(name: string): void {
    this.store.dispatch(ProfileActions.removeArtist({ name }));
  }
}
