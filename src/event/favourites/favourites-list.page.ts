/*
 * Takes the visitor's wishes from the store and asks for them as soon as the session is ready, and
 * again when the page is entered with an empty list. The store's flags tell loading, failure and a
 * list that is really empty apart. The same class serves as a routed page and as a part of another
 * page, so its settings come from inputs as well as from the navigation state. Taps lead on
 * through `open`, which builds the target relative to the current route.
 */
import { Location, NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  untracked,
} from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { INITIAL_HREF } from '../../core/navigation/initial-href';
import { FriendsListComponent } from '../../people/friends/list/friends-list.component';
import { FriendsActions } from '../../store/actions/friends.actions';
import { PerformanceAlertsActions } from '../../store/actions/performance-alerts.actions';
import { FriendStatus } from '../../store/model/account.enums';
import { EventItem } from '../../store/model/event';
import { Id } from '../../store/model/key';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { FavouritesSelectors } from '../../store/selectors/favourites.selectors';
import { RootState } from '../../store/state/root.state';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';
import { SessionWaitComponent } from '../../ui/session-wait/session-wait.component';
import { TabTitleComponent } from '../../ui/tabbar-header/tab-title.component';
import { TabbarHeaderComponent } from '../../ui/tabbar-header/tabbar-header.component';
import { CalendarEventItemComponent } from '../card/calendar-event-item.component';
import { NoFavouritesComponent } from './no-favourites.component';

/** The events that the visitor has a heart for: a page of its own, or a part of another. */
@Component({
  selector: 'nv-page-favourites-list',
  templateUrl: './favourites-list.page.html',
  styleUrl: './favourites-list.page.scss',
  imports: [
    BackButtonComponent,
    CalendarEventItemComponent,
    DynamicHeaderDirective,
    FailedNoteComponent,
    FriendsListComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonTitle,
    IonToolbar,
    NgTemplateOutlet,
    NoFavouritesComponent,
    SessionWaitComponent,
    TabTitleComponent,
    TabbarHeaderComponent,
    TranslatePipe,
  ],
  host: { '[class.embedded]': 'isEmbedded()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class FavouritesListPage {
  /**
   * A bare `embedded` attribute without a value counts as true.
   */
  readonly embedded = input(false, { transform: booleanAttribute });
  /** The router sets what no address names to undefined. */
  readonly showHeader = input(true, {
    transform: (value: unknown) => value === undefined || booleanAttribute(value),
  });
  /** A row of friends that leads to their wish lists. */
  readonly showFriendsWishlist = input(false, { transform: booleanAttribute });
  private readonly store = inject<Store<RootState>>(Store);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  /**
   * Read once at creation, because the next navigation replaces the state of the history entry. It
   * is null when the page was reached without any, hence the optional chaining below.
   */
  private readonly state = inject(Location).getState() as {
    embedded?: boolean;
    noSearchbar?: boolean;
  } | null;
  protected readonly authenticated = this.store.selectSignal(AuthSelectors.authenticated);
  private readonly favourites = this.store.selectSignal(FavouritesSelectors.selectFavourites);
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly placeholders = [1, 2, 3];
  private readonly isReady = this.store.selectSignal(AuthSelectors.selectInitialized);
  private readonly isFetching = this.store.selectSignal(FavouritesSelectors.isFetching);
  /**
   * Once this is true, `isLoading` stays false during a reload, so an empty list that is known
   * does not turn back into a waiting one. A failed fetch sets it to false, and the next attempt
   * counts as loading again.
   */
  private readonly isKnown = this.store.selectSignal(FavouritesSelectors.isKnown);
  /** Whoever is logged in may have wishes, also before there is a session to ask in. */
  protected readonly isLoading = computed(
    () => !this.isKnown() && (this.isFetching() || (!!this.authenticated() && !this.isReady())),
  );
  protected readonly hasFailed = this.store.selectSignal(FavouritesSelectors.hasFailed);
  /**
   * Cached until the favourites change, so readers get the same array in between.
   */
  protected readonly events = computed(() => this.favourites().toArray());
  /**
   * A host sets the input, whereas a navigation can only hand over the state; either is enough.
   */
  protected readonly isEmbedded = computed(() => this.embedded() || !!this.state?.embedded);
  /** Opened from a card, it is a page with a way back, and no tab. */
  protected readonly noSearchbar = !!this.state?.noSearchbar;

  constructor() {
    // This also covers the embedded use, where the view hook below is not called. It runs again if
    // the session is lost and comes back.
    effect(() => {
      // Only `isReady` may trigger the effect. Without `untracked`, a signal read while loading
      // would become a trigger too.
      if (this.isReady()) untracked(() => this.load());
    });
  }

  /** Only the page hears of this; embedded, it leaves it to its host. */
  ionViewWillEnter(): void {
    // Too early to ask; the effect in the constructor loads the list once the session is ready.
    if (!this.isReady()) return;
    // Sent on every entry with a session, whether or not the row of friends is switched on.
    this.store.dispatch(
      FriendsActions.fetch({ stati: [FriendStatus.Approved], fetchWishlist: true }),
    );
    // On the first entry the effect may have asked already, and `isFetching` then prevents a
    // second request. A list with entries is not fetched again here, while an empty one is asked
    // for on each entry.
    if (!this.events().length && !this.isFetching()) this.load();
  }

  protected load(): void {
    const { fetchPerformanceAlertCustomer } = PerformanceAlertsActions;
    // With `reset`, the answer replaces the list, so wishes that were removed elsewhere disappear.
    this.store.dispatch(fetchPerformanceAlertCustomer({ reset: true }));
  }

  protected openPerformancePage({ id, selectedPerformance }: EventItem): void {
    // Event 12 with selected performance 34 leads to `performances/12/34`, and without a selection
    // to `performances/12`.
    const performance = selectedPerformance ? [selectedPerformance.id] : [];
    this.open(['performances', id, ...performance], { preloaded: true });
  }

  protected showWishlist(friendId: number): void {
    this.open(['friend-wishlist', friendId]);
  }

  protected navigateHome(): void {
    // An absolute address, so it works from wherever the page was opened.
    void this.router.navigateByUrl(`/${INITIAL_HREF}`);
  }

  /** Beside the part of the address that a card has brought, not below it. */
  private open([screen, ...ids]: [string, ...Id[]], queryParams = {}): void {
    // With `queryItemId` in the route, the target becomes `../../performances`, which climbs two
    // segments before it goes down again. Without it, `performances` is appended to the current
    // route.
    const isOpenedByItem = this.route.snapshot.paramMap.has('queryItemId');
    void this.router.navigate([(isOpenedByItem ? '../../' : '') + screen, ...ids], {
      relativeTo: this.route,
      queryParams,
    });
  }
}
