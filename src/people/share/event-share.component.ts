/*
 * Offers an event to the share targets of the edition and to the visitor's approved friends. The
 * link is requested as soon as there is an event and goes along when a friend is chosen. Friends
 * are read from the store, and a fetch is dispatched to fill it once the visitor is authenticated.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  untracked,
} from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  linkOutline,
  logoFacebook,
  logoInstagram,
  logoWhatsapp,
  shareOutline,
} from 'ionicons/icons';
import { SocialSharingService } from '../../device/sharing/social-sharing.service';
import { FriendsActions } from '../../store/actions/friends.actions';
import { FriendStatus } from '../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { FriendsSelectors } from '../../store/selectors/friends.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { FriendsListComponent } from '../friends/list/friends-list.component';
import { injectEventLink } from './event-link';
import { ShareButtonComponent } from './share-button.component';
import { SHARE_TARGETS } from './share-targets';

const { Approved } = FriendStatus;

/** Everything that hands an event on: the share sheet, other apps, and the visitor's friends. */
@Component({
  selector: 'nv-event-share',
  templateUrl: './event-share.component.html',
  styleUrl: './event-share.component.scss',
  imports: [FriendsListComponent, ShareButtonComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class EventShareComponent {
  readonly eventItem = input<EventItem>();
  readonly shareButton = input(true);
  readonly showAddFriend = input(true);
  readonly templateType = input<string>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly sharing = inject(SocialSharingService);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly authenticated = this.store.selectSignal(AuthSelectors.authenticated);
  protected readonly friends = this.store.selectSignal(FriendsSelectors.selectFriends(Approved));
  /**
   * Filtering the fixed list, instead of mapping the configured names, keeps its order and drops
   * names it doesn't have: ['share-sheet', 'whatsapp'] gives whatsapp, then share-sheet. Without a
   * configured list there are no targets.
   */
  protected readonly targets = computed(() => {
    const offered = this.saleschannelConfig().APP_CONFIG.shareTargets ?? [];
    return SHARE_TARGETS.filter(({ target }) => offered.includes(target));
  });
  /**
   * Has to stand below eventItem, because fields are initialized from top to bottom.
   */
  protected readonly link = injectEventLink(this.eventItem);

  constructor() {
    addIcons({ linkOutline, logoFacebook, logoInstagram, logoWhatsapp, shareOutline });
    // Runs again whenever authenticated changes, so a login while the component is open still
    // loads the friends.
    effect(() => {
      if (!this.authenticated()) return;
      const fetch = FriendsActions.fetch({ stati: [Approved], fetchWishlist: false });
      // Signals read during the dispatch must not become dependencies of the effect, or their
      // changes would fetch again.
      untracked(() => this.store.dispatch(fetch));
    });
  }

  /**
   * Does nothing without an event. The friend is looked up among the approved ones at the time of
   * the call; if there is none, the address goes on as undefined, and so does a link that has not
   * arrived yet.
   */
  protected shareWithFriend(friendId: number): void {
    const event = this.eventItem();
    const friend = readNow(this.store, FriendsSelectors.selectFriend(friendId, Approved));
    if (event) void this.sharing.shareWithFriend(event, this.link(), friend?.email);
  }
}
