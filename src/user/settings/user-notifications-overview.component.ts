/*
 * Backs the settings screen, where language and region are chosen and the other settings are
 * reached. Languages and pages are computed from the configuration, regions are read from the
 * store, and a choice of region goes back there as an action. A choice of language is handed to
 * LanguageChange, which answers whether the app restarts. The shown language is the only state
 * written here.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { informationCircleOutline } from 'ionicons/icons';
import { Overlays } from '../../core/overlay/overlays';
import { RegionActions } from '../../store/actions/region.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { currentLocale } from '../../store/model/locale';
import { RegionsSelectors } from '../../store/selectors/regions.selectors';
import { RootState } from '../../store/state/root.state';
import { AppUpdateComponent } from './app-update.component';
import { LanguageChange } from './language-change';

/** Language, region, and the ways to all other settings. */
@Component({
  selector: 'nv-user-notifications-overview',
  templateUrl: './user-notifications-overview.component.html',
  styleUrls: ['../account/section.scss', './user-notifications-overview.component.scss'],
  imports: [AppUpdateComponent, IonItem, IonList, IonSelect, IonSelectOption, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserNotificationsOverviewComponent {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly overlays = inject(Overlays);
  private readonly languageChange = inject(LanguageChange);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  protected readonly languages = computed(
    () => this.saleschannelConfig().LANGUAGE.SUPPORTED_LANGUAGES,
  );
  /**
   * Without settings pages in the configuration this is an empty object, so the template can look
   * up entries without checking for undefined first.
   */
  protected readonly settings = computed(
    () => this.saleschannelConfig().APP_CONFIG.pages.settings ?? {},
  );
  protected readonly language = signal(currentLocale());
  protected readonly regions = this.store.selectSignal(RegionsSelectors.selectAvailableRegions);
  protected readonly regionId = this.store.selectSignal(RegionsSelectors.selectSelectedRegionId);

  constructor() {
    addIcons({ informationCircleOutline });
  }

  protected openGeneralInfo(): void {
    void this.overlays.ask({ subHeader: 'user.notifications.general', buttons: ['OK'] });
  }

  protected async changeLanguage(locale: string): Promise<void> {
    // While a change is running the signal already holds the new locale, so a second event for the
    // same one ends here too.
    if (locale === this.language()) return;
    // Set before the wait, so that a refusal is a change back. Had the signal kept the old value,
    // setting it again would alter nothing, and the select would go on showing the refused
    // language.
    this.language.set(locale);
    // After a refusal the old language holds, and the new one can be chosen again.
    if (!(await this.languageChange.run(locale))) this.language.set(currentLocale());
  }

  protected changeRegion({ detail }: CustomEvent<{ value: unknown }>): void {
    // The event's value is untyped. As a number it can be compared strictly with the id in the
    // store: '2' becomes 2, and choosing region 2 again dispatches nothing.
    const regionId = Number(detail.value);
    if (regionId !== this.regionId())
      this.store.dispatch(RegionActions.set({ regionId, userChangedRegion: true }));
  }

  protected open(screen: 'notification-settings' | 'privacy-settings'): void {
    void this.router.navigate([screen], { relativeTo: this.route });
  }
}
