import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { navigateCircleOutline, notificationsOutline, search } from 'ionicons/icons';
import { Overlays } from '../../core/overlay/overlays';
import { REGION_SELECTION } from '../../core/ports/region-selection';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { AppSelectors } from '../../store/selectors/app.selectors';
import { InboxSelectors } from '../../store/selectors/inbox.selectors';
import { RegionsSelectors } from '../../store/selectors/regions.selectors';
import { RootState } from '../../store/state/root.state';

/** The bar on top of a tab: inbox, title, region and search, and what the screen adds. */
@Component({
  selector: 'nv-tabbar-header',
  templateUrl: './tabbar-header.component.html',
  imports: [IonButton, IonButtons, IonIcon, IonTitle, IonToolbar, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TabbarHeaderComponent {
  readonly title = input<string>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly overlays = inject(Overlays);
  private readonly loadRegionSelection = inject(REGION_SELECTION);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly regions = this.store.selectSignal(RegionsSelectors.selectAvailableRegions);
  private readonly countNewMessages = this.store.selectSignal(
    InboxSelectors.selectCountNewMessages,
  );
  private readonly countNewRecommendations = this.store.selectSignal(
    InboxSelectors.selectCountNewRecommendations,
  );
  protected readonly showAppInbox = this.store.selectSignal(AppSelectors.selectShowAppInbox);
  protected readonly showRegions = computed(() => this.regions().length > 1);
  protected readonly showSearch = computed(
    () => this.saleschannelConfig().APP_CONFIG.components?.tabbarHeader?.showSearch,
  );

  constructor() {
    addIcons({ navigateCircleOutline, notificationsOutline, search });
  }

  protected openSearch(): void {
    void this.router.navigate(['search'], { relativeTo: this.route });
  }

  protected async openRegionSelection(): Promise<void> {
    const modals = await this.overlays.modal();
    const modal = await modals.create({
      component: await this.loadRegionSelection(),
      componentProps: { isModal: true },
    });
    await modal.present();
  }

  /** Opens where there is something new to read. */
  protected openMessages(): void {
    const isRecommended = !this.countNewMessages() && this.countNewRecommendations() > 0;
    void this.router.navigate(['messages'], {
      relativeTo: this.route,
      state: { filter: isRecommended ? 'recommendations' : false },
    });
  }
}
