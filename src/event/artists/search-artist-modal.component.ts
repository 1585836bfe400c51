/*
 * Searches artists while the visitor types and toggles them as favourites. Input becomes actions,
 * and the hits, the progress and whether there was an answer come back as signals from the store.
 * Only the typed text and the failure flag live here; the flag is read from the stream of actions,
 * is undefined until the first of the three it listens to, and turns false with the next search or
 * clearing. Changing a favourite needs a login, so a tap may first go through the login sheet.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { closeCircle, search, star, starOutline } from 'ionicons/icons';
import { map } from 'rxjs';
import { LoginService } from '../../session/login/login.service';
import { ProfileActions } from '../../store/actions/profile.actions';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { UserSelectors } from '../../store/selectors/user.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { EmptyListNoteComponent } from '../../ui/empty-list-note/empty-list-note.component';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';

const { addArtist, clearArtistSearch, removeArtist, searchArtist, searchArtistError } =
  ProfileActions;

/**
 * Carries the favourite state as it was shown with the tap, so that toggling need not look it up
 * again.
 */
interface FoundArtist {
  name: string;
  favourite: boolean;
}

/** Finds artists by name. A tap makes somebody a favourite, or takes that back. */
@Component({
  selector: 'nv-search-artist-modal',
  templateUrl: './search-artist-modal.component.html',
  styleUrl: './search-artist-modal.component.scss',
  imports: [
    EmptyListNoteComponent,
    FailedNoteComponent,
    IonContent,
    IonIcon,
    IonSpinner,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchArtistModalComponent {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly loginService = inject(LoginService);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  protected readonly searchbarInput = signal('');
  protected readonly artists = this.store.selectSignal(UserSelectors.selectFoundArtists);
  protected readonly isSearching = this.store.selectSignal(UserSelectors.fetchingArtists);
  private readonly hasAnswer = this.store.selectSignal(UserSelectors.fetchedArtistsAtLeastOnce);
  /**
   * Before the first answer an empty list means that nobody has searched yet, so the explainer
   * stands there instead of the note about no results.
   */
  protected readonly emptyText = computed(() =>
    this.hasAnswer() ? 'favourite-artists.no-results' : 'favourite-artists.explainer',
  );
  /** What was found before belongs to another name. */
  protected readonly hasFailed = toSignal(
    inject(Actions).pipe(
      ofType(searchArtist, searchArtistError, clearArtistSearch),
      map(({ type }) => type === searchArtistError.type),
    ),
  );

  constructor() {
    addIcons({ closeCircle, search, star, starOutline });
  }

  /**
   * Called by Ionic after the sheet has come in. The required view child can't be read any earlier
   * than the first rendering, so the focus can't be set in the constructor.
   */
  ionViewDidEnter(): void {
    this.field().nativeElement.focus();
  }

  /** Once the visitor is done with the name, not with each key. */
  protected onInput(name: string): void {
    this.searchbarInput.set(name);
    // Two letters are the least to search for. A single one dispatches nothing, so the store keeps
    // what it has: going from "ab" back to "a" leaves the hits for "ab", and only an empty field
    // clears them.
    if (name.length >= 2) this.store.dispatch(searchArtist({ name }));
    else if (!name) this.store.dispatch(clearArtistSearch());
  }

  protected onClear(): void {
    // Setting the signal does not pass through onInput, so the store has to be cleared here as
    // well.
    this.searchbarInput.set('');
    this.store.dispatch(clearArtistSearch());
  }

  /** The star that the visitor saw decides, whatever the login brings along. */
  protected async checkAuthenticationAndToggle(artist: FoundArtist): Promise<void> {
    const isLoggedIn = !!readNow(this.store, AuthSelectors.authenticated);
    // The login is asked for only if nobody is logged in yet. When it yields nothing truthy, the
    // favourite stays as it was.
    if (isLoggedIn || (await this.loginService.loginWithModal())) this.toggleArtist(artist);
  }

  private toggleArtist({ name, favourite }: FoundArtist): void {
    this.store.dispatch(favourite ? removeArtist({ name }) : addArtist({ name }));
  }
}
