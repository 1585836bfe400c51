import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  untracked,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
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
import { distinctUntilChanged, of, switchMap } from 'rxjs';
import { BranchProvider } from '../../device/links/branch.provider';
import { ShareTarget, SocialSharingService } from '../../device/sharing/social-sharing.service';
import { FriendsActions } from '../../store/actions/friends.actions';
import { FriendStatus } from '../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { FriendsSelectors } from '../../store/selectors/friends.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { FriendsListComponent } from '../friends/list/friends-list.component';
import { ShareButtonComponent } from './share-button.component';

const { Approved } = FriendStatus;

/** In the order in which they stand, whatever the order of the edition. */
const TARGETS: { target: ShareTarget; icon: string }[] = [
  { target: 'instagram-stories', icon: 'logo-instagram' },
  { target: 'facebook-stories', icon: 'logo-facebook' },
  { target: 'twitter', icon: 'assets/images/icons/x.svg' },
  { target: 'whatsapp', icon: 'logo-whatsapp' },
  { target: 'share-sheet', icon: 'link-outline' },
];

const isSameEvening = (a?: EventItem, b?: EventItem): boolean =>
  a?.id === b?.id && a?.selectedPerformance?.id === b?.selectedPerformance?.id;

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
  private readonly branchProvider = inject(BranchProvider);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly authenticated = this.store.selectSignal(AuthSelectors.authenticated);
  protected readonly friends = this.store.selectSignal(FriendsSelectors.selectFriends(Approved));
  protected readonly targets = computed(() => {
    const offered = this.saleschannelConfig().APP_CONFIG.shareTargets ?? [];
    return TARGETS.filter(({ target }) => offered.includes(target));
  });
  /** Made once for an evening: the service counts each as a view. */
  protected readonly link = toSignal(
    toObservable(this.eventItem).pipe(
      distinctUntilChanged(isSameEvening),
      switchMap((event) =>
        event ? this.branchProvider.createBranchUniversalObjectFromEvent(event) : of(undefined),
      ),
    ),
  );

  constructor() {
    addIcons({ linkOutline, logoFacebook, logoInstagram, logoWhatsapp, shareOutline });
    effect(() => {
      if (!this.authenticated()) return;
      const fetch = FriendsActions.fetch({ stati: [Approved], fetchWishlist: false });
      untracked(() => this.store.dispatch(fetch));
    });
  }

  protected shareWithFriend(friendId: number): void {
    const event = this.eventItem();
    const friend = readNow(this.store, FriendsSelectors.selectFriend(friendId, Approved));
    if (event) void this.sharing.shareWithFriend(event, this.link(), friend?.email);
  }
}
