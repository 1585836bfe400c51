/*
 * Shows the curated group named community and reloads it when pulled. The object from
 * injectCuratedGroup does the loading by itself and keeps track of answers and failures. This
 * class adds the gap from the configuration and, for signed-in visitors, a fresh list of friends.
 */
import { ChangeDetectionStrategy, Component, computed, ElementRef, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { FriendsActions } from '../../store/actions/friends.actions';
import { QueryItemActions } from '../../store/actions/query-item.actions';
import { FriendStatus } from '../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { RootState } from '../../store/state/root.state';
import { BackgroundDirective } from '../../ui/directives/background.directive';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { TabTitleComponent } from '../../ui/tabbar-header/tab-title.component';
import { TabbarHeaderComponent } from '../../ui/tabbar-header/tabbar-header.component';
import { CuratedContentComponent } from '../curated/curated-content.component';
import { injectCuratedGroup } from '../curated/curated-group';

/**
 * The relations that a pull asks for: friends, and invitations in both directions.
 */
const { Approved, InvitedFriend, InvitedByFriend } = FriendStatus;

/** The tab for what visitors share. */
@Component({
  selector: 'nv-community-page',
  templateUrl: './community.page.html',
  imports: [
    BackgroundDirective,
    CuratedContentComponent,
    DynamicHeaderDirective,
    IonContent,
    IonHeader,
    IonRefresher,
    TabTitleComponent,
    TabbarHeaderComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class CommunityPage {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly config = inject(SALESCHANNEL_CONFIG);
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  /**
   * Has to run while the page is being constructed, since it calls inject and effect. The action
   * given here serves the first load; retry and refresh use the general fetch by group id.
   */
  protected readonly group = injectCuratedGroup(
    'community',
    QueryItemActions.fetchCommunityCategories,
  );
  /**
   * An edition that sets no gap gets 0.
   */
  protected readonly gap = computed(
    () => this.config().APP_CONFIG.pages.dynamicContentPage.styles.gap ?? 0,
  );
  private readonly authenticated = this.store.selectSignal(AuthSelectors.authenticated);

  /**
   * Friends are asked for only when somebody is signed in. The gesture does not wait for them: it
   * ends with the answer for the group, or at once if no region is known yet.
   */
  protected refresh(refresher: HTMLIonRefresherElement): void {
    if (this.authenticated())
      this.store.dispatch(
        FriendsActions.fetch({
          stati: [Approved, InvitedFriend, InvitedByFriend],
          fetchWishlist: false,
        }),
      );
    this.group.refresh(refresher);
  }
}
