/*
 * Loads and follows the wish list of the one friend whose id the route hands in. Entering the page
 * raises a counter, and an effect sends the request once there are an entry, a session and a
 * login, in whatever order they arrive. The friend and the events are read from the store, whereas
 * failures are picked from the action stream for the current id. A change of login or a new entry
 * therefore loads again without further calls.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  numberAttribute,
  signal,
  untracked,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { personOutline } from 'ionicons/icons';
import { filter, map } from 'rxjs';
import { namesOf } from '../../../people/friends/names';
import { LoginButtonComponent } from '../../../session/login/login-button/login-button.component';
import { FriendsActions } from '../../../store/actions/friends.actions';
import { FriendStatus } from '../../../store/model/account.enums';
import { EventItem } from '../../../store/model/event';
import { isSameId } from '../../../store/model/key';
import { AuthSelectors } from '../../../store/selectors/auth.selectors';
import { CookiesSelectors } from '../../../store/selectors/cookies.selectors';
import { FriendsSelectors } from '../../../store/selectors/friends.selectors';
import { follow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { DynamicHeaderDirective } from '../../../ui/directives/dynamic-header.directive';
import { FailedNoteComponent } from '../../../ui/failed-note/failed-note.component';
import { SessionWaitComponent } from '../../../ui/session-wait/session-wait.component';
import { CalendarEventItemComponent } from '../../card/calendar-event-item.component';

const { fetchSingle, fetchError, fetchWishlist, fetchWishlistError } = FriendsActions;

/** What a friend would like to see. */
@Component({
  selector: 'nv-friend-wishlist',
  templateUrl: './friend-wishlist.page.html',
  styleUrl: './friend-wishlist.page.scss',
  imports: [
    BackButtonComponent,
    CalendarEventItemComponent,
    DynamicHeaderDirective,
    FailedNoteComponent,
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonIcon,
    IonTitle,
    IonToolbar,
    LoginButtonComponent,
    SessionWaitComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class FriendWishlistPage {
  /**
   * The address delivers text, so `'5'` becomes 5; text that is not a number becomes NaN.
   */
  readonly id = input.required({ transform: numberAttribute });
  private readonly store = inject<Store<RootState>>(Store);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  /**
   * Without a value until the friend is in the store, which is how `load` decides what to ask for.
   */
  protected readonly friend = follow(this.store, () =>
    FriendsSelectors.selectFriend(this.id(), FriendStatus.Approved),
  );
  protected readonly names = computed(() => namesOf(this.friend()));
  protected readonly events = follow(this.store, () => FriendsSelectors.selectWishlist(this.id()));
  protected readonly isKnown = follow(this.store, () => FriendsSelectors.hasWishlist(this.id()));
  /**
   * Holds the outcome of the latest request for this id. `fetchWishlistError` for friend 5 gives
   * `'lost'`, and the next `fetchWishlist` for 5 clears it, which is why the requests are listened
   * to as well. Actions for other ids change nothing.
   */
  protected readonly failure = toSignal(
    inject(Actions).pipe(
      ofType(fetchSingle, fetchError, fetchWishlist, fetchWishlistError),
      filter(({ id }) => isSameId(id, this.id())),
      map((action) => {
        // Has to come first, since the check below takes any `fetchError` for `'lost'`.
        if (action.type === fetchError.type && action.isStranger) return 'stranger';
        const isLost = action.type === fetchError.type || action.type === fetchWishlistError.type;
        return isLost ? 'lost' : undefined;
      }),
    ),
  );
  private readonly hasSession = this.store.selectSignal(CookiesSelectors.cookiesInitialized);
  private readonly isLoggedIn = this.store.selectSignal(AuthSelectors.authenticated);
  /**
   * Before the session is there, a missing login says nothing yet, so the visitor is not asked to
   * log in too early.
   */
  protected readonly needsLogin = computed(() => this.hasSession() && !this.isLoggedIn());
  /**
   * A number and not a flag, because setting a signal to true twice would notify nobody, and
   * coming back to the page has to load again. Zero means not entered yet.
   */
  private readonly entries = signal(0);

  constructor() {
    addIcons({ personOutline });
    effect(() => {
      // `load` reads `friend` and `id`, which must not become triggers: the friend that
      // `fetchSingle` brings would otherwise set off a second request for the wish list.
      if (this.entries() && this.hasSession() && this.isLoggedIn()) untracked(() => this.load());
    });
  }

  ionViewDidEnter(): void {
    // Does not load by itself, as the session or the login may still be missing; the effect takes
    // it from here.
    this.entries.update((entries) => entries + 1);
  }

  /** Opened by its address, the page does not know the friend yet. The wish list comes along. */
  protected load(): void {
    // Both actions take just the id, so one call serves either. A retry chooses anew, and asks for
    // the wish list alone if the friend has become known meanwhile.
    this.store.dispatch((this.friend() ? fetchWishlist : fetchSingle)({ id: this.id() }));
  }

  protected openEvent({ id }: EventItem): void {
    this.open('performances', id, { preloaded: true });
  }

  protected openProfile(): void {
    this.open('friend', this.id());
  }

  /** In the same tab, in place of this page's own part of the address. */
  private open(screen: string, id: number, queryParams = {}): void {
    // The two steps up drop the screen and its id: from `friend-wishlist/5`, event 12 opens at
    // `performances/12` under the same parent.
    void this.router.navigate([`../../${screen}`, id], { relativeTo: this.route, queryParams });
  }
}
