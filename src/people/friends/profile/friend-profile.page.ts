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
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { NavController } from '@ionic/angular/nav-controller';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { filter, finalize, map, take, takeUntil } from 'rxjs';
import { injectMovingOn } from '../../../core/navigation/moving-on';
import { Overlays } from '../../../core/overlay/overlays';
import { LoginButtonComponent } from '../../../session/login/login-button/login-button.component';
import { FriendsActions } from '../../../store/actions/friends.actions';
import { PermissionsActions } from '../../../store/actions/permissions.actions';
import { FriendStatus } from '../../../store/model/account.enums';
import { Friend } from '../../../store/model/friend';
import { isSameId } from '../../../store/model/key';
import { AuthSelectors } from '../../../store/selectors/auth.selectors';
import { CookiesSelectors } from '../../../store/selectors/cookies.selectors';
import { FriendsSelectors } from '../../../store/selectors/friends.selectors';
import { follow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { BackgroundDirective } from '../../../ui/directives/background.directive';
import { DynamicHeaderDirective } from '../../../ui/directives/dynamic-header.directive';
import { EmptyListNoteComponent } from '../../../ui/empty-list-note/empty-list-note.component';
import { FailedNoteComponent } from '../../../ui/failed-note/failed-note.component';
import { ForwardArrowComponent } from '../../../ui/forward-arrow/forward-arrow.component';
import { SessionWaitComponent } from '../../../ui/session-wait/session-wait.component';
import { AvatarComponent } from '../avatar.component';
import { namesOf } from '../names';

const { fetchSingle, fetchSingleSuccess, fetchError, rejectSuccess } = FriendsActions;

/** One friend: the way to the wish list, and out of the friendship. */
@Component({
  selector: 'nv-friend-profile',
  templateUrl: './friend-profile.page.html',
  styleUrl: './friend-profile.page.scss',
  imports: [
    AvatarComponent,
    BackButtonComponent,
    BackgroundDirective,
    DynamicHeaderDirective,
    EmptyListNoteComponent,
    FailedNoteComponent,
    ForwardArrowComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonSpinner,
    IonToolbar,
    LoginButtonComponent,
    SessionWaitComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class FriendProfilePage {
  readonly id = input.required({ transform: numberAttribute });
  private readonly store = inject<Store<RootState>>(Store);
  private readonly actions$ = inject(Actions);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly navController = inject(NavController);
  private readonly movingOn$ = injectMovingOn();
  private readonly hasSession = this.store.selectSignal(CookiesSelectors.cookiesInitialized);
  private readonly isLoggedIn = this.store.selectSignal(AuthSelectors.authenticated);
  protected readonly needsLogin = computed(() => this.hasSession() && !this.isLoggedIn());
  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly friend = follow(this.store, () =>
    FriendsSelectors.selectFriend(this.id(), FriendStatus.Approved),
  );
  protected readonly answer = toSignal(
    this.actions$.pipe(
      ofType(fetchSingle, fetchSingleSuccess, fetchError),
      filter((action) => isSameId('friend' in action ? action.friend.id : action.id, this.id())),
      map((action) => {
        switch (action.type) {
          case fetchSingle.type:
            return 'loading';
          case fetchError.type:
            return action.isStranger ? 'stranger' : 'failed';
          default:
            return action.status === FriendStatus.Approved ? 'friend' : 'stranger';
        }
      }),
    ),
  );
  protected readonly isRemoving = signal(false);
  private isAsking = false;

  constructor() {
    effect(() => {
      if (this.hasSession() && this.isLoggedIn()) untracked(() => this.load());
    });
  }

  protected load(): void {
    this.store.dispatch(fetchSingle({ id: this.id() }));
  }

  protected openWishlist(): void {
    void this.router.navigate(['../../friend-wishlist', this.id()], { relativeTo: this.route });
  }

  protected async removeFriend(friend: Friend): Promise<void> {
    if (this.isAsking || this.isRemoving()) return;
    this.isAsking = true;
    const question = this.overlays.ask({
      header: 'friends.remove-friend.title',
      // As text: a name can hold anything.
      subHeader: this.translate.instant('friends.remove-friend.alert.message', namesOf(friend)),
      buttons: [
        { text: 'button.no', role: 'cancel' },
        { text: 'button.yes', role: 'confirm' },
      ],
      until$: this.movingOn$,
    });
    const { role } = await question.finally(() => (this.isAsking = false));
    if (role === 'confirm') this.endFriendship(friend.permissionId);
  }

  /** Who has left the page meanwhile stays where they are. */
  private endFriendship(id: number): void {
    this.isRemoving.set(true);
    this.actions$
      .pipe(
        ofType(rejectSuccess, PermissionsActions.fetchError),
        filter((action) =>
          isSameId('permissionId' in action ? action.permissionId : action.id, id),
        ),
        take(1),
        takeUntil(this.movingOn$),
        finalize(() => this.isRemoving.set(false)),
      )
      .subscribe(({ type }) => {
        if (type === rejectSuccess.type) void this.navController.navigateBack('/app/community');
      });
    this.store.dispatch(PermissionsActions.reject({ id }));
  }
}
