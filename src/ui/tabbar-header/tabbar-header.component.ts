/*
 * Takes a title for the bar and inherits everything else, the signals for its buttons and the
 * actions behind them, from `HeaderButtons`. A change there therefore reaches this bar and
 * `nv-tab-title` alike.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { navigateCircleOutline, notificationsOutline, search } from 'ionicons/icons';
import { HeaderButtons } from './header-buttons';

/** The bar on top of a tab: inbox, title, region and search, and what the screen adds. */
@Component({
  selector: 'nv-tabbar-header',
  templateUrl: './tabbar-header.component.html',
  imports: [IonButton, IonButtons, IonIcon, IonTitle, IonToolbar, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TabbarHeaderComponent extends HeaderButtons {
  readonly title = input<string>();

  constructor() {
    super();
    // Registers the icons under their names, so that `ion-icon` can draw them without fetching a
    // file for each.
    addIcons({ navigateCircleOutline, notificationsOutline, search });
  }
}
