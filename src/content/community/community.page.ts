import { ChangeDetectionStrategy, Component, computed, ElementRef, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { TranslatePipe } from '@ngx-translate/core';
import { FriendsActions } from '../../store/actions/friends.actions';
import { QueryItemActions } from '../../store/actions/query-item.actions';
import { FriendStatus } from '../../store/model/account.enums';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { BackgroundDirective } from '../../ui/directives/background.directive';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { HeaderButtons } from '../../ui/tabbar-header/header-buttons';
import { TabbarHeaderComponent } from '../../ui/tabbar-header/tabbar-header.component';
import { CuratedContentComponent } from '../curated/curated-content.component';
import { injectCuratedGroup } from '../curated/curated-group';

const { Approved, InvitedFriend, InvitedByFriend } = FriendStatus;

/** The tab for what visitors share. */
@Component({
  selector: 'nv-community-page',
  templateUrl: './community.page.html',
  styleUrl: './community.page.scss',
  imports: [
    BackgroundDirective,
    CuratedContentComponent,
    DynamicHeaderDirective,
    IonButton,
    IonContent,
    IonHeader,
    IonIcon,
    IonRefresher,
    TabbarHeaderComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class CommunityPage extends HeaderButtons {
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly group = injectCuratedGroup(
    'community',
    QueryItemActions.fetchCommunityCategories,
  );
  protected readonly gap = computed(
    () => this.saleschannelConfig().APP_CONFIG.pages.dynamicContentPage.styles.gap ?? 0,
  );
  private readonly authenticated = this.store.selectSignal(AuthSelectors.authenticated);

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
