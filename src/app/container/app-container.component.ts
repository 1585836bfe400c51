import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';
import { IonTabs } from '@ionic/angular/ion-tabs';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  calendar,
  calendarOutline,
  heart,
  heartOutline,
  home,
  homeOutline,
  map,
  mapOutline,
  people,
  peopleOutline,
  person,
  personOutline,
  ticket,
  ticketOutline,
} from 'ionicons/icons';
import { RouterService } from '../../core/navigation/router.service';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';

/** The tabs of the edition, and under each of them the screens that open in it. */
@Component({
  selector: 'nv-app-container',
  templateUrl: './app-container.component.html',
  styleUrl: './app-container.component.scss',
  imports: [IonIcon, IonLabel, IonTabBar, IonTabButton, IonTabs, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppContainerComponent {
  protected readonly routerService = inject(RouterService);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  protected readonly tabs = computed(() =>
    Object.values(this.saleschannelConfig().APP_CONFIG.tabs),
  );

  constructor() {
    addIcons({
      calendar,
      calendarOutline,
      heart,
      heartOutline,
      home,
      homeOutline,
      map,
      mapOutline,
      people,
      peopleOutline,
      person,
      personOutline,
      ticket,
      ticketOutline,
    });
  }
}
