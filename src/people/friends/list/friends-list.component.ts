import {
  ChangeDetectionStrategy,
  Component,
  effect,
  inject,
  input,
  output,
  untracked,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { AlertOptions } from '@ionic/angular';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { filter, map } from 'rxjs';
import { injectMovingOn } from '../../../core/navigation/moving-on';
import { Overlays } from '../../../core/overlay/overlays';
import { LoginService } from '../../../session/login/login.service';
import { FriendsActions } from '../../../store/actions/friends.actions';
import { PermissionsActions } from '../../../store/actions/permissions.actions';
import { FriendStatus } from '../../../store/model/account.enums';
import { Friend } from '../../../store/model/friend';
import { AuthSelectors } from '../../../store/selectors/auth.selectors';
import { CookiesSelectors } from '../../../store/selectors/cookies.selectors';
import { FriendsSelectors } from '../../../store/selectors/friends.selectors';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { FailedNoteComponent } from '../../../ui/failed-note/failed-note.component';
import { findPerson } from '../../find/find-person';
import { namesOf } from '../names';
import { AddFriendTileComponent } from './add-friend-tile.component';
import { injectAnswered } from './answered';
import { FriendTileComponent } from './friend-tile.component';

const { Approved, InvitedFriend, InvitedByFriend } = FriendStatus;

/** The visitor's friends in a row; below it who would like to be one, and whose answer is due. */
@Component({
  selector: 'nv-friends-list',
  templateUrl: './friends-list.component.html',
  styleUrl: './friends-list.component.scss',
  imports: [AddFriendTileComponent, FailedNoteComponent, FriendTileComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FriendsListComponent {
  readonly showFriendRequests = input(true);
  readonly showAddFriend = input(true);
  readonly fetchWishlist = input(true);
  /** The id of a friend, not of one to be. */
  readonly nvSelectFriend = output<number>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly loginService = inject(LoginService);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly movingOn$ = injectMovingOn();
  private readonly hasSession = this.store.selectSignal(CookiesSelectors.cookiesInitialized);
  private readonly authenticated = this.store.selectSignal(AuthSelectors.authenticated);
  protected readonly approved = this.select(Approved);
  protected readonly invited = this.select(InvitedFriend);
  protected readonly invitedBy = this.select(InvitedByFriend);
  protected readonly answered = injectAnswered();
  /** One of the lists was lost. An error with an id is about a single friend. */
  protected readonly hasFailed = toSignal(
    inject(Actions).pipe(
      ofType(FriendsActions.fetch, FriendsActions.fetchError),
      filter((action) => !('id' in action) || action.id === undefined),
      map(({ type }) => type === FriendsActions.fetchError.type),
    ),
  );
  private isAsking = false;

  constructor() {
    effect(() => {
      if (this.hasSession() && this.authenticated()) untracked(() => this.load());
    });
  }

  protected load(): void {
    this.fetch([Approved, InvitedFriend, InvitedByFriend]);
  }

  protected selectApprovedFriend({ id }: Friend): void {
    this.nvSelectFriend.emit(id);
  }

  protected async answerFriendRequests(friend: Friend): Promise<void> {
    const id = friend.permissionId;
    const role = await this.ask({
      header: 'friends.request.header',
      subHeader: this.translate.instant('friends.request.subHeader', namesOf(friend)),
      buttons: [
        { text: 'friends.request.reject', role: 'reject' },
        { text: 'friends.request.approve', role: 'approve' },
      ],
    });
    if (role === 'reject') this.store.dispatch(PermissionsActions.reject({ id }));
    if (role === 'approve') this.store.dispatch(PermissionsActions.approve({ id }));
  }

  protected async openPendingRequest(friend: Friend): Promise<void> {
    const role = await this.ask({
      header: 'friends.pendingRequest.header',
      subHeader: this.translate.instant('friends.pendingRequest.subHeader', namesOf(friend)),
      buttons: [
        { text: 'friends.pendingRequest.keep', role: 'cancel' },
        { text: 'friends.pendingRequest.delete', role: 'delete' },
      ],
    });
    if (role === 'delete')
      this.store.dispatch(PermissionsActions.reject({ id: friend.permissionId }));
  }

  /** After a login it goes on with the same step. */
  protected async addFriend(): Promise<void> {
    const isLoggedIn = !!readNow(this.store, AuthSelectors.authenticated);
    if (!isLoggedIn && !(await this.loginService.loginWithModal())) return;
    const result = await findPerson(this.overlays, {}, this.movingOn$);
    if (!result?.user && !result?.email) return;
    this.fetch([Approved, InvitedFriend], true);
    if (!result.email || result.hasPermission) return;
    await this.overlays.ask({
      header: 'community.alert.added.header',
      subHeader: 'community.alert.added.subHeader',
      buttons: ['Ok'],
    });
  }

  private select(status: FriendStatus) {
    return this.store.selectSignal(FriendsSelectors.selectFriends(status));
  }

  private fetch(stati: FriendStatus[], afterChange?: boolean): void {
    const fetchWishlist = this.fetchWishlist();
    this.store.dispatch(FriendsActions.fetch({ stati, fetchWishlist, afterChange }));
  }

  /** The role of the button that the visitor pressed. */
  private async ask(options: AlertOptions): Promise<string | undefined> {
    if (this.isAsking) return undefined;
    this.isAsking = true;
    try {
      return (await this.overlays.ask({ ...options, until$: this.movingOn$ })).role;
    } finally {
      this.isAsking = false;
    }
  }
}
