import { NgComponentOutlet, NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, ElementRef, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { FirstRest } from '../../core/pages/first-rest';
import { late } from '../../core/pages/late';
import { QueryItemActions } from '../../store/actions/query-item.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { BackgroundDirective } from '../../ui/directives/background.directive';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { TabbarHeaderComponent } from '../../ui/tabbar-header/tabbar-header.component';
import { CuratedContentComponent } from '../curated/curated-content.component';
import { injectCuratedGroup } from '../curated/curated-group';
import { HomeHeaderComponent } from './header/home-header.component';
import { SearchFooterComponent } from './search-footer/search-footer.component';
import { StartPictureService } from './start-picture.service';

/** The first screen: what is on in the region of the visitor. */
@Component({
  selector: 'nv-home',
  templateUrl: './home.page.html',
  imports: [
    BackgroundDirective,
    CuratedContentComponent,
    DynamicHeaderDirective,
    HomeHeaderComponent,
    IonContent,
    IonHeader,
    IonRefresher,
    IonRefresherContent,
    NgComponentOutlet,
    NgTemplateOutlet,
    SearchFooterComponent,
    TabbarHeaderComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class HomePage {
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  protected readonly firstRest = inject(FirstRest);
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly group = injectCuratedGroup('home', QueryItemActions.fetchHomeCategories);
  protected readonly appName = computed(() => this.saleschannelConfig().AppName);
  protected readonly pages = computed(() => this.saleschannelConfig().APP_CONFIG.pages);
  protected readonly tabs = late(
    async () => (await import('./tabs/home-tabs.component')).HomeTabsComponent,
  );

  constructor() {
    void inject(StartPictureService).hide();
  }
}
