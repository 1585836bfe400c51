import { computed, Directive, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { Overlays } from '../../core/overlay/overlays';
import { REGION_SELECTION } from '../../core/ports/region-selection';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { AppSelectors } from '../../store/selectors/app.selectors';
import { InboxSelectors } from '../../store/selectors/inbox.selectors';
import { RegionsSelectors } from '../../store/selectors/regions.selectors';
import { RootState } from '../../store/state/root.state';

/** Inbox, region and search: every tab offers them, whatever its header looks like. */
@Directive()
export abstract class HeaderButtons {
  protected readonly store = inject<Store<RootState>>(Store);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly overlays = inject(Overlays);
  private readonly loadRegionSelection = inject(REGION_SELECTION);
  protected readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly regions = this.store.selectSignal(RegionsSelectors.selectAvailableRegions);
  protected readonly countNewMessages = this.store.selectSignal(
    InboxSelectors.selectCountNewMessages,
  );
  protected readonly countNewRecommendations = this.store.selectSignal(
    InboxSelectors.selectCountNewRecommendations,
  );
  protected readonly showAppInbox = this.store.selectSignal(AppSelectors.selectShowAppInbox);
  private isChoosingRegion = false;
  protected readonly showRegions = computed(() => this.regions().length > 1);
  protected readonly showSearch = computed(
    () => this.saleschannelConfig().APP_CONFIG.components?.tabbarHeader?.showSearch,
  );

  protected openSearch(): void {
    void this.router.navigate(['search'], { relativeTo: this.route });
  }

  /** A second tap while it opens would lay one over the other. */
  protected async openRegionSelection(): Promise<void> {
    if (this.isChoosingRegion) return;
    this.isChoosingRegion = true;
    try {
      const modals = await this.overlays.modal();
      const modal = await modals.create({
        component: await this.loadRegionSelection(),
        componentProps: { isModal: true },
      });
      await modal.present();
    } finally {
      this.isChoosingRegion = false;
    }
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
