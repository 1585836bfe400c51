/*
 * Draws the tab bar from the configuration of the edition, but only once its icons are there.
 * Until then the list of tabs is empty, while the screens inside can be shown already.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';
import { TranslatePipe } from '@ngx-translate/core';
import { RouterService } from '../../core/navigation/router.service';
import { pause } from '../../core/pages/pause';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { RoutedTabsComponent } from './tabs.component';

/** The tabs of the edition, and under each of them the screens that open in it. */
@Component({
  selector: 'nv-app-container',
  templateUrl: './app-container.component.html',
  styleUrl: './app-container.component.scss',
  imports: [IonIcon, IonLabel, IonTabBar, IonTabButton, RoutedTabsComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppContainerComponent {
  protected readonly routerService = inject(RouterService);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  /**
   * Follows both signals: it fills when the icons arrive and changes with the configuration. It
   * may name hasIcons before that field is set, because a computed value is not worked out until
   * it is read.
   */
  protected readonly tabs = computed(() =>
    this.hasIcons() ? Object.values(this.saleschannelConfig().APP_CONFIG.tabs) : [],
  );
  /**
   * Goes from false to true once and is not set back.
   */
  private readonly hasIcons = signal(false);

  constructor() {
    // The screen is drawn before them.
    void import('./tab-icons').then(pause).then(() => this.hasIcons.set(true));
  }
}
