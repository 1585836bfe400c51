import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EmptyComponent } from '../../ui/empty/empty.component';
import { TabbarHeaderComponent } from '../../ui/tabbar-header/tabbar-header.component';

/** The first screen. */
@Component({
  selector: 'nv-home-page',
  templateUrl: './home.page.html',
  styleUrl: './home.page.scss',
  imports: [EmptyComponent, IonContent, IonHeader, TabbarHeaderComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class HomePage {
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  protected readonly appName = computed(() => this.saleschannelConfig().AppName);
}
