import { Location, NgComponentOutlet, NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  TemplateRef,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { forgetState } from '../../../core/navigation/forget-state';
import { FirstRest } from '../../../core/pages/first-rest';
import { OnEnterBase } from '../../../core/pages/on-enter-base';
import { ADDITIONAL_TABS } from '../../../core/ports/additional-tabs';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { CookiesSelectors } from '../../../store/selectors/cookies.selectors';
import { RootState } from '../../../store/state/root.state';
import { BackgroundDirective } from '../../../ui/directives/background.directive';
import { SessionWaitComponent } from '../../../ui/session-wait/session-wait.component';
import { SuperTabButtonComponent } from '../../../ui/super-tabs/super-tab-button.component';
import { SuperTabComponent } from '../../../ui/super-tabs/super-tab.component';
import { SuperTabsContainerComponent } from '../../../ui/super-tabs/super-tabs-container.component';
import { SuperTabsToolbarComponent } from '../../../ui/super-tabs/super-tabs-toolbar.component';
import { SuperTabsComponent } from '../../../ui/super-tabs/super-tabs.component';
import { SuperTabsService } from '../../../ui/super-tabs/super-tabs.service';

/** The home tab of an edition that has a second screen beside what is on. */
@Component({
  selector: 'nv-home-tabs',
  templateUrl: './home-tabs.component.html',
  styleUrl: './home-tabs.component.scss',
  host: { class: 'ion-page' },
  providers: [SuperTabsService],
  imports: [
    BackgroundDirective,
    IonContent,
    IonHeader,
    IonLabel,
    IonProgressBar,
    IonToolbar,
    NgComponentOutlet,
    NgTemplateOutlet,
    SessionWaitComponent,
    SuperTabButtonComponent,
    SuperTabComponent,
    SuperTabsComponent,
    SuperTabsContainerComponent,
    SuperTabsToolbarComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HomeTabsComponent extends OnEnterBase {
  /** What is on, and the gesture that loads it anew. */
  readonly list = input.required<TemplateRef<unknown>>();
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly additionalTabs = inject(ADDITIONAL_TABS);
  private readonly location = inject(Location);
  private readonly hasSession = inject<Store<RootState>>(Store).selectSignal(
    CookiesSelectors.cookiesInitialized,
  );
  private readonly hasRested = inject(FirstRest).hasCome;
  private readonly page = computed(
    () => this.saleschannelConfig().APP_CONFIG.pages.dynamicContentPage,
  );
  protected readonly appName = computed(() => this.saleschannelConfig().AppName);
  private readonly tabs = viewChild.required(SuperTabsComponent);
  protected readonly initialTab = this.takeTab() ?? 0;
  protected readonly config = computed(() => ({
    // Over the whole screen: sideways, a finger moves the rows of cards.
    sideMenu: 'both' as const,
    sideMenuThreshold: 3000,
    tabsButtonConfig: this.page().tabsButtonConfig,
  }));
  protected readonly additional = computed(
    () => this.additionalTabs[this.page().additionalTabComponent ?? ''],
  );
  /** Out of sight, it waits for what is on. */
  protected readonly isDue = computed(
    () => this.hasSession() && (this.hasRested() || this.initialTab > 0),
  );

  protected override onEnter(): void {
    const tab = this.takeTab();
    if (tab !== undefined) this.tabs().selectTab(tab);
  }

  /** The one that somebody leads to. It counts once: who comes back finds the tab as it was left. */
  private takeTab(): number | undefined {
    const { initialTabIndex } = (this.location.getState() ?? {}) as { initialTabIndex?: number };
    if (initialTabIndex !== undefined) forgetState(this.location, 'initialTabIndex');
    return initialTabIndex;
  }
}
