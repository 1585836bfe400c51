import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { notificationsOutline, search } from 'ionicons/icons';
import { AuthSelectors } from '../../../store/selectors/auth.selectors';
import { RegionsSelectors } from '../../../store/selectors/regions.selectors';
import { HeaderButtons } from '../../../ui/tabbar-header/header-buttons';

/** The logo, and a greeting that leads to the other regions where there are any. */
@Component({
  selector: 'nv-home-header',
  templateUrl: './home-header.component.html',
  styleUrl: './home-header.component.scss',
  imports: [IonButton, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HomeHeaderComponent extends HeaderButtons {
  private readonly selectedRegion = this.store.selectSignal(RegionsSelectors.selectSelectedRegion);
  private readonly user = this.store.selectSignal(AuthSelectors.selectUser);
  protected readonly appName = computed(() => this.saleschannelConfig().AppName);
  protected readonly isGreeting = computed(
    () => this.saleschannelConfig().APP_CONFIG.pages.home?.showWelcomeTextAndRegionSelection,
  );
  protected readonly region = computed(() =>
    this.showRegions() ? this.selectedRegion()?.label : undefined,
  );
  private readonly isKnown = this.store.selectSignal(AuthSelectors.selectUserInitialized);
  /** Nothing loads without a region, and whoever closes the picker has none. */
  protected readonly isWithoutRegion = computed(
    () => this.showRegions() && this.isKnown() && !this.selectedRegion(),
  );
  /** Empty for a visitor without a name; undefined while nobody knows who it is. */
  protected readonly firstName = computed(() => this.user() && (this.user()?.firstname ?? ''));

  constructor() {
    super();
    addIcons({ notificationsOutline, search });
  }
}
