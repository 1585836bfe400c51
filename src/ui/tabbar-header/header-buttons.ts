/*
 * Gathers what the headers of the tabs have in common: signals from the store that say which
 * buttons to show and what to count, and the methods that those buttons call. Subclasses bring the
 * template and inherit the rest. Search and messages are reached by navigation relative to the
 * current route, while the region selection opens as a sheet.
 */
import { computed, Directive, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { RouterService } from '../../core/navigation/router.service';
import { Overlays } from '../../core/overlay/overlays';
import { REGION_SELECTION } from '../../core/ports/region-selection';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { AppSelectors } from '../../store/selectors/app.selectors';
import { InboxSelectors } from '../../store/selectors/inbox.selectors';
import { RegionsSelectors } from '../../store/selectors/regions.selectors';
import { RootState } from '../../store/state/root.state';

const MANY = 100;

/** Inbox, region and search: every tab offers them, whatever its header looks like. */
@Directive()
export abstract class HeaderButtons {
  protected readonly store = inject<Store<RootState>>(Store);
  protected readonly router = inject(Router);
  protected readonly route = inject(ActivatedRoute);
  private readonly routerService = inject(RouterService);
  private readonly overlays = inject(Overlays);
  private readonly loadRegionSelection = inject(REGION_SELECTION);
  protected readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  /**
   * Field initializers run from top to bottom, so `store` has to stay above the signals that are
   * selected from it.
   */
  private readonly regions = this.store.selectSignal(RegionsSelectors.selectAvailableRegions);
  protected readonly countNewMessages = this.store.selectSignal(
    InboxSelectors.selectCountNewMessages,
  );
  protected readonly countNewRecommendations = this.store.selectSignal(
    InboxSelectors.selectCountNewRecommendations,
  );
  protected readonly newCount = computed(
    () => this.countNewMessages() + this.countNewRecommendations(),
  );
  /**
   * 99 is shown as 99, but from 100 on the sign for infinity stands in, which keeps the counter
   * short.
   */
  protected readonly counter = computed(() => (this.newCount() < MANY ? this.newCount() : '∞'));
  protected readonly showAppInbox = this.store.selectSignal(AppSelectors.selectShowAppInbox);
  /**
   * A single region leaves nothing to choose, so the button needs at least two.
   */
  protected readonly showRegions = computed(() => this.regions().length > 1);
  protected readonly showSearch = computed(
    () => this.saleschannelConfig().APP_CONFIG.components?.tabbarHeader?.showSearch,
  );

  protected openSearch(): void {
    // Prefix and word are joined without a separator between them.
    const search = `${this.routerService.getPrefix()}search`;
    void this.router.navigate([search], { relativeTo: this.route });
  }

  protected async openRegionSelection(): Promise<void> {
    // The region component is asked for only now, when the sheet opens, not when the header is
    // built.
    await this.overlays.openSheet({
      component: this.loadRegionSelection(),
      componentProps: { isModal: true },
    });
  }

  /** Opens where there is something new to read. */
  protected openMessages(): void {
    // Messages come first: with 0 messages and 3 recommendations the filter is "recommendations",
    // with 2 and 3 it is false. The filter travels in the navigation state, so it does not show in
    // the URL.
    const isRecommended = !this.countNewMessages() && this.countNewRecommendations() > 0;
    void this.router.navigate(['messages'], {
      relativeTo: this.route,
      state: { filter: isRecommended ? 'recommendations' : false },
    });
  }
}
